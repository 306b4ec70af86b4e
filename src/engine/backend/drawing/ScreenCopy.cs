using System.Runtime.InteropServices;
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>Copies what is drawn on the screen into a picture of the same size; smooth edges are worked out on the way.</summary>
internal static partial class ScreenCopy
{
    private const uint ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;
    private const int Colors = 0x4000;

    public static void To(RenderTexture texture)
    {
        var target = GpuTarget.Of(texture).FramebufferId;
        Rlgl.BindFramebuffer(ReadFramebuffer, 0);
        Rlgl.BindFramebuffer(DrawFramebuffer, target);
        Blit(0, 0, texture.Width, texture.Height, 0, 0, texture.Width, texture.Height, Colors);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>The binding of the library lacks the arguments.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int mask);
}
