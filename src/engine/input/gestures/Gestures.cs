using System;

namespace Engine;

/// <summary>Feeds touches that no interface element captured to the recognisers.</summary>
public static class Gestures
{
    /// <summary>Asked for each interface object under a new touch, front first: true or null captures, false goes on.</summary>
    public static Func<SceneObject, bool?>? CaptureHandler
    {
        get => GestureModule.Current.CaptureHandler;
        set => GestureModule.Current.CaptureHandler = value;
    }

    /// <summary>Forgets all recognisers.</summary>
    public static void Reset() => GestureModule.Current.Reset();
    public static void Add(Gesture recogniser) => GestureModule.Current.Add(recogniser);
    public static void Remove(Gesture recogniser) => GestureModule.Current.Remove(recogniser);

    /// <summary>Lets two recognisers execute at the same time.</summary>
    public static void AllowTogether(Gesture a, Gesture b) => GestureModule.Current.AllowTogether(a, b);
}
