namespace Tavu.Adverts;

/// <summary>One provider. What it offers are the components beside it; one that is switched off is not offered.</summary>
public abstract class AAdverts : Component
{
    [Authored] public bool SetKeepAcrossScenes = true;

    public IBannerAds? Banner => Offered<IBannerAds>();
    public IInterstitialAds? Interstitial => Offered<IInterstitialAds>();
    public IPopupAds? Popup => Offered<IPopupAds>();
    public IRewardedVideoAds? RewardedVideo => Offered<IRewardedVideoAds>();
    public IOfferWallAds? OfferWall => Offered<IOfferWallAds>();

    /// <summary>Something was shown.</summary>
    public Signal<AdImpression> OnImpressionSignal { get; } = new();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (SetKeepAcrossScenes)
            SceneManager.KeepAcrossScenes(SceneObject);
    }

    private T? Offered<T>() where T : class => Get<T>() is Component { IsEnabled: true } kind ? kind as T : null;
}
