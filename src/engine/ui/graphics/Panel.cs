using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// A box with round corners, a line and a soft shadow. It needs no picture, is sharp at every size and shares its draw
/// call with all texts and panels around it.
/// </summary>
public class Panel : Graphic
{
    private float _corner = 28, _lineWidth, _shadowBlur = 12;
    private Color? _lowerColor;
    private Color _lineColor = Color.White, _shadowColor = Color.Clear;
    private Vector2 _shadowOffset = new(0, -6);

    /// <summary>Radius of the corners in canvas units; half the height or more makes a pill.</summary>
    [Authored] public float Corner { get => _corner; set => Change(ref _corner, value); }

    /// <summary>The colour at the lower edge; null is the same as above.</summary>
    [Authored] public Color? LowerColor { get => _lowerColor; set => Change(ref _lowerColor, value); }

    /// <summary>A line just inside the edge; 0 draws none.</summary>
    [Authored] public float LineWidth { get => _lineWidth; set => Change(ref _lineWidth, value); }
    [Authored] public Color LineColor { get => _lineColor; set => Change(ref _lineColor, value); }

    /// <summary>A clear colour, the default, draws no shadow.</summary>
    [Authored] public Color ShadowColor { get => _shadowColor; set => Change(ref _shadowColor, value); }
    [Authored] public Vector2 ShadowOffset { get => _shadowOffset; set => Change(ref _shadowOffset, value); }
    /// <summary>Canvas units over which the shadow fades; 0 gives it a hard edge, as the thick rim of a button has.</summary>
    [Authored] public float ShadowBlur { get => _shadowBlur; set => Change(ref _shadowBlur, value); }

    public override void Build(VertexBuilder v)
    {
        var place = RectTransform.Rect;
        if (place.Width <= 0 || place.Height <= 0) return;
        if (ShadowColor.A > 0)
        {
            var shadow = ShadowColor with { A = ShadowColor.A * Color.A };
            AddBox(v, place with { X = place.X + ShadowOffset.X, Y = place.Y + ShadowOffset.Y }, shadow, shadow, 0, ShadowBlur);
        }
        AddBox(v, place, Color, LowerColor is { } lower ? lower with { A = lower.A * Color.A } : Color, 0, 0);
        if (LineWidth > 0) AddBox(v, place, LineColor with { A = LineColor.A * Color.A }, LineColor with { A = LineColor.A * Color.A }, LineWidth, 0);
    }

    private void AddBox(VertexBuilder v, Rect place, Color upper, Color lower, float line, float blur)
    {
        // The quad reaches beyond the box by what fades outside of it.
        var reach = new Vector2(1 + blur / 2);
        var half = place.Size / 2;
        var corner = Math.Clamp(Corner, 0, Math.Min(half.X, half.Y));
        var quad = new Rect(-half - reach, place.Size + 2 * reach);
        var first = v.Count;
        for (var i = 0; i < 4; i++)
        {
            var point = QuadBuilding.At(quad, i);
            v.Add(new UiVertex
            {
                Position = new Vector3(place.Center + point, 0),
                Color = i is 0 or 3 ? lower : upper,
                Uv0 = new Vector4(point, QuadBuilding.Box, corner),
                Uv1 = new Vector4(half, line, blur),
            });
        }
        v.AddQuad(first);
    }

    private void Change<T>(ref T field, T value)
    {
        if (Equals(field, value)) return;
        field = value;
        MarkGeometry();
    }
}
