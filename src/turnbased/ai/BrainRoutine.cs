namespace Tavu.TurnBasedGame.AI;

/// <summary>
/// Runs a routine of a brain together with all routines that it yields: each goes on until it waits for a frame, and whoever has
/// yielded it goes on when it is through. Disposing it in the middle ends them all.
/// </summary>
public sealed class BrainRoutine(IEnumerator routine) : IEnumerator, IDisposable
{
    /// <summary>Yielded where a long turn may rest: it costs a frame only if this one has lasted long enough.</summary>
    public static readonly object Rest = new();

    private const double LongestStep = 0.002;

    private readonly Stack<IEnumerator> _running = new([routine]);

    /// <summary>A frame is all that it ever waits for.</summary>
    public object? Current => null;

    public bool MoveNext()
    {
        var start = Clock.RealTime;
        while (_running.TryPeek(out var current))
        {
            if (!current.MoveNext())
                (_running.Pop() as IDisposable)?.Dispose();
            else if (current.Current is IEnumerator nested)
                _running.Push(nested);
            else if (current.Current != Rest || Clock.RealTime - start > LongestStep)
                return true;
        }
        return false;
    }

    public void Reset() => throw new NotSupportedException();

    public void Dispose()
    {
        while (_running.TryPop(out var current))
            (current as IDisposable)?.Dispose();
    }
}
