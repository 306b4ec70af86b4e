using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Net.NetworkInformation;
using Engine.Backend;
using Engine.Hosting;
using Engine.Rendering;

namespace Engine;

/// <summary>What is known of the machine and its screen. Without a window the answers are the same everywhere.</summary>
public static class Device
{
    private static string _clipboard = "";

    /// <summary>A random text made at the first start, kept in files only the user can read. Empty while these cannot be read.</summary>
    public static string Id => DeviceId.Value;
    public static int ScreenWidth => Host.Current.Input.Width;
    public static int ScreenHeight => Host.Current.Input.Height;

    /// <summary>Pixels per inch, 0 when unknown.</summary>
    public static float Dpi => HasWindow ? Window.Dpi : 0;

    /// <summary>The part of the screen that nothing of the device covers: on a desktop all of it.</summary>
    public static Rect SafeArea => new(0, 0, ScreenWidth, ScreenHeight);

    /// <summary>The player's language and country, as in "en-US".</summary>
    public static string Language => HasWindow ? SystemLanguage.Name : "en-US";

    public static bool IsOnline => Host.Current is not SteppedHost { IsOffline: true } && (!HasWindow || NetworkInterface.GetIsNetworkAvailable());

    public static string Clipboard
    {
        get => HasWindow ? Window.Clipboard : _clipboard;
        set
        {
            if (HasWindow)
                Window.Clipboard = value;
            else
                _clipboard = value;
        }
    }

    /// <summary>System, battery, display and graphics by name, read anew each time.</summary>
    public static IReadOnlyDictionary<string, string> Facts => DeviceFacts.Collect();

    /// <summary>Raised when the machine begins to run out of memory: let go of what can be made again.</summary>
    public static event Action? LowMemory;

    private static bool HasWindow => Host.Current is WindowHost;

    /// <summary>Whether <see cref="OpenAddress"/> takes it.</summary>
    public static bool IsAddress(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "https" or "http" or "mailto";

    /// <summary>Shows a web page, or a new mail, in the program that the player uses for it.</summary>
    public static void OpenAddress(string url)
    {
        if (!IsAddress(url))
            throw new ArgumentException($"'{url}' is no web or mail address.", nameof(url));
        var address = new Uri(url);
        EngineLog.Write(LogKind.Log, $"Opens {address}", stack: false);
        if (!HasWindow)
            return;
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is InvalidOperationException or System.ComponentModel.Win32Exception)
        {
            EngineLog.Write(LogKind.Warning, $"The system has no program for {address}: {error.Message}");
        }
    }

    /// <summary>Whether another program is installed; null when the system does not tell.</summary>
    public static bool? HasPackage(string id) => null;

    /// <summary>The picture of this frame; only at its end. Without a window it is black.</summary>
    public static byte[] CapturePng()
    {
        if (Host.Current.Stage != Stage.EndOfFrame)
            throw new InvalidOperationException("The picture is complete only at the end of the frame: wait for Wait.EndOfFrame.");
        var pixels = Host.Current.DrawBackend?.Read(null) ?? new Color32[ScreenWidth * ScreenHeight];
        return Png.Write(pixels, ScreenWidth, ScreenHeight, transparent: false);
    }

    internal static void RaiseLowMemory() => Guard.Raise(LowMemory);

    [ResetStatics]
    private static void ResetStatics()
    {
        _clipboard = "";
        LowMemory = null;
    }
}
