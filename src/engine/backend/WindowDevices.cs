using System.Collections.Generic;
using System.Numerics;
using System.Text;
using Engine.Hosting;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>
/// Reads keys, mouse and window. It is polled several times a frame and hands on one change of the mouse buttons per
/// frame, so that a click shorter than a frame is not lost.
/// </summary>
internal sealed unsafe class WindowDevices : IDeviceBackend
{
    private readonly record struct Mouse(Vector2 Position, bool Left, bool Right);

    /// <summary>The library's number for an event that sets its last gesture.</summary>
    private const uint SetGesture = 17;
    /// <summary>No mouse can make it, so it stays until a button is touched.</summary>
    private const Raylib_cs.Gesture Untouched = Raylib_cs.Gesture.PinchOut;

    private readonly Window _window;
    private readonly Queue<Mouse> _mouseChanges = new();
    private readonly HashSet<Key> _pressed = [];
    private readonly StringBuilder _typed = new();
    private Mouse _lastMouse;
    private Vector2 _wheel;

    public WindowDevices(Window window)
    {
        _window = window;
        ForgetTouch();
    }

    /// <summary>The player closed the window, and no frame has heard of it yet.</summary>
    public bool IsCloseAsked { get; private set; }

    public void Poll()
    {
        Raylib.PollInputEvents();
        PollMouse();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            if (KeyTable.Find((KeyboardKey)key) is var known and not Key.None) _pressed.Add(known);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (Rune.TryCreate(letter, out var rune)) _typed.Append(rune.ToString());
        IsCloseAsked |= Raylib.WindowShouldClose();
    }

    public void Read(InputState into)
    {
        Poll();
        var mouse = _mouseChanges.Count > 0 ? _mouseChanges.Dequeue() : _lastMouse;
        into.Mouse = mouse.Position;
        into.LeftDown = mouse.Left;
        into.RightDown = mouse.Right;
        into.Wheel = _wheel;
        _wheel = default;
        ReadKeys(into);
        into.HasFocus = Raylib.IsWindowFocused();
        into.IsMinimised = Raylib.IsWindowMinimized();
        into.CloseAsked = IsCloseAsked;
        IsCloseAsked = false;
        // Some systems give a window that is put away no size: everything would be laid out for nothing.
        if (!into.IsMinimised) (into.Width, into.Height) = (_window.Width, _window.Height);
    }

    private void PollMouse()
    {
        var place = Raylib.GetMousePosition();
        var mouse = new Mouse(new Vector2(place.X, _window.Height - place.Y), Raylib.IsMouseButtonDown(MouseButton.Left), Raylib.IsMouseButtonDown(MouseButton.Right));
        var isTouched = !mouse.Left && !mouse.Right && Raylib.GetGestureDetected() != Untouched;
        if (mouse.Left != _lastMouse.Left || mouse.Right != _lastMouse.Right)
        {
            _mouseChanges.Enqueue(mouse);
        }
        else if (isTouched)
        {
            // Pressed and released since the last poll, as a tap on a touchpad is.
            _mouseChanges.Enqueue(mouse with { Left = true });
            _mouseChanges.Enqueue(mouse);
        }
        if (isTouched) ForgetTouch();
        _lastMouse = mouse;
        _wheel += Raylib.GetMouseWheelMoveV();
    }

    /// <summary>The library tells only how the buttons are now. Its last gesture shows that one of them was touched meanwhile.</summary>
    private static void ForgetTouch()
    {
        var change = new AutomationEvent { Type = SetGesture };
        change.Params[0] = (int)Untouched;
        Raylib.PlayAutomationEvent(change);
    }

    private void ReadKeys(InputState into)
    {
        foreach (var (key, known) in KeyTable.All)
            if (Raylib.IsKeyDown(key)) into.KeysDown.Add(known);
        foreach (var known in _pressed) into.KeysDown.Add(known);
        _pressed.Clear();
        into.Typed = _typed.Length == 0 ? "" : _typed.ToString();
        _typed.Clear();
    }
}
