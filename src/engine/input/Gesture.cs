/*
 * Holds what a recogniser knows about its gesture, for listeners to read while StateChanged runs.
 * Setters of the results are internal, so the engine writes them and game code only reads. Writing
 * State raises nothing by itself: the values must be in place first, then ReportState tells the
 * listeners.
 */
using System;

namespace Engine;

public enum GestureState { Possible, Began, Executing, Ended, Failed }

/// <summary>Base of the recognisers; distances are pixels, thresholds inches.</summary>
public abstract class Gesture
{
    public float Threshold { get; set; }
    public int MinTouches { get; set; } = 1;
    public int MaxTouches { get; set; } = 1;
    public GestureState State { get; internal set; }
    public float FocusX { get; internal set; }
    public float FocusY { get; internal set; }
    public float DeltaX { get; internal set; }
    public float DeltaY { get; internal set; }
    public event Action<Gesture>? StateChanged;
    /// <summary>
    /// Does nothing without listeners; an exception from one reaches the caller and keeps later
    /// ones from being called.
    /// </summary>
    internal void ReportState() => StateChanged?.Invoke(this);
}

public sealed class TapGesture : Gesture;

public sealed class PanGesture : Gesture;

public sealed class ScaleGesture : Gesture
{
    /// <summary>
    /// A factor, so 1 and not 0 means no change.
    /// </summary>
    public float Scale { get; internal set; } = 1;
    public float ScaleX { get; internal set; } = 1;
    public float ScaleY { get; internal set; } = 1;
}

public sealed class RotateGesture : Gesture
{
    /// <summary>Since the last update, counter-clockwise.</summary>
    public float RotationDegrees { get; internal set; }
}
