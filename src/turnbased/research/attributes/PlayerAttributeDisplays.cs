using Engine.Ui;
using Tavu.View;
using Tavu.View.Behaviour;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Shows one attribute while it is seen.</summary>
public abstract class APlayerAttributeDisplay<T> : AViewBehaviour where T : APlayerAttribute
{
    [Authored] protected T? attribute;
    [Authored] private Image? icon;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RefreshDisplay();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (attribute == null)
            return;
        attribute.AttributeRecalculated.AddListener(RefreshDisplay);
        RefreshDisplay();
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (attribute != null)
            attribute.AttributeRecalculated.RemoveListener(RefreshDisplay);
        else
            Debug.LogError($"{SceneObject.Name} Par: {Transform.Parent?.SceneObject.Name}", this);
    }

    protected virtual void RefreshDisplay()
    {
        if (icon != null)
            icon.Sprite = attribute?.Icon;
    }
}

public sealed class FloatPlayerAttributeDisplay : APlayerAttributeDisplay<FloatPlayerAttribute>
{
    [Authored] private Text? value;
    /// <summary>Counts to a new number; without it the text changes at once.</summary>
    [Authored] private ValueTween? tween;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        tween?.SetValue();
    }

    protected override void OnShow()
    {
        tween?.SetValue();
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        tween?.SetValue();
    }

    protected override void RefreshDisplay()
    {
        base.RefreshDisplay();
        if (attribute == null)
            return;
        if (tween != null)
            tween.TweenValue(attribute.TotalValue, reenableHiddenObject: false, levelup: true);
        else if (value != null)
            value.Value = $"{attribute.TotalValue:00}";
    }
}
