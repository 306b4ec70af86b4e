/*
 * Acts in the input stage alone, in a fixed order: mouse hovering and the right button first, then
 * touches, the wheel, the open list and last the typing. The left button arrives among the touches
 * under the id Touch.Mouse, so one mouse pointer serves both hovering and pressing, while fingers
 * get pointers of their own that stay listed as long as they are down. The selection is kept here
 * too, and changing it hands typing over from one input field to the next.
 */
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Ui;

/// <summary>Turns mouse, fingers and wheel into events for interface elements, and what is typed into input of the selected one.</summary>
internal sealed class PointerModule : Module<PointerModule>
{
    private const int RightButton = -2;

    private readonly List<Pointer> _pointers = [];
    private readonly Pointer _mouse = new() { Event = { Id = Touch.Mouse } };
    private readonly Pointer _right = new() { Event = { Id = RightButton, Button = 1 } };
    private readonly PointerEvent _wheel = new();
    private SceneObject? _selected;
    /// <summary>
    /// Canvas change count at the last look. When it differs, even a resting mouse is moved again,
    /// because other elements may now lie under it.
    /// </summary>
    private int _seenChanges = -1;

    /// <summary>The list that lies open over everything else: Escape closes it, and nothing below.</summary>
    public Dropdown? OpenList { get; set; }

    public SceneObject? Selected
    {
        get => _selected.OrNull();
        set
        {
            if (Selected == value)
                return;
            // The old field is fetched before the assignment but ended after it, so whatever
            // EndTyping calls already reads the new selection.
            var before = Selected?.Get<InputField>();
            _selected = value;
            before?.EndTyping();
            value?.Get<InputField>()?.BeginTyping();
        }
    }

    public override void Run(Stage stage)
    {
        if (stage != Stage.Input)
            return;
        var input = InputModule.Current;
        MoveMouse(input);
        foreach (var touch in input.Touches)
            Follow(touch);
        _pointers.RemoveAll(static p => !p.IsDown);
        TurnWheel(input);
        if (OpenList.Exists() && Input.WasPressed(Key.Back))
        {
            input.Take(Key.Back);
            OpenList.Close();
        }
        Selected?.Get<InputField>()?.Type(input.State.Typed);
    }

    /// <summary>A press beside the selected element ends its selection.</summary>
    public void Unselect(SceneObject? pressed)
    {
        if (Selected is { } selected && (pressed == null || !pressed.Transform.IsBelow(selected.Transform)))
            Selected = null;
    }

    private void MoveMouse(InputModule input)
    {
        var position = input.State.Mouse;
        // A held left button is followed as a touch.
        if (!_mouse.IsDown && input.Touches.Count == 0 && (position != _mouse.Event.Position || _seenChanges != CanvasModule.Current.Changes))
            _mouse.Move(position);
        _seenChanges = CanvasModule.Current.Changes;
        if (input.State.RightDown && !_right.IsDown)
            _right.Press(position);
        else if (_right.IsDown)
        {
            _right.Move(position);
            if (!input.State.RightDown)
                _right.Release();
        }
    }

    private void Follow(Touch touch)
    {
        // Null only for a finger that is not listed yet; the mouse has its fixed pointer and never
        // enters the list.
        var pointer = touch.Id == Touch.Mouse ? _mouse : _pointers.Find(p => p.Event.Id == touch.Id);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                if (pointer == null)
                    _pointers.Add(pointer = new Pointer { Event = { Id = touch.Id } });
                pointer.Press(touch.Position);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled when pointer is { IsDown: true }:
                // Moving comes first so that the release falls on the last place. A finger then
                // hovers over nothing, whereas the mouse still points somewhere.
                pointer.Move(touch.Position);
                pointer.Release(touch.Phase == TouchPhase.Cancelled);
                if (pointer != _mouse)
                    pointer.Hover(null);
                break;
            default:
                if (pointer is { IsDown: true })
                    pointer.Move(touch.Position);
                break;
        }
    }

    private void TurnWheel(InputModule input)
    {
        if (input.State.Wheel == default || HitTest.Front(input.State.Mouse) is not { } front)
            return;
        _wheel.Position = input.State.Mouse;
        _wheel.Wheel = input.State.Wheel;
        // True only if the front object or one above it handles the wheel; without a turn or a hit
        // the flag is left as it was.
        input.WheelTaken = Pointers.SendUp<IWheel>(front.SceneObject, _wheel) != null;
    }
}
