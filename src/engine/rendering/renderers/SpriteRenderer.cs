/*
 * Draws a sprite as a quad of four vertices in the object's space. Collect rebuilds the quad only
 * when sprite or colour changed, then submits it with the object's matrix, so moving the object
 * costs no rebuild. The texture travels separately through Values. Corner gives both Build and
 * Bounds their measures, which keeps the box and the picture in step.
 */
using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Draws a sprite as a standing picture in the world.</summary>
public class SpriteRenderer : Renderer
{
    private readonly Mesh _mesh = new() { Name = "Sprite" };
    private readonly PropertyBlock _look = new();
    private (Sprite?, Color) _built;

    [Authored] public Sprite? Sprite { get; set; }
    [Authored] public Color Color { get; set; } = Color.White;

    public override Bounds Bounds => Sprite.Exists()
        ? new Bounds(new Vector3(Corner(0, 0) + Corner(1, 1), 0) / 2, new Vector3(Corner(1, 1) - Corner(0, 0), 0)).Under(Transform.LocalToWorld)
        : new Bounds(Transform.Position, default);

    internal override Material DefaultMaterial => RenderingModule.Current.SpriteMaterial;

    internal override PropertyBlock? Values
    {
        get
        {
            // ReadValues clears _look first, so a texture from an earlier sprite can't linger. A
            // texture set through WriteValues wins over the sprite's own.
            ReadValues(_look);
            if (!_look.Values.TryGetTexture(Material.TextureName, out _))
                _look.SetTexture(Material.TextureName, Sprite!.Texture);
            return _look;
        }
    }

    internal override void Collect(PassBuilder pass)
    {
        if (!Sprite.Exists())
            return;
        if (_built != (Sprite, Color))
            Build(Sprite);
        CollectMesh(pass, _mesh, Transform.LocalToWorld);
    }

    private void Build(Sprite sprite)
    {
        _built = (sprite, Color);
        var vertices = _mesh.WriteVertices(4);
        var colors = _mesh.WriteColors();
        var uv = _mesh.WriteUv(0);
        var parts = _mesh.WriteTangents();
        var shown = sprite.UvRect;
        for (var i = 0; i < 4; i++)
        {
            // Goes around the quad as (0,0), (0,1), (1,1), (1,0), the order that the two triangles
            // below rely on.
            var (right, top) = (i >> 1, i is 1 or 2 ? 1 : 0);
            vertices[i] = new Vector3(Corner(right, top), 0);
            colors[i] = Color;
            uv[i] = new Vector4(shown.X + right * shown.Width, shown.Y + top * shown.Height, 0, 0);
            // All four vertices carry the same whole rectangle, unlike uv, which holds only their
            // own corner.
            parts[i] = new Vector4(shown.Min, shown.Width, shown.Height);
        }
        ReadOnlySpan<ushort> triangles = [0, 1, 2, 0, 2, 3];
        triangles.CopyTo(_mesh.WriteTriangles(0, 6));
    }

    /// <summary>
    /// With size 100 by 50, pivot (0.5, 0.5) and 100 pixels per unit, corner (0, 0) lies at (-0.5,
    /// -0.25).
    /// </summary>
    private Vector2 Corner(float x, float y) => (new Vector2(x, y) - Sprite!.Pivot) * Sprite.Size / Sprite.PixelsPerUnit;
}
