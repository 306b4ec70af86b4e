/*
 * Keeps one save object as plain JSON text, read and written on the calling thread. The
 * constructor fills Data, from the file or with defaults, before it calls OnInitialized on it.
 * Replace moves the save listener along with Data, so that a save asked of the present object ends
 * in Save.
 */
using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>A plain store without short type names, definitions or background work.</summary>
public class JSDataStorage<T> : ADataStorage where T : ASaveObject, new()
{
    public JSDataStorage(string saveID, string? keyString, bool suppressLoading = false) : base(saveID, keyString)
    {
        if (suppressLoading)
            WriteDefaults();
        else
            Load(true);
        Data.OnInitialized();
    }

    public T Data { get; private set; } = null!;

    public override bool Save()
    {
        SaveData(JsonConvert.SerializeObject(Data));
        return true;
    }

    public override bool SaveAsync(Action<ISavableObject>? callback = null) => throw new NotSupportedException("This store saves at once only");

    public override void WriteDefaults()
    {
        if (Data == null)
            Replace(new T());
        Data!.WriteDefaults();
    }

    protected override void OnLoaded() => Data.OnLoaded();

    protected override bool ParseData(string data, bool overrideExisting)
    {
        // Without overrideExisting the text goes into a fresh object, where a member that it lacks
        // has its default; otherwise that member keeps its present value.
        if (!overrideExisting || Data == null)
        {
            Replace(new T());
            Data!.WriteDefaults();
        }
        try
        {
            JsonConvert.PopulateObject(data, Data);
            return true;
        }
        catch (JsonException error)
        {
            // Members read before the damage stay set.
            Debug.LogError(LogInfo + error.Message);
            return false;
        }
    }

    protected override void Dispose(bool disposing)
    {
        Data.RemoveSaveListener(OnSaveEvent);
        base.Dispose(disposing);
    }

    private void Replace(T data)
    {
        Data?.RemoveSaveListener(OnSaveEvent);
        Data = data;
        Data.AddSaveListener(OnSaveEvent);
    }

    private void OnSaveEvent() => Save();
}
