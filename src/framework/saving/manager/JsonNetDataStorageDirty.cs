/*
 * Turns the dirty flag of a save object into a saving time that SavingManager acts on. A raised
 * flag reaches OnDirtyFlagChange, which saves at once or lets UpdateSavingTime announce the new
 * time. The manager later calls SaveEventHandle, and a successful save clears the flag, which sets
 * the time back to None. The flag lives in the save object but the time in the store, so the two
 * can differ when the object is replaced.
 */
using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>The store of every save object that says by its dirty flag when it must be written.</summary>
public class JsonNetDataStorageDirty<T> : JsonNetDataStorage<T>, IDataStorageDirty where T : ASaveObjectDirty, new()
{
    /// <summary>
    /// Still false while the base constructors run, when the manager does not listen yet and would
    /// miss a change of time.
    /// </summary>
    private readonly bool _isInitialized;

    /// <summary>
    /// The cast picks the serializer overload; a bare null would fit both other constructors.
    /// </summary>
    public JsonNetDataStorageDirty(string saveID, string? keyString, bool autoLoad = true, bool serverSync = false, string extension = "dat")
        : this(saveID, keyString, (JsonSerializer?)null, autoLoad, serverSync, extension) { }

    public JsonNetDataStorageDirty(string saveID, string? keyString, DataAssetDictionary? customDictionary, bool autoLoad = true,
        bool serverSync = false, string extension = "dat") : base(saveID, keyString, customDictionary, autoLoad, extension)
    {
        ServerSync = serverSync;
        SavingManager.AddDataStorage(this);
        _isInitialized = true;
    }

    public JsonNetDataStorageDirty(string saveID, string? keyString, JsonSerializer? serializer, bool autoLoad = true,
        bool serverSync = false, string extension = "dat", DataAssetDictionary? customDictionary = null)
        : base(saveID, keyString, serializer, autoLoad, extension, customDictionary)
    {
        ServerSync = serverSync;
        SavingManager.AddDataStorage(this);
        _isInitialized = true;
    }

    public event Action<IDataStorageDirty, SavingTime>? OnSavingTimeChangeEvent;

    public SavingTime CurrentSavingTime { get; private set; }
    public bool ServerSync { get; }
    public DirtyFlag DirtyFlag => Data.DirtyFlag;

    public bool IsDirty() => Data.IsDirty();
    public void SetDirty(DirtyFlag flag) => Data.SetDirty(flag);
    public void ClearDirty() => Data.ClearDirty();

    public override bool Save()
    {
        if (!base.Save())
            return false;
        ClearDirty();
        // The save object that asked for this may have been replaced since.
        UpdateSavingTime();
        return true;
    }

    public override bool SaveAsync(Action<ISavableObject>? callback = null)
    {
        if (!base.SaveAsync(callback))
            return false;
        // The text is made: what changes from now on counts as unsaved.
        ClearDirty();
        return true;
    }

    /// <summary>
    /// The result is dropped, but exceptions pass through: the manager needs them to plan the next
    /// try.
    /// </summary>
    public void SaveEventHandle(SavingTime savingTime) => Save();

    public override void DeleteData()
    {
        base.DeleteData();
        // Takes back a pending saving time, so that the manager does not write the deleted file
        // anew.
        ClearDirty();
    }

    protected override void OnSaveObjectCreated(T saveObject)
    {
        base.OnSaveObjectCreated(saveObject);
        saveObject.AddDirtyFlagChangeListener(OnDirtyFlagChange);
    }

    protected override void OnSaveObjectDisposed(T saveObject)
    {
        saveObject.RemoveDirtyFlagChangeListener(OnDirtyFlagChange);
        base.OnSaveObjectDisposed(saveObject);
    }

    protected override void OnAsyncSaveFailed()
    {
        // SaveAsync has already cleared the flag, so without this the change would count as saved.
        // The manager's lists have no lock, hence the main thread.
        if (AGame.HasInstance)
            AGame.CallOnMainThread(() => SetDirty(DirtyFlag.WithinOneSecond));
    }

    protected override void Dispose(bool disposing)
    {
        SavingManager.RemoveDataStorage(this);
        base.Dispose(disposing);
    }

    private void OnDirtyFlagChange(ISaveObjectDirty saveObject, DirtyFlag previousFlag)
    {
        if (!_isInitialized)
            throw new InvalidOperationException("[JsonNetDataStorageDirty] Setting dirty flag before data storage is fully initialized. "
                + "Perhaps SetDirty was called in WriteDefaults() of the SaveObject?");
        // A successful Save has already cleared the flag, which called this method again with
        // NoChange and updated the time. After a failure the flag is still Immediate.
        if (saveObject.DirtyFlag != DirtyFlag.Immediate || !TrySave())
            UpdateSavingTime();
    }

    private void UpdateSavingTime()
    {
        var previousTime = CurrentSavingTime;
        // Immediate gets here when saving at once did not work, and then waits like
        // WithinOneSecond. Manual keeps the time as it is: raised from NoChange, it stays None and
        // the manager plans nothing.
        CurrentSavingTime = DirtyFlag switch
        {
            DirtyFlag.NoChange => SavingTime.None,
            DirtyFlag.Manual => CurrentSavingTime,
            DirtyFlag.OnApplicationPause => SavingTime.ApplicationPaused,
            DirtyFlag.WithinOneSecond => SavingTime.OneSecond,
            DirtyFlag.OnEndOfFrame => SavingTime.EndOfFrame,
            DirtyFlag.Immediate => SavingTime.OneSecond,
            var unknown => throw new ArgumentOutOfRangeException(nameof(DirtyFlag), unknown, null),
        };
        if (CurrentSavingTime != previousTime)
            OnSavingTimeChangeEvent?.Invoke(this, previousTime);
    }

    // The change itself is done: whoever made it must not fail because the disk is full. The manager tries again.
    private bool TrySave()
    {
        try
        {
            return Save();
        }
        catch (Exception error)
        {
            Debug.LogError($"{LogInfo}Unable to save, will try again: {error}");
            return false;
        }
    }
}
