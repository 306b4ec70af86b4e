namespace Tavu.Timer;

/// <summary>One named timer. Instants are ticks of the device's local wall clock.</summary>
public interface ITimerInfo
{
    string ID { get; }
    string? Param { get; }

    /// <summary>Seconds, as started and changed since.</summary>
    float Duration { get; }
    long ExpireTicks { get; }

    /// <summary>0 while it is not paused.</summary>
    long PauseTicks { get; }
    bool IsExpired { get; }

    /// <summary>An expired timer that has been dealt with.</summary>
    bool IsConsumed { get; }
    bool IsPaused { get; }
}
