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

    /// <summary>The library's numbers for events that set its two records of a button.</summary>
    private const uint PressMouse = 6, ReleaseTouch = 14;

    private readonly Window _window;
    private readonly Queue<Mouse> _mouseChanges = new();
    private readonly HashSet<Key> _pressed = [];
    private readonly StringBuilder _typed = new();
    private Mouse _lastMouse;
    private Vector2 _wheel;

    public WindowDevices(Window window)
    {
        _window = window;
        MarkButtons();
    }

    /// <summary>The player closed the window, and no frame has heard of it yet.</summary>
    public bool IsCloseAsked { get; private set; }

    public void Poll()
    {
        Raylib.PollInputEvents();
        PollMouse();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            if (KeyTable.Find((KeyboardKey)key) is var known and not Key.None)
                _pressed.Add(known);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (Rune.TryCreate(letter, out var rune))
                _typed.Append(rune.ToString());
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
        if (!into.IsMinimised)
            (into.Width, into.Height) = (_window.Width, _window.Height);
    }

    private void PollMouse()
    {
        var place = Raylib.GetMousePosition();
        var position = new Vector2(place.X, _window.Height - place.Y);
        var (left, isLeftTouched) = ReadButton(MouseButton.Left, _lastMouse.Left);
        var (right, isRightTouched) = ReadButton(MouseButton.Right, _lastMouse.Right);
        var mouse = new Mouse(position, left, right);
        // Touched and yet as it was: pressed and released since the last poll, as a tap on a touchpad is, or the other way round.
        var missed = mouse with { Left = left != (isLeftTouched && left == _lastMouse.Left), Right = right != (isRightTouched && right == _lastMouse.Right) };
        if (missed != mouse)
            _mouseChanges.Enqueue(missed);
        if (missed != mouse || left != _lastMouse.Left || right != _lastMouse.Right)
            _mouseChanges.Enqueue(mouse);
        MarkButtons();
        _lastMouse = mouse;
        _wheel += Raylib.GetMouseWheelMoveV();
    }

    /// <summary>Both records agree only if the button was touched since they were marked.</summary>
    private static (bool IsDown, bool IsTouched) ReadButton(MouseButton button, bool wasDown)
    {
        bool isDown = Raylib.IsMouseButtonDown(button), isUp = Raylib.IsMouseButtonUp(button);
        return isDown && isUp ? (wasDown, false) : (isDown, true);
    }

    /// <summary>
    /// The library tells only how the buttons are now. It keeps that twice, for the mouse and for a finger; we make the two
    /// contradict each other, and the next press or release sets both.
    /// </summary>
    private static void MarkButtons()
    {
        Set(PressMouse, MouseButton.Left);
        Set(ReleaseTouch, MouseButton.Left);
        Set(PressMouse, MouseButton.Right);
        Set(ReleaseTouch, MouseButton.Right);

        static void Set(uint kind, MouseButton button)
        {
            var change = new AutomationEvent { Type = kind };
            change.Params[0] = (int)button;
            Raylib.PlayAutomationEvent(change);
        }
    }

    private void ReadKeys(InputState into)
    {
        foreach (var (key, known) in KeyTable.All)
            if (Raylib.IsKeyDown(key))
                into.KeysDown.Add(known);
        foreach (var known in _pressed)
            into.KeysDown.Add(known);
        _pressed.Clear();
        into.Typed = _typed.Length == 0 ? "" : _typed.ToString();
        _typed.Clear();
    }
}
