using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>A part of a texture with a pivot and stretchable borders.</summary>
public sealed class Sprite : EngineObject
{
    private readonly Func<Texture>? _load;
    private readonly Action? _prepare;
    private Texture? _texture;

    private Sprite(Texture texture) => _texture = texture;

    /// <summary>A sprite whose picture is made when it is first needed.</summary>
    /// <param name="prepare">Begins with it beside the game.</param>
    internal Sprite(Func<Texture> load, Action? prepare = null) => (_load, _prepare) = (load, prepare);

    public string Name { get; set; } = "";
    public Texture Texture => _texture ??= _load!();
    /// <summary>In pixels of the texture at its authored size.</summary>
    public Rect Rect { get; internal set; }
    /// <summary>0 to 1 across the rectangle.</summary>
    public Vector2 Pivot { get; internal set; } = new(0.5f, 0.5f);
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Border { get; internal set; }
    public float PixelsPerUnit { get; internal set; } = 100;

    /// <summary>The part of the texture that it shows, 0 to 1.</summary>
    internal Rect UvRect => new(Rect.X / Texture.Width, Rect.Y / Texture.Height, Rect.Width / Texture.Width, Rect.Height / Texture.Height);

    public static Sprite Create(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default) =>
        new(texture) { Name = texture.Name, Rect = rect, Pivot = pivot, PixelsPerUnit = pixelsPerUnit, Border = border };

    /// <summary>It will soon be shown.</summary>
    internal void Prepare()
    {
        if (_texture == null)
            _prepare?.Invoke();
    }

    internal override EngineObject CopyWhole()
    {
        var copy = Create(Texture, Rect, Pivot, PixelsPerUnit, Border);
        copy.Name = Name;
        return copy;
    }
}
