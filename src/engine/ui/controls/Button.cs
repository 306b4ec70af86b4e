using System;
using System.Numerics;
using Engine.Animation;

namespace Engine.Ui;

/// <summary>
/// Answers a click. Under the mouse it grows a little; while pressed it sinks and shrinks as much, with everything on it, and springs
/// back when let go.
/// </summary>
public class Button : Control, IPointerClick
{
    private const float SinkSeconds = 0.06f, ReturnSeconds = 0.22f, LiftSeconds = 0.1f;

    private bool _isDown;
    private float _sunk, _sunkBefore, _lifted, _seconds = ReturnSeconds;

    [Authored] public BoundEvent Clicked { get; private set; } = new();
    /// <summary>Canvas units by which it moves down while pressed, into the rim if its panel has one.</summary>
    [Authored] public float Sink { get; set; } = 4;
    /// <summary>Its size while pressed, as a share.</summary>
    [Authored] public float PressedSize { get; set; } = 0.97f;

    public virtual void WhenPointerClick(PointerEvent e)
    {
        if (Hears(e))
            Clicked.Invoke();
    }

    /// <summary>One that does not move lies over much more than itself, such as a shade that closes a window.</summary>
    protected override bool ShowsMouse => PressedSize < 1;

    protected override void EachFrame()
    {
        base.EachFrame();
        if (_isDown != IsPressed)
            (_isDown, _sunkBefore, _seconds) = (IsPressed, _sunk, 0);
        var duration = _isDown ? SinkSeconds : ReturnSeconds;
        var lifted = Maths.MoveTowards(_lifted, IsOver && !_isDown && CanAct ? 1 : 0, Clock.UnscaledDelta / LiftSeconds);
        if (_seconds >= duration && lifted == _lifted)
            return;
        _lifted = lifted;
        _seconds = Math.Min(_seconds + Clock.UnscaledDelta, duration);
        var share = Eases.Evaluate(_isDown ? Ease.OutQuad : Ease.OutBack, _seconds, duration, overshoot: 5);
        ShowSunk(Maths.LerpFree(_sunkBefore, _isDown ? 1 : 0, share));
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        (_isDown, _lifted, _seconds) = (false, 0, ReturnSeconds);
        ShowSunk(0);
    }

    private void ShowSunk(float share)
    {
        _sunk = share;
        var panel = (TargetGraphic.OrNull() ?? Get<Graphic>()) as Panel;
        if (panel != null)
            panel.Sunk = Sink * _sunk;
        ((RectTransform)Transform).ShowApart(new Vector2(0, -Sink * _sunk), 1 + (1 - PressedSize) * (_lifted - _sunk));
    }
}
