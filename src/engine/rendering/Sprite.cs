using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>A part of a texture with a pivot and stretchable borders.</summary>
public sealed class Sprite : EngineObject
{
    private readonly Func<(Texture, Vector2)>? _load;
    private readonly Action? _prepare;
    private Texture? _texture;
    private Vector2 _corner;

    private Sprite(Texture texture, Rect rect) => (_texture, _corner, Size) = (texture, rect.Min, rect.Size);

    /// <summary>A sprite whose picture is made when it is first needed.</summary>
    /// <param name="load">Gives the texture, and its corner there.</param>
    /// <param name="prepare">Begins with it beside the game.</param>
    internal Sprite(Vector2 size, Func<(Texture, Vector2)> load, Action? prepare = null) => (Size, _load, _prepare) = (size, load, prepare);

    public string Name { get; set; } = "";

    public Texture Texture
    {
        get
        {
            if (_texture == null)
                (_texture, _corner) = _load!();
            return _texture;
        }
    }

    /// <summary>In pixels of its authored size. It is known before there is a picture.</summary>
    public Vector2 Size { get; }
    /// <summary>0 to 1 across the rectangle.</summary>
    public Vector2 Pivot { get; internal set; } = new(0.5f, 0.5f);
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Border { get; internal set; }
    public float PixelsPerUnit { get; internal set; } = 100;

    /// <summary>The part of the texture that it shows, 0 to 1.</summary>
    internal Rect UvRect
    {
        get
        {
            var whole = new Vector2(Texture.Width, Texture.Height);
            return new Rect(_corner / whole, Size / whole);
        }
    }

    public static Sprite Create(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default) =>
        new(texture, rect) { Name = texture.Name, Pivot = pivot, PixelsPerUnit = pixelsPerUnit, Border = border };

    /// <summary>It will soon be shown.</summary>
    internal void Prepare()
    {
        if (_texture == null)
            _prepare?.Invoke();
    }

    internal override EngineObject CopyWhole()
    {
        var copy = Create(Texture, new Rect(_corner, Size), Pivot, PixelsPerUnit, Border);
        copy.Name = Name;
        return copy;
    }
}
