/*
 * Turns the raw device state of a frame into keys and touches that have a history. In the input
 * stage the devices and then the script fill State, and three steps compare it with what was kept
 * from the frame before. Input hands the results to game code, and GestureModule builds its
 * fingers from them. Begin must have set the host before State is read.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;

namespace Engine;

/// <summary>Reads the devices once per frame and follows each key and finger from one frame to the next.</summary>
internal sealed class InputModule : Module<InputModule>
{
    private readonly List<Touch> _touches = [];
    /// <summary>
    /// Keys used up by Take that are still held down.
    /// </summary>
    private readonly HashSet<Key> _taken = [];
    private Host _host = null!;
    private Vector2 _mouse;

    /// <summary>What the devices say in this frame: mouse buttons, wheel, typed text.</summary>
    public InputState State => _host.Input;

    public Vector2 Position { get; private set; }
    /// <summary>
    /// Looks at the first touch only: a second finger that lands while the first is listed is no
    /// new press.
    /// </summary>
    public bool PrimaryPressed => _touches.Count > 0 && _touches[0].Phase == TouchPhase.Began;
    public IReadOnlyList<Touch> Touches => _touches;
    public HashSet<Key> KeysDown { get; private set; } = [];
    public HashSet<Key> KeysBefore { get; private set; } = [];

    /// <summary>Set by the interface when an element below the pointer used the wheel; then it is no pinch.</summary>
    public bool WheelTaken { get; set; }

    public override void Begin(Host host) => _host = host;

    public override void Run(Stage stage)
    {
        if (stage != Stage.Input)
            return;
        // The order counts: keys and touches need the fresh State, and the position follows the
        // touches just updated.
        ReadDevices();
        FollowKeys();
        FollowTouches();
        FollowPosition();
    }

    /// <summary>Somebody has used the key: nobody else hears of it until it is pressed anew.</summary>
    public void Take(Key key)
    {
        _taken.Add(key);
        KeysDown.Remove(key);
    }

    private void ReadDevices()
    {
        // The script comes after the devices because it replaces their mouse position and adds to
        // their buttons, wheel and text.
        WheelTaken = false;
        State.Forget();
        _host.DeviceBackend?.Read(State);
        (_host as SteppedHost)?.Script.AddTo(State);
    }

    /// <summary>
    /// The two sets trade places instead of being copied, so the new KeysDown still holds older
    /// keys and must be cleared before it is filled.
    /// </summary>
    private void FollowKeys()
    {
        (KeysBefore, KeysDown) = (KeysDown, KeysBefore);
        KeysDown.Clear();
        // A key that was let go drops out here, so its next press counts again.
        _taken.IntersectWith(State.KeysDown);
        foreach (var key in State.KeysDown)
            if (!_taken.Contains(key))
                KeysDown.Add(key);
    }

    private void FollowTouches()
    {
        // A held left button stands in as a finger only while no real touch is reported; when one
        // arrives, the mouse touch ends.
        if (State.LeftDown && State.Touches.Count == 0)
            State.Touches.Add(new(Touch.Mouse, State.Mouse, default, TouchPhase.Stationary));

        // Touches that ended in the last frame were listed once and go now, before new ones are
        // added, so their ids can begin anew.
        _touches.RemoveAll(static t => t.IsOver);
        for (var i = 0; i < _touches.Count; i++)
            _touches[i] = Next(_touches[i]);
        foreach (var touch in State.Touches)
            if (!touch.IsOver && IndexOf(_touches, touch.Id) < 0)
                _touches.Add(touch with { Delta = default, Phase = TouchPhase.Began });
    }

    /// <summary>
    /// The phase comes from the movement, not from the device, unless the touch is over: from (10,
    /// 10) to (13, 14) gives a delta of (3, 4) and Moved. A touch no longer reported counts as
    /// Ended.
    /// </summary>
    private Touch Next(Touch before)
    {
        var index = IndexOf(State.Touches, before.Id);
        if (index < 0)
            return before with { Position = before.Id == Touch.Mouse ? State.Mouse : before.Position, Delta = default, Phase = TouchPhase.Ended };

        var now = State.Touches[index];
        var delta = now.Position - before.Position;
        var phase = now.IsOver ? now.Phase : delta == default ? TouchPhase.Stationary : TouchPhase.Moved;
        return now with { Delta = delta, Phase = phase };
    }

    private void FollowPosition()
    {
        // After the last touch goes, the position stays where it was until the mouse itself moves.
        if (_touches.Count > 0)
            Position = _touches[0].Position;
        else if (State.Mouse != _mouse)
            Position = State.Mouse;
        _mouse = State.Mouse;
    }

    private static int IndexOf(List<Touch> touches, int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id)
                return i;
        return -1;
    }
}
