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

public enum Key
{
    None, Back, Enter, Space, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown, Left, Right, Up, Down,
    Shift, Control, Alt, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, Plus, Minus, Comma, Period,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen in this frame, in pixels from the lower left.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase)
{
    /// <summary>The id of the left mouse button, which counts as a finger while it is held.</summary>
    public const int Mouse = -1;

    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
