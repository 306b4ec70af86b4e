namespace Tavu.Timer;

public enum TimerState
{
    /// <summary>No timer is followed.</summary>
    Undefined,
    /// <summary>There is no timer of the followed id.</summary>
    NotRunning,
    Running,
    Paused,
    Expired,
}
