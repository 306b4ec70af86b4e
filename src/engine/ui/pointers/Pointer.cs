/*
 * Turns the positions, presses and releases of one pointer into calls on scene objects, found by
 * HitTest and reached through PointerCalls. Press fixes the targets for down, click and drag; Move
 * works with these until Release sends the ends and clears them. The one PointerEvent is reused
 * for all calls, so its fields must be set before each send. Hover keeps the chain of objects
 * under the pointer and also runs on its own.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Follows one finger or mouse button and tells elements what it does to them.</summary>
internal sealed class Pointer
{
    private const float DragThreshold = 10, DoubleClickDistance = 10, DoubleClickSeconds = 0.25f;

    private readonly List<SceneObject> _left = [];
    /// <summary>
    /// The click target is null once a drag begins. The last clicked object outlives the press, to
    /// be compared with the next one.
    /// </summary>
    private SceneObject? _clickTarget, _lastClicked;
    private double _lastClickTime;
    private Vector2 _lastClickPosition;

    public PointerEvent Event { get; } = new();
    public bool IsDown { get; private set; }

    public void Move(Vector2 position)
    {
        // Taken before the position is overwritten, else it would be zero.
        Event.Delta = position - Event.Position;
        Event.Position = position;
        Hover(HitTest.Front(position)?.SceneObject);
        if (!IsDown || Event.Delta == Vector2.Zero || !Event.DragTarget.Exists())
            return;
        if (!Event.Dragging && Vector2.Distance(position, Event.PressPosition) > DragThreshold)
            BeginDrag();
        if (Event.Dragging)
            PointerCalls.Send<IDrag>(Event.DragTarget, Event);
    }

    public void Press(Vector2 position)
    {
        Event.Delta = default;
        Event.Position = Event.PressPosition = position;
        Event.PressTime = Clock.UnscaledTime;
        Event.Dragging = false;
        IsDown = true;
        var front = HitTest.Front(position)?.SceneObject;
        Hover(front);
        Event.PressTarget = PointerCalls.FindUp<IPointerDown>(front);
        _clickTarget = PointerCalls.FindUp<IPointerClick>(front);
        Event.DragTarget = PointerCalls.FindUp<IDrag>(front);
        PointerModule.Current.Unselect(front);
        PointerCalls.Send<IPointerDown>(Event.PressTarget, Event);
        // An element that handles clicks but no press still gets the pointer-up, as it becomes the
        // press target after the down call.
        Event.PressTarget ??= _clickTarget;
        PointerCalls.Send<IBeforeDrag>(Event.DragTarget, Event);
        // A handler of IBeforeDrag can set Dragging to start the drag at once, without the way of
        // more than 10 that Move asks for.
        if (!Event.Dragging)
            return;
        Event.Dragging = false;
        BeginDrag();
    }

    /// <summary>A press that was cancelled is no click.</summary>
    public void Release(bool cancelled = false)
    {
        IsDown = false;
        var front = HitTest.Front(Event.Position)?.SceneObject;
        PointerCalls.Send<IPointerUp>(Event.PressTarget, Event);
        // A click needs the release to lead up to the same handler as the press. After a click on
        // A at 1.0 s, a press nearby on B at 1.1 s gives no click, while one at 1.3 s does; a
        // second click on A itself counts.
        if (!cancelled && _clickTarget.Exists() && PointerCalls.FindUp<IPointerClick>(front) == _clickTarget && !IsSecondHalf())
        {
            (_lastClicked, _lastClickTime, _lastClickPosition) = (_clickTarget, Clock.UnscaledTime, Event.Position);
            PointerCalls.Send<IPointerClick>(_clickTarget, Event);
        }
        if (Event.Dragging)
            PointerCalls.Send<IEndDrag>(Event.DragTarget, Event);
        // Cleared after the calls, so that handlers of the drag's end still see the drag and its
        // targets.
        Event.Dragging = false;
        Event.PressTarget = Event.DragTarget = _clickTarget = null;
    }

    /// <summary>Whoever clicks twice means the first thing only, even if that has made way for another meanwhile.</summary>
    private bool IsSecondHalf() => _clickTarget != _lastClicked && Event.PressTime - _lastClickTime is > 0 and < DoubleClickSeconds
        && Vector2.Distance(Event.PressPosition, _lastClickPosition) < DoubleClickDistance;

    /// <summary>Tells what the pointer left and what it came upon.</summary>
    public void Hover(SceneObject? front)
    {
        // The first entry is the front object itself, so an unchanged front ends the work here.
        if (Event.Hovered.Count > 0 ? Event.Hovered[0] == front : front == null)
            return;
        _left.Clear();
        _left.AddRange(Event.Hovered);
        Event.Hovered.Clear();
        for (var at = front?.Transform; at != null; at = at.Parent)
            Event.Hovered.Add(at.SceneObject);
        // Exits go out before enters, both from the inside out. Going from one button to another
        // in the same panel tells the two buttons and not the panel, which is in both chains.
        foreach (var left in _left)
            if (!Event.Hovered.Contains(left))
                PointerCalls.Send<IPointerExit>(left, Event);
        for (var i = 0; i < Event.Hovered.Count; i++)
            if (!_left.Contains(Event.Hovered[i]))
                PointerCalls.Send<IPointerEnter>(Event.Hovered[i], Event);
    }

    private void BeginDrag()
    {
        Event.Dragging = true;
        // When a button inside a scrolling list is dragged, the list takes over: the button gets
        // its pointer-up now, and clearing the press target keeps Release from sending a second.
        // An object that is press and drag target at once stays pressed until the release.
        if (_clickTarget != null && _clickTarget != Event.DragTarget || Event.PressTarget != Event.DragTarget)
        {
            PointerCalls.Send<IPointerUp>(Event.PressTarget, Event);
            Event.PressTarget = null;
        }
        _clickTarget = null;
        PointerCalls.Send<IBeginDrag>(Event.DragTarget, Event);
    }
}
