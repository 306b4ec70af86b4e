using System.Runtime.InteropServices;
using Engine.Rendering;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Copies what was drawn to a picture of the same size; smooth edges are worked out on the way.</summary>
internal static partial class PixelCopy
{
    private const uint ReadTarget = 0x8CA8, WriteTarget = 0x8CA9;
    private const int Colors = 0x4000;

    /// <summary>From the screen when no picture is named; what is drawn next goes there again.</summary>
    public static void Take(RenderTexture? from, RenderTexture to)
    {
        var source = from == null ? 0 : GpuTarget.Of(from).FramebufferId;
        var target = GpuTarget.Of(to).FramebufferId;
        // A clip would also hold for the copy.
        Rlgl.DisableScissorTest();
        Rlgl.BindFramebuffer(ReadTarget, source);
        Rlgl.BindFramebuffer(WriteTarget, target);
        Blit(0, 0, to.Width, to.Height, 0, 0, to.Width, to.Height, Colors);
        Rlgl.EnableFramebuffer(source);
    }

    /// <summary>The library's own declaration lacks the arguments.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int buffers);
}
