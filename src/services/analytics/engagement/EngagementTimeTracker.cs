using Tavu.Tutorials.CompletionFlags;

namespace Tavu.Analytics;

/// <summary>
/// Counts the seconds in which the game is in front of the player, over all starts. They are added up every half minute and at each pause.
/// Who began to play before this was counted is never tracked.
/// </summary>
public sealed class EngagementTimeTracker : AServiceManager<IEngagementTimeTracker>, IEngagementTimeTracker
{
    private const long NotRunning = -1;

    /// <summary>Real seconds. So much is lost at most when the game is killed.</summary>
    [Authored] private float AutoSaveIntervalSeconds = 30;
    /// <summary>Players who had reached it before anything was counted are not new.</summary>
    [Authored] private TutorialFlag initialLevelProgressStartedFlag = null!;

    /// <summary>When the running span began. The wall clock may be set; this one only goes on.</summary>
    private float _spanStart;
    private bool _isInitialized;
    private bool _isNewUserTold;

    public long? TotalUserEngagement => _isInitialized && IsUserEligibleForTracking() ? Data.RecordedTimeSeconds + Span : null;

    private static EngagementTimeSO Data => SaveData.ApplicationData.EngagementTime;
    private static bool IsRunning => Data.TrackingStartTimestamp > 0;
    private long Span => IsRunning ? (long)(Clock.RealTime - _spanStart) : 0;

    public bool IsUserEligibleForTracking() =>
        Data.RecordedTimeSeconds > 0 || IsRunning || !SaveData.ApplicationData.IsTutorialFlagCompleted(initialLevelProgressStartedFlag.Identifier);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _isInitialized = true;
        StartTracking();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (IsRunning && Clock.RealTime - _spanStart >= AutoSaveIntervalSeconds)
            Commit(continues: true);
    }

    protected override void WhenPaused(bool paused)
    {
        base.WhenPaused(paused);
        if (!_isInitialized)
            return;
        if (paused && IsRunning)
            Commit(continues: false);
        else if (!paused && !IsRunning)
            StartTracking();
    }

    private void StartTracking()
    {
        if (!IsUserEligibleForTracking())
            return;
        if (Data.RecordedTimeSeconds <= 0 && !_isNewUserTold)
        {
            _isNewUserTold = true;
            AGame.WhenService<IAnalytics>().Then(analytics => analytics.LogEvent("new_user"));
        }
        _spanStart = Clock.RealTime;
        Save((long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds);
    }

    private void Commit(bool continues)
    {
        var span = Span;
        Data.RecordedTimeSeconds += span;
        // What is left of a second counts with the next span.
        _spanStart += span;
        Save(continues ? Data.TrackingStartTimestamp + span : NotRunning);
    }

    private static void Save(long trackingStart)
    {
        Data.TrackingStartTimestamp = trackingStart;
        SaveData.ApplicationData.SetDirty(DirtyFlag.OnEndOfFrame);
    }
}

/// <summary>For who only wants to note the time.</summary>
public static class Engagement
{
    /// <summary>Seconds that the player has played in all; null where that is not measured.</summary>
    public static long? Time => AGame.TryGetService(out IEngagementTimeTracker? tracker) ? tracker.TotalUserEngagement : null;
}
