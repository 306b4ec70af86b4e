namespace Tavu.Saving;

/// <summary>What one store keeps in its file. Game code changes it; the store that owns it listens for the wish to save.</summary>
public abstract class ASaveObject : ISaveObject
{
    private event Action? SaveEvent;
    private event Action<Action<ISavableObject>?>? AsyncSaveEvent;

    public void AddSaveListener(Action listener) => SaveEvent += listener;
    public void RemoveSaveListener(Action listener) => SaveEvent -= listener;
    public void AddAsyncSaveListener(Action<Action<ISavableObject>?> listener) => AsyncSaveEvent += listener;
    public void RemoveAsyncSaveListener(Action<Action<ISavableObject>?> listener) => AsyncSaveEvent -= listener;

    /// <summary>Puts every value to its start. Must not raise the dirty flag.</summary>
    public abstract void WriteDefaults();

    /// <summary>Called once, when the store has loaded or reset the object for the first time.</summary>
    public virtual void OnInitialized() { }

    /// <summary>Called after every load.</summary>
    public virtual void OnLoaded() { }

    public bool Save()
    {
        SaveEvent?.Invoke();
        return SaveEvent != null;
    }

    public bool SaveAsync(Action<ISavableObject>? callback = null)
    {
        if (AsyncSaveEvent is { } save)
        {
            save(callback);
            return true;
        }
        Debug.LogError($"[{GetType().Name}] Async saving is not implemented!");
        return false;
    }
}
