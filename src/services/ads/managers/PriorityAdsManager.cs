/*
 * Serves each request from the first provider whose part of the wanted kind is loaded, searching
 * the three groups anew each time. Two kinds differ: the offer wall comes from one fixed provider,
 * and the banner stays with the provider chosen first. The checks for bought ad removal and the
 * muting run in the base class, which calls back into the live members here; popups and banners
 * check for themselves. After a successful show all providers in the groups are told of it.
 */
namespace Tavu.Adverts.Managers;

/// <summary>Asks many providers, in the order of three groups; the first that has something serves.</summary>
public sealed class PriorityAdsManager : BaseAdsManager
{
    [Authored] private AAdverts?[] FirstPriority = [];
    [Authored] private AAdverts?[] MiddleRoundRobin = [];
    [Authored] private AAdverts?[] BackFill = [];
    /// <summary>The one whose offer wall is shown.</summary>
    [Authored] private AAdverts? AdvertsWithOfferWall;

    /// <summary>Serves all banners once it was chosen.</summary>
    private IBannerAds? _currentBannerAds;
    /// <summary>
    /// The answer of the last ShowIfReady; HideBanner does nothing before a show has succeeded.
    /// </summary>
    private bool _bannerVisible;

    public override bool IsPopupReady => LoadedPopup != null;
    /// <summary>
    /// A provider already chosen counts as ready without being asked again; before that, one must
    /// have a Normal banner loaded at the top.
    /// </summary>
    public override bool IsBannerReady => (_currentBannerAds ?? FindBanner(BannerPosition.Top)) != null;
    protected override bool IsLiveInterstitialReady => LoadedInterstitial != null;
    protected override bool IsLiveRewardedVideoReady => LoadedVideo != null;
    protected override bool IsLiveOfferWallReady => AdvertsWithOfferWall?.OfferWall?.IsLoaded() == true;

    /// <summary>
    /// Empty slots drop out and the order of the arrays is kept: [null, A], [] and [B] give A, then
    /// B. It is evaluated at each use, so a provider that has gone is left out next time.
    /// </summary>
    private IEnumerable<AAdverts> Providers => FirstPriority.Concat(MiddleRoundRobin).Concat(BackFill).OfType<AAdverts>().Where(provider => provider.Exists());
    /// <summary>
    /// A provider without this kind gives null and is skipped like one that has not loaded.
    /// </summary>
    private IInterstitialAds? LoadedInterstitial => Providers.Select(provider => provider.Interstitial).FirstOrDefault(kind => kind?.IsLoaded() == true);
    private IPopupAds? LoadedPopup => Providers.Select(provider => provider.Popup).FirstOrDefault(kind => kind?.IsLoaded() == true);
    private IRewardedVideoAds? LoadedVideo => Providers.Select(provider => provider.RewardedVideo).FirstOrDefault(kind => kind?.IsLoaded() == true);

    /// <summary>
    /// The show runs first, as the argument of Notify, so providers are told only after it has
    /// returned.
    /// </summary>
    public override bool ShowInterstitialIfReady(string source) => Notify(base.ShowInterstitialIfReady(source), AdType.Interstitial, source);
    public override bool ShowRewardedVideoIfReady(string locationID) => Notify(base.ShowRewardedVideoIfReady(locationID), AdType.RewardedVideo, locationID);
    public override bool ShowOfferWallIfReady(string placementID) => Notify(base.ShowOfferWallIfReady(placementID), AdType.OfferWall, placementID);
    /// <summary>
    /// The base class has no rule for popups, so HasRemoveAds is checked here, and no sound is
    /// muted.
    /// </summary>
    public override bool ShowPopupIfReady(string source) => Notify(!HasRemoveAds && LoadedPopup?.ShowIfReady(source) == true, AdType.Popup, source);

    public override bool PreloadBanner(BannerPosition position, BannerSize size)
    {
        // Takes the first provider that has a banner at all, loaded or not, since loading only
        // starts on the next line. True therefore means that there is a provider, not that the
        // banner is ready.
        _currentBannerAds ??= Providers.Select(provider => provider.Banner).FirstOrDefault(banner => banner != null);
        _currentBannerAds?.Preload(position, size);
        return _currentBannerAds != null;
    }

    public override bool ShowBannerIfReady(BannerPosition position, BannerSize size)
    {
        // When no banner is loaded the field stays null, so the next call searches again.
        if (HasRemoveAds || (_currentBannerAds ??= FindBanner(position)) is not { } banner)
            return false;
        _bannerVisible = banner.ShowIfReady(position, size);
        if (_bannerVisible)
            OnBannerVisibilityChange(true);
        return _bannerVisible;
    }

    public override void HideBanner(BannerPosition position)
    {
        if (!_bannerVisible || _currentBannerAds == null)
            return;
        _currentBannerAds.Hide(position);
        OnBannerVisibilityChange(false);
    }

    public override void DestroyBanner()
    {
        // Does not ask whether the banner is visible, so one that was only preloaded is destroyed
        // too. The provider stays chosen for later banners.
        if (_currentBannerAds == null)
            return;
        _currentBannerAds.DestroyBanner();
        _bannerVisible = false;
        OnBannerVisibilityChange(false);
    }

    /// <summary>
    /// MockAdverts is added to this list only; requests search Providers, which does not include it
    /// by itself.
    /// </summary>
    public override List<AAdverts> GetAdverts() => MockAdverts.Exists() ? [.. Providers, MockAdverts] : [.. Providers];

    /// <summary>
    /// The source is not passed on here; providers learn it through Notify.
    /// </summary>
    protected override bool ShowLiveInterstitialIfReady(string placementID) => LoadedInterstitial?.ShowIfReady() == true;
    protected override bool ShowLiveRewardedVideoIfReady(string placementID) => LoadedVideo?.ShowIfReady(placementID) == true;
    protected override bool ShowLiveOfferWallIfReady(string placementID) => AdvertsWithOfferWall?.OfferWall?.ShowIfReady(placementID) == true;

    protected override Promise<OfferWallCurrencyUpdate[]> GetLiveOfferWallCurrencyUpdate()
    {
        if (AdvertsWithOfferWall?.OfferWall is { } offerWall)
            return offerWall.GetCurrencyUpdate();
        // Without an offer wall the caller gets a promise that has failed, not null, so the error
        // arrives the same way as a result.
        var failed = new Promise<OfferWallCurrencyUpdate[]>();
        failed.Fail(new InvalidOperationException("OfferWall not available"));
        return failed;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // Only providers in the groups are linked, so the one with the offer wall must stand in a
        // group as well to be heard.
        foreach (var provider in Providers)
            LinkAdvertSignals(provider);
    }

    private IBannerAds? FindBanner(BannerPosition position) =>
        Providers.Select(provider => provider.Banner).FirstOrDefault(banner => banner?.IsLoaded(position, BannerSize.Normal) == true);

    /// <summary>Every provider hears what was shown, whoever it came from.</summary>
    private bool Notify(bool isShown, AdType adType, string placementID)
    {
        // Hands the result back unchanged, so that it can wrap a show call.
        if (isShown)
            foreach (var provider in Providers)
                NotifyListenerOnAdvertType(provider, adType, placementID);
        return isShown;
    }
}
