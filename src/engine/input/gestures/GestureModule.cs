/*
 * Turns uncaptured touches and mouse buttons into Finger objects and lets the recognisers compete
 * for them. Each input stage first updates the fingers from Input.Touches and the right button,
 * then continues running gestures, begins those that are ready, and lastly informs the tap
 * recognisers. A mouse can stand for two fingers through MousePair, whose Finger objects are
 * shared with the list here. Nothing is followed while no recogniser is registered.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;
using Engine.Ui;

namespace Engine;

/// <summary>Follows the fingers that the interface leaves alone, and decides which gestures they make.</summary>
internal sealed class GestureModule : Module<GestureModule>
{
    private const float UsualDpi = 96;

    /// <summary>
    /// The order matters: of two recognisers that become ready in one frame with equally many
    /// fingers, the one added earlier begins.
    /// </summary>
    private readonly List<Gesture> _gestures = [];
    private readonly HashSet<(Gesture, Gesture)> _together = [];
    private readonly List<Finger> _fingers = [];
    private readonly WheelPinch _wheel = new();
    private MousePair? _pair;
    private bool _rightWasDown;

    public Func<SceneObject, bool?>? CaptureHandler { get; set; }

    public void Add(Gesture gesture) => _gestures.Add(gesture);
    public void Remove(Gesture gesture) => _gestures.Remove(gesture);
    public void AllowTogether(Gesture a, Gesture b) => _together.Add((a, b));

    /// <summary>
    /// The capture handler stays, and so does the memory of the right button, so holding it across
    /// a reset presses no new pair.
    /// </summary>
    public void Reset()
    {
        _gestures.Clear();
        _together.Clear();
        _fingers.Clear();
        _pair = null;
    }

    public override void Run(Stage stage)
    {
        if (stage != Stage.Input || _gestures.Count == 0)
            return;
        // Counted before lifted fingers are removed, so a change shows in the frame after the
        // lift: of two fingers one remains, 2 becomes 1, and its way to the threshold starts again
        // from where it is.
        var count = _fingers.Count;
        _fingers.RemoveAll(static f => f.IsOver);
        FollowTouches();
        FollowMouse();
        if (_fingers.Count != count)
            foreach (var finger in _fingers)
                finger.CountAnew();
        // With 96 dots per inch the default threshold of 0.2 inches is 19.2 pixels.
        UpdateGestures(Device.Dpi > 0 ? Device.Dpi : UsualDpi);
    }

    private void FollowTouches()
    {
        foreach (var touch in Input.Touches)
        {
            // Shift matters only when the button goes down; letting go of it later does not end
            // the twist.
            var isTwist = touch.Id == Touch.Mouse && Input.IsDown(Key.Shift);
            if (touch.Phase != TouchPhase.Began)
                Follow(touch);
            else if (!IsCaptured(touch.Position))
            {
                if (isTwist)
                    Press(touch.Position, true);
                else
                    _fingers.Add(new(touch.Id, touch.Position));
            }
        }
    }

    private void Follow(in Touch touch)
    {
        // A captured touch has no finger here, so its later movement finds nothing to move.
        foreach (var finger in _fingers)
            if (finger.Id == touch.Id)
            {
                finger.MoveTo(touch.Position);
                if (touch.IsOver)
                    finger.Lift(touch.Phase == TouchPhase.Cancelled);
            }
        // The pair's fingers have ids of their own, so the loop above misses them and the mouse
        // touch must move them through the pair.
        if (touch.Id == Touch.Mouse && _pair is { IsTwist: true })
            MovePair(touch.Position, touch.IsOver);
    }

    private void FollowMouse()
    {
        var state = InputModule.Current.State;
        // A press that was captured is not tried again while the button stays down, since the
        // button's state is remembered either way.
        if (state.RightDown && !_rightWasDown && _pair == null && !IsCaptured(state.Mouse))
            Press(state.Mouse, false);
        else if (_pair is { IsTwist: false })
            MovePair(state.Mouse, !state.RightDown);
        _rightWasDown = state.RightDown;

        if (state.Wheel.Y != 0 && !InputModule.Current.WheelTaken && !IsCaptured(state.Mouse))
            _wheel.Add(state.Wheel.Y, state.Mouse);
        _wheel.Glide(_gestures, Clock.UnscaledDelta);
    }

    private void Press(Vector2 point, bool isTwist)
    {
        // The width divides the mouse's way in MousePair, so it must not be zero.
        _pair = new(point, isTwist, Math.Max(1, Device.ScreenWidth));
        _fingers.Add(_pair.Left);
        _fingers.Add(_pair.Right);
    }

    private void MovePair(Vector2 mouse, bool isOver)
    {
        _pair!.MoveTo(mouse);
        if (!isOver)
            return;
        // The lifted fingers stay in the list for this frame, so that gestures see the end; the
        // pair is dropped at once to make room for another press.
        _pair.Lift();
        _pair = null;
    }

    /// <summary>Listeners may add, remove or reset recognisers meanwhile.</summary>
    private void UpdateGestures(float dpi)
    {
        // Loops by index, as changing the list would break a foreach. A zoom by the wheel executes
        // without fingers and is left out, since there is nothing to follow.
        for (var i = 0; i < _gestures.Count; i++)
            if (_gestures[i].IsExecuting && _gestures[i].FingerCount > 0)
                _gestures[i].Continue();
        // IsReady comes before MakesRoom because it also hands the gesture its fingers, whose
        // number MakesRoom compares.
        for (var i = 0; i < _gestures.Count; i++)
            if (_gestures[i] is { IsExecuting: false } and not TapGesture && _gestures[i].IsReady(_fingers, dpi) && MakesRoom(_gestures[i]))
                _gestures[i].Begin();

        var isExecuting = _gestures.Exists(static g => g.IsExecuting && g.FingerCount > 0);
        for (var i = 0; i < _gestures.Count; i++)
            (_gestures[i] as TapGesture)?.Watch(_fingers, isExecuting, dpi);
    }

    /// <summary>Others that may not execute beside it give way if they have fewer fingers.</summary>
    private bool MakesRoom(Gesture gesture)
    {
        // Checked before anything is ended, so nobody gives way to a gesture that cannot begin. A
        // scale with two fingers ends a pan with one, but a pan with two must wait while that
        // scale runs.
        if (_gestures.Exists(g => IsInTheWay(g, gesture) && g.FingerCount >= gesture.FingerCount))
            return false;
        for (var i = 0; i < _gestures.Count; i++)
            if (IsInTheWay(_gestures[i], gesture))
                _gestures[i].End();
        return true;
    }

    /// <summary>
    /// Pairs are stored in the order they were given, so both orders are looked up.
    /// </summary>
    private bool IsInTheWay(Gesture other, Gesture gesture) =>
        other != gesture && other.IsExecuting && other.FingerCount > 0 && !_together.Contains((other, gesture)) && !_together.Contains((gesture, other));

    /// <summary>
    /// Only a clear false lets the search go on to the next object. Without a handler the answer is
    /// null, so any interface object under the point captures; with nothing hit, the touch is free.
    /// </summary>
    private bool IsCaptured(Vector2 point)
    {
        using var hits = TempList<Graphic>.GetList();
        Pointers.HitAll(point, hits);
        foreach (var hit in hits)
            if (Ask(hit.SceneObject) != false)
                return true;
        return false;
    }

    private bool? Ask(SceneObject target)
    {
        try
        {
            return CaptureHandler?.Invoke(target);
        }
        catch (Exception error)
        {
            // A handler that throws counts as capturing, and the frame goes on.
            EngineLog.Exception(error, target);
            return null;
        }
    }
}
