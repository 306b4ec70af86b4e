using System.IO;

namespace Tavu.Saving;

/// <summary>Keeps two games from writing over each other's saves. The system frees it however the game ends.</summary>
public sealed class SaveFolderLock : IDisposable
{
    private readonly FileStream _file;

    private SaveFolderLock(FileStream file) => _file = file;

    /// <summary>Null while another game has the folder.</summary>
    public static SaveFolderLock? TryTake(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new(new FileStream(Path.Combine(folder, "game.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException)
        {
            return null;
        }
    }

    public void Dispose() => _file.Dispose();
}
