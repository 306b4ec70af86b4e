using System.Collections.Generic;

namespace Engine.Rendering;

/// <summary>Keywords that are on for every material.</summary>
internal static class GlobalKeywords
{
    public static HashSet<string> On { get; } = [];
    /// <summary>Grows with every change, so that materials notice.</summary>
    public static int Version { get; private set; }

    public static void Set(string keyword, bool on)
    {
        if (on ? On.Add(keyword) : On.Remove(keyword))
            Version++;
    }

    [ResetStatics]
    private static void Reset()
    {
        On.Clear();
        Version++;
    }
}
