/*
 * Keeps the saved values of one timer, which other assemblies can only read; TimeManagerSO sets
 * them as it moves the timer between its lists.
 */
using Newtonsoft.Json;

namespace Tavu.Timer;

[JsonObject(MemberSerialization.OptIn)]
public sealed class TimerInfoSO : ITimerInfo
{
    [JsonProperty] public string ID { get; internal set; } = "";
    [JsonProperty] public string? Param { get; internal set; }
    [JsonProperty] public float Duration { get; internal set; }
    [JsonProperty] public long ExpireTicks { get; internal set; }
    [JsonProperty] public long PauseTicks { get; internal set; }
    [JsonProperty] public bool IsExpired { get; internal set; }
    [JsonProperty] public bool IsConsumed { get; internal set; }

    /// <summary>
    /// Zero stands for not paused: pausing stores the current ticks, unpausing and starting anew
    /// set zero.
    /// </summary>
    public bool IsPaused => PauseTicks > 0;
}

/// <summary>A timer and the instant at which it was paused.</summary>
public readonly record struct PausedTimerInfoSO(TimerInfoSO Timer, long PauseTicks = 0);
