using Engine.Ui;

namespace Tavu.View.Screen;

/// <summary>The back key stops the game's time and shows the canvas beside it.</summary>
public sealed class PauseManager : Component
{
    private Canvas _canvas = null!;

    public static void Quit() => GameProgram.Quit();

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _canvas = Require<Canvas>();
        _canvas.IsEnabled = false;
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
