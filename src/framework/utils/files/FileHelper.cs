/*
 * Reads, writes, compares and probes files by path, keeping no state between calls. A missing file
 * is an ordinary answer when loading, while other read and write errors reach the caller as
 * exceptions.
 */
using System.IO;

namespace Tavu.Utils.Helpers;

/// <summary>Whole text files.</summary>
public static class FileHelper
{
    /// <summary>False when there is no such file.</summary>
    public static bool LoadData(string path, out string? data)
    {
        // An empty file gives an empty text and true; only null means that nothing was there.
        data = File.Exists(path) ? File.ReadAllText(path) : null;
        return data != null;
    }

    /// <summary>Makes the folder when it is missing.</summary>
    public static void SaveData(string path, string data)
    {
        // A bare file name such as "a.txt" has an empty folder part, which CreateDirectory would
        // refuse.
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllText(path, data);
    }

    public static bool ArePathsEqual(string path1, string path2) =>
        string.Equals(Path.GetFullPath(path1), Path.GetFullPath(path2), StringComparison.OrdinalIgnoreCase);

    /// <summary>What keeps the file from being opened, or null.</summary>
    public static Exception? IsFileLocked(string filepath)
    {
        try
        {
            // Asks for sole use, so opening fails while another handle is open; the answer holds
            // only for this moment.
            using var file = new FileStream(filepath, FileMode.Open, FileAccess.Read, FileShare.None);
            return null;
        }
        catch (UnauthorizedAccessException e)
        {
            Debug.LogError("Unauthorized file access!");
            return e;
        }
        catch (FileNotFoundException e)
        {
            Debug.LogError("File not found! Filepath: " + filepath);
            return e;
        }
        catch (IOException e)
        {
            return e;
        }
    }
}
