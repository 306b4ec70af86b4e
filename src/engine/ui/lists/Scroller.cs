using System;
using System.Numerics;
using Engine.Animation;
using Engine.Hosting;

namespace Engine.Ui;

/// <summary>Drags a position counted in cards, which always comes to rest on one.</summary>
[Requires(typeof(RectTransform))]
public sealed class Scroller : Component, IBeforeDrag, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Seconds for which a flick counts on after the finger has left.</summary>
    private const float FlickSeconds = 0.15f;

    private float _position, _dragPosition, _velocity;
    private Vector2 _dragStart;
    private int _selected;
    private Tween? _motion;

    /// <summary>0 is the first card.</summary>
    public float Position
    {
        get => _position;
        set
        {
            _motion?.Kill();
            MoveTo(value);
        }
    }

    public int TotalCount { get; set; }
    /// <summary>Distance between two cards as a share of the own width.</summary>
    [Authored] public float CardShare { get; set; } = 0.25f;
    /// <summary>The card nearest to the position.</summary>
    public int Selected => _selected;

    public event Action<float>? PositionChanged;
    public event Action<int>? SelectionChanged;

    public void ScrollTo(int index, float seconds = 0.3f)
    {
        _motion?.Kill();
        var target = Math.Clamp(index, 0, Last);
        if (seconds <= 0)
            MoveTo(target);
        else
            _motion = Tweens.To(() => _position, MoveTo, (float)target, seconds).Eased(Ease.OutCubic).RealTime().On(this);
    }

    public void WhenBeforeDrag(PointerEvent e) => _motion?.Kill();

    public void WhenDragBegins(PointerEvent e)
    {
        _dragStart = Local(e);
        _dragPosition = _position;
        _velocity = 0;
    }

    public void WhenDragged(PointerEvent e)
    {
        var width = ((RectTransform)Transform).Rect.Width * CardShare;
        if (width <= 0)
            return;
        var before = _position;
        var wanted = _dragPosition - (Local(e).X - _dragStart.X) / width;
        var inside = Math.Clamp(wanted, 0, Last);
        MoveTo(inside + (wanted - inside) * 0.3f);
        if (Clock.UnscaledDelta > 0)
            _velocity = Maths.Lerp(_velocity, (_position - before) / Clock.UnscaledDelta, 0.5f);
    }

    public void WhenDragEnds(PointerEvent e) => ScrollTo(Maths.Round(_position + _velocity * FlickSeconds));

    public void WhenWheelTurned(PointerEvent e) => ScrollTo(_selected - Math.Sign(e.Wheel.Y + e.Wheel.X));

    /// <summary>A drag that its object's end has cut off ends on a card all the same.</summary>
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (_position != _selected)
            ScrollTo(_selected, 0);
    }

    private int Last => Math.Max(0, TotalCount - 1);

    private Vector2 Local(PointerEvent e) => ((RectTransform)Transform).ScreenToLocal(e.Position);

    private void MoveTo(float position)
    {
        if (_position == position)
            return;
        _position = position;
        Guard.Raise(PositionChanged, position);
        var selected = Math.Clamp(Maths.Round(position), 0, Last);
        if (selected == _selected)
            return;
        _selected = selected;
        Guard.Raise(SelectionChanged, selected);
    }
}
