namespace Tavu.Analytics;

/// <summary>Measures for how long the game has been played in all.</summary>
public interface IEngagementTimeTracker
{
    /// <summary>Players from before it was measured are not tracked.</summary>
    bool IsUserEligibleForTracking();

    /// <summary>Seconds; null for who is not tracked.</summary>
    long? TotalUserEngagement { get; }
}
