using Engine.Ui;
using Shop;

namespace UI.Menu;

/// <summary>The will-o'-the-wisp on its way over the play view. Its clip says when it has left the screen.</summary>
public sealed class FloatingSpiritObjectController : Component
{
    [Authored] private Button Button = null!;

    public Signal SignalOnClicked { get; } = new();
    public Signal SignalOnExitScreen { get; } = new();

    public void OnExitScreen() => SignalOnExitScreen.Dispatch();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Button.Clicked.Add(SignalOnClicked.Dispatch);
        AGame.Service<FloatingSpiritManager>().Initialize(this);
    }
}
