using System.Runtime.InteropServices;
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>A copy of what was drawn so far, for elements that mix with it in ways the graphics card does not know.</summary>
internal sealed partial class PictureBehind
{
    private const uint ReadTarget = 0x8CA8, DrawTarget = 0x8CA9;
    private const int ColorBits = 0x4000;

    private RenderTexture? _copy;

    /// <summary>Copies the target's pixels and gives the texture that holds them.</summary>
    public uint Take(RenderTexture? target, Window window)
    {
        var (width, height) = target == null ? (window.Width, window.Height) : (target.Width, target.Height);
        if (_copy == null || _copy.Width != width || _copy.Height != height)
        {
            (_copy?.Uploaded as GpuObject)?.Dispose();
            _copy = new RenderTexture(width, height, 0);
        }
        var copy = GpuTarget.Of(_copy);
        var from = target == null ? 0 : GpuTarget.Of(target).FramebufferId;
        // The clip would also hold for the copy.
        Rlgl.DisableScissorTest();
        Rlgl.BindFramebuffer(ReadTarget, from);
        Rlgl.BindFramebuffer(DrawTarget, copy.FramebufferId);
        Blit(0, 0, width, height, 0, 0, width, height, ColorBits);
        Rlgl.EnableFramebuffer(from);
        return copy.ColorId;
    }

    /// <summary>The library's own declaration lacks the arguments.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int buffers);
}
