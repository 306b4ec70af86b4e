namespace Tavu.Adverts;

// What a provider may offer. An "adTag" names a placement in its network; null is the usual one.

public interface IBannerAds
{
    bool IsShown { get; }
    bool IsLoaded(BannerPosition position, BannerSize size);
    bool ShowIfReady(BannerPosition position, BannerSize size);
    void Hide(BannerPosition position);
    void Preload(BannerPosition position, BannerSize size);
    void DestroyBanner();
}

/// <summary>Shown unasked, over the whole screen.</summary>
public interface IInterstitialAds
{
    Signal<bool> OnInterstitialLoadedChangeSignal { get; }
    Signal OnInterstitialClosedSignal { get; }
    bool IsLoaded(string? adTag = null);
    void Load(string? adTag = null);
    bool ShowIfReady(string? adTag = null);
    void LoadAndShow(string? adTag = null);
}

public interface IPopupAds
{
    Signal<bool> OnPopupLoadedChangeSignal { get; }
    Signal OnPopupClosedSignal { get; }
    bool IsLoaded(string? adTag = null);
    void Load(string? adTag = null);
    bool ShowIfReady(string? source, string? adTag = null);
    void LoadAndShow(string? source, string? adTag = null);
}

/// <summary>The player asks for it and is paid.</summary>
public interface IRewardedVideoAds
{
    Signal<bool> OnVideoLoadedChangeSignal { get; }

    /// <summary>Which one it was, and whether it was watched to its end. Told once for each.</summary>
    Signal<string, bool> OnVideoWatchResultSignal { get; }

    /// <summary>However it has ended, also when it could not begin.</summary>
    Signal OnVideoClosedSignal { get; }

    bool IsLoaded(string? adTag = null);
    void Load(string? adTag = null);
    bool ShowIfReady(string uniqueVideoID, string? adTag = null);
}

/// <summary>A list of tasks outside the game, paid in a currency of the network.</summary>
public interface IOfferWallAds
{
    string? CurrentPlacementID { get; }
    bool OfferWallOpened { get; }
    Signal<bool> OnOfferWallLoadedChangeSignal { get; }
    Signal<bool> OnOfferWallVisibleChangeSignal { get; }
    Signal<OfferWallCurrencyUpdate[]> OnOfferWallCurrencyChangeSignal { get; }
    bool IsLoaded();
    bool ShowIfReady(string? placementID);

    /// <summary>Kept with the next report of the network.</summary>
    Promise<OfferWallCurrencyUpdate[]> GetCurrencyUpdate();
}

/// <summary>A kind that wants to know when any of its kind was shown.</summary>
public interface IOnAdShownListener
{
    void OnAdShown(string placementID);
}
