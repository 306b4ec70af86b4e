using Engine.Ui;

namespace UI.Menu;

/// <summary>Lies over what cannot be used yet, takes its clicks, and says what it waits for.</summary>
[Requires(typeof(Button))]
public sealed class LockedHint : Component
{
    [Authored, Term] public string Term = "";

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<Button>().Clicked.Add(() => AGame.Service<MessagesManager>().SpawnHintMessage(Term, Color.White, Transform.Position, MessageLayerType.WindowLayer));
    }
}
