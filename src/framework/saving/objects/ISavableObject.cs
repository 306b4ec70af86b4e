namespace Tavu.Saving;

/// <summary>Anything that can be told to write itself to its file.</summary>
public interface ISavableObject
{
    bool Save();

    /// <summary>Saves on a thread of its own, which also calls back. False when one is running already.</summary>
    bool SaveAsync(Action<ISavableObject>? callback = null);
}
