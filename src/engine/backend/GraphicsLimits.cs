using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>What the graphics driver can do at most. The window library does not tell, so the driver is asked; it must be on the main thread.</summary>
internal static unsafe class GraphicsLimits
{
    private const int MaxTextureSize = 0x0D33;
    private const int MaxColorTextureSamples = 0x910E;

    private static string Library =>
        OperatingSystem.IsWindows() ? "opengl32" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";

    public static void AddTo(Dictionary<string, string> facts)
    {
        if (!NativeLibrary.TryLoad(Library, out var library) || !NativeLibrary.TryGetExport(library, "glGetIntegerv", out var getInteger))
            return;
        facts["Graphics largest texture"] = $"{Ask(MaxTextureSize)}";
        facts["Graphics samples"] = $"{Ask(MaxColorTextureSamples)}";

        int Ask(int limit)
        {
            var value = 0;
            ((delegate* unmanaged<int, int*, void>)getInteger)(limit, &value);
            return value;
        }
    }
}
