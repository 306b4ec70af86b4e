/*
 * Carries adverts events from provider callbacks to the game's listeners, while a concrete
 * subclass decides through the abstract members what is ready and what is shown. The protected
 * report methods only store a value or queue a result, and EachFrame later empties those stores
 * into the public signals, so listeners run inside the frame and not inside the callback. Banner
 * visibility and UpdateRewardedVideoAvailability bypass the stores and dispatch on the caller's
 * thread. The playing report does double duty: it feeds its own signal and holds back queued video
 * results. WhenDestroyed cuts off the listeners.
 */
using System.Collections.Concurrent;

namespace Tavu.Adverts;

/// <summary>
/// The service for songs and adverts. Providers report from any thread; what they report is told in the next frame, once for each
/// kind with its last value. Only results of videos are told one by one, and not before the video has gone.
/// </summary>
public abstract class AAdsManager : AServiceManager<IAds>, IAds
{
    private readonly LatestReport<bool> _rewardedVideoLoaded = new();
    private readonly LatestReport<bool> _rewardedVideoPlaying = new();
    private readonly LatestReport<bool> _popupLoaded = new();
    private readonly LatestReport<bool> _popupClosed = new();
    private readonly LatestReport<bool> _interstitialLoaded = new();
    private readonly LatestReport<bool> _interstitialClosed = new();
    private readonly LatestReport<bool> _offerWallLoaded = new();
    private readonly LatestReport<bool> _offerWallVisible = new();
    private readonly LatestReport<OfferWallCurrencyUpdate[]> _offerWallCurrency = new();
    /// <summary>
    /// A queue rather than a latest value, because each result belongs to its own video: if "a" and
    /// "b" both finish before a frame, keeping only the last would lose the result of "a".
    /// </summary>
    private readonly ConcurrentQueue<(string VideoID, bool Completed)> _rewardedVideoResults = new();

    public abstract bool IsInterstitialReady { get; }
    public abstract bool IsPopupReady { get; }
    public abstract bool IsRewardedVideoReady { get; }
    public abstract bool IsBannerReady { get; }
    public abstract bool IsOfferWallReady { get; }
    public virtual bool IsRewardedVideoTurnedOff => false;
    public virtual bool IsOfferWallTurnedOff => false;

    /// <summary>Kept with what the player has bought.</summary>
    public bool HasRemoveAds { get => SaveData.ApplicationData.HasRemoveAds; set => SaveData.ApplicationData.HasRemoveAds = value; }

    public bool IsDeveloper { get; set; }
    public bool ShowMockAds => IsDeveloper;
    /// <summary>
    /// Read from the report itself, so it does not depend on listeners having heard the playing
    /// signal. EachFrame uses it to decide whether results may go out.
    /// </summary>
    public bool IsVideoPlaying => _rewardedVideoPlaying.Value;
    public bool IsOfferWallOpen => _offerWallVisible.Value;

    public Signal<bool> OnRewardedVideoAvailabilityChangeSignal { get; } = new();
    public Signal<string, bool> OnRewardedVideoResultSignal { get; } = new();
    public Signal<bool> OnRewardedVideoPlayingChangeSignal { get; } = new();
    public Signal<bool> OnInterstitialLoadedSignal { get; } = new();
    public Signal OnInterstitialClosedSignal { get; } = new();
    public Signal<bool> OnPopupLoadedSignal { get; } = new();
    public Signal OnPopupClosedSignal { get; } = new();
    public Signal<bool> OnBannerVisibilityChangSignal { get; } = new();
    public Signal<bool> OnOfferWallLoadedChangeSignal { get; } = new();
    public Signal<bool> OnOfferWallVisibleChangeSignal { get; } = new();
    public Signal<OfferWallCurrencyUpdate[]> OnOfferWallCurrencyChangeSignal { get; } = new();

    public abstract bool ShowInterstitialIfReady(string source);
    public abstract bool ShowPopupIfReady(string source);
    public abstract bool ShowRewardedVideoIfReady(string locationID);
    public abstract bool PreloadBanner(BannerPosition position, BannerSize size);
    public abstract bool ShowBannerIfReady(BannerPosition position, BannerSize size);
    public abstract void HideBanner(BannerPosition position);
    public abstract void DestroyBanner();
    public abstract bool ShowOfferWallIfReady(string placementID);
    public abstract Promise<OfferWallCurrencyUpdate[]>? GetOfferWallCurrencyUpdate();

    /// <summary>
    /// Sends the readiness as it is now, not the last value a provider reported, and leaves any
    /// waiting report in place for the next frame.
    /// </summary>
    public void UpdateRewardedVideoAvailability() => OnRewardedVideoAvailabilityChangeSignal.Dispatch(IsRewardedVideoReady);

