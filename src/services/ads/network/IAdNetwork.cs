namespace Tavu.Adverts.AdNetworkAds;

public enum AdUnit { Banner, Interstitial, RewardedVideo, OfferWall }

/// <summary>A smart one fits its height to the screen.</summary>
public enum AdNetworkBannerSize { Standard, Smart, Large }

public sealed record AdNetworkError(int Code, string Description);

/// <summary>
/// The outside network that adverts come from: a component beside the <see cref="AdNetworkAdverts"/>. What happens it tells to
/// the unit that it has started, from any thread.
/// </summary>
public interface IAdNetwork
{
    /// <param name="appKey">What the network knows this game by.</param>
    void Start(string appKey, AAdNetworkUnit unit);

    /// <summary>The unit hears nothing any more.</summary>
    void Forget(AAdNetworkUnit unit);

    void SetPaused(bool isPaused);

    /// <summary>Whether adverts may be chosen by what is known of the player. Told before the first start.</summary>
    void SetConsent(bool isGranted);

    /// <summary>Videos and the wall load by themselves.</summary>
    void LoadInterstitial();
    void LoadBanner(AdNetworkBannerSize size, bool isOnTop);
    void HideBanner();
    void DestroyBanner();

    /// <summary>Of all but banners, which tell when they have loaded.</summary>
    bool IsReady(AdUnit unit);

    /// <param name="placement">Of a video or the wall; null is the usual one.</param>
    void Show(AdUnit unit, string? placement = null);

    /// <summary>Whether the wall tells the game, and not a server, what was earned there.</summary>
    void SetClientSideCallbacks(bool areWanted);
    void RequestCredits();
}
