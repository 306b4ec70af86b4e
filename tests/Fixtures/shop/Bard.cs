/*
 * Plays the advert service for tests of the shop without showing anything. A test sets the
 * readiness flags, lets the code under test ask for a video, and reads Asked to learn which places
 * were requested. Nothing here reports how a video ended: the test dispatches
 * OnRewardedVideoResultSignal itself, at the moment it chooses. The members for banners, popups
 * and interstitials give fixed answers.
 */
using Tavu.Adverts;

namespace Larkmere.Tests.ShopTests;

/// <summary>Sings when the test says so.</summary>
public sealed class Bard : IAds
{
    public List<string> Asked { get; } = [];
    public Signal<bool> OnRewardedVideoAvailabilityChangeSignal { get; } = new();
    public Signal<string, bool> OnRewardedVideoResultSignal { get; } = new();
    public bool IsRewardedVideoReady { get; set; } = true;
    public bool IsVideoPlaying { get; set; }

    /// <summary>
    /// Notes the place before looking at the flag, so Asked also holds requests that were refused.
    /// IsVideoPlaying stays as the test set it.
    /// </summary>
    public bool ShowRewardedVideoIfReady(string locationID)
    {
        Asked.Add(locationID);
        return IsRewardedVideoReady;
    }

    public bool IsOfferWallReady { get; set; }
    /// <summary>
    /// Leaves no trace in Asked, unlike a request for a video.
    /// </summary>
    public bool ShowOfferWallIfReady(string placementID) => IsOfferWallReady;

    /// <summary>What the player has earned with offers; null while nobody knows.</summary>
    public Promise<OfferWallCurrencyUpdate[]>? Credits { get; set; }
    public Promise<OfferWallCurrencyUpdate[]>? GetOfferWallCurrencyUpdate() => Credits;

    /// <summary>
    /// Sends the present flag even if it is unchanged. Setting IsRewardedVideoReady by itself tells
    /// no listener.
    /// </summary>
    public void UpdateRewardedVideoAvailability() => OnRewardedVideoAvailabilityChangeSignal.Dispatch(IsRewardedVideoReady);

    // He does nothing else.

    public bool IsInterstitialReady => false;
    public bool IsPopupReady => false;
    public bool IsBannerReady => false;
    public bool IsRewardedVideoTurnedOff => false;
    public bool IsOfferWallTurnedOff => false;
    public bool IsOfferWallOpen => false;
    public bool HasRemoveAds { get; set; }
    public bool IsDeveloper { get; set; }
    public bool ShowMockAds => IsDeveloper;
    public Signal<bool> OnRewardedVideoPlayingChangeSignal { get; } = new();
    public Signal<bool> OnInterstitialLoadedSignal { get; } = new();
    public Signal OnInterstitialClosedSignal { get; } = new();
    public Signal<bool> OnPopupLoadedSignal { get; } = new();
    public Signal OnPopupClosedSignal { get; } = new();
    public Signal<bool> OnBannerVisibilityChangSignal { get; } = new();
    public Signal<bool> OnOfferWallLoadedChangeSignal { get; } = new();
    public Signal<bool> OnOfferWallVisibleChangeSignal { get; } = new();
    public Signal<OfferWallCurrencyUpdate[]> OnOfferWallCurrencyChangeSignal { get; } = new();
    public bool ShowInterstitialIfReady(string source) => false;
    public bool ShowPopupIfReady(string source) => false;
    public bool ShowBannerIfReady(BannerPosition position, BannerSize size) => false;
    public void HideBanner(BannerPosition position) { }
    public List<AAdverts> GetAdverts() => [];
    public List<T> GetAdverts<T>() where T : AAdverts => [];
}
