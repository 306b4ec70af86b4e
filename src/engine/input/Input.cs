using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Keys, mouse and fingers as they are in this frame.</summary>
public static class Input
{
    /// <summary>The mouse or first finger, in pixels from the lower left.</summary>
    public static Vector2 Position => InputModule.Current.Position;

    /// <summary>Whether the mouse button or first finger went down in this frame.</summary>
    public static bool PrimaryPressed => InputModule.Current.PrimaryPressed;

    /// <summary>A lifted finger is still listed in the frame that reports its end.</summary>
    public static IReadOnlyList<Touch> Touches => InputModule.Current.Touches;

    public static bool IsDown(Key key) => InputModule.Current.KeysDown.Contains(key);
    public static bool WasPressed(Key key) => IsDown(key) && !InputModule.Current.KeysBefore.Contains(key);
    public static bool WasReleased(Key key) => !IsDown(key) && InputModule.Current.KeysBefore.Contains(key);
}
