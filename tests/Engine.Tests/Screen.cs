using System;
using System.IO;
using Xunit;

namespace Engine.Tests;

/// <summary>Tells whether a window can be opened here.</summary>
public static class Screen
{
    public const string Missing = "This test draws pictures, and there is no screen.";

    public static bool IsThere { get; } = !OperatingSystem.IsLinux() || Answers(Environment.GetEnvironmentVariable("DISPLAY"));

    /// <summary>A local display such as ":99.0" has a socket; others are taken at their word.</summary>
    private static bool Answers(string? display)
    {
        if (string.IsNullOrEmpty(display))
            return false;
        return display[0] != ':' || File.Exists("/tmp/.X11-unix/X" + display[1..].Split('.')[0]);
    }
}

/// <summary>A test that opens a window; skipped where there is no screen.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute() => Skip = Screen.IsThere ? null : Screen.Missing;
}

/// <summary>The same with a table of cases.</summary>
public sealed class ScreenTheoryAttribute : TheoryAttribute
{
    public ScreenTheoryAttribute() => Skip = Screen.IsThere ? null : Screen.Missing;
}
