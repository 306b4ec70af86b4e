namespace Questboard;

/// <summary>What the player can do with a run event.</summary>
public enum EventState
{
    Undefined,
    Error,
    Unavailable,
    Locked,
    Done,
    /// <summary>For energy.</summary>
    Ready,
    /// <summary>Once the bard has sung.</summary>
    AdReady,
    /// <summary>He has sung.</summary>
    AfterAdReady,
    /// <summary>For the rare currency.</summary>
    RarePurchaseReady,
}

public static class EventStateExtensions
{
    /// <summary>All runs for energy are used.</summary>
    public static bool IsPassed(this EventState state) => state is EventState.Done or EventState.AdReady or EventState.AfterAdReady or EventState.RarePurchaseReady;
    public static bool IsUnlocked(this EventState state) => state == EventState.Ready || state.IsPassed();
    public static bool IsHidden(this EventState state) => state is EventState.Undefined or EventState.Error or EventState.Unavailable;
    public static bool IsAvailable(this EventState state) => state == EventState.Locked || state.IsUnlocked();
    public static bool IsGenerated(this EventState state) => state is not (EventState.Undefined or EventState.Error);
}

public enum EventDifficulty { VeryEasy, Easy, Medium, Hard, VeryHard }

/// <summary>What a run is paid with.</summary>
public enum EventType { Energy, AdWatched, Gems }
