/*
 * Keeps a number within a range and shows it through the anchors of a fill and a handle. Presses
 * and drags go through Follow, which turns the pointer's place into a share of the range and
 * assigns Value; the setter then calls ShowValue and raises Changed.
 */
using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Chooses a number by dragging a handle, or shows one as a bar.</summary>
public sealed class Slider : Control, IBeforeDrag, IDrag
{
    /// <summary>
    /// The value is kept as it was given and limited on reading. So 5 assigned while Max is 1 reads
    /// as 1, and as 5 once Max becomes 10.
    /// </summary>
    private float _min, _max = 1, _value;

    [Authored] public float Min { get => _min; set => SetRange(value, _max); }
    [Authored] public float Max { get => _max; set => SetRange(_min, value); }
    /// <summary>Only whole numbers are taken.</summary>
    [Authored] public bool Whole { get; set; }
    [Authored] public bool Vertical { get; set; }

    [Authored]
    public float Value
    {
        // Math.Clamp throws when its limits are reversed, which can happen while Min and Max are
        // set one after the other; Min wins then.
        get => Math.Clamp(_value, _min, Math.Max(_min, _max));
        set
        {
            // The limited values are compared, so going from 1 to 3 with Max at 1 raises no event.
            var before = Value;
            // The share of nothing, as in "0 of 0", is no number.
            _value = float.IsNaN(value) ? _min : Whole ? MathF.Round(value) : value;
            ShowValue();
            if (Value != before)
                Changed.Invoke(Value);
        }
    }

    /// <summary>Stretched from the start to the value.</summary>
    [Authored] public RectTransform? Fill { get; set; }
    /// <summary>Stands at the value.</summary>
    [Authored] public RectTransform? Handle { get; set; }
    [Authored] public BoundEvent<float> Changed { get; private set; } = new();

    /// <summary>The bar follows the pointer at once, without the usual threshold.</summary>
    public void WhenBeforeDrag(PointerEvent e) => e.Dragging = true;

    public override void WhenPointerDown(PointerEvent e)
    {
        base.WhenPointerDown(e);
        Follow(e);
    }

    public void WhenDragged(PointerEvent e) => Follow(e);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ShowValue();
    }

    private void Follow(PointerEvent e)
    {
        if (e.Button != 0 || !CanAct)
            return;
        // Anchors are shares of the parent, so the pointer is measured in the parent of the handle
        // or fill.
        var area = Handle?.Parent as RectTransform ?? Fill?.Parent as RectTransform ?? (RectTransform)Transform;
        var axis = Vertical ? 1 : 0;
        var rect = area.Rect;
        // An area without size would divide by zero. From 10 to 20, a pointer 50 into an area of
        // 200 gives 0.25 and so 12.5.
        if (rect.Size[axis] > 0)
            Value = Min + Math.Clamp((area.ScreenToLocal(e.Position)[axis] - rect.Min[axis]) / rect.Size[axis], 0, 1) * (Max - Min);
    }

    private void SetRange(float min, float max)
    {
        (_min, _max) = (min, max);
        // Changing the range redraws but raises no Changed, even if Value now reads differently.
        ShowValue();
    }

    private void ShowValue()
    {
        var share = Max > Min ? (Value - Min) / (Max - Min) : 0;
        var axis = Vertical ? 1 : 0;
        if (Fill.Exists())
        {
            Fill.AnchorMin = With(Fill.AnchorMin, 0);
            Fill.AnchorMax = With(Fill.AnchorMax, share);
        }
        if (Handle.Exists())
        {
            Handle.AnchorMin = With(Handle.AnchorMin, share);
            Handle.AnchorMax = With(Handle.AnchorMax, share);
        }

        // The anchor is a copy, of which one axis is replaced; the other keeps its authored place.
        Vector2 With(Vector2 anchor, float value)
        {
            anchor[axis] = value;
            return anchor;
        }
    }
}
