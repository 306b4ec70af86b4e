using System.IO;
using Engine.Hosting;

namespace Tavu.Saving;

/// <summary>
/// One save file with a second copy: reads and writes it as a whole, locked to this device when the store has a key.
/// A damaged file is kept as a backup, and the copy takes its place. A file that could not be read at all is never written.
/// </summary>
public abstract class ADataStorage : ISavableObject, IDisposable
{
    private readonly SaveFile _file;
    private readonly string? _keyString;
    private Crypt? _crypt;

    protected ADataStorage(string saveID, string? keyString, string extension = "dat")
    {
        SaveID = saveID;
        SaveFileExtension = extension;
        _keyString = keyString;
        LogInfo = $"[{GetType().GetFriendlyName()}] ({saveID})";
        _file = new SaveFile(GetFilePath(saveID, extension), LogInfo);
    }

    public string SaveID { get; }
    public string SaveFileExtension { get; }

    /// <summary>Whether the file was there when it was last looked for.</summary>
    public bool SaveFileExists { get; private set; }

    /// <summary>The last load failed, though there is a file: it cannot be opened, or the id of the device is unknown. Nothing is saved until a load succeeds.</summary>
    public bool IsUnread { get; private set; }

    /// <summary>The last load found damage in both copies. What could be read is there, the rest has its defaults.</summary>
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
    public static bool Exists(string saveID, string extension) => new SaveFile(GetFilePath(saveID, extension), "").Exists;
    public static void DeleteSaveFile(string saveID, string extension) => SafeFile.DeleteBoth(GetFilePath(saveID, extension));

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
        SaveFileExists = IsUnread = _file.Exists;
        WasDamaged = SaveFileExists && !TryFill(overrideExisting);
        if (!SaveFileExists)
            WriteDefaults();
        if (WasDamaged)
            SaveTroubles.Begin(SaveTrouble.Damaged);
        OnLoaded();
        return true;
    }

    /// <summary>The stored text as it is, for tools.</summary>
    public bool DirectLoad([NotNullWhen(true)] out string? data)
    {
        data = null;
        return _file.Exists && TryReadEither(out data);
    }

    /// <summary>One text of the file without loading the rest; null when there is none or both copies are damaged.</summary>
    public string? PreloadStringValue(string propertyName)
    {
        SaveFileExists = _file.Exists;
        if (!SaveFileExists)
            return null;
        try
        {
            if (TryReadEither(out var data))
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
        _file.Delete();
        SaveFileExists = IsUnread = false;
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
        try
        {
            if (IsUnread && _file.Exists)
                throw new IOException($"{LogInfo}The file could not be read, so it is not replaced ({_file.Path})");
            using var content = Cipher?.EncryptToBytes(data) ?? RentedBytes.FromText(data);
            _file.Write(content.Span);
            if (!FileGroup.IsOpen)
                SaveTroubles.End(SaveTrouble.NotWritten);
        }
        catch
        {
            SaveTroubles.Begin(SaveTrouble.NotWritten);
            throw;
        }
    }

    protected string Encrypt(string value) => Cipher?.Encrypt(value) ?? value;

    protected bool Decrypt(string encrypted, [NotNullWhen(true)] out string? decrypted)
    {
        decrypted = encrypted;
        return Cipher == null || Cipher.Decrypt(encrypted, out decrypted) && decrypted != null;
    }

    /// <summary>
    /// Fills the save object from the file, or from its copy when that is damaged, which then takes the place of the file. If both are
    /// damaged, what can be read of the file stays.
    /// </summary>
    private bool TryFill(bool overrideExisting)
    {
        var isWhole = TryRead(_file.Read(), out var data);
        IsUnread = false;
        if (isWhole && ParseData(data, overrideExisting))
            return true;
        _file.KeepBackup();
        if (_file.TryReadCopy(out var copy) && TryRead(copy, out var copied) && copied != data && TryFillAnew(copied, overrideExisting))
        {
            Debug.LogWarning($"{LogInfo}The file was damaged, its copy takes its place ({_file.Path})");
            Guard.Call(() => _file.Write(copy));
            return true;
        }
        TryFillAnew(data, overrideExisting);
        return false;
    }

    private bool TryFillAnew(string data, bool overrideExisting)
    {
        WriteDefaults();
        return ParseData(data, overrideExisting);
    }

    /// <summary>The text of the file, or of its copy if that one is whole.</summary>
    private bool TryReadEither(out string data) => TryRead(_file.Read(), out data) || _file.TryReadCopy(out var copy) && TryRead(copy, out data);

    /// <summary>False for a damaged file; the text then holds what can be read of it.</summary>
    private bool TryRead(byte[] content, out string data)
    {
        var cipher = Cipher;
        var isWhole = SaveText.TryDecode(content, out data);
        if (data.Length == 0)
        {
            Debug.LogError($"{LogInfo}loaded data is null or empty {_file.Path}");
            return false;
        }
        if (cipher != null)
        {
            isWhole = cipher.Decrypt(data, out var decrypted);
            data = isWhole ? decrypted! : cipher.Salvage(data);
        }
        if (isWhole)
            return true;
        Debug.LogError($"{LogInfo}{(Locked ? "Unable to Decrypt file" : "Damaged text in")} {_file.Path}");
        // All saves are JSON objects: this one was locked by another store or device.
        if (!data.StartsWith('{'))
            data = "";
        return false;
    }
}
