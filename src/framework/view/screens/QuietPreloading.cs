namespace Tavu.View.Screen;

/// <summary>
/// Gets one screen after another ready while the player is at the first one, also while he reads a window there: the first visit of
/// each would stand still for a moment.
/// </summary>
public sealed class QuietPreloading : Component
{
    /// <summary>The screen on which it happens.</summary>
    [Authored] public string Home = "";
    /// <summary>Seconds in which nothing moves in or out and nothing is touched, before each screen.</summary>
    [Authored] public float Rest = 0.5f;

    private float _quiet;

    protected override void EachFrame()
    {
        base.EachFrame();
        var screens = AGame.Service<ScreenManager>();
        var isQuiet = screens is { IsStill: true } && screens.CurrentScreenID == Home && Input.Touches.Count == 0 && !Input.PrimaryPressed;
        _quiet = isQuiet ? _quiet + Clock.UnscaledDelta : 0;
        if (_quiet < Rest)
            return;
        _quiet = 0;
        screens.PreloadNext();
    }
}
