using System.IO;

namespace Tavu.Saving;

/// <summary>Where the player's files lie. The running host says it; on a desktop it takes the places that players know.</summary>
public static class StandardPaths
{
    /// <summary>The folder of the save files, made when it is missing.</summary>
    public static string SaveDataDirectory => Directory.CreateDirectory(GameProgram.DataFolder).FullName;

    /// <summary>The save folder of this system, for the host that a player starts.</summary>
    public static string GetPlayerDirectory()
    {
        if (OperatingSystem.IsMacOS())
            return AppendDirectory(AppendProductPath(Path.Combine(Home, "Library/Application Support")), "Saves");
        if (OperatingSystem.IsWindows())
        {
            var documents = Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments);
            return AppendDirectory(AppendProductPath(Path.Combine(documents, "My Games")), "Saves");
        }
        var data = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        return AppendProductPath(string.IsNullOrEmpty(data) ? Path.Combine(Home, ".local/share") : data);
    }

    private static string Home => Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    private static string AppendProductPath(string path) => AppendDirectory(path, GameProgram.Product);

    private static string AppendDirectory(string path, string directory) => Path.Combine(path, CleanForPath(directory));

    private static string CleanForPath(string name) => string.Join('_', name.Split(Path.GetInvalidFileNameChars()));
}
