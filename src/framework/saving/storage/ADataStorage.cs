using System.IO;

namespace Tavu.Saving;

/// <summary>
/// One save file: reads and writes it as a whole, locked to this device when the store has a key.
/// A damaged file is kept as a backup, since the next save replaces it. A file that could not be read at all is never written.
/// </summary>
public abstract class ADataStorage : ISavableObject, IDisposable
{
    private const int MostBackups = 9;
    private const int ReadAttempts = 5;

    private readonly string _filePath;
    private readonly string? _keyString;
    private Crypt? _crypt;
    private bool _needsBackup;

    protected ADataStorage(string saveID, string? keyString, string extension = "dat")
    {
        SaveID = saveID;
        SaveFileExtension = extension;
        _filePath = GetFilePath(saveID, extension);
        _keyString = keyString;
        LogInfo = $"[{GetType().GetFriendlyName()}] ({saveID})";
    }

    public string SaveID { get; }
    public string SaveFileExtension { get; }

    /// <summary>Whether the file was there when it was last looked for.</summary>
    public bool SaveFileExists { get; private set; }

    /// <summary>The last load failed, though there is a file: it cannot be opened, or the id of the device is unknown. Nothing is saved until a load succeeds.</summary>
    public bool IsUnread { get; private set; }

    /// <summary>The last load found damage. What could be read is there, the rest has its defaults.</summary>
    public bool WasDamaged { get; private set; }

    protected bool Locked => !string.IsNullOrEmpty(_keyString);
    protected bool IsDisposed { get; private set; }
    protected string LogInfo { get; }

    /// <summary>Null for an open store.</summary>
    private Crypt? Cipher
    {
        get
        {
            if (!Locked || _crypt != null)
                return _crypt;
            var device = Device.Id;
            if (device.Length == 0)
                throw new IOException($"{LogInfo}The id of this device is unknown, so the file can be neither read nor written");
            return _crypt = new Crypt(DataStorageUtils.AddStrings(device, _keyString!), DataStorageUtils.Salt);
        }
    }

    public static string GetFilePath(string saveID, string extension) => StandardPaths.GetSavePath($"/{saveID}.{extension}");
    public static bool Exists(string saveID, string extension) => File.Exists(GetFilePath(saveID, extension));

    public static void DeleteSaveFile(string saveID, string extension)
    {
        if (Exists(saveID, extension))
            File.Delete(GetFilePath(saveID, extension));
    }

    public abstract bool Save();
    public abstract bool SaveAsync(Action<ISavableObject>? callback = null);
    public abstract void WriteDefaults();

    /// <summary>
    /// Fills the save object from the file, or with its defaults when there is none. What can still be read of a damaged file stays.
    /// A file that cannot be opened throws.
    /// </summary>
    public bool Load(bool overrideExisting)
    {
        FileGroup.Finish(StandardPaths.SaveDataDirectory);
        SaveFileExists = IsUnread = File.Exists(_filePath);
        WasDamaged = false;
        if (!SaveFileExists)
        {
            WriteDefaults();
        }
        else
        {
            var isWhole = TryRead(out var data);
            IsUnread = false;
            if (!isWhole)
                WriteDefaults();
            WasDamaged = !ParseData(data, overrideExisting) || !isWhole;
            if (WasDamaged)
                KeepBackup();
        }
        OnLoaded();
        return true;
    }

    /// <summary>The stored text as it is, for tools.</summary>
    public bool DirectLoad([NotNullWhen(true)] out string? data)
    {
        data = null;
        if (!File.Exists(_filePath))
            return false;
        data = File.ReadAllText(_filePath);
        return Decrypt(data, out data);
    }

