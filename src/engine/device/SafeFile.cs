using System;
using System.IO;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Replaces a file as a whole: whenever the program or the machine stops, the old or the new content is there.</summary>
public static class SafeFile
{
    private const UnixFileMode UserOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Within a <see cref="FileGroup"/> the content takes its place with the others.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content, bool onlyForUser = false)
    {
        var temporary = BesideOf(path);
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
            if (FileGroup.TryAdd(path))
                return;
            Place(path);
            FlushFolder(Path.GetDirectoryName(path)!);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }

    /// <summary>Puts the new content in place of the old one, if it still waits.</summary>
    internal static void Place(string path)
    {
        if (File.Exists(BesideOf(path)))
            File.Move(BesideOf(path), path, overwrite: true);
    }

    /// <summary>The new name of a file must be on the disk, too. Windows needs nothing for it, and .NET opens no folders.</summary>
    internal static void FlushFolder(string path)
    {
        if (OperatingSystem.IsWindows())
            return;
        var folder = Open(path, 0);
        if (folder < 0)
            return;
        _ = Flush(folder);
        _ = Close(folder);
    }

    private static string BesideOf(string path) => path + ".tmp";

    [DllImport("libc", EntryPoint = "open")]
    private static extern int Open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc", EntryPoint = "fsync")]
    private static extern int Flush(int file);

    [DllImport("libc", EntryPoint = "close")]
    private static extern int Close(int file);
}
