/*
 * Answers the live members of the base class straight from one provider, with no search and no
 * choice. The base class keeps its rules on ad removal and sound for interstitials, videos and the
 * offer wall, while popups and banners are checked here. A missing provider, or one without the
 * wanted kind, counts as not ready. WhenStarted links the provider's signals, without which the
 * handlers in the base class hear nothing.
 */
namespace Tavu.Adverts.Managers;

/// <summary>Everything comes from one provider.</summary>
public class SingleAdsManager : BaseAdsManager
{
    /// <summary>
    /// Must be set before WhenStarted, which links the signals once; a provider put in later is
    /// asked for adverts but not heard.
    /// </summary>
    [Authored] public AAdverts? Adverts;

    /// <summary>
    /// Says that the provider accepted the last show, not that a banner is on the screen:
    /// AdNetworkBannerAds also accepts while it is still loading.
    /// </summary>
    private bool _bannerVisible;

    public override bool IsPopupReady => Adverts?.Popup?.IsLoaded() == true;
    public override bool IsBannerReady => Adverts?.Banner?.IsLoaded(BannerPosition.Top, BannerSize.Normal) == true;
    protected override bool IsLiveInterstitialReady => Adverts?.Interstitial?.IsLoaded() == true;
    protected override bool IsLiveRewardedVideoReady => Adverts?.RewardedVideo?.IsLoaded() == true;
    protected override bool IsLiveOfferWallReady => Adverts?.OfferWall?.IsLoaded() == true;

    /// <summary>
    /// Comparing with true turns the null of a missing provider or popup into false.
    /// </summary>
    public override bool ShowPopupIfReady(string source) => !HasRemoveAds && Adverts?.Popup?.ShowIfReady(null) == true;

    public override bool PreloadBanner(BannerPosition position, BannerSize size)
    {
        Adverts?.Banner?.Preload(position, size);
        // True when there is a banner part to load with, even though loading may not have
        // finished.
        return Adverts?.Banner != null;
    }

    public override bool ShowBannerIfReady(BannerPosition position, BannerSize size)
    {
        if (HasRemoveAds || Adverts?.Banner is not { } banner)
            return false;
        _bannerVisible = banner.ShowIfReady(position, size);
        if (_bannerVisible)
            OnBannerVisibilityChange(true);
        return _bannerVisible;
    }

    public override void HideBanner(BannerPosition position)
    {
        // Without a successful show there is nothing to take down, and listeners are not told.
        if (!_bannerVisible || Adverts?.Banner is not { } banner)
            return;
        banner.Hide(position);
        OnBannerVisibilityChange(false);
    }

    public override void DestroyBanner()
    {
        if (!_bannerVisible || Adverts?.Banner is not { } banner)
            return;
        banner.DestroyBanner();
        OnBannerVisibilityChange(false);
    }

    public override List<AAdverts> GetAdverts() => Adverts.Exists() ? [Adverts] : [];

    protected override bool ShowLiveInterstitialIfReady(string placementID) => Adverts?.Interstitial?.ShowIfReady() == true;
    protected override bool ShowLiveRewardedVideoIfReady(string placementID) => Adverts?.RewardedVideo?.ShowIfReady(placementID) == true;
    protected override bool ShowLiveOfferWallIfReady(string placementID) => Adverts?.OfferWall?.ShowIfReady(placementID) == true;
    /// <summary>
    /// Null when there is no provider or no offer wall, which callers must expect.
    /// </summary>
    protected override Promise<OfferWallCurrencyUpdate[]>? GetLiveOfferWallCurrencyUpdate() => Adverts?.OfferWall?.GetCurrencyUpdate();

    protected override void WhenStarted()
    {
        base.WhenStarted();
        LinkAdvertSignals(Adverts);
    }
}
