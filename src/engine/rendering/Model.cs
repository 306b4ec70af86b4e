using System.Numerics;

namespace Engine.Rendering;

public enum SolidShape { Box, Frustum, Ball, Roof, HexTile }

/// <summary>Merges all solids below it into one mesh when its template is loaded.</summary>
public sealed class Model : Component;

/// <summary>One coloured primitive of a model.</summary>
public sealed class Solid : Component
{
    [Authored] public SolidShape Shape { get; set; }
    [Authored] public Vector3 Size { get; set; } = Vector3.One;
    /// <summary>Width of the upper end as a share of the lower.</summary>
    [Authored] public float Top { get; set; } = 1;
    [Authored] public int Sides { get; set; } = 6;
    [Authored] public Color Color { get; set; } = Color.White;
}
