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
        var made = Guid.NewGuid().ToString("N");
        try
        {
            if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: > 0 } known)
                return known;
            SafeFile.Write(path, Encoding.ASCII.GetBytes(made), onlyForUser: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, $"The id of this device holds only until the game ends: {error.Message}");
        }
        return made;
    }

    [ResetStatics]
    private static void ResetStatics() => _value = null;
}
