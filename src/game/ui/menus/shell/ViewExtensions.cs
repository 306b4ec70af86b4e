using Tavu.Currency;

namespace UI.Menu;

/// <summary>What all screens and windows share: the overlays that cover them while something loads.</summary>
public sealed class ViewExtensions : AServiceManager<ViewExtensions>
{
    /// <summary>Catches all touches and shows nothing.</summary>
    [Authored] private SceneObject? _loadingOverlayInvisible;
    [Authored] private LoadingOverlay? levelLoadingOverlay;

    private readonly List<object> _loadingInvisibleOverlayCallers = [];

    public LoadingOverlay? LevelLoadingOverlay => levelLoadingOverlay;

    /// <summary>Until every caller has let go.</summary>
    public void ShowInvisibleLoadingOverlay(object caller)
    {
        if (_loadingInvisibleOverlayCallers.Contains(caller))
        {
            Debug.LogError($"ShowInvisibleLoadingOverlay() was called by {caller} again before HideInvisibleLoadingOverlay()");
            return;
        }
        _loadingInvisibleOverlayCallers.Add(caller);
        _loadingOverlayInvisible?.SetActive(true);
    }

    public void HideInvisibleLoadingOverlay(object caller)
    {
        if (!_loadingInvisibleOverlayCallers.Remove(caller))
            Debug.LogWarning($"HideInvisibleLoadingOverlay() was called by {caller} without ShowInvisibleLoadingOverlay()");
        _loadingOverlayInvisible?.SetActive(_loadingInvisibleOverlayCallers.Count > 0);
    }

    /// <summary>The player sees what he has got.</summary>
    public void PerformRewardFlyIn(IReadOnlyList<IUpdateCurrencyDisplayValue> currencyDisplays)
    {
        foreach (var change in currencyDisplays)
            change.ApplyToDisplayValue();
    }
}
