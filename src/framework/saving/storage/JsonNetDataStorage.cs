/*
 * Turns a save object into text and back, and lets one worker thread at a time do the slow part.
 * Save and SaveAsync both take a numbered draft on the calling thread and end in Write, which
 * holds _saveLock and passes over drafts that a newer one has overtaken. Text that is read goes
 * through ParseData, which keeps or replaces Data, and TryPopulate, which fills it. TryStartThread
 * claims _threadActive for a load or a save alike; RunOnThread releases it and then calls back.
 * Deleting and disposing wait for that thread first.
 */
using System.Threading;
using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>Keeps one save object in one JSON file. It exists, loaded or with its defaults, from the store's construction on.</summary>
public class JsonNetDataStorage<T> : AJsonNetDataStorage where T : ASaveObject, new()
{
    private readonly Lock _saveLock = new();
    private readonly JsonSerializer? _ownSerializer;
    private long _lastDraft;
    private long _lastWritten;
    private int _threadActive;
    private Thread? _thread;

    public JsonNetDataStorage(string saveID, string? keyString, bool autoLoad, string extension = "dat")
        : base(saveID, keyString, extension) => Initialize(autoLoad);

    public JsonNetDataStorage(string saveID, string? keyString, DataAssetDictionary? customDictionary, bool autoLoad, string extension = "dat")
        : base(saveID, keyString, extension)
    {
        // Set before Initialize, which may load at once: without it, asset keys would be looked up
        // in the converter's own dictionary.
        CustomDictionary = customDictionary;
        Initialize(autoLoad);
    }

    public JsonNetDataStorage(string saveID, string? keyString, JsonSerializer? serializer, bool autoLoad, string extension = "dat",
        DataAssetDictionary? customDictionary = null) : base(saveID, keyString, extension)
    {
        CustomDictionary = customDictionary;
        _ownSerializer = serializer;
        Initialize(autoLoad);
    }

    public T Data { get; private set; } = null!;
    public ASaveObject BaseSaveObject => Data;

    /// <summary>The store's own serializer, or the shared one.</summary>
    public JsonSerializer JsonSerializer => _ownSerializer ?? GlobalJsonSerializer;

    /// <summary>Writes the file now; false only when the store is disposed. A failing write throws.</summary>
    public override bool Save() => !IsDisposed && Write(MakeDraft());

    /// <summary>Saves what the object holds now; a thread locks it and writes the file.</summary>
    public override bool SaveAsync(Action<ISavableObject>? callback = null)
    {
        if (TryStartThread(PrepareSave, callback))
            return true;
        Debug.LogWarning(LogInfo + "Calling SaveAsync while another async save is running! - Returning false without action");
        return false;
    }

    /// <summary>
    /// Loads on a thread of its own, which also calls back, and that even after a failure: <see cref="ADataStorage.IsUnread"/> tells it.
    /// False when one is running already.
    /// </summary>
    public bool LoadAsync(Action<ISavableObject>? callback = null)
    {
        if (TryStartThread(() => () => Load(true), callback))
            return true;
        Debug.LogWarning(LogInfo + "Calling LoadAsync while another async load is running! - Returning false without action");
        return false;
    }

    /// <summary>Loads like <see cref="LoadAsync"/>, and writes the file if there was none.</summary>
    internal bool LoadOrCreateAsync(Action<ISavableObject> callback) => TryStartThread(() => () =>
    {
        Load(true);
        if (!SaveFileExists)
            Write(MakeDraft());
    }, callback);

    public void WaitForThread()
    {
        // A callback runs on the worker itself, and a thread that joins itself waits forever. For
        // other threads the wait includes the callback.
        if (_thread != Thread.CurrentThread)
            _thread?.Join();
    }

    public override void DeleteData()
    {
        // A save still under way could otherwise write the file anew after the deletion.
        WaitForThread();
        base.DeleteData();
    }

    public override void WriteDefaults()
    {
        if (Data == null)
        {
            Data = new T();
            OnSaveObjectCreated(Data);
        }
        Data.WriteDefaults();
    }

    public string GetIndentedJsonString() => GetSerializedData(true);

    public override string ExternalSaveData(bool disableEncryption, bool indented)
    {
        var data = GetSerializedData(indented);
        return disableEncryption ? data : Encrypt(data);
    }

    public override bool ExternalLoadData(string data, bool overrideExisting, bool disableEncryption)
    {
        if (!disableEncryption && !Decrypt(data, out data!))
        {
            Debug.LogError(LogInfo + "Unable to Decrypt file");
            return false;
        }
        return ParseData(data, overrideExisting);
    }

    protected override void OnLoaded() => Data.OnLoaded();

    protected override bool ParseData(string data, bool overrideExisting)
    {
        if (!overrideExisting && Data != null)
        {
            OnSaveObjectDisposed(Data);
            // WriteDefaults makes a new object only where Data is null.
            Data = null!;
        }
        if (Data == null)
            WriteDefaults();
        // Empty text counts as read and leaves the object as it stands.
        return data.Length == 0 || TryPopulate(data, Data!);
    }

