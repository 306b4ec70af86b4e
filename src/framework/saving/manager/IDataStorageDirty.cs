namespace Tavu.Saving;

public interface IDataStorageDirty : IDirtyFlag
{
    /// <summary>Raised with the store and its previous saving time.</summary>
    event Action<IDataStorageDirty, SavingTime>? OnSavingTimeChangeEvent;
    SavingTime CurrentSavingTime { get; }
    string SaveID { get; }
    ASaveObject BaseSaveObject { get; }
    bool ServerSync { get; }

    /// <summary>The time has come: writes the file. A failing write throws.</summary>
    void SaveEventHandle(SavingTime savingTime);

    /// <summary>Returns when no thread works for the store any more.</summary>
    void WaitForThread();
}
