using System.Numerics;

namespace Engine.Rendering;

public enum SolidShape { Box, Frustum, Ball, Roof, HexTile, HexTop, HexSide, HexSheet, Picture }

/// <summary>
/// One coloured primitive of a model. It stands on the place of its object; a ball is centred in it. A picture lies flat and shows all
/// of the material's picture, its top to the north.
/// </summary>
public sealed class Solid : Component
{
    /// <summary>The width of a tile's sloped rim, as a share of the tile's.</summary>
    private const float Bevel = 0.03f;

    [Authored] public SolidShape Shape { get; set; }
    /// <summary>Width, height and depth.</summary>
    [Authored] public Vector3 Size { get; set; } = Vector3.One;
    /// <summary>Width of the upper end of a frustum or picture as a share of the lower.</summary>
    [Authored] public float Top { get; set; } = 1;
    [Authored] public int Sides { get; set; } = 6;
    /// <summary>How far the corners of a frustum or ball stray, as a share of its radius.</summary>
    [Authored] public float Rough { get; set; }
    [Authored] public Color Color { get; set; } = Color.White;
    /// <summary>The stripe of the material's picture that colours it as well, if there is one. What is ground has sides of soil.</summary>
    [Authored] public ModelPaint Paint { get; set; }
    /// <summary>The soil below a tile's rim.</summary>
    [Authored] public Color Soil { get; set; } = new(0.612f, 0.451f, 0.314f);

    /// <summary>Adds it to a mesh, placed by a matrix.</summary>
    internal void AddTo(MeshBuilder mesh, Matrix4x4 place)
    {
        var width = Matrix4x4.CreateScale(Size.X, 1, Size.Z);
        (mesh.Color, mesh.Paint) = (Color, Paint);
        mesh.Roughness = Rough;
        mesh.Matrix = Shape switch
        {
            SolidShape.Frustum => width * place,
            SolidShape.Ball => Matrix4x4.CreateScale(Size) * place,
            _ => place,
        };
        switch (Shape)
        {
            case SolidShape.Box: mesh.Box(Size); break;
            case SolidShape.Frustum: mesh.Frustum(0.5f, Size.Y, Top, Sides); break;
            case SolidShape.Ball: mesh.Ball(0.5f, Sides); break;
            case SolidShape.Roof: mesh.Roof(Size); break;
            case SolidShape.HexTile: mesh.HexTile(Size.X / 2, Size.Y, Size.X * Bevel, Soil); break;
            case SolidShape.HexTop: mesh.HexTop(Size.X / 2, Size.X * Bevel, Soil); break;
            case SolidShape.HexSide: mesh.HexSide(Size.X / 2, Size.Y); break;
            case SolidShape.HexSheet: mesh.HexSheet(Size.X / 2); break;
            case SolidShape.Picture: mesh.Picture(new Vector2(Size.X, Size.Z), Top); break;
        }
    }
}
