using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;

namespace Engine;

public enum GestureState { Possible, Began, Executing, Ended, Failed }

/// <summary>
/// Base of the recognisers. One begins when enough fingers, but not too many, have moved far enough; then it follows
/// those fingers until one of them is lifted, or until a gesture of more fingers takes over.
/// </summary>
public abstract class Gesture
{
    private readonly List<Finger> _fingers = [];

    /// <summary>How far fingers must move first, in inches.</summary>
    public float Threshold { get; set; } = 0.2f;
    public int MinTouches { get; set; } = 1;
    public int MaxTouches { get; set; } = int.MaxValue;
    public GestureState State { get; private set; }

    /// <summary>The middle of the fingers, and how far it moved since the last update, in pixels.</summary>
    public float FocusX { get; private set; }
    public float FocusY { get; private set; }
    public float DeltaX { get; private set; }
    public float DeltaY { get; private set; }

    /// <summary>Called at each change of state, and for every update while it executes.</summary>
    public event Action<Gesture>? StateChanged;

    internal bool IsExecuting => State is GestureState.Began or GestureState.Executing;
    internal int FingerCount => _fingers.Count;

    /// <summary>Takes the fingers of this frame; true when they have moved far enough to begin.</summary>
    internal bool IsReady(List<Finger> fingers, float pixelsPerInch)
    {
        _fingers.Clear();
        if (fingers.Count < MinTouches || fingers.Count > Math.Max(MinTouches, MaxTouches) || fingers.Exists(static f => f.IsOver))
            return false;
        Follow(fingers);
        return Moved() >= Threshold * pixelsPerInch;
    }

    internal void Begin() => Enter(GestureState.Began);

    /// <summary>Follows its fingers for a frame.</summary>
    internal void Continue()
    {
        if (_fingers.Exists(static f => f.IsOver))
        {
            End();
            return;
        }
        Measure();
        if (HasNews)
            Enter(GestureState.Executing);
    }

    internal void End()
    {
        Measure();
        Enter(GestureState.Ended);
        Rest();
    }

    internal void Rest()
    {
        State = GestureState.Possible;
        _fingers.Clear();
    }

    internal void Enter(GestureState state)
    {
        State = state;
        Guard.Raise(StateChanged, this);
    }

    private protected IReadOnlyList<Finger> Fingers => _fingers;

    /// <summary>Pixels that count for the threshold.</summary>
    private protected abstract float Moved();

    /// <summary>Whether an update is worth telling.</summary>
    private protected virtual bool HasNews => true;

    private protected virtual void Measure()
    {
        var (focus, delta) = (Vector2.Zero, Vector2.Zero);
        foreach (var finger in _fingers)
            (focus, delta) = (focus + finger.Position, delta + finger.Delta);
        SetFocus(focus / _fingers.Count, delta / _fingers.Count);
    }

    private protected void SetFocus(Vector2 focus, Vector2 delta) =>
        (FocusX, FocusY, DeltaX, DeltaY) = (focus.X, focus.Y, delta.X, delta.Y);

    private protected void Follow(List<Finger> fingers)
    {
        _fingers.Clear();
        _fingers.AddRange(fingers);
        Measure();
    }
}
