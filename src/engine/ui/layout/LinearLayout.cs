/*
 * Lines children up in a row along MainAxis and aligns or stretches them across it. For each axis,
 * Layouts runs MeasureChildren first and PlaceChildren after it, and PlaceInRow relies on that
 * order because it reads the stored sums through Wanted. Both steps take child sizes from SizeOf,
 * so they work with the same numbers.
 */
using System;

namespace Engine.Ui;

/// <summary>Places children one after the other.</summary>
public abstract class LinearLayout : LayoutGroup
{
    private float _spacing;
    private bool _controlSize, _expand;

    [Authored] public float Spacing { get => _spacing; set => Change(ref _spacing, value); }
    /// <summary>Whether children get their preferred size instead of keeping their own.</summary>
    [Authored] public bool ControlSize { get => _controlSize; set => Change(ref _controlSize, value); }
    /// <summary>Whether children share all the room there is; those that keep their size stand apart.</summary>
    [Authored] public bool Expand { get => _expand; set => Change(ref _expand, value); }

    private protected abstract int MainAxis { get; }

    internal override LayoutSize MeasureChildren(int axis)
    {
        var padding = Padding.Total[axis];
        float min = 0, preferred = 0, flexible = 0;
        foreach (var child in Placed)
        {
            var size = SizeOf(child, axis);
            if (axis == MainAxis)
            {
                min += size.Min;
                preferred += size.Preferred;
                flexible += size.Flexible;
            }
            else
            {
                min = Math.Max(min, size.Min);
                preferred = Math.Max(preferred, size.Preferred);
                flexible = Math.Max(flexible, size.Flexible);
            }
        }
        // Gaps lie only between children: three add two, and an empty group adds none.
        if (axis == MainAxis)
            padding += Spacing * Math.Max(0, Placed.Count - 1);
        return new LayoutSize(min + padding, preferred + padding, flexible);
    }

    internal override void PlaceChildren(int axis)
    {
        if (axis == MainAxis)
            PlaceInRow(axis);
        else
            PlaceAcross(axis);
    }

    private void PlaceInRow(int axis)
    {
        var wanted = Wanted(axis);
        var room = ((RectTransform)Transform).Rect.Size[axis];
        var spare = room - wanted.Preferred;
        // Too little room takes from each child what it has beyond its minimum.
        var squeeze = spare < 0 && wanted.Preferred > wanted.Min ? Math.Min(1, -spare / (wanted.Preferred - wanted.Min)) : 0;
        // With minimum 100, preferred 200 and room 150, squeeze is 0.5 and spare rises from -50 to
        // 0. With room 50, squeeze stops at 1 and the remaining -50 overflows by the alignment.
        spare += squeeze * (wanted.Preferred - wanted.Min);
        // Expand adds one share per child: a spare of 60 over children with Flexible 0 and 1 makes
        // three shares, so their slots grow by 20 and 40.
        var flexible = spare > 0 ? wanted.Flexible + (Expand ? Placed.Count : 0) : 0;
        var align = Alignment.Share()[axis];
        // Rows run from the left, columns from the top.
        var towards = axis == 0 ? 1 : -1;
        var from = axis == 0 ? Padding.Left : room - Padding.Top;
        // With no shares to take it, spare shifts the whole row; a column starts at the top, so
        // align 1 moves nothing.
        if (flexible <= 0)
            from += spare * (axis == 0 ? align : align - 1);
        foreach (var child in Placed)
        {
            var size = SizeOf(child, axis);
            var length = size.Preferred - squeeze * (size.Preferred - size.Min);
            var slot = length + (flexible > 0 ? spare * (size.Flexible + (Expand ? 1 : 0)) / flexible : 0);
            if (ControlSize)
                length = slot;
            // Place expects the lower edge, while in a column from is the slot's upper edge.
            var start = axis == 0 ? from : from - slot;
            Place(child, axis, start + (slot - length) * align, ControlSize ? length : null);
            from += towards * (slot + Spacing);
        }
    }

    private void PlaceAcross(int axis)
    {
        var room = ((RectTransform)Transform).Rect.Size[axis] - Padding.Total[axis];
        foreach (var child in Placed)
        {
            var size = SizeOf(child, axis);
            // The upper bound never drops below Min, as Math.Clamp throws on crossed bounds:
            // minimum 50, preferred 120 gives 80 in room 80, but 50 in room 30.
            var length = !ControlSize ? size.Preferred
                : Expand || size.Flexible > 0 ? Math.Max(room, size.Min)
                : Math.Clamp(size.Preferred, size.Min, Math.Max(size.Min, room));
            Place(child, axis, Padding.Min[axis] + (room - length) * Alignment.Share()[axis], ControlSize ? length : null);
        }
    }

    /// <summary>
    /// Without ControlSize the present size is both minimum and preferred, so squeeze stays 0 and
    /// only Expand widens slots.
    /// </summary>
    private LayoutSize SizeOf(RectTransform child, int axis)
    {
        if (ControlSize)
            return LayoutSize.Of(child, axis);
        var own = child.Rect.Size[axis];
        return new LayoutSize(own, own, 0);
    }
}

public sealed class HorizontalLayout : LinearLayout
{
    private protected override int MainAxis => 0;
}

public sealed class VerticalLayout : LinearLayout
{
    private protected override int MainAxis => 1;
}
