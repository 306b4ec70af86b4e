using System;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading;

namespace Engine;

/// <summary>
/// A random text that stays the same for this user on this machine. Saved games are locked with it, so it is kept twice, each time
/// with a check of its letters, and a new one is made only where there is none.
/// </summary>
internal static class DeviceId
{
    private const int Length = 32;

    private static readonly Lock Access = new();
    private static string? _value;
    private static bool _isMissed;

    /// <summary>Empty as long as it cannot be read or kept; each call tries again.</summary>
    public static string Value
    {
        get
        {
            lock (Access)
                return (_value ??= FindOrMake(Path.Combine(Folder, "device.id"), Path.Combine(Folder, "device", "copy.id"))) ?? "";
        }
    }

    private static string Folder => GameProgram.DataFolder;

    private static string? FindOrMake(params string[] places)
    {
        var copies = Array.ConvertAll(places, Read);
        var id = Array.Find(copies, copy => copy.Id != null).Id;
        var isUnread = Array.Exists(copies, copy => copy.IsUnread);
        if (id == null && isUnread)
        {
            Miss("its file cannot be read");
            return null;
        }
        id ??= Make(places);
        var kept = copies.Count(copy => copy.Id == id || (!copy.IsUnread && TryKeep(copy.Place, id)));
        if (kept > 0)
            return id;
        Miss("it can be kept nowhere");
        return null;
    }

    private static Copy Read(string place)
    {
        try
        {
            return new(place, File.Exists(place) ? Check(File.ReadAllText(place).Trim()) : null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new(place, null, IsUnread: true);
        }
    }

    /// <summary>Null for a damaged one. Those from before there was a check have only their letters.</summary>
    private static string? Check(string text)
    {
        var isWhole = text.Length >= Length && text.All(char.IsAsciiHexDigit) && (text.Length == Length || text == WithCheck(text[..Length]));
        return isWhole ? text[..Length] : null;
    }

    private static string Make(string[] places)
    {
        foreach (var damaged in places.Where(File.Exists))
        {
            EngineLog.Write(LogKind.Error, $"The id of this device is damaged, its saved games cannot be read. The old id is kept as {damaged}.bkp");
            File.Copy(damaged, damaged + ".bkp", overwrite: true);
        }
        return Guid.NewGuid().ToString("N");
    }

    private static bool TryKeep(string path, string id)
    {
        try
        {
            SafeFile.Write(path, Encoding.ASCII.GetBytes(WithCheck(id)), onlyForUser: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, $"The id of this device cannot be kept in {path}: {error.Message}");
            return false;
        }
    }

    private static string WithCheck(string id) => id + Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(id)))[..8];

    private static void Miss(string reason)
    {
        if (!_isMissed)
            EngineLog.Write(LogKind.Error, $"The id of this device is unknown, nothing can be saved until it is found: {reason}");
        _isMissed = true;
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        _value = null;
        _isMissed = false;
    }

    private readonly record struct Copy(string Place, string? Id, bool IsUnread = false);
}
