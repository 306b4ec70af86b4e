/*
 * Narrows a mask's upright rectangle on the canvas by the area above it. Above.Rect is read as
 * stored, so the areas above must be updated first.
 */
using System.Numerics;

namespace Engine.Ui;

/// <summary>What a mask and those above it leave of the canvas.</summary>
internal sealed class ClipArea(RectMask mask, ClipArea? above)
{
    public RectMask Mask { get; } = mask;
    public ClipArea? Above { get; } = above;
    public Rect Rect { get; private set; }

    public void Update(Transform canvas)
    {
        var area = ((RectTransform)Mask.Transform).AreaIn(canvas);
        Vector2 min = area.Min, max = area.Max;
        if (Above != null)
        {
            min = Vector2.Max(min, Above.Rect.Min);
            max = Vector2.Min(max, Above.Rect.Max);
        }
        // Areas that do not meet leave max below min: from 50 to 30 gives width 0, not -20.
        Rect = new Rect(min, Vector2.Max(max - min, Vector2.Zero));
    }
}