    /// <summary>One text of the file without loading the rest; null when there is none or the file is damaged.</summary>
    public string? PreloadStringValue(string propertyName)
    {
        SaveFileExists = File.Exists(_filePath);
        if (!SaveFileExists)
            return null;
        try
        {
            if (TryRead(out var data))
                return PreloadStringValue(data, propertyName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(error);
        }
        Debug.LogError(LogInfo + "Unable to load file");
        return null;
    }

    public virtual void DeleteData()
    {
        DeleteSaveFile(SaveID, SaveFileExtension);
        SaveFileExists = IsUnread = _needsBackup = false;
        WriteDefaults();
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        Dispose(true);
        IsDisposed = true;
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) => _crypt?.Dispose();

    /// <summary>The save object is complete.</summary>
    protected abstract void OnLoaded();

    /// <summary>False when a part of the text could not be read.</summary>
    protected abstract bool ParseData(string data, bool overrideExisting);

    protected virtual string? PreloadStringValue(string data, string propertyName) => null;

    protected virtual void SaveData(string data)
    {
        if (File.Exists(_filePath))
        {
            if (IsUnread)
                throw new IOException($"{LogInfo}The file could not be read, so it is not replaced ({_filePath})");
            if (_needsBackup && !KeepBackup())
                throw new IOException($"{LogInfo}The damaged file cannot be kept, so it is not replaced ({_filePath})");
        }
        using var content = Cipher?.EncryptToBytes(data) ?? RentedBytes.FromText(data);
        SafeFile.Write(_filePath, content.Span);
    }

    protected string Encrypt(string value) => Cipher?.Encrypt(value) ?? value;

    protected bool Decrypt(string encrypted, [NotNullWhen(true)] out string? decrypted)
    {
        decrypted = encrypted;
        return Cipher == null || Cipher.Decrypt(encrypted, out decrypted) && decrypted != null;
    }

    /// <summary>False for a damaged file; the text then holds what can be read of it.</summary>
    private bool TryRead(out string data)
    {
        var cipher = Cipher;
        var isWhole = SaveText.TryDecode(ReadFile(), out data);
        if (data.Length == 0)
        {
            Debug.LogError($"{LogInfo}loaded data is null or empty {_filePath}");
            return false;
        }
        if (cipher != null)
        {
            isWhole = cipher.Decrypt(data, out var decrypted);
            data = isWhole ? decrypted! : cipher.Salvage(data);
        }
        if (isWhole)
            return true;
        Debug.LogError($"{LogInfo}{(Locked ? "Unable to Decrypt file" : "Damaged text in")} {_filePath}");
        // All saves are JSON objects: this one was locked by another store or device.
        if (!data.StartsWith('{'))
            data = "";
        return false;
    }

    /// <summary>Others may hold the file for a moment: a virus scanner, a backup.</summary>
    private byte[] ReadFile()
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return File.ReadAllBytes(_filePath);
            }
            catch (IOException) when (attempt < ReadAttempts)
            {
                System.Threading.Thread.Sleep(50 * attempt);
            }
        }
    }

    /// <summary>False when it must be tried again before the file may be replaced.</summary>
    private bool KeepBackup()
    {
        _needsBackup = true;
        try
        {
            var content = File.ReadAllBytes(_filePath);
            var path = Enumerable.Range(0, MostBackups).Select(GetBackupPath).FirstOrDefault(path => IsFree(path, content), GetBackupPath(MostBackups));
            if (!File.Exists(path))
                Debug.LogWarning($"{LogInfo}Making backup file and resetting data ({_filePath})");
            SafeFile.Write(path, content);
            _needsBackup = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{LogInfo}Unable to make a backup file: {error.Message}");
        }
        return !_needsBackup;
    }

    // The map and the fog of one match share their name, so the fog's backup keeps its ending.
    private string GetBackupPath(int number) =>
        (SaveFileExtension == "fog" ? _filePath : _filePath[..^4]) + (number == 0 ? ".bkp" : $".{number}.bkp");

    private static bool IsFree(string path, byte[] content) =>
        !File.Exists(path) || new FileInfo(path).Length == 0 || File.ReadAllBytes(path).AsSpan().SequenceEqual(content);
}
