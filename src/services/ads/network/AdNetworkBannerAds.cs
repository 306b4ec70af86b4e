/*
 * Keeps what the game wants apart from what the network has loaded, and brings the two together
 * whenever either changes. ShowIfReady, Hide and Preload set the wish in IsShown and start a load
 * if needed; the network's callbacks record the outcome. HideUnwanted then takes down a loaded
 * banner that nobody wants. There is one banner at a time, described by _current.
 */
namespace Tavu.Adverts.AdNetworkAds;

/// <summary>The network's banner. It is there as long as the game wants it, whenever it has loaded.</summary>
public sealed class AdNetworkBannerAds() : AAdNetworkUnit(AdUnit.Banner), IBannerAds
{
    /// <summary>Some networks show a banner a moment after it has loaded, whatever they were told.</summary>
    private const int FirstLoadHideDelayFrames = 5;

    /// <summary>
    /// The banner that is loaded or being loaded; it counts only together with the two flags below.
    /// </summary>
    private (BannerPosition Position, BannerSize Size) _current;
    private bool _isLoaded, _isLoading;

    /// <summary>Wanted by the game; it may not have loaded yet.</summary>
    public bool IsShown { get; private set; }

    /// <summary>
    /// Position and size must both match: a Normal banner loaded at the top is not ready for the
    /// bottom.
    /// </summary>
    public bool IsLoaded(BannerPosition position, BannerSize size) => _isLoaded && _current == (position, size);

    public bool ShowIfReady(BannerPosition position, BannerSize size)
    {
        // Set before loading, so that a banner arriving later is not hidden by HideUnwanted.
        IsShown = true;
        if (IsLoaded(position, size))
            Network.Show(AdUnit.Banner);
        else
            Load(position, size);
        // True also while the banner is still loading, because the wish is kept until then.
        return true;
    }

    public void Hide(BannerPosition position)
    {
        IsShown = false;
        HideUnwanted();
    }

    public void Preload(BannerPosition position, BannerSize size)
    {
        Load(position, size);
        // Withdraws the wish, so the banner is hidden when it arrives; one already on the screen
        // is hidden too.
        Hide(position);
    }

    public void DestroyBanner()
    {
        if (_isLoaded)
            Network.DestroyBanner();
        _isLoaded = IsShown = false;
    }

    public override void OnAvailabilityChange(bool isReady) => AGame.CallOnMainThread(() =>
    {
        // The network may call from another thread, and this object may be gone before the main
        // thread gets to it.
        if (!this.Exists())
            return;
        (_isLoaded, _isLoading) = (isReady, false);
        HideUnwanted();
        // Hides a second time some frames later; if the game has asked for the banner meanwhile,
        // that does nothing.
        StartRoutine(HideLater());
    });

    public override void OnLoadFailed(AdNetworkError error)
    {
        Debug.LogWarning($"[{nameof(AdNetworkBannerAds)}] FailedToReceiveAd {error.Code} event received with message: {error.Description}");
        // Frees the way for another load, which starts only with the next ShowIfReady or Preload.
        _isLoaded = _isLoading = false;
    }

    public override void OnOpened() => HideUnwanted();

    private void Load(BannerPosition position, BannerSize size)
    {
        if (_isLoading || IsLoaded(position, size))
            return;
        // Translated before any field changes, so a value that throws leaves the state as it was.
        var (networkSize, isOnTop) = (ToNetwork(size), IsOnTop(position));
        (_current, _isLoaded, _isLoading) = ((position, size), false, true);
        // Called last, so that an answer during the call finds the fields already set.
        Network.LoadBanner(networkSize, isOnTop);
    }

    private IEnumerator HideLater()
    {
        for (var i = 0; i < FirstLoadHideDelayFrames; i++)
            yield return null;
        HideUnwanted();
    }

    private void HideUnwanted()
    {
        if (_isLoaded && !IsShown)
            Network.HideBanner();
    }

    private static AdNetworkBannerSize ToNetwork(BannerSize bannerSize) => bannerSize switch
    {
        BannerSize.Undefined or BannerSize.Small => AdNetworkBannerSize.Standard,
        BannerSize.Normal or BannerSize.Smart => AdNetworkBannerSize.Smart,
        BannerSize.Large => AdNetworkBannerSize.Large,
        _ => throw new ArgumentOutOfRangeException(nameof(bannerSize), bannerSize, null),
    };

    /// <summary>
    /// Undefined values throw, so that they do not pass for a place other than the top.
    /// </summary>
    private static bool IsOnTop(BannerPosition bannerPosition) => Enum.IsDefined(bannerPosition)
        ? bannerPosition == BannerPosition.Top
        : throw new ArgumentOutOfRangeException(nameof(bannerPosition), bannerPosition, null);
}
