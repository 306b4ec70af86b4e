/*
 * Shows rewarded videos and tells whether they were watched. _watchingVideo holds the ID from
 * ShowIfReady until End, and while it is set no other video can start. OnRewarded ends the video
 * as watched, so the OnClosed that follows finds no ID and tells only of the closing; a close
 * without a reward, or a failed show, ends it as not watched.
 */
namespace Tavu.Adverts.AdNetworkAds;

/// <summary>The network's videos, one at a time. Each has exactly one result.</summary>
public sealed class AdNetworkRewardedVideoAds() : AAdNetworkUnit(AdUnit.RewardedVideo), IRewardedVideoAds
{
    /// <summary>Seconds before it asks the network for videos.</summary>
    [Authored] private float InitDelay;

    /// <summary>For which place it is shown; empty when there is none.</summary>
    private string _watchingVideo = "";
    private bool _initialized;

    public Signal<bool> OnVideoLoadedChangeSignal { get; } = new();
    public Signal<string, bool> OnVideoWatchResultSignal { get; } = new();
    public Signal OnVideoClosedSignal { get; } = new();

    public override void Initialize(string appID)
    {
        // Zero or a negative delay starts at once. During a delay IsLoaded stays false, so nothing
        // can be shown.
        if (InitDelay > 0)
            StartRoutine(InitializeLater(appID));
        else
            InitializeNow(appID);
    }

    public bool IsLoaded(string? adTag = null) => _initialized && Network.IsReady(AdUnit.RewardedVideo);

    /// <summary>The network does that by itself.</summary>
    public void Load(string? adTag = null) { }

    public bool ShowIfReady(string uniqueVideoID, string? adTag = null)
    {
        if (_watchingVideo != "" || !IsLoaded())
            return false;
        // Set before Show, so that a callback during that call already finds the ID. The ID must
        // not be empty, since empty means that no video is running.
        _watchingVideo = uniqueVideoID;
        Network.Show(AdUnit.RewardedVideo, adTag);
        return true;
    }

    public override void OnAvailabilityChange(bool isReady) => OnVideoLoadedChangeSignal.Dispatch(IsLoaded());

    public override void OnRewarded() => End(isWatched: true);

    public override void OnShowFailed(AdNetworkError error)
    {
        Debug.LogWarning($"[{nameof(AdNetworkRewardedVideoAds)}] Video '{_watchingVideo}' On Error {error.Code}: {error.Description}");
        // No other word comes of a video that did not begin.
        OnClosed();
    }

    public override void OnClosed()
    {
        // The result goes out before the closing signal, so listeners to the closing can rely on
        // it.
        if (_watchingVideo != "")
            End(isWatched: false);
        OnVideoClosedSignal.Dispatch();
        OnVideoLoadedChangeSignal.Dispatch(IsLoaded());
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnVideoLoadedChangeSignal.RemoveAllListeners();
        OnVideoWatchResultSignal.RemoveAllListeners();
        OnVideoClosedSignal.RemoveAllListeners();
        _initialized = false;
    }

    private IEnumerator InitializeLater(string appID)
    {
        yield return Wait.RealSeconds(InitDelay);
        InitializeNow(appID);
    }

    private void InitializeNow(string appID)
    {
        base.Initialize(appID);
        _initialized = true;
    }

    private void End(bool isWatched)
    {
        // Copied and cleared before the dispatch: a listener may ask for the next video from
        // inside it, and clearing afterwards would wipe that new ID.
        var video = _watchingVideo;
        _watchingVideo = "";
        OnVideoWatchResultSignal.Dispatch(video, isWatched);
    }
}
