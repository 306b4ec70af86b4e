using System;
using System.Runtime.InteropServices;

namespace Engine.Backend;

/// <summary>For the few functions of the graphics driver that the window library does not pass on. Call them on the main thread.</summary>
internal static class GraphicsDriver
{
    private static readonly nint _library = NativeLibrary.TryLoad(Name, out var library) ? library : 0;

    private static string Name =>
        OperatingSystem.IsWindows() ? "opengl32" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";

    /// <summary>0 where it is not there.</summary>
    public static nint Find(string function) => _library != 0 && NativeLibrary.TryGetExport(_library, function, out var address) ? address : 0;
}
