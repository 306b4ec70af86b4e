namespace Tavu.Saving;

/// <summary>Writes every store with a dirty flag when its time has come, on pause and at the end of the game.</summary>
public sealed class SavingManager : AEndOfFrameHandler, ILastOfFrameHandler, IUpdateHandler, IApplicationPauseHandler, IApplicationQuitHandler
{
    private const float Delay = 1;
    private const float DelayAfterFailure = 10;

    private static SavingManager? _instance;

    private readonly List<IDataStorageDirty> _dataStorages = [];
    private readonly List<IDataStorageDirty> _endOfFrameDataStorages = [];
    private readonly List<OneSecondTimerStamp> _oneSecondTimers = [];
    /// <summary>Until then nobody tries to write on a full disk.</summary>
    private float _fullUntil;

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

    /// <summary>What is due goes out with the rest of the frame.</summary>
    public void Update()
    {
        int due;
        while ((due = _oneSecondTimers.FindLastIndex(timer => Clock.RealTime > timer.TimeStamp)) >= 0)
        {
            var storage = _oneSecondTimers[due].DataStorage;
            DropMarks(storage);
            AwaitEndOfFrame(storage);
        }
    }

    /// <summary>Who is paid for something may have it in one store, and that he was paid in another: both reach the disk as one.</summary>
    public override void OnEndOfFrame()
    {
        if (Clock.RealTime < _fullUntil)
            return;
        SaveTogether(DueAtEndOfFrame(), SavingTime.EndOfFrame);
        EndOfFrameCallbackEnabled = _endOfFrameDataStorages.Count > 0;
    }

    public void OnApplicationPause(bool paused)
    {
        if (!paused)
            return;
        var waiting = _dataStorages.FindAll(storage => storage.CurrentSavingTime is SavingTime.ApplicationPaused or SavingTime.OneSecond || HasTimer(storage));
        SaveTogether(waiting, SavingTime.ApplicationPaused);
    }

    public void OnApplicationQuit()
    {
        // Soon the content is gone that their threads may still have to name.
        foreach (var storage in _dataStorages)
            storage.WaitForThread();
        SaveTogether(_dataStorages.FindAll(storage => storage.CurrentSavingTime != SavingTime.None), SavingTime.ApplicationPaused);
        for (var i = _dataStorages.Count - 1; i >= 0; i--)
            RemoveDataStorage(_dataStorages[i]);
    }

    /// <summary>A price may wait for the next pause, but not when the goods are written.</summary>
    private IEnumerable<IDataStorageDirty> DueAtEndOfFrame()
    {
        foreach (var storage in _dataStorages.FindAll(storage => storage.CurrentSavingTime == SavingTime.ApplicationPaused && !HasTimer(storage)))
            yield return storage;
        while (_endOfFrameDataStorages.Count > 0)
            yield return _endOfFrameDataStorages[^1];
    }

    /// <summary>On a full disk none of them is written, and all wait. One that fails for a reason of its own holds up nobody.</summary>
    private void SaveTogether(IEnumerable<IDataStorageDirty> storages, SavingTime savingTime)
    {
        List<IDataStorageDirty> written = [];
        var isAllWritten = true;
        try
        {
            using var group = new FileGroup(StandardPaths.SaveDataDirectory);
            foreach (var storage in storages)
                if (TrySave(storage, savingTime))
                    written.Add(storage);
                else
                    isAllWritten = false;
            group.Complete();
            if (isAllWritten)
                SaveTroubles.End(SaveTrouble.NotWritten);
        }
        catch (Exception error) when (SafeFile.IsDiskFull(error))
        {
            Debug.LogError($"[SavingManager] Unable to save, the disk is full. Trying again in {DelayAfterFailure} seconds: {error.Message}");
            SaveTroubles.Begin(SaveTrouble.NotWritten);
            _fullUntil = Clock.RealTime + DelayAfterFailure;
            written.ForEach(storage => storage.SetDirty(DirtyFlag.OnEndOfFrame));
        }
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
            AwaitEndOfFrame(storage);
        else if (storage.CurrentSavingTime == SavingTime.OneSecond)
            _oneSecondTimers.Add(new(Clock.RealTime + Delay, storage));
    }

    /// <summary>Whatever happens, the store has no due mark afterwards, unless the disk is full.</summary>
    private bool TrySave(IDataStorageDirty storage, SavingTime savingTime)
    {
        try
        {
            storage.SaveEventHandle(savingTime);
            DropMarks(storage);
            return true;
        }
        catch (Exception error) when (!SafeFile.IsDiskFull(error))
        {
            Debug.LogError($"[SavingManager] Unable to save '{storage.SaveID}', trying again in {DelayAfterFailure} seconds: {error}");
            DropMarks(storage);
            _oneSecondTimers.Add(new(Clock.RealTime + DelayAfterFailure, storage));
            return false;
        }
    }

    private void AwaitEndOfFrame(IDataStorageDirty storage)
    {
        _endOfFrameDataStorages.Add(storage);
        EndOfFrameCallbackEnabled = true;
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
