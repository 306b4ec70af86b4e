/*
 * Lays children out row by row in cells of one size. Widths are measured first without regard to
 * the rectangle; the row count then follows from the rectangle's width, so that width must be
 * settled before heights are measured. Measuring and placing share the same column count and
 * length formula, which keeps them in agreement.
 */
using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Places children in rows of equal cells, from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 _cellSize = new(100, 100), _spacing;
    private int _columns;

    [Authored] public Vector2 CellSize { get => _cellSize; set => Change(ref _cellSize, value); }
    [Authored] public Vector2 Spacing { get => _spacing; set => Change(ref _spacing, value); }
    /// <summary>Columns; 0 fits as many as the width allows.</summary>
    [Authored] public int Columns { get => _columns; set => Change(ref _columns, value); }

    internal override LayoutSize MeasureChildren(int axis)
    {
        var count = Placed.Count;
        if (axis == 0)
        {
            // Without fixed columns the grid aims at a square: 7 children give 3 columns, yet one
            // column is enough as the smaller width.
            var most = Columns > 0 ? Math.Min(Columns, count) : (int)MathF.Ceiling(MathF.Sqrt(count));
            return new LayoutSize(Length(Columns > 0 ? most : Math.Min(1, count), 0), Length(most, 0), 0);
        }
        var columns = ColumnsIn(((RectTransform)Transform).Rect.Width);
        var height = Length((count + columns - 1) / columns, 1);
        return new LayoutSize(height, height, 0);
    }

    internal override void PlaceChildren(int axis)
    {
        var rect = ((RectTransform)Transform).Rect;
        var columns = ColumnsIn(rect.Width);
        // A single unfilled row counts only its real cells, so it is aligned by the width it
        // takes.
        var lines = axis == 0 ? Math.Min(columns, Placed.Count) : (Placed.Count + columns - 1) / columns;
        var spare = rect.Size[axis] - Length(lines, axis);
        var align = Alignment.Share()[axis];
        var step = CellSize[axis] + Spacing[axis];
        for (var i = 0; i < Placed.Count; i++)
        {
            // Heights count from the lower edge, so rows step downwards and the spare share is
            // reversed.
            var from = axis == 0
                ? Padding.Left + spare * align + i % columns * step
                : rect.Height - Padding.Top - spare * (1 - align) - i / columns * step - CellSize.Y;
            Place(Placed[i], axis, from, CellSize[axis]);
        }
    }

    private int ColumnsIn(float width)
    {
        if (Columns > 0)
            return Columns;
        // The last column needs no spacing after it, so one is added back: width 320, cells 100,
        // spacing 10 and no padding give 330 / 110 = 3. The small addition absorbs rounding; the
        // result is at least 1, as callers divide by it.
        var step = CellSize.X + Spacing.X;
        return step <= 0 ? 1 : Math.Max(1, (int)((width - Padding.Total.X + Spacing.X + 0.001f) / step));
    }

    private float Length(int cells, int axis) => cells * CellSize[axis] + Math.Max(0, cells - 1) * Spacing[axis] + Padding.Total[axis];
}
