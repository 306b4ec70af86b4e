using System.IO;

namespace Tavu.Saving;

/// <summary>Where the player's files lie. The running host says it; the one that a player starts takes the places that desktops have for them.</summary>
public static class StandardPaths
{
    /// <summary>The folder of the save files, made when it is missing.</summary>
    public static string SaveDataDirectory => Directory.CreateDirectory(GameProgram.DataFolder).FullName;

    public static string ConfigDirectory => GetDesktopDirectory("Config", "Library/Application Support", "XDG_CONFIG_HOME", ".config");

    private static string Home => Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    /// <summary>The save folder of this system, for the host with a window.</summary>
    public static string GetPlayerDirectory() => GetDesktopDirectory("Saves", "Library/Application Support", "XDG_DATA_HOME", ".local/share");

    private static string GetDesktopDirectory(string directory, string macFolder, string linuxVariable, string linuxFolder)
    {
        if (OperatingSystem.IsMacOS())
            return Path.Combine(Home, macFolder, GameProgram.Product, directory);
        if (OperatingSystem.IsWindows())
            return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments), "My Games", GameProgram.Product, directory);
        var root = Environment.GetEnvironmentVariable(linuxVariable);
        return Path.Combine(string.IsNullOrEmpty(root) ? Path.Combine(Home, linuxFolder) : root, GameProgram.Product);
    }
}
