using System;
using System.IO;

namespace Engine;

/// <summary>Replaces a file as a whole: whenever the program or the machine stops, the old or the new content is there.</summary>
public static class SafeFile
{
    private const UnixFileMode UserOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    public static void Write(string path, ReadOnlySpan<byte> content, bool onlyForUser = false)
    {
        var temporary = path + ".tmp";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        // Elsewhere the folders of a user are closed to others.
        if (onlyForUser && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UserOnly;
        try
        {
            using (var file = new FileStream(temporary, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }
}
