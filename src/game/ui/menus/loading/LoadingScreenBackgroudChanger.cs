namespace UI.Menu;

/// <summary>Gives each loading screen another picture. Some starts of the game have their own.</summary>
public sealed class LoadingScreenBackgroudChanger : Component
{
    [Authored] private List<LandPicture> _LoadingVariants = [];
    /// <summary>By the number of the start.</summary>
    [Authored] private Dictionary<int, LandPicture> _PreSelectedVariants = [];
    [Authored] private LandImage? _BkgImage;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (_LoadingVariants.Count > 0 && _BkgImage.Exists())
            _BkgImage.Picture = _PreSelectedVariants.TryGetValue(SessionsCounterHandler.SessionsCounter, out var selected)
                ? selected : _LoadingVariants[GlobalRandom.Range(0, _LoadingVariants.Count)];
    }
}
