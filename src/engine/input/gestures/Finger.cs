using System.Numerics;

namespace Engine;

/// <summary>A touch that no interface element captured, from its beginning to its end.</summary>
internal sealed class Finger(int id, Vector2 start)
{
    public int Id => id;
    /// <summary>Where it began to count for the present number of fingers.</summary>
    public Vector2 Start { get; private set; } = start;
    public Vector2 Position { get; private set; } = start;
    public Vector2 Delta { get; private set; }
    public bool IsOver { get; private set; }

    /// <summary>Lost to the system instead of lifted: no tap.</summary>
    public bool IsCancelled { get; private set; }

    public void MoveTo(Vector2 position)
    {
        Delta = position - Position;
        Position = position;
    }

    public void CountAnew() => Start = Position;

    public void Lift(bool isCancelled = false) => (IsOver, IsCancelled) = (true, isCancelled);
}
