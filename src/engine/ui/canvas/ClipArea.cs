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
        var rect = (RectTransform)Mask.Transform;
        var toCanvas = rect.MatrixIn(canvas);
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        for (var corner = 0; corner < 4; corner++)
        {
            var point = Vector2.Transform(QuadBuilding.At(rect.Rect, corner), toCanvas);
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        if (Above != null)
        {
            min = Vector2.Max(min, Above.Rect.Min);
            max = Vector2.Min(max, Above.Rect.Max);
        }
        Rect = new Rect(min, Vector2.Max(max - min, Vector2.Zero));
    }
}
