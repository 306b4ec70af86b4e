/*
 * Lets the owner of a save object hear its save requests and reset its values.
 */
namespace Tavu.Saving;

public interface ISaveObject : ISavableObject
{
    void AddSaveListener(Action listener);
    void RemoveSaveListener(Action listener);
    void AddAsyncSaveListener(Action<Action<ISavableObject>?> listener);
    void RemoveAsyncSaveListener(Action<Action<ISavableObject>?> listener);
    void WriteDefaults();
}
