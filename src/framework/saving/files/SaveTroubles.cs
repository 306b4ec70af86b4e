using System.Collections.Concurrent;

namespace Tavu.Saving;

/// <summary>What a player should hear of his saves.</summary>
public enum SaveTrouble
{
    /// <summary>Something that was saved is lost.</summary>
    Damaged,
    /// <summary>Nothing can be saved at present.</summary>
    NotWritten,
}

/// <summary>Collects what stores meet, on any thread, until somebody tells the player. Each trouble is told once, until it is over.</summary>
public static class SaveTroubles
{
    private static readonly ConcurrentDictionary<SaveTrouble, bool> _present = [];
    private static readonly ConcurrentQueue<SaveTrouble> _untold = [];

    public static bool TryTake(out SaveTrouble trouble) => _untold.TryDequeue(out trouble);

    internal static void Begin(SaveTrouble trouble)
    {
        if (_present.TryAdd(trouble, true))
            _untold.Enqueue(trouble);
    }

    internal static void End(SaveTrouble trouble) => _present.TryRemove(trouble, out _);

    [ResetStatics]
    private static void ResetStatics()
    {
        _present.Clear();
        _untold.Clear();
    }
}
