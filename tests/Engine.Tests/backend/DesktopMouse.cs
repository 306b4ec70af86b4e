/*
 * Moves and presses the real desktop pointer through Xlib and XTest. One display connection is
 * opened with the object, shared by its calls and closed by Dispose. Callers ask IsThere first,
 * since the imports need the native libraries.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Tests.Backend;

/// <summary>Moves the mouse of the desktop, on systems with an X server.</summary>
internal sealed class DesktopMouse : IDisposable
{
    private readonly IntPtr _display = XOpenDisplay(IntPtr.Zero);

    public static bool IsThere { get; } = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libXtst.so.6", out _);

    public void MoveTo(Vector2 point)
    {
        // Screen -1 is the one the pointer is on.
        XTestFakeMotionEvent(_display, -1, (int)point.X, (int)point.Y, 0);
        // Xlib queues requests; this sends them and waits until the server has handled them.
        XSync(_display, 0);
    }

    public void Tap()
    {
        XTestFakeButtonEvent(_display, 1, 1, 0);
        XTestFakeButtonEvent(_display, 1, 0, 0);
        XSync(_display, 0);
    }

    public void Dispose() => XCloseDisplay(_display);

    [DllImport("libX11.so.6")] private static extern IntPtr XOpenDisplay(IntPtr name);
    [DllImport("libX11.so.6")] private static extern void XSync(IntPtr display, int discard);
    [DllImport("libX11.so.6")] private static extern void XCloseDisplay(IntPtr display);
    [DllImport("libXtst.so.6")] private static extern void XTestFakeMotionEvent(IntPtr display, int screen, int x, int y, ulong delay);
    [DllImport("libXtst.so.6")] private static extern void XTestFakeButtonEvent(IntPtr display, uint button, int isDown, ulong delay);
}
