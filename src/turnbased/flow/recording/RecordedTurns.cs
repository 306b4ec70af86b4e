namespace Tavu.TurnBasedGame.Flow;

/// <summary>The files in which the actions of single turns are kept, for the one who writes them and the one who plays them back.</summary>
public static class RecordedTurns
{
    public const string Folder = "Act/";

    private const string Extension = "dat";

    public static string GetUniqueName(string fileName) => Folder + fileName;

    /// <summary>What the file holds, or no actions at all.</summary>
    /// <param name="presets">All that the actions may name.</param>
    public static JsonNetDataStorage<RecordedEventsSO> Open(string fileName, DataAssetDictionary? presets) => Open(fileName, presets, load: true);

    /// <summary>Writes the file anew. A failing write throws.</summary>
    public static void Save(string fileName, DataAssetDictionary? presets, List<ISerializedEvent> events)
    {
        using var store = Open(fileName, presets, load: false);
        store.Data.Events = events;
        store.Save();
    }

    private static JsonNetDataStorage<RecordedEventsSO> Open(string fileName, DataAssetDictionary? presets, bool load)
    {
        var store = new JsonNetDataStorage<RecordedEventsSO>(GetUniqueName(fileName), SaveKeys.Of("recordedTurns"), presets, load, Extension);
        store.Data.Events ??= [];
        return store;
    }
}
