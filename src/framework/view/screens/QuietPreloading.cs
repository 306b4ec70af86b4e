namespace Tavu.View.Screen;

/// <summary>Gets one screen after another ready while the player only looks at the first one: the first visit of each would stand still for a moment.</summary>
public sealed class QuietPreloading : Component
{
    /// <summary>The screen on which it happens.</summary>
    [Authored] public string Home = "";
    /// <summary>Seconds without a touch, before each screen.</summary>
    [Authored] public float Rest = 0.8f;

    private float _quiet;
    private Vector2 _pointer;

    protected override void EachFrame()
    {
        base.EachFrame();
        var screens = AGame.Service<ScreenManager>();
        var isQuiet = screens is { IsPlayerFree: true } && screens.CurrentScreenID == Home && Input.Position == _pointer && Input.Touches.Count == 0 && !Input.PrimaryPressed;
        _pointer = Input.Position;
        _quiet = isQuiet ? _quiet + Clock.UnscaledDelta : 0;
        if (_quiet < Rest)
            return;
        _quiet = 0;
        screens.PreloadNext();
    }
}
