using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// A box with round corners, as panels, bars, badges and fat buttons are made of. It needs no picture, is sharp at every
/// size and shares its draw call with all texts and panels around it.
/// </summary>
public class Panel : Graphic
{
    /// <summary>Height of the shine on large panels, in canvas units.</summary>
    private const float MostShine = 42;

    private float _corner = 28, _lineWidth, _shine, _rim, _shadowBlur = 24, _sunk;
    private bool _hollow;
    private Color? _lowerColor;
    private Color _lineColor = Color.White, _rimColor = Color.Black, _shadowColor = Color.Clear;
    private Vector2 _shadowOffset = new(0, -8);

    /// <summary>Radius of the corners in canvas units; half the height or more makes a pill.</summary>
    [Authored] public float Corner { get => _corner; set => Change(ref _corner, value); }
    /// <summary>The colour at the lower edge, with an alpha of its own; null is the same as above.</summary>
    [Authored] public Color? LowerColor { get => _lowerColor; set => Change(ref _lowerColor, value); }
    /// <summary>How much lighter the reflection on the upper part is, 0 to 1.</summary>
    [Authored] public float Shine { get => _shine; set => Change(ref _shine, value); }

    /// <summary>A line just inside the edge; 0 draws none.</summary>
    [Authored] public float LineWidth { get => _lineWidth; set => Change(ref _lineWidth, value); }
    [Authored] public Color LineColor { get => _lineColor; set => Change(ref _lineColor, value); }
    /// <summary>A frame or ring: nothing is drawn inside the line.</summary>
    [Authored] public bool Hollow { get => _hollow; set => Change(ref _hollow, value); }

    /// <summary>How far the side of a thick box is seen below it; a pressed button sinks into it.</summary>
    [Authored] public float Rim { get => _rim; set => Change(ref _rim, value); }
    [Authored] public Color RimColor { get => _rimColor; set => Change(ref _rimColor, value); }

    /// <summary>A clear colour, the default, draws no shadow.</summary>
    [Authored] public Color ShadowColor { get => _shadowColor; set => Change(ref _shadowColor, value); }
    [Authored] public Vector2 ShadowOffset { get => _shadowOffset; set => Change(ref _shadowOffset, value); }
    /// <summary>Canvas units over which the shadow fades.</summary>
    [Authored] public float ShadowBlur { get => _shadowBlur; set => Change(ref _shadowBlur, value); }

    /// <summary>How much of the rim is pressed away.</summary>
    internal float Sunk { get => _sunk; set => Change(ref _sunk, value); }

    public override void Build(VertexBuilder v)
    {
        var place = RectTransform.Rect;
        if (place.Width <= 0 || place.Height <= 0)
            return;
        var rim = Math.Max(0, Rim - Sunk);
        if (ShadowColor.A > 0)
            AddBox(v, place with { X = place.X + ShadowOffset.X, Y = place.Y + ShadowOffset.Y - rim }, Corner, Faded(ShadowColor), blur: ShadowBlur);
        if (rim > 0)
            AddBox(v, place with { Y = place.Y - rim, Height = place.Height + rim }, Corner, Faded(RimColor));
        if (!Hollow)
            AddFace(v, place);
        if (LineWidth > 0)
            AddBox(v, place, Corner, Faded(LineColor), line: LineWidth);
    }

    /// <summary>Where the line covers the edge, nothing of the face may shine through.</summary>
    private void AddFace(VertexBuilder v, Rect place)
    {
        var inset = LineColor.A * LineWidth / 2;
        AddBox(v, Inset(place, inset), Corner - inset, Color, LowerColor);
        if (Shine > 0)
            AddShine(v, place);
    }

    /// <summary>A reflection on the upper part, as on glazed things: above it follows the edge, below it has small round corners.</summary>
    private void AddShine(VertexBuilder v, Rect place)
    {
        var inner = Inset(place, Math.Min(place.Width, place.Height) * 0.06f);
        var height = Math.Min(inner.Height * 0.5f, MostShine);
        var corner = Math.Clamp(Corner - (inner.X - place.X), 0, Math.Min(inner.Width, inner.Height) / 2);
        var lowCorner = Math.Min(corner, height * 0.4f);
        var top = inner.Y + inner.Height;
        var seam = top - height + lowCorner;
        // The round upper corners may reach below the seam, where the box is a little narrower.
        var bend = Math.Max(0, seam - (top - corner));
        var narrower = corner - MathF.Sqrt(corner * corner - bend * bend);
        var (bright, faint) = (Faded(Color.White with { A = Shine }), Faded(Color.White with { A = Shine * 0.55f }));
        AddBox(v, inner, corner, bright, faint, from: seam);
        AddBox(v, new Rect(inner.X + narrower, seam - lowCorner, inner.Width - 2 * narrower, 2 * lowCorner), lowCorner, faint, to: seam);
    }

    /// <summary>The alpha of the panel counts for all its parts but the lower colour, which has its own.</summary>
    private Color Faded(Color color) => color with { A = color.A * Color.A };

    /// <summary>Only what lies between two heights is drawn.</summary>
    private void AddBox(VertexBuilder v, Rect place, float corner, Color upper, Color? lower = null, float line = 0, float blur = 0,
        float from = float.NegativeInfinity, float to = float.PositiveInfinity)
    {
        // The quad reaches beyond the box by what fades outside of it.
        var reach = new Vector2(1 + blur / 2);
        var half = place.Size / 2;
        corner = Math.Clamp(corner, 0, Math.Min(half.X, half.Y));
        var (bottom, top) = (Math.Max(from - place.Center.Y, -half.Y - reach.Y), Math.Min(to - place.Center.Y, half.Y + reach.Y));
        var quad = new Rect(-half.X - reach.X, bottom, place.Width + 2 * reach.X, top - bottom);
        var first = v.Count;
        for (var i = 0; i < 4; i++)
        {
            var point = QuadBuilding.At(quad, i);
            v.Add(new UiVertex
            {
                Position = new Vector3(place.Center + point, 0),
                Color = i is 0 or 3 ? lower ?? upper : upper,
                Uv0 = new Vector4(point, QuadBuilding.Box, corner),
                Uv1 = new Vector4(half, line, blur),
            });
        }
        v.AddQuad(first);
    }

    private static Rect Inset(Rect rect, float distance) =>
        new(rect.X + distance, rect.Y + distance, Math.Max(0, rect.Width - 2 * distance), Math.Max(0, rect.Height - 2 * distance));
}
