/*
 * Keeps an icon and a number on screen in step with a player attribute. The base class listens to
 * AttributeRecalculated only between OnShow and OnHide, and each signal leads to RefreshDisplay,
 * which the float display extends with its number. Attribute should stay the same while shown,
 * since OnHide removes the listener from whichever attribute is set by then.
 */
using Engine.Ui;
using Tavu.View;
using Tavu.View.Behaviour;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Shows one attribute while it is seen.</summary>
public abstract class APlayerAttributeDisplay<T> : AViewBehaviour where T : APlayerAttribute
{
    [Authored] public T? Attribute;
    [Authored] public Image? Icon;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RefreshDisplay();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (Attribute == null)
            return;
        Attribute.AttributeRecalculated.AddListener(RefreshDisplay);
        // Catches up with changes made while hidden, when nothing was listening.
        RefreshDisplay();
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (Attribute != null)
            Attribute.AttributeRecalculated.RemoveListener(RefreshDisplay);
        else
            Debug.LogError($"{SceneObject.Name} Par: {Transform.Parent?.SceneObject.Name}", this);
    }

    protected virtual void RefreshDisplay()
    {
        if (Icon != null)
            Icon.Sprite = Attribute?.Icon;
    }
}

public sealed class FloatPlayerAttributeDisplay : APlayerAttributeDisplay<FloatPlayerAttribute>
{
    [Authored] public Text? Value;
    /// <summary>Counts to a new number; without it the text changes at once.</summary>
    [Authored] public ValueTween? Tween;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Tween?.SetValue();
    }

    protected override void OnShow()
    {
        // Runs before the base call because that one refreshes the display and so starts the
        // tween.
        Tween?.SetValue();
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        Tween?.SetValue();
    }

    protected override void RefreshDisplay()
    {
        base.RefreshDisplay();
        if (Attribute == null)
            return;
        // The tween goes first, and Value is written here only without one. The format rounds to a
        // whole number of at least two digits, so 7 shows as "07".
        if (Tween != null)
            Tween.TweenValue(Attribute.TotalValue, reenableHiddenObject: false, levelup: true);
        else if (Value != null)
            Value.Value = $"{Attribute.TotalValue:00}";
    }
}
