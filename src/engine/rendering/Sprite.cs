using System.Numerics;

namespace Engine.Rendering;

/// <summary>A part of a texture with a pivot and stretchable borders.</summary>
public sealed class Sprite : EngineObject
{
    public string Name { get; set; } = "";
    public Texture Texture => throw new System.NotImplementedException();
    /// <summary>In pixels of the texture at its authored size.</summary>
    public Rect Rect { get; internal set; }
    /// <summary>0 to 1 across the rectangle.</summary>
    public Vector2 Pivot { get; internal set; } = new(0.5f, 0.5f);
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Border { get; internal set; }
    public float PixelsPerUnit { get; internal set; } = 100;
    public static Sprite Create(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default) => throw new System.NotImplementedException();
}
