using System;
using Engine.Rendering;
using FramebufferAttachTextureType = Raylib_cs.FramebufferAttachTextureType;
using FramebufferAttachType = Raylib_cs.FramebufferAttachType;
using PixelFormat = Raylib_cs.PixelFormat;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>A picture on the graphics card that can be drawn into.</summary>
internal sealed unsafe class GpuTarget : GpuObject
{
    private readonly bool _isDepth;
    private uint _depth;

    private GpuTarget(RenderTexture texture)
    {
        // It may be made between two draws, whose pictures must stay in their slots.
        Rlgl.ActiveTextureSlot(GpuTextures.WorkUnit);
        var active = Rlgl.GetActiveFramebuffer();
        FramebufferId = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(FramebufferId);
        _isDepth = texture.Format == RenderFormat.Depth;
        if (_isDepth)
        {
            ColorId = Rlgl.LoadTextureDepth(texture.Width, texture.Height, false);
            Rlgl.FramebufferAttach(FramebufferId, ColorId, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        else
        {
            var format = texture.Format == RenderFormat.Half ? PixelFormat.UncompressedR16G16B16A16 : PixelFormat.UncompressedR8G8B8A8;
            ColorId = Rlgl.LoadTexture(null, texture.Width, texture.Height, format, 1);
            Rlgl.FramebufferAttach(FramebufferId, ColorId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
            AddDepth(texture);
        }
        GpuTexture.SetFilter(ColorId, _isDepth ? TextureFilter.Point : texture.Filter);
        GpuTexture.SetWrap(ColorId, texture.Wrap);
        if (!Rlgl.FramebufferComplete(FramebufferId))
            throw new InvalidOperationException($"The graphics card has no room for a picture of {texture.Width} x {texture.Height} to draw into.");
        Rlgl.EnableFramebuffer(active);
    }

    public uint FramebufferId { get; }
    public uint ColorId { get; }

    public static GpuTarget Of(RenderTexture texture)
    {
        if (texture.Uploaded is GpuTarget { IsLost: false } known)
            return known;
        var made = new GpuTarget(texture);
        texture.Uploaded = made;
        return made;
    }

    /// <summary>Also for a picture that had lost it and is drawn anew.</summary>
    public void AddDepth(RenderTexture texture)
    {
        if (_isDepth || _depth != 0 || texture.Depth == 0)
            return;
        _depth = Rlgl.LoadTextureDepth(texture.Width, texture.Height, true);
        AttachDepth(FramebufferId, _depth);
    }

    public void DropDepth()
    {
        if (_depth == 0)
            return;
        AttachDepth(FramebufferId, 0);
        // A framebuffer takes with it what hangs on it.
        var last = Rlgl.LoadFramebuffer();
        AttachDepth(last, _depth);
        Rlgl.UnloadFramebuffer(last);
        _depth = 0;
    }

    private static void AttachDepth(uint framebuffer, uint depth) =>
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);

    protected override void Free()
    {
        // Unloading the framebuffer also gives back the depth that hangs on it, be it a buffer or a picture.
        if (!_isDepth)
            Rlgl.UnloadTexture(ColorId);
        Rlgl.UnloadFramebuffer(FramebufferId);
    }
}
