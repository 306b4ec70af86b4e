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
        try
        {
            WriteBeside(path, content, onlyForUser, isFlushed: true);
            if (FileGroup.TryAdd(path))
                return;
            Place(path);
            FlushFolder(Path.GetDirectoryName(path)!);
        }
        catch
        {
            DropNew(path);
            throw;
        }
    }

    /// <summary>
    /// Keeps a copy too, for the day on which the file is damaged. The system brings that to the disk when it likes: to wait for it
    /// would double the time of a save, and the file itself is there.
    /// </summary>
    public static void WriteTwice(string path, ReadOnlySpan<byte> content)
    {
        try
        {
            WriteBeside(CopyOf(path), content, onlyForUser: false, isFlushed: false);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, $"The second copy of {path} stays as it was: {error.Message}");
            DropNew(CopyOf(path));
        }
        try
        {
            Write(path, content);
        }
        catch
        {
            DropNew(CopyOf(path));
            throw;
        }
    }

    /// <summary>Where the copy of a file lies: "copies/NAME" beside it.</summary>
    public static string CopyOf(string path) => Path.Combine(Path.GetDirectoryName(path)!, "copies", Path.GetFileName(path));

    /// <summary>The copy goes first: who is stopped in between has both or the file.</summary>
    public static void DeleteBoth(string path)
    {
        if (File.Exists(CopyOf(path)))
            File.Delete(CopyOf(path));
        if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>There is no room, or none left for this user.</summary>
    public static bool IsDiskFull(Exception error) => error is IOException && (OperatingSystem.IsWindows()
        ? (error.HResult & 0xFFFF) is 0x27 or 0x70
        : error.HResult == 28 || error.HResult == (OperatingSystem.IsMacOS() ? 69 : 122));

    /// <summary>The new content that still waits is forgotten, and that of the copy.</summary>
    internal static void Discard(string path)
    {
        DropNew(path);
        DropNew(CopyOf(path));
    }

    /// <summary>Puts the new content in place of the old one, if it still waits, and the copy with it.</summary>
    internal static void Place(string path)
    {
        if (File.Exists(BesideOf(path)))
            File.Move(BesideOf(path), path, overwrite: true);
        if (File.Exists(BesideOf(CopyOf(path))))
            File.Move(BesideOf(CopyOf(path)), CopyOf(path), overwrite: true);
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

    private static void WriteBeside(string path, ReadOnlySpan<byte> content, bool onlyForUser, bool isFlushed)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        // Elsewhere the folders of a user are closed to others.
        if (onlyForUser && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UserOnly;
        using var file = new FileStream(BesideOf(path), options);
        file.Write(content);
        file.Flush(isFlushed);
    }

    private static void DropNew(string path)
    {
        if (File.Exists(BesideOf(path)))
            File.Delete(BesideOf(path));
    }

    private static string BesideOf(string path) => path + ".tmp";

    [DllImport("libc", EntryPoint = "open")]
    private static extern int Open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc", EntryPoint = "fsync")]
    private static extern int Flush(int file);

    [DllImport("libc", EntryPoint = "close")]
    private static extern int Close(int file);
}
