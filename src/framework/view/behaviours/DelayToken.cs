namespace Tavu.View.Behaviour;

/// <summary>How much of a tree may be shown or hidden in one frame.</summary>
public sealed class DelayToken
{
    /// <summary>Views that are done whatever the time.</summary>
    public int RemainingForcedExecutions;

    /// <summary>Seconds since the start of the frame after which the rest waits for the next.</summary>
    public float MaxFrameTime;

    /// <summary>Defers nothing.</summary>
    public DelayToken() : this(int.MaxValue, float.MaxValue) { }

    public DelayToken(int forcedExecutions, float maxFrameTime)
    {
        RemainingForcedExecutions = forcedExecutions;
        MaxFrameTime = maxFrameTime;
    }

    public bool ShouldExecute => RemainingForcedExecutions > 0 || Clock.RealTime - Clock.UnscaledTime < MaxFrameTime;

    public int DecrementForcedExecutions() => --RemainingForcedExecutions;
}
