namespace Tavu.Saving;

/// <summary>Writes every store with a dirty flag when its time has come, on pause and at the end of the game.</summary>
public sealed class SavingManager : AEndOfFrameHandler, IUpdateHandler, IApplicationPauseHandler, IApplicationQuitHandler
{
    private const float Delay = 1;
    private const float DelayAfterFailure = 10;

    private static SavingManager? _instance;

    private readonly List<IDataStorageDirty> _dataStorages = [];
    private readonly List<IDataStorageDirty> _endOfFrameDataStorages = [];
    private readonly List<OneSecondTimerStamp> _oneSecondTimers = [];

    private SavingManager() => EndOfFrameCallbackEnabled = false;

    public event Action<IDataStorageDirty>? OnDataStorageAdded;
    public event Action<IDataStorageDirty>? OnDataStorageRemoved;

    public IReadOnlyList<IDataStorageDirty> DataStorages => _dataStorages;

    /// <summary>The first store brings the manager into the registry.</summary>
    public static void AddDataStorage(IDataStorageDirty storage)
    {
        if (_instance == null)
            AGame.RegisterService(_instance = new SavingManager());
        _instance.AddDataStorageInternal(storage);
    }

    /// <summary>The last one takes it out.</summary>
    public static void RemoveDataStorage(IDataStorageDirty storage)
    {
        if (_instance is not { } manager)
            return;
        manager.RemoveDataStorageInternal(storage);
        if (manager._dataStorages.Count > 0)
            return;
        _instance = null;
        AGame.UnregisterService(manager);
    }

    public void Update()
    {
        if (_oneSecondTimers.Count > 0)
            SaveDueStores(Clock.RealTime);
    }

    /// <summary>Who is paid for something may have it in one store, and that he was paid in another: both reach the disk as one.</summary>
    public override void OnEndOfFrame()
    {
        using (new FileGroup(StandardPaths.SaveDataDirectory))
        {
            // A price may wait for the next pause, but not when the goods are written.
            foreach (var storage in _dataStorages.FindAll(storage => storage.CurrentSavingTime == SavingTime.ApplicationPaused && !HasTimer(storage)))
                Save(storage, SavingTime.EndOfFrame);
            while (_endOfFrameDataStorages.Count > 0)
                Save(_endOfFrameDataStorages[^1], SavingTime.EndOfFrame);
        }
        EndOfFrameCallbackEnabled = false;
    }

    public void OnApplicationPause(bool paused)
    {
        if (!paused)
            return;
        using var group = new FileGroup(StandardPaths.SaveDataDirectory);
        foreach (var storage in _dataStorages.ToArray())
            if (storage.CurrentSavingTime is SavingTime.ApplicationPaused or SavingTime.OneSecond || HasTimer(storage))
                Save(storage, SavingTime.ApplicationPaused);
    }

    public void OnApplicationQuit()
    {
        using (new FileGroup(StandardPaths.SaveDataDirectory))
            foreach (var storage in _dataStorages.ToArray())
            {
                // Soon the content is gone that its thread may still have to name.
                storage.WaitForThread();
                if (storage.CurrentSavingTime != SavingTime.None)
                    Save(storage, SavingTime.ApplicationPaused);
            }
        for (var i = _dataStorages.Count - 1; i >= 0; i--)
            RemoveDataStorage(_dataStorages[i]);
    }

    private void AddDataStorageInternal(IDataStorageDirty storage)
    {
        _dataStorages.Add(storage);
        storage.OnSavingTimeChangeEvent += OnSavingTimeChange;
        OnDataStorageAdded?.Invoke(storage);
    }

    private void RemoveDataStorageInternal(IDataStorageDirty storage)
    {
        _dataStorages.Remove(storage);
        storage.OnSavingTimeChangeEvent -= OnSavingTimeChange;
        DropMarks(storage);
        OnDataStorageRemoved?.Invoke(storage);
    }

    private void OnSavingTimeChange(IDataStorageDirty storage, SavingTime previousSavingTime)
    {
        DropMarks(storage);
        if (storage.CurrentSavingTime == SavingTime.EndOfFrame)
        {
            _endOfFrameDataStorages.Add(storage);
            EndOfFrameCallbackEnabled = true;
        }
        else if (storage.CurrentSavingTime == SavingTime.OneSecond)
        {
            _oneSecondTimers.Add(new(Clock.RealTime + Delay, storage));
        }
    }

    private void SaveDueStores(float now)
    {
        int due;
        while ((due = _oneSecondTimers.FindLastIndex(timer => now > timer.TimeStamp)) >= 0)
            Save(_oneSecondTimers[due].DataStorage, SavingTime.OneSecond);
    }

    /// <summary>Whatever happens, the store has no due mark afterwards.</summary>
    private void Save(IDataStorageDirty storage, SavingTime savingTime)
    {
        try
        {
            storage.SaveEventHandle(savingTime);
            DropMarks(storage);
        }
        catch (Exception error)
        {
            Debug.LogError($"[SavingManager] Unable to save '{storage.SaveID}', trying again in {DelayAfterFailure} seconds: {error}");
            DropMarks(storage);
            _oneSecondTimers.Add(new(Clock.RealTime + DelayAfterFailure, storage));
        }
    }

    private void DropMarks(IDataStorageDirty storage)
    {
        _endOfFrameDataStorages.Remove(storage);
        _oneSecondTimers.RemoveAll(timer => timer.DataStorage == storage);
    }

    private bool HasTimer(IDataStorageDirty storage) => _oneSecondTimers.Exists(timer => timer.DataStorage == storage);

    [ResetStatics]
    private static void ResetStatics() => _instance = null;

    private readonly record struct OneSecondTimerStamp(float TimeStamp, IDataStorageDirty DataStorage);
}
