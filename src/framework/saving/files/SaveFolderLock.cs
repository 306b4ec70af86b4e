using System.Diagnostics;
using System.IO;
using System.Threading;

namespace Tavu.Saving;

/// <summary>Keeps two games from writing over each other's saves. The system frees it however the game ends.</summary>
public sealed class SaveFolderLock : IDisposable
{
    private readonly FileStream _file;

    private SaveFolderLock(FileStream file) => _file = file;

    /// <summary>Null when the saves of the folder cannot be used, with the reason.</summary>
    /// <param name="patience">In seconds, for a game that has been closed and is still leaving.</param>
    public static SaveFolderLock? TryTake(string folder, out SaveFolderTrouble trouble, double patience = 0)
    {
        trouble = default;
        if (!Path.IsPathFullyQualified(folder))
            trouble = new(SaveFolderTrouble.Kinds.NoFolder, folder);
        else if (!CanWrite(folder))
            trouble = new(SaveFolderTrouble.Kinds.NotWritable, folder);
        else if (FindUnreadable(folder) is { } file)
            trouble = new(SaveFolderTrouble.Kinds.Unreadable, file);
        if (trouble != default)
            return null;
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try
            {
                return new(new FileStream(Path.Combine(folder, "game.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException) when (waited.Elapsed.TotalSeconds < patience)
            {
                // The next attempt may succeed.
            }
            catch (IOException)
            {
                trouble = new(SaveFolderTrouble.Kinds.InUse, folder);
                return null;
            }
        }
    }

    public void Dispose() => _file.Dispose();

    /// <summary>A full disk still takes an empty file; that it is full is told when something is to be saved.</summary>
    private static bool CanWrite(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var probe = Path.Combine(folder, Path.GetRandomFileName());
            File.Create(probe).Dispose();
            File.Delete(probe);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>A save that can be opened neither itself nor in its copy. A match may be missing, but the game does not start without what the player owns.</summary>
    private static string? FindUnreadable(string folder)
    {
        foreach (var path in Directory.GetFiles(folder, "*.dat"))
        {
            try
            {
                new SaveFile(path, "").Read();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return path;
            }
        }
        return null;
    }
}

/// <summary>Why a game cannot use its save folder.</summary>
/// <param name="Path">The folder or file that it is about.</param>
public readonly record struct SaveFolderTrouble(SaveFolderTrouble.Kinds Kind, string Path)
{
    public enum Kinds { None, NoFolder, NotWritable, Unreadable, InUse }
}
