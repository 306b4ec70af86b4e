/*
 * Stands between the game's requests and the providers, and applies the rules on bought ad removal
 * and on sound. A public request is checked against HasRemoveAds here and then handed to a "live"
 * member, which a subclass answers from its provider. Sound is muted around a show and comes back
 * through the handlers at the end. Those handlers hear a provider only after the subclass has
 * passed it to LinkAdvertSignals.
 */
namespace Tavu.Adverts.Managers;

/// <summary>
/// Each member needs its arm in NotifyListenerOnAdvertType, which throws for a value it does not
/// know.
/// </summary>
public enum AdType { Interstitial, RewardedVideo, Popup, OfferWall }

/// <summary>
/// Decides what is withheld from players who own <see cref="AAdsManager.HasRemoveAds"/>: all that comes unasked, and songs and the
/// offer wall only where they are turned off. Which provider serves a request is left to the "live" members.
/// </summary>
public abstract class BaseAdsManager : AAdsManager
{
    /// <summary>For tests.</summary>
    [Authored] protected AAdverts? MockAdverts;
    /// <summary>
    /// Read once at the show and again at the close, so it should not change while an interstitial
    /// is open.
    /// </summary>
    [Authored] public bool MuteOnInterstitial = true;
    [Authored] public bool MuteOnOfferWall = true;

    public sealed override bool IsInterstitialReady => !HasRemoveAds && IsLiveInterstitialReady;
    public sealed override bool IsRewardedVideoReady => !IsWithheld(IsRewardedVideoTurnedOff) && IsLiveRewardedVideoReady;
    public sealed override bool IsOfferWallReady => !IsWithheld(IsOfferWallTurnedOff) && IsLiveOfferWallReady;

    protected abstract bool IsLiveInterstitialReady { get; }
    protected abstract bool IsLiveRewardedVideoReady { get; }
    protected abstract bool IsLiveOfferWallReady { get; }

    /// <summary>
    /// Readiness is not asked first: the live member both checks and shows, and its false ends the
    /// request before any sound is muted.
    /// </summary>
    public override bool ShowInterstitialIfReady(string source)
    {
        if (HasRemoveAds || !ShowLiveInterstitialIfReady(source))
            return false;
        if (MuteOnInterstitial)
            MuteSoundsAndMusic();
        return true;
    }

    public override bool ShowRewardedVideoIfReady(string locationID)
    {
        if (IsVideoPlaying || !IsRewardedVideoReady)
            return false;
        // It may be closed before the call returns.
        OnRewardedVideoPlayingChange(true);
        // Muted before the show, because a result that comes during the call unmutes; muting
        // afterwards would leave the game silent.
        MuteSoundsAndMusic();
        if (ShowLiveRewardedVideoIfReady(locationID))
            return true;
        // The provider refused, so the two steps above are taken back here, in reverse order.
        UnmuteSoundsAndMusic();
        OnRewardedVideoPlayingChange(false);
        return false;
    }

    public override bool ShowOfferWallIfReady(string placementID)
    {
        if (IsWithheld(IsOfferWallTurnedOff) || !ShowLiveOfferWallIfReady(placementID))
            return false;
        if (MuteOnOfferWall)
            MuteSoundsAndMusic();
        return true;
    }

    /// <summary>
    /// Not checked against HasRemoveAds, so earnings can be asked for even where the wall itself is
    /// withheld.
    /// </summary>
    public sealed override Promise<OfferWallCurrencyUpdate[]>? GetOfferWallCurrencyUpdate() => GetLiveOfferWallCurrencyUpdate();

    /// <summary>
    /// The live show members must return true only when something was shown, since the callers mute
    /// the sound or keep it muted on that answer.
    /// </summary>
    protected abstract bool ShowLiveInterstitialIfReady(string placementID);
    protected abstract bool ShowLiveRewardedVideoIfReady(string placementID);
    protected abstract bool ShowLiveOfferWallIfReady(string placementID);
    protected abstract Promise<OfferWallCurrencyUpdate[]>? GetLiveOfferWallCurrencyUpdate();

    // For games whose adverts bring a sound of their own.

    protected virtual void MuteSoundsAndMusic() { }
    /// <summary>
    /// Calls are not paired with those that mute, so an override should restore a state and not
    /// count.
    /// </summary>
    protected virtual void UnmuteSoundsAndMusic() { }

    /// <summary>Hears the provider from now on. A kind that is switched off now is never heard.</summary>
    protected void LinkAdvertSignals(AAdverts? advertsSystem)
    {
        // A manager may have no provider set; then nothing is linked.
        if (!advertsSystem.Exists())
            return;
        if (advertsSystem.RewardedVideo is { } video)
        {
            video.OnVideoWatchResultSignal.AddListener(OnRewardedVideoWatchResult);
            video.OnVideoLoadedChangeSignal.AddListener(OnRewardedVideoAvailabilityChange);
            video.OnVideoClosedSignal.AddListener(OnRewardedVideoClosed);
        }
        if (advertsSystem.Interstitial is { } interstitial)
        {
            interstitial.OnInterstitialLoadedChangeSignal.AddListener(OnInterstitialLoaded);
            interstitial.OnInterstitialClosedSignal.AddListener(OnInterstitialClosed);
        }
        if (advertsSystem.Popup is { } popup)
        {
            popup.OnPopupLoadedChangeSignal.AddListener(OnPopupLoaded);
            popup.OnPopupClosedSignal.AddListener(OnPopupClosed);
        }
        if (advertsSystem.OfferWall is { } offerWall)
        {
            offerWall.OnOfferWallLoadedChangeSignal.AddListener(OnOfferWallLoadedChange);
            offerWall.OnOfferWallVisibleChangeSignal.AddListener(OnOfferWallVisibleChange);
            offerWall.OnOfferWallCurrencyChangeSignal.AddListener(OnOfferWallCurrencyChange);
        }
    }

    /// <summary>
    /// Picks the provider's part for this type and tells it only if it implements
    /// IOnAdShownListener. A missing provider or part gives null, which is passed over without an
    /// error.
    /// </summary>
    protected static void NotifyListenerOnAdvertType(AAdverts? adverts, AdType adType, string placementID)
    {
        object? kind = adType switch
        {
            AdType.Interstitial => adverts?.Interstitial,
            AdType.RewardedVideo => adverts?.RewardedVideo,
            AdType.Popup => adverts?.Popup,
            AdType.OfferWall => adverts?.OfferWall,
            _ => throw new ArgumentOutOfRangeException(nameof(adType), adType, null),
        };
        (kind as IOnAdShownListener)?.OnAdShown(placementID);
    }

    protected override void OnInterstitialClosed()
    {
        if (MuteOnInterstitial)
            UnmuteSoundsAndMusic();
        base.OnInterstitialClosed();
    }

    /// <summary>
    /// Unmutes whether or not the video was completed, and without asking a flag, because the show
    /// always mutes.
    /// </summary>
    protected override void OnRewardedVideoWatchResult(string uniqueVideoID, bool completed)
    {
        UnmuteSoundsAndMusic();
        base.OnRewardedVideoWatchResult(uniqueVideoID, completed);
    }

    protected override void OnOfferWallVisibleChange(bool visible)
    {
        base.OnOfferWallVisibleChange(visible);
        if (MuteOnOfferWall)
            UnmuteSoundsAndMusic();
    }

    /// <summary>
    /// Both must hold: with HasRemoveAds true and the kind not turned off the answer is false, and
    /// the player is still offered it.
    /// </summary>
    private bool IsWithheld(bool isTurnedOff) => HasRemoveAds && isTurnedOff;
}
