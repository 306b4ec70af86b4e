using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>What is known of the machine and its screen.</summary>
public static class Device
{
    /// <summary>A random text made at the first start, kept in a file only the user can read.</summary>
    public static string Id => DeviceId.Value;
    public static int ScreenWidth => Host.Current.Input.Width;
    public static int ScreenHeight => Host.Current.Input.Height;
    /// <summary>Pixels per inch, 0 when unknown.</summary>
    public static float Dpi => throw new System.NotImplementedException();
    public static Rect SafeArea => throw new System.NotImplementedException();

    /// <summary>Of the user's desktop, "de-DE". Without a window always American English, so that tests run alike everywhere.</summary>
    public static string Language => Host.Current.DeviceBackend == null ? "en-US" : DesktopLanguage();

    public static bool IsOnline => throw new System.NotImplementedException();
    public static string Clipboard { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static IReadOnlyDictionary<string, string> Facts => throw new System.NotImplementedException();
    public static event Action? LowMemory { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public static void OpenAddress(string url) => throw new System.NotImplementedException();
    public static bool? HasPackage(string id) => null;
    /// <summary>The picture of this frame; only at its end.</summary>
    public static byte[] CapturePng() => throw new System.NotImplementedException();

    private static string DesktopLanguage()
    {
        foreach (var name in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is [_, _, '_', ..] value)
                return value.Split('.', '@')[0].Replace('_', '-');
        return "en-US";
    }
}
