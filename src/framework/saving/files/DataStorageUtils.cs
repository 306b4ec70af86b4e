using System.IO;
using System.Text;

namespace Tavu.Saving;

/// <summary>Functions on the folder of the save files, for tools that look at them without a store.</summary>
public static class DataStorageUtils
{
    /// <summary>The same for every store; each password differs.</summary>
    public static byte[] Salt => GlobalData.Get<SaveKeys>().SaltBytes;

    public static string GetSaveFolderPath(string appRelativePath) => StandardPaths.SaveDataDirectory + appRelativePath;
    public static string GetFilePath(string fileName, string appRelativePath) => $"{GetSaveFolderPath(appRelativePath)}/{fileName}";

    public static List<string>? GetAvailableSaveFiles(string appRelativePath) => GetAvailableFiles(GetSaveFolderPath(appRelativePath));

    /// <summary>The names of the files in a folder; null when there is no such folder.</summary>
    public static List<string>? GetAvailableFiles(string absolutePath) =>
        Directory.Exists(absolutePath) ? [.. Directory.EnumerateFiles(absolutePath).Select(path => Path.GetFileName(path))] : null;

    /// <summary>Joins two texts character by character; what the longer one has left follows.</summary>
    public static string AddStrings(string s1, string s2)
    {
        var joined = new StringBuilder(s1.Length + s2.Length);
        for (var i = 0; i < Math.Max(s1.Length, s2.Length); i++)
        {
            if (i < s1.Length)
                joined.Append(s1[i]);
            if (i < s2.Length)
                joined.Append(s2[i]);
        }
        return joined.ToString();
    }
}
