using System;

namespace Engine;

/// <summary>Feeds touches that no interface element captured to the recognisers.</summary>
public static class Gestures
{
    /// <summary>Asked for each interface object under a new touch, front first: true or null captures, false goes on.</summary>
    public static Func<SceneObject, bool?>? CaptureHandler { get; set; }
    public static void Reset() => throw new System.NotImplementedException();
    public static void Add(Gesture recogniser) => throw new System.NotImplementedException();
    public static void Remove(Gesture recogniser) => throw new System.NotImplementedException();
    public static void AllowTogether(Gesture a, Gesture b) => throw new System.NotImplementedException();
}
