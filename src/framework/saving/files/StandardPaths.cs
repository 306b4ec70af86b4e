using System.IO;

namespace Tavu.Saving;

/// <summary>Where the player's files lie. The running host says it; the one that a player starts takes the places that desktops have for them.</summary>
public static class StandardPaths
{
    /// <summary>The folder of the save files, made when it is missing.</summary>
    public static string SaveDataDirectory => Directory.CreateDirectory(GameProgram.DataFolder).FullName;

    /// <summary>A place inside the save folder, from a path that begins with a slash. Names come from players, too, and none leads out of it.</summary>
    public static string GetSavePath(string relativePath)
    {
        var folder = Path.TrimEndingDirectorySeparator(SaveDataDirectory);
        var path = Path.GetFullPath(folder + relativePath);
        return path == folder || path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException($"'{relativePath}' lies outside the save folder", nameof(relativePath));
    }

    /// <summary>The save folder of this system, for the host with a window. Not a full path when the system names no home for this user.</summary>
    public static string GetPlayerDirectory()
    {
        var home = GetSystemFolder(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsMacOS())
            return Path.Combine(home, "Library/Application Support", GameProgram.Product, "Saves");
        if (OperatingSystem.IsWindows())
            return Path.Combine(GetSystemFolder(Environment.SpecialFolder.MyDocuments), "My Games", GameProgram.Product, "Saves");
        var root = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        return Path.Combine(string.IsNullOrEmpty(root) ? Path.Combine(home, ".local/share") : root, GameProgram.Product);
    }

    /// <summary>For whoever plays with the saves of a player without changing them.</summary>
    public static void CopySaves(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, File.ReadAllBytes(file));
        }
    }

    /// <summary>Also one that is still to be made.</summary>
    private static string GetSystemFolder(Environment.SpecialFolder folder) => Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
}
