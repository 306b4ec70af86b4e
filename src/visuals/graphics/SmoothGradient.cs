/*
 * Tints an image by blending four corner colours across it. The base image makes its vertices
 * first, then Build multiplies each vertex colour by the blend for its place in the drawn
 * rectangle. Only vertices are coloured, so the number the base image makes decides how finely the
 * blend is sampled.
 */
using Engine.Ui;

namespace Tavu.CustomUI.Gradients;

/// <summary>An image whose corners have colours of their own; unless told otherwise it fades upwards from black.</summary>
public class SmoothGradient : Image
{
    private Color32 _topLeft = Color.Clear, _topRight = Color.Clear, _bottomLeft = Color.Black, _bottomRight = Color.Black;

    [Authored] public Color32 TopLeftColor { get => _topLeft; set => Change(ref _topLeft, value); }
    [Authored] public Color32 TopRightColor { get => _topRight; set => Change(ref _topRight, value); }
    [Authored] public Color32 BottomLeftColor { get => _bottomLeft; set => Change(ref _bottomLeft, value); }
    [Authored] public Color32 BottomRightColor { get => _bottomRight; set => Change(ref _bottomRight, value); }

    public override void Build(VertexBuilder v)
    {
        base.Build(v);
        var drawn = DrawnRect;
        for (var i = 0; i < v.Count; i++)
        {
            var vertex = v.Get(i);
            // In the middle of the rectangle both shares are 0.5, and each corner gives a quarter
            // of the colour.
            var x = Share(vertex.Position.X, drawn.Min.X, drawn.Max.X);
            var y = Share(vertex.Position.Y, drawn.Min.Y, drawn.Max.Y);
            var bottom = Color.Lerp(BottomLeftColor, BottomRightColor, x);
            var top = Color.Lerp(TopLeftColor, TopRightColor, x);
            vertex.Color = (Color)vertex.Color * Color.Lerp(bottom, top, y);
            v.Set(i, vertex);
        }
    }

    /// <summary>
    /// A side without length would divide by zero, so it counts as 0, the left or lower edge.
    /// </summary>
    private static float Share(float value, float from, float to) => from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);
}