    public abstract List<AAdverts> GetAdverts();
    /// <summary>
    /// Builds a new list on each call, in the order of GetAdverts, and gives an empty one when no
    /// provider is of that type.
    /// </summary>
    public List<T> GetAdverts<T>() where T : AAdverts => [.. GetAdverts().OfType<T>()];

    // The reports of the providers.

    protected void OnRewardedVideoAvailabilityChange(bool loaded) => _rewardedVideoLoaded.Set(loaded);
    /// <summary>
    /// Writes to the same report as OnRewardedVideoPlayingChange. Queued results wait until one of
    /// the two has set it to false, so a subclass must pass on the end of a video as well as its
    /// result.
    /// </summary>
    protected void OnRewardedVideoClosed() => _rewardedVideoPlaying.Set(false);
    protected void OnRewardedVideoPlayingChange(bool playing) => _rewardedVideoPlaying.Set(playing);
    protected virtual void OnRewardedVideoWatchResult(string uniqueVideoID, bool completed) => _rewardedVideoResults.Enqueue((uniqueVideoID, completed));
    protected void OnPopupLoaded(bool loaded) => _popupLoaded.Set(loaded);
    /// <summary>
    /// Only marks that a closing happened. Nothing sets it back to false, so the stored value must
    /// not be read as the popup's present state.
    /// </summary>
    protected virtual void OnPopupClosed() => _popupClosed.Set(true);
    protected void OnInterstitialLoaded(bool loaded) => _interstitialLoaded.Set(loaded);
    protected virtual void OnInterstitialClosed() => _interstitialClosed.Set(true);
    protected void OnOfferWallLoadedChange(bool loaded) => _offerWallLoaded.Set(loaded);
    protected virtual void OnOfferWallVisibleChange(bool visible) => _offerWallVisible.Set(visible);
    protected void OnOfferWallCurrencyChange(OfferWallCurrencyUpdate[] updates) => _offerWallCurrency.Set(updates);

    /// <summary>Told at once: only the managers themselves show and hide banners.</summary>
    protected virtual void OnBannerVisibilityChange(bool visible) => OnBannerVisibilityChangSignal.Dispatch(visible);

    /// <summary>
    /// An override must call this base method, or stored reports and results never reach the
    /// signals.
    /// </summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        Tell(_rewardedVideoLoaded, OnRewardedVideoAvailabilityChangeSignal);
        // Whoever is paid may ask for the next one at once.
        while (!IsVideoPlaying && _rewardedVideoResults.TryDequeue(out var result))
            OnRewardedVideoResultSignal.DispatchGuarded(result.VideoID, result.Completed);
        // Comes after the results, so within one frame a listener hears what a video earned before
        // it hears that playing has stopped. The loop above checks IsVideoPlaying before each
        // result: with two queued, if a listener to the first starts another video that is
        // reported as playing, the second stays queued until that one ends.
        Tell(_rewardedVideoPlaying, OnRewardedVideoPlayingChangeSignal);
        Tell(_popupLoaded, OnPopupLoadedSignal);
        Tell(_popupClosed, OnPopupClosedSignal);
        Tell(_interstitialLoaded, OnInterstitialLoadedSignal);
        Tell(_interstitialClosed, OnInterstitialClosedSignal);
        Tell(_offerWallLoaded, OnOfferWallLoadedChangeSignal);
        Tell(_offerWallVisible, OnOfferWallVisibleChangeSignal);
        Tell(_offerWallCurrency, OnOfferWallCurrencyChangeSignal);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // The list is kept by hand, so a signal added to the class must be added here too, or its
        // listeners stay attached after destruction.
        foreach (var signal in new ISignal[]
        {
            OnRewardedVideoAvailabilityChangeSignal, OnRewardedVideoResultSignal, OnRewardedVideoPlayingChangeSignal, OnInterstitialLoadedSignal, OnInterstitialClosedSignal,
            OnPopupLoadedSignal, OnPopupClosedSignal, OnBannerVisibilityChangSignal, OnOfferWallLoadedChangeSignal, OnOfferWallVisibleChangeSignal, OnOfferWallCurrencyChangeSignal,
        })
            signal.RemoveAllListeners();
    }

    private static void Tell<T>(LatestReport<T> report, Signal<T> signal)
    {
        if (report.TryTake(out var value))
            signal.DispatchGuarded(value);
    }

    /// <summary>
    /// For signals without an argument. The value is dropped because the report itself is the
    /// message, so two closings before one frame are told as one.
    /// </summary>
    private static void Tell(LatestReport<bool> report, Signal signal)
    {
        if (report.TryTake(out _))
            signal.DispatchGuarded();
    }
}
