/*
 * A write of State ends in UpdateState, which finds the graphic, enables or disables it for that
 * side and, only while it is enabled, lets the subclass style it through ApplyLook.
 */
using Engine.Ui;

namespace Tavu.StateControls.Toggle;

/// <summary>Gives the element on its own object one of two looks.</summary>
public abstract class AToggleGraphic<T> : AToggleableBehaviour where T : Graphic
{
    [Authored] public bool VisibleOnState = true;
    [Authored] public bool VisibleOffState = true;

    private T? _graphic;

    protected abstract void ApplyLook(T graphic);

    protected override void UpdateState()
    {
        _graphic ??= Get<T>();
        if (_graphic == null)
            return;
        _graphic.IsEnabled = State ? VisibleOnState : VisibleOffState;
        if (_graphic.IsEnabled)
            ApplyLook(_graphic);
    }
}
