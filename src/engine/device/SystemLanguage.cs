/*
 * Finds a culture name such as "de-AT" from the Windows user locale or, elsewhere, from the
 * environment, and falls back to "en-US" when neither names a language.
 */
using System;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Asks the system for the player's language: the program itself runs in no culture.</summary>
internal static partial class SystemLanguage
{
    private const string Unknown = "en-US";

    /// <summary>
    /// The first variable that is set and not empty wins, so LC_ALL overrides the other two.
    /// </summary>
    public static string Name => OperatingSystem.IsWindows() ? OfWindows() : FromVariable(
        Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all
        : Environment.GetEnvironmentVariable("LC_MESSAGES") is { Length: > 0 } messages ? messages
        : Environment.GetEnvironmentVariable("LANG"));

    /// <summary>"de_AT.UTF-8" is "de-AT"; "C" and "POSIX" name no language.</summary>
    public static string FromVariable(string? locale)
    {
        // An ending after '@' goes as well: "sr_RS@latin" becomes "sr-RS".
        var name = (locale ?? "").Split('.', '@')[0].Replace('_', '-');
        return name is "" or "C" or "POSIX" ? Unknown : name;
    }

    private static string OfWindows()
    {
        Span<ushort> name = stackalloc ushort[85];
        var length = GetUserDefaultLocaleName(name, name.Length);
        // The length counts the closing zero: "en-US" gives 6 and is cut to 5. A failed call gives
        // 0.
        return length > 1 ? new string(MemoryMarshal.Cast<ushort, char>(name[..(length - 1)])) : Unknown;
    }

    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(Span<ushort> name, int size);
}
