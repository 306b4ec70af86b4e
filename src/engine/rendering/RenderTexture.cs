using System;

namespace Engine.Rendering;

public enum RenderFormat { Default, Half, Depth }

/// <summary>A picture that cameras and copies draw into.</summary>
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

    public static RenderTexture GetTemporary(int width, int height, int depth = 0, RenderFormat format = RenderFormat.Default) => throw new System.NotImplementedException();
    public static void ReleaseTemporary(RenderTexture texture) => throw new System.NotImplementedException();
    public void Release() => throw new System.NotImplementedException();
    public void Discard() => throw new System.NotImplementedException();
    public void Clear(Color color) => throw new System.NotImplementedException();
    public Color32[] ReadPixels() => throw new System.NotImplementedException();
    /// <summary>Draws one picture into another through a material; -1 runs every pass in turn. No target: the screen.</summary>
    public static void Copy(Texture? from, RenderTexture? to, Material? material = null, int pass = -1) => throw new System.NotImplementedException();
}
