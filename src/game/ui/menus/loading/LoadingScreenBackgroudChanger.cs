namespace UI.Menu;

/// <summary>Shows another land on each loading screen. Some starts of the game have their own.</summary>
public sealed class LoadingScreenBackgroudChanger : Component
{
    [Authored] private List<SceneObject> _LoadingVariants = [];
    /// <summary>By the number of the start.</summary>
    [Authored] private Dictionary<int, SceneObject> _PreSelectedVariants = [];
    [Authored] private LandPhoto? _BkgImage;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (_LoadingVariants.Count > 0 && _BkgImage.Exists())
            _BkgImage.Show(_PreSelectedVariants.TryGetValue(SessionsCounterHandler.SessionsCounter, out var selected)
                ? selected : _LoadingVariants[GlobalRandom.Range(0, _LoadingVariants.Count)]);
    }
}
