/*
 * Answers what the program is, where its files lie and how it was built, and passes requests to
 * quit or minimise on to the current host or its window. Only the two settable switches hold state
 * that changes; DataFolder and Quit go through Host.Current.
 */
using System;
using System.Reflection;
using Engine.Backend;
using Engine.Hosting;

namespace Engine;

public static class GameProgram
{
    public static string Company => "Larkmere";
    public static string Product => "Larkmere";
    public static string Version => typeof(GameProgram).Assembly.GetName().Version!.ToString(3);
    public static string PackageId => "com.larkmere.game";
    public static string Platform => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
    public static string DataFolder => Host.Current.Settings.DataFolder;
    public static string ProgramFolder => AppContext.BaseDirectory;
    /// <summary>Frames go on while the window is minimised.</summary>
    public static bool RunInBackground { get; set; }
    public static bool NeverSleep { get; set; }
    public static bool IsRunning => true;
    public static bool IsAuthoring => false;
    /// <summary>
    /// Read once when the type is initialised; false also when the assembly carries no such
    /// attribute.
    /// </summary>
    public static bool IsDebugBuild { get; } =
        typeof(GameProgram).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

    /// <summary>The game ends after one more whole frame.</summary>
    public static void Quit() => Host.Current.AskToQuit();

    /// <summary>Puts the window away, as a player would.</summary>
    public static void ToBackground()
    {
        // Under any other host there is no window to minimise, and the call does nothing.
        if (Host.Current is WindowHost)
            Window.Minimise();
    }

    [ResetStatics]
    private static void ResetStatics() => RunInBackground = NeverSleep = false;
}
