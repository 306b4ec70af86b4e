using System.IO;
using System.Text;

namespace Tavu.Saving;

/// <summary>Functions on the folder of the save files, for tools that look at them without a store.</summary>
public static class DataStorageUtils
{
    /// <summary>The same for every store; each password differs.</summary>
    public static byte[] Salt => GlobalData.Get<SaveKeys>().SaltBytes;

    public static string GetSaveFolderPath(string appRelativePath) => StandardPaths.GetSavePath(appRelativePath);
    public static string GetFilePath(string fileName, string appRelativePath) => GetSaveFolderPath($"{appRelativePath}/{fileName}");

    public static List<string>? GetAvailableSaveFiles(string appRelativePath) => GetAvailableFiles(GetSaveFolderPath(appRelativePath));

    /// <summary>The names of the files in a folder; null when there is no such folder.</summary>
    public static List<string>? GetAvailableFiles(string absolutePath) =>
        Directory.Exists(absolutePath) ? [.. Directory.EnumerateFiles(absolutePath).Select(path => Path.GetFileName(path))] : null;

    /// <summary>The text of a file, found in the save folder unless the path is absolute.</summary>
    public static bool LoadData(string path, bool absolutePath, [NotNullWhen(true)] out string? data)
    {
        var file = absolutePath ? path : GetSaveFolderPath(path);
        data = File.Exists(file) ? File.ReadAllText(file) : null;
        if (data == null)
            Debug.LogError($"[DataStorageUtils] LoadData - File \"{file}\" not found");
        return data != null;
    }

    public static void SaveData(string path, bool absolutePath, string data)
    {
        using var bytes = RentedBytes.FromText(data);
        SafeFile.Write(absolutePath ? path : GetSaveFolderPath(path), bytes.Span);
    }

    /// <summary>The text of a save file of any device; without a key it is taken as it stands.</summary>
    public static bool ReadData(string path, string deviceID, string? key, out string? data, bool catchError = true)
    {
        data = File.ReadAllText(path);
        if (string.IsNullOrEmpty(key))
            return true;
        using var crypt = new Crypt(AddStrings(deviceID, key), Salt);
        return crypt.Decrypt(data, out data, catchError);
    }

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
