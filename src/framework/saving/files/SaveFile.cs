using System.IO;

namespace Tavu.Saving;

/// <summary>The file of one store with its second copy, and with the backups of what was damaged in it.</summary>
internal sealed class SaveFile(string path, string logInfo)
{
    private const int MostBackups = 9;
    private const int ReadAttempts = 5;

    private readonly string _copy = SafeFile.CopyOf(path);
    private bool _needsBackup;

    public string Path => path;
    public bool Exists => File.Exists(path) || File.Exists(_copy);

    /// <summary>Gives the copy when the file is gone or cannot be opened. Throws when neither can.</summary>
    public byte[] Read()
    {
        if (!File.Exists(path))
            return ReadPatiently(_copy);
        try
        {
            return ReadPatiently(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException && TryReadCopy(out var content))
        {
            Debug.LogWarning($"{logInfo}The file cannot be opened, its copy is taken: {error.Message}");
            return content;
        }
    }

    public bool TryReadCopy([NotNullWhen(true)] out byte[]? content)
    {
        content = null;
        try
        {
            content = File.Exists(_copy) ? ReadPatiently(_copy) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{logInfo}The copy cannot be opened: {error.Message}");
        }
        return content != null;
    }

    /// <summary>A damaged file is only replaced when it has a backup.</summary>
    public void Write(ReadOnlySpan<byte> content)
    {
        if (_needsBackup && File.Exists(path) && !KeepBackup())
            throw new IOException($"{logInfo}The damaged file cannot be kept, so it is not replaced ({path})");
        SafeFile.WriteTwice(path, content);
    }

    /// <summary>Both copies, not the backups.</summary>
    public void Delete()
    {
        _needsBackup = false;
        SafeFile.DeleteBoth(path);
    }

    /// <summary>False when it must be tried again before the file may be replaced.</summary>
    public bool KeepBackup()
    {
        _needsBackup = true;
        try
        {
            var content = File.ReadAllBytes(path);
            var backup = Enumerable.Range(0, MostBackups).Select(GetBackupPath).FirstOrDefault(backup => IsFree(backup, content), GetBackupPath(MostBackups));
            if (!File.Exists(backup))
                Debug.LogWarning($"{logInfo}Making backup file and resetting data ({path})");
            SafeFile.Write(backup, content);
            _needsBackup = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{logInfo}Unable to make a backup file: {error.Message}");
        }
        return !_needsBackup;
    }

    /// <summary>Others may hold the file for a moment: a virus scanner, a backup.</summary>
    private static byte[] ReadPatiently(string path)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException) when (attempt < ReadAttempts)
            {
                System.Threading.Thread.Sleep(50 * attempt);
            }
        }
    }

    // The map and the fog of one match share their name, so the fog's backup keeps its ending.
    private string GetBackupPath(int number) => (path.EndsWith(".fog", StringComparison.Ordinal) ? path : path[..^4]) + (number == 0 ? ".bkp" : $".{number}.bkp");

    private static bool IsFree(string backup, byte[] content) =>
        !File.Exists(backup) || new FileInfo(backup).Length == 0 || File.ReadAllBytes(backup).AsSpan().SequenceEqual(content);
}
