/*
 * Sizes the filled part of a bar by moving the anchors of its own rectangle. A write to FillAmount
 * stores the number and passes a clamped copy to Anchor, which sets the anchors along the fill
 * direction and then the padding. WhenCreated sends the authored amount the same way, so the bar
 * has its form before other code sets a value.
 */
using Engine.Ui;

namespace Tavu.View;

public enum BarFillDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>The filled part of a bar, stretched by its anchors so that rounded ends keep their form.</summary>
public sealed class AnchoredProgressBarFill : Component
{
    [Authored] private BarFillDirection _fillDirection;

    // Distances to the edges of the bar, in interface units.
    [Authored] private float PaddingLeft;
    [Authored] private float PaddingTop;
    [Authored] private float PaddingRight;
    [Authored] private float PaddingBottom;

    [Authored] private float _fillAmount;

    public float FillAmount
    {
        get => _fillAmount;
        set
        {
            // Stored as given: after a write of 1.2 the getter returns 1.2, while the anchors stop
            // at 1.
            _fillAmount = value;
            Anchor((RectTransform)Transform, Math.Clamp(value, 0, 1));
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        FillAmount = _fillAmount;
    }

    private void Anchor(RectTransform fill, float amount)
    {
        (fill.AnchorMin, fill.AnchorMax) = _fillDirection switch
        {
            BarFillDirection.LeftToRight => (Vector2.Zero, new Vector2(amount, 1)),
            BarFillDirection.RightToLeft => (new Vector2(1 - amount, 0), Vector2.One),
            BarFillDirection.BottomToTop => (Vector2.Zero, new Vector2(1, amount)),
            BarFillDirection.TopToBottom => (new Vector2(0, 1 - amount), Vector2.One),
            var unknown => throw new ArgumentOutOfRangeException(nameof(fill), unknown, "Unknown direction"),
        };
        // With the pivot in the middle, paddings of 4 left and 2 right move the centre by 1 and
        // take 6 off the width, which leaves 4 and 2 free.
        fill.AnchoredPosition = new Vector2(PaddingLeft - PaddingRight, PaddingBottom - PaddingTop) / 2;
        fill.SizeDelta = -new Vector2(PaddingLeft + PaddingRight, PaddingBottom + PaddingTop);
    }
}
