using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Answers a click; while pressed it sinks and shrinks a little, with everything on it.</summary>
public class Button : Control, IPointerClick
{
    private const float SinkSeconds = 0.06f;

    private float _sunk;

    [Authored] public BoundEvent Clicked { get; private set; } = new();
    /// <summary>Canvas units by which it moves down while pressed, into the rim if its panel has one.</summary>
    [Authored] public float Sink { get; set; } = 4;
    /// <summary>Its size while pressed, as a share.</summary>
    [Authored] public float PressedSize { get; set; } = 0.97f;

    public virtual void WhenPointerClick(PointerEvent e)
    {
        if (e.Button == 0 && CanAct) Clicked.Invoke();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        var wanted = IsPressed ? 1 : 0;
        if (_sunk != wanted) ShowSunk(_sunk + Math.Clamp(wanted - _sunk, -1, 1) * Math.Min(1, Clock.UnscaledDelta / SinkSeconds));
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        ShowSunk(0);
    }

    private void ShowSunk(float share)
    {
        _sunk = Math.Abs(share - (IsPressed ? 1 : 0)) < 0.01f ? IsPressed ? 1 : 0 : share;
        var panel = (TargetGraphic.OrNull() ?? Get<Graphic>()) as Panel;
        if (panel != null) panel.Sunk = Sink * _sunk;
        ((RectTransform)Transform).ShowApart(new Vector2(0, -Sink * _sunk), 1 - (1 - PressedSize) * _sunk);
    }
}