    protected override string? PreloadStringValue(string data, string propertyName) => JsonNetDataStorageUtils.PreloadStringValue(data, propertyName);

    protected virtual void OnSaveObjectCreated(T saveObject)
    {
        saveObject.AddSaveListener(OnSaveEvent);
        saveObject.AddAsyncSaveListener(OnAsyncSaveEvent);
    }

    protected virtual void OnSaveObjectDisposed(T saveObject)
    {
        saveObject.RemoveSaveListener(OnSaveEvent);
        saveObject.RemoveAsyncSaveListener(OnAsyncSaveEvent);
    }

    /// <summary>Called on the worker thread when the file could not be written.</summary>
    protected virtual void OnAsyncSaveFailed() { }

    protected override void Dispose(bool disposing)
    {
        // What was asked to be saved is saved.
        WaitForThread();
        OnSaveObjectDisposed(Data);
        base.Dispose(disposing);
    }

    private void Initialize(bool autoLoad)
    {
        if (autoLoad)
            Load(true);
        else
            WriteDefaults();
        Data.OnInitialized();
    }

    private void OnSaveEvent() => Save();
    private void OnAsyncSaveEvent(Action<ISavableObject>? callback) => SaveAsync(callback);

    private Draft MakeDraft()
    {
        // Number and text are taken under one lock, so that a higher number goes with a later
        // state of the object.
        lock (Data)
            return new(++_lastDraft, GetSerializedData(false));
    }

    /// <summary>An older text never replaces a newer one.</summary>
    private bool Write(Draft draft)
    {
        lock (_saveLock)
        {
            if (IsDisposed)
                return false;
            // Say SaveAsync makes draft 4, and Save makes draft 5 and writes it first: the worker
            // then finds 4 <= 5 and leaves the file alone. That counts as success, since a newer
            // state is stored.
            if (draft.Number <= _lastWritten)
                return true;
            SaveData(draft.Text);
            // Set only after SaveData returns: if draft 5 throws, a waiting draft 4 can still be
            // written.
            _lastWritten = draft.Number;
            return true;
        }
    }

    /// <summary>
    /// The draft is made in the caller of SaveAsync, so changes after that call stay out of it, and
    /// an error in serializing reaches the caller.
    /// </summary>
    private Action PrepareSave()
    {
        var draft = MakeDraft();
        return () =>
        {
            try
            {
                Write(draft);
            }
            catch
            {
                OnAsyncSaveFailed();
                throw;
            }
        };
    }

    private string GetSerializedData(bool indented)
    {
        // The converter keeps the dictionary per thread, so it is set on the thread that
        // serializes and put back when the method ends.
        using var names = DataAssetConverter.Use(CustomDictionary);
        // The object is locked before the serializer, which Serialize locks inside. TryPopulate
        // keeps the same order; reversed in one of them, the two could block each other.
        lock (Data)
            return JsonNetDataStorageUtils.Serialize(JsonSerializer, Data, null, indented);
    }

    private bool TryPopulate(string data, T target)
    {
        using var names = DataAssetConverter.Use(CustomDictionary);
        try
        {
            SaveReading.IsSecret = Locked;
            SaveReading.HasLeftOut = false;
            lock (target)
                JsonNetDataStorageUtils.Populate(JsonSerializer, data, target, LogInfo);
            // An asset that stands as an object instead of a text is skipped and the rest is read,
            // yet the result is false. An unknown member under WarnAboutMissingMember ends the
            // read inside Populate with a warning only, and does not make it false.
            return !SaveReading.HasLeftOut;
        }
        catch (Exception error)
        {
            var shown = Locked ? $"({data.Length} characters of a locked file)" : data;
            Debug.LogError($"{LogInfo}Failed to deserialize following JSON string when loading '{SaveID}' (exception below): {shown}");
            Debug.LogError(LogInfo + SaveReading.Describe(error));
            return false;
        }
        finally
        {
            // Describe has used the flag by now; left set, it would shorten later error reports on
            // this thread.
            SaveReading.IsSecret = false;
        }
    }

    /// <param name="prepare">Runs in this call and returns what the thread has to do.</param>
    private bool TryStartThread(Func<Action> prepare, Action<ISavableObject>? callback)
    {
        if (Interlocked.Exchange(ref _threadActive, 1) != 0)
            return false;
        try
        {
            var work = prepare();
            _thread = new Thread(() => RunOnThread(work, callback)) { Name = "Saving " + SaveID };
            _thread.Start();
            return true;
        }
        catch
        {
            // If prepare or Start throws, no thread is left to release the flag, and later calls
            // would be turned down.
            Volatile.Write(ref _threadActive, 0);
            throw;
        }
    }

    private void RunOnThread(Action work, Action<ISavableObject>? callback)
    {
        RunGuarded(work);
        // Released before the callback, so that the callback may start the next load or save.
        Volatile.Write(ref _threadActive, 0);
        RunGuarded(() => callback?.Invoke(Data));
    }

    /// <summary>
    /// An exception that leaves a thread's entry method ends the process. Work and callback are
    /// guarded one by one, so the callback also runs after failed work.
    /// </summary>
    private static void RunGuarded(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    private readonly record struct Draft(long Number, string Text);
}
