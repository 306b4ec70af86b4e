using System;

namespace Engine.Rendering;

public enum RenderFormat { Default, Half, Depth }

/// <summary>A picture that cameras and copies draw into. Without a window nothing is drawn, and it stays empty.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int depth = 24, RenderFormat format = RenderFormat.Default) : base(width, height, keepsPixels: false)
    {
        Depth = depth;
        Format = format;
    }

    /// <summary>Bits for the depth of each pixel; 0 for pictures that are only copied into.</summary>
    public int Depth { get; }
    public RenderFormat Format { get; }

    private static Hosting.IDrawBackend? Backend => RenderingModule.Current.Backend;

    /// <summary>Borrows one for a short time; its pixels are whatever the last user left.</summary>
    public static RenderTexture GetTemporary(int width, int height, int depth = 0, RenderFormat format = RenderFormat.Default) =>
        RenderTextureModule.Current.Take(width, height, depth, format);

    public static void ReleaseTemporary(RenderTexture texture) => RenderTextureModule.Current.GiveBack(texture);

    /// <summary>Gives its memory back at once; drawing into it takes new memory.</summary>
    public void Release() => Backend?.Free(this);

    /// <summary>For a picture that is drawn once and then only shown: gives the memory back that told near from far, which is half of it.</summary>
    public void DropDepth() => Backend?.DropDepth(this);

    /// <summary>Tells that nobody needs its pixels any more.</summary>
    public void Discard() { }

    public void Clear(Color color) => Backend?.Clear(this, color);

    public Color32[] ReadPixels() => Backend?.Read(this) ?? new Color32[Width * Height];

    public override Color32[] GetPixels() => ReadPixels();

    /// <summary>Draws one picture into another through a material; -1 runs every pass in turn. No target: the screen.</summary>
    public static void Copy(Texture? from, RenderTexture? to, Material? material = null, int pass = -1)
    {
        if (pass >= (material?.PassCount ?? 1))
            throw new ArgumentOutOfRangeException(nameof(pass), pass, $"The shader of '{material?.Name}' has fewer passes.");
        Backend?.Copy(from ?? White, to, material, pass);
    }
}
