using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);

public static class Input
{
    /// <summary>The mouse or first finger, in pixels from the lower left.</summary>
    public static Vector2 Position => throw new System.NotImplementedException();
    public static bool PrimaryPressed => throw new System.NotImplementedException();
    public static IReadOnlyList<Touch> Touches => throw new System.NotImplementedException();
    public static bool IsDown(Key key) => throw new System.NotImplementedException();
    public static bool WasPressed(Key key) => throw new System.NotImplementedException();
    public static bool WasReleased(Key key) => throw new System.NotImplementedException();
}
