using System;
using System.IO;
using System.Text;

namespace Engine;

/// <summary>A random text that stays the same for this user on this machine.</summary>
internal static class DeviceId
{
    private static string? _value;

    public static string Value => _value ??= LoadOrMake(Path.Combine(GameProgram.DataFolder, "device.id"));

    private static string LoadOrMake(string path)
    {
        var id = File.Exists(path) ? File.ReadAllText(path).Trim() : "";
        if (id.Length > 0)
            return id;
        id = Guid.NewGuid().ToString("N");
        SafeFile.Write(path, Encoding.ASCII.GetBytes(id), onlyForUser: true);
        return id;
    }

    [ResetStatics]
    private static void ResetStatics() => _value = null;
}
