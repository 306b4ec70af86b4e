/*
 * Remaps texture coordinates after the base image has built its vertices. Build takes the
 * picture's rectangle within the texture from each vertex's tangent, turns Uv0 into a share of it,
 * and sends that through TransformU and TransformV.
 */
using Engine.Ui;

namespace UI;

/// <summary>Stretches a part of its picture over the whole image. From 1 to 0 it shows it mirrored.</summary>
public sealed class ImageWithOverriddenUvs : Image
{
    private float _minU, _maxU = 1, _minV, _maxV = 1;

    [Authored] public float MinU { get => _minU; set => Change(ref _minU, value); }
    [Authored] public float MaxU { get => _maxU; set => Change(ref _maxU, value); }
    [Authored] public float MinV { get => _minV; set => Change(ref _minV, value); }
    [Authored] public float MaxV { get => _maxV; set => Change(ref _maxV, value); }

    public float TransformU(float u) => Maths.LerpFree(MinU, MaxU, u);
    public float TransformV(float v) => Maths.LerpFree(MinV, MaxV, v);

    public override void Build(VertexBuilder v)
    {
        base.Build(v);
        for (var i = 0; i < v.Count; i++)
        {
            var vertex = v.Get(i);
            // The picture may share its texture with others.
            var (left, bottom, width, height) = (vertex.Tangent.X, vertex.Tangent.Y, vertex.Tangent.Z, vertex.Tangent.W);
            // A rectangle without extent would mean dividing by zero, so such a vertex keeps its
            // coordinates.
            if (width == 0 || height == 0)
                continue;
            // With left 0.5, width 0.25, MinU 0.2 and MaxU 0.6, a U of 0.625 is share 0.5, becomes
            // 0.4 and ends at 0.6.
            vertex.Uv0.X = left + width * TransformU((vertex.Uv0.X - left) / width);
            vertex.Uv0.Y = bottom + height * TransformV((vertex.Uv0.Y - bottom) / height);
            v.Set(i, vertex);
        }
    }
}
