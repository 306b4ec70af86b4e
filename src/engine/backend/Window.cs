using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>The one window of the game, with its graphics context.</summary>
internal sealed class Window : IDisposable
{
    private static (int Rate, float Dpi) _monitor;
    private static long _monitorSeenAt;

    /// <param name="smooth">Whether edges are smoothed; null asks for it where a graphics card is there to do it.</param>
    public Window(string title, int width, int height, bool? smooth = null)
    {
        WindowLog.Listen();
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow;
        IsSmooth = smooth ?? HasGraphicsCard();
        if (IsSmooth)
            flags |= ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(width, height, title);
        WindowLog.HearWarningsOnly();
        Raylib.SetExitKey(KeyboardKey.Null);
        _monitorSeenAt = 0;
        FitToMonitor(width, height);
    }

    /// <summary>Whether edges, of shadows too, are drawn as well as they can be.</summary>
    public bool IsSmooth { get; }
    public int Width => Math.Max(1, Raylib.GetRenderWidth());
    public int Height => Math.Max(1, Raylib.GetRenderHeight());

    public static bool IsMinimised => Raylib.IsWindowMinimized();

    /// <summary>Pictures per second of the monitor.</summary>
    public static int MonitorRate => CurrentMonitor.Rate;

    /// <summary>Pixels per inch; 0 when the monitor does not tell its size.</summary>
    public static float Dpi => CurrentMonitor.Dpi;

    /// <summary>Name and version of what draws, as the driver tells them.</summary>
    public static IReadOnlyDictionary<string, string> GraphicsFacts => WindowLog.Facts;

    public static string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Shown by the desktop beside the title; four bytes a pixel, rows from the top down.</summary>
    public static unsafe void SetIcon(ReadOnlySpan<byte> pixels, int width, int height)
    {
        fixed (byte* data = pixels)
            Raylib.SetWindowIcon(new Image { Data = data, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    public static void Minimise() => Raylib.MinimizeWindow();

    /// <summary>Shows the finished picture. The window appears with the first one, so that nobody looks at an empty window.</summary>
    public void Show()
    {
        if (Raylib.IsWindowHidden())
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SwapScreenBuffer();
    }

    public void Dispose() => Raylib.CloseWindow();

    /// <summary>Asked anew once a second, since the answer takes half a millisecond and every frame wants it.</summary>
    private static (int Rate, float Dpi) CurrentMonitor
    {
        get
        {
            if (_monitorSeenAt != 0 && Stopwatch.GetElapsedTime(_monitorSeenAt).TotalSeconds < 1)
                return _monitor;
            _monitorSeenAt = Stopwatch.GetTimestamp();
            var monitor = Raylib.GetCurrentMonitor();
            var (rate, millimetres) = (Raylib.GetMonitorRefreshRate(monitor), Raylib.GetMonitorPhysicalWidth(monitor));
            return _monitor = (rate > 0 ? rate : 60, millimetres > 0 ? Raylib.GetMonitorWidth(monitor) * 25.4f / millimetres : 0);
        }
    }

    /// <summary>Software drawing would pay for smooth edges with half of its frames.</summary>
    private static bool HasGraphicsCard() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    private static void FitToMonitor(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        int most = Raylib.GetMonitorWidth(monitor), highest = Raylib.GetMonitorHeight(monitor);
        if (most <= 0 || highest <= 0 || (width <= most && height <= highest))
            return;
        var scale = Math.Min((float)most / width, (float)highest / height) * 0.9f;
        Raylib.SetWindowSize((int)(width * scale), (int)(height * scale));
        Raylib.SetWindowPosition((int)(most - width * scale) / 2, (int)(highest - height * scale) / 2);
        // Only then the drawing area has the new size, too.
        Raylib.PollInputEvents();
        Raylib.SwapScreenBuffer();
    }
}
