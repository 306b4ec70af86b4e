using Engine.Ui;

namespace Tavu.View.Screen;

/// <summary>The back key stops the game's time and shows the canvas beside it. No screen or window hears the key meanwhile.</summary>
public sealed class PauseManager : Component, IBackKeyHandler
{
    private Canvas _canvas = null!;

    public static void Quit() => GameProgram.Quit();

    /// <summary>Its press has already done everything.</summary>
    public void HandleBackKeyPress() { }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _canvas = Require<Canvas>();
        _canvas.IsEnabled = false;
        if (AGame.TryGetService(out ScreenManager? screens))
            screens.BackKeyOwner = this;
    }

    protected override void WhenDestroyed()
    {
        if (_canvas is { IsEnabled: true })
            Clock.TimeScale = 1;
        base.WhenDestroyed();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!Input.WasPressed(Key.Back))
            return;
        _canvas.IsEnabled = !_canvas.IsEnabled;
        Clock.TimeScale = Clock.TimeScale == 0 ? 1 : 0;
    }
}
