using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Free knows no ends, Elastic gives way at them, Clamped stops there.</summary>
public enum ScrollMovement { Free, Elastic, Clamped }

/// <summary>Moves its content by dragging and by the wheel; it glides on when it is let go.</summary>
[Requires(typeof(RectTransform))]
public class ScrollView : Component, IBeforeDrag, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Share of the speed that is left after a second of gliding.</summary>
    private const float Glide = 0.135f;
    private const float WheelStep = 120, SpringSeconds = 0.1f, SlowestGlide = 5;

    private Vector2 _velocity, _wheel, _dragStart, _contentStart, _reported;
    private bool _isDragging;

    [Authored] public RectTransform? Content { get; set; }
    /// <summary>The part through which the content is seen; the own rectangle when none is named.</summary>
    [Authored] public RectTransform? Viewport { get; set; }
    [Authored] public bool Horizontal { get; set; }
    [Authored] public bool Vertical { get; set; } = true;
    [Authored] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>0 to 1; vertically 1 is the top.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(ShareOf(0), ShareOf(1));
        set
        {
            Stop();
            for (var axis = 0; axis < 2; axis++)
                if (value[axis] != ShareOf(axis))
                    SetShare(axis, value[axis]);
        }
    }

    /// <summary>Whoever moved the content; at most once a frame.</summary>
    [Authored] public BoundEvent<Vector2> Scrolled { get; private set; } = new();

    /// <summary>Canvas units a second.</summary>
    public Vector2 Velocity { get => _velocity; set => _velocity = value; }
    public bool IsDragging => _isDragging;

    internal RectTransform View => Viewport.OrNull() ?? (RectTransform)Transform;

    /// <summary>Ends gliding.</summary>
    public void Stop() => _velocity = _wheel = default;

    public void WhenBeforeDrag(PointerEvent e) => Stop();

    public void WhenDragBegins(PointerEvent e)
    {
        if (e.Button != 0 || !Content.Exists() || PassOn(e))
            return;
        _isDragging = true;
        _dragStart = View.ScreenToLocal(e.Position);
        _contentStart = Place;
    }

    public void WhenDragged(PointerEvent e)
    {
        if (!_isDragging || !Content.Exists())
            return;
        var before = Place;
        var wanted = _contentStart + (View.ScreenToLocal(e.Position) - _dragStart) * Axes;
        Place = wanted;
        var beyond = Beyond;
        if (Movement == ScrollMovement.Elastic)
            Place = wanted - beyond + Stretch(beyond);
        else if (Movement == ScrollMovement.Clamped)
            Place = wanted - beyond;
        if (Clock.UnscaledDelta > 0)
            _velocity = Vector2.Lerp(_velocity, (Place - before) / Clock.UnscaledDelta, 0.5f);
    }

    public void WhenDragEnds(PointerEvent e) => _isDragging = false;

    public void WhenWheelTurned(PointerEvent e)
    {
        // Whoever scrolls down a page does not want to be stopped by a row that goes sideways.
        if (!Vertical && e.Wheel.X == 0 && FindAround<IWheel>() is { } outer)
        {
            PointerCalls.Send<IWheel>(outer, e);
            return;
        }
        _velocity = default;
        _wheel += (Vertical ? new Vector2(0, -e.Wheel.Y) : new Vector2(e.Wheel.Y, 0)) * WheelStep;
        if (Horizontal)
            _wheel.X -= e.Wheel.X * WheelStep;
    }

    protected override void WhenDisabled()
    {
        Stop();
        _isDragging = false;
        base.WhenDisabled();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (!Content.Exists())
            return;
        if (!_isDragging)
            Move(Clock.UnscaledDelta);
        else if (Clock.UnscaledDelta > 0)
            _velocity *= 0.95f;
        if (Place == _reported)
            return;
        _reported = Place;
        Scrolled.Invoke(NormalizedPosition);
    }

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private Vector2 Place
    {
        get => new(Content!.LocalPosition.X, Content.LocalPosition.Y);
        set => Content!.LocalPosition = new Vector3(value, Content.LocalPosition.Z);
    }

    /// <summary>How far the content has left the nearest place where it fills the view.</summary>
    private Vector2 Beyond
    {
        get
        {
            Rect view = View.Rect, content = Content!.AreaIn(View);
            var beyond = Vector2.Zero;
            if (Horizontal)
                beyond.X = content.Width <= view.Width || content.X > view.X ? content.X - view.X : Math.Min(0, content.Max.X - view.Max.X);
            if (Vertical)
                beyond.Y = content.Height <= view.Height || content.Max.Y < view.Max.Y ? content.Max.Y - view.Max.Y : Math.Max(0, content.Y - view.Y);
            return beyond;
        }
    }

    private void Move(float seconds)
    {
        if (_wheel != default)
        {
            var part = _wheel * Math.Min(1, seconds * 14);
            _wheel = (_wheel - part).LengthSquared() < 1 ? default : _wheel - part;
            Place += part;
            if (Movement != ScrollMovement.Free && Beyond is var over && over != default)
            {
                Place -= over;
                _wheel = default;
            }
        }
        if (_velocity != default)
        {
            Place += _velocity * seconds;
            _velocity = _velocity.Length() < SlowestGlide ? default : _velocity * MathF.Pow(Glide, seconds);
        }
        if (Movement == ScrollMovement.Free || Beyond is var beyond && beyond == default)
            return;
        // It springs back, and soon ends what carried it beyond its end.
        _velocity *= MathF.Pow(1e-6f, seconds);
        var back = Movement == ScrollMovement.Clamped || beyond.Length() < 0.5f ? 1 : 1 - MathF.Exp(-seconds / SpringSeconds);
        Place -= beyond * back;
    }

    /// <summary>The further it is pulled beyond its end, the less it gives way.</summary>
    private Vector2 Stretch(Vector2 beyond)
    {
        for (var axis = 0; axis < 2; axis++)
        {
            var size = Math.Max(1, View.Rect.Size[axis]);
            beyond[axis] = (1 - 1 / (Math.Abs(beyond[axis]) * 0.55f / size + 1)) * size * Math.Sign(beyond[axis]);
        }
        return beyond;
    }

    /// <summary>A drag across the only direction it scrolls in belongs to the scroll view around it.</summary>
    private bool PassOn(PointerEvent e)
    {
        var way = Vector2.Abs(e.Position - e.PressPosition);
        if (way.X > way.Y ? Horizontal : Vertical)
            return false;
        if (FindAround<IDrag>() is not { } outer)
            return false;
        e.DragTarget = outer;
        PointerCalls.Send<IBeforeDrag>(outer, e);
        PointerCalls.Send<IBeginDrag>(outer, e);
        return true;
    }

    private SceneObject? FindAround<T>() where T : class => PointerCalls.FindUp<T>(Transform.Parent?.SceneObject);

    private float ShareOf(int axis)
    {
        if (!Content.Exists())
            return 0;
        Rect view = View.Rect, content = Content.AreaIn(View);
        var hidden = content.Size[axis] - view.Size[axis];
        return hidden <= 0.01f ? axis : (view.Min[axis] - content.Min[axis]) / hidden;
    }

    private void SetShare(int axis, float share)
    {
        if (!Content.Exists() || !float.IsFinite(share))
            return;
        Rect view = View.Rect, content = Content.AreaIn(View);
        var hidden = content.Size[axis] - view.Size[axis];
        if (hidden <= 0.01f)
            return;
        var place = Place;
        place[axis] += view.Min[axis] - share * hidden - content.Min[axis];
        Place = place;
    }
}
