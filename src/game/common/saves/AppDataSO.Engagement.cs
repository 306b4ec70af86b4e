using Newtonsoft.Json;

namespace Levels;

/// <summary>For how long the game has been played.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("EnTime")] public EngagementTimeSO EngagementTime { get; private set; } = new();

    /// <summary>Its name in saves of older games.</summary>
    [JsonProperty("_engagementTimeSO")] private EngagementTimeSO OldEngagementTime { set => EngagementTime = value; }
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class EngagementTimeSO
{
    [JsonProperty("rec")] public long RecordedTimeSeconds { get; set; }

    /// <summary>When the running span began, in seconds since 1970; 0 before the first one, -1 between two.</summary>
    [JsonProperty("s")] public long TrackingStartTimestamp { get; set; }
}
