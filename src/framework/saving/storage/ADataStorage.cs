using System.IO;

namespace Tavu.Saving;

/// <summary>
/// One save file: reads and writes it as a whole, locked to this device when the store has a key.
/// A file that cannot be read is kept once as a backup, since the next save replaces it.
/// </summary>
public abstract class ADataStorage : ISavableObject, IDisposable
{
    private readonly Crypt? _crypt;
    private readonly string _filePath;
    private bool _isUnread;

    protected ADataStorage(string saveID, string? keyString, string extension = "dat")
    {
        SaveID = saveID;
        SaveFileExtension = extension;
        _filePath = GetFilePath(saveID, extension);
        if (!string.IsNullOrEmpty(keyString))
            _crypt = new Crypt(DataStorageUtils.AddStrings(Device.Id, keyString), DataStorageUtils.Salt);
        LogInfo = $"[{GetType().GetFriendlyName()}] ({saveID})";
    }

    public string SaveID { get; }
    public string SaveFileExtension { get; }

    /// <summary>Whether the file was there when it was last looked for.</summary>
    public bool SaveFileExists { get; private set; }

    protected bool Locked => _crypt != null;
    protected bool IsDisposed { get; private set; }
    protected string LogInfo { get; }

    // The map and the fog of one match share their name, so the fog's backup keeps its ending.
    private string BackupPath => SaveFileExtension == "fog" ? _filePath + ".bkp" : _filePath[..^4] + ".bkp";

    public static string GetFilePath(string saveID, string extension) => $"{StandardPaths.SaveDataDirectory}/{saveID}.{extension}";
    public static bool Exists(string saveID, string extension) => File.Exists(GetFilePath(saveID, extension));

    public static void DeleteSaveFile(string saveID, string extension)
    {
        if (Exists(saveID, extension))
            File.Delete(GetFilePath(saveID, extension));
    }

    public abstract bool Save();
    public abstract bool SaveAsync(Action<ISavableObject>? callback = null);
    public abstract void WriteDefaults();

    /// <summary>Fills the save object from the file, or with its defaults when there is none. What can still be read of a damaged file stays.</summary>
    public bool Load(bool overrideExisting)
    {
        SaveFileExists = File.Exists(_filePath);
        if (!SaveFileExists)
        {
            WriteDefaults();
        }
        else
        {
            _isUnread = true;
            var isReadable = TryRead(out var data);
            _isUnread = false;
            if (!ParseData(data, overrideExisting))
                KeepBackup();
            if (!isReadable)
                WriteDefaults();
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
        return _crypt == null || Decrypt(data, out data);
    }

    /// <summary>One text of the file without loading the rest; null when there is none.</summary>
    public string? PreloadStringValue(string propertyName)
    {
        SaveFileExists = File.Exists(_filePath);
        if (!SaveFileExists)
            return null;
        if (TryRead(out var data))
            return PreloadStringValue(data, propertyName);
        Debug.LogError(LogInfo + "Unable to load file");
        return null;
    }

    public virtual void DeleteData()
    {
        DeleteSaveFile(SaveID, SaveFileExtension);
        SaveFileExists = false;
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
        // Another program may have held the file when it was to be loaded: then nobody knows yet what is in it.
        if (_isUnread && File.Exists(_filePath))
            KeepBackup();
        _isUnread = false;
        using var content = _crypt?.EncryptToBytes(data) ?? RentedBytes.FromText(data);
        SafeFile.Write(_filePath, content.Span);
    }

    protected string Encrypt(string value) => _crypt?.Encrypt(value) ?? value;

    protected bool Decrypt(string encrypted, [NotNullWhen(true)] out string? decrypted)
    {
        decrypted = encrypted;
        return _crypt == null || _crypt.Decrypt(encrypted, out decrypted) && decrypted != null;
    }

    private bool TryRead(out string data)
    {
        data = File.ReadAllText(_filePath);
        if (data.Length == 0)
        {
            Debug.LogError($"{LogInfo}loaded data is null or empty {_filePath}");
            KeepBackup();
            return true;
        }
        if (Decrypt(data, out var decrypted))
        {
            data = decrypted;
            return true;
        }
        Debug.LogError($"{LogInfo}Unable to Decrypt file {_filePath}");
        KeepBackup();
        data = "";
        return false;
    }

    private void KeepBackup()
    {
        if (new FileInfo(BackupPath) is { Exists: true, Length: > 0 })
            return;
        Debug.LogWarning($"{LogInfo}Making backup file and resetting data ({_filePath})");
        File.Copy(_filePath, BackupPath, overwrite: true);
    }
}
