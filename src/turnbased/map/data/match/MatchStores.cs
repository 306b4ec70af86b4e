using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The files of a saved match: the map with all that is on it, the fog, and a summary for menus.</summary>
public static class MatchStores
{
    public const string MapExtension = "map";
    public const string FogExtension = "fog";
    public const string SummaryExtension = "sum";
    /// <summary>Where the file of a map says which presets it may name.</summary>
    public const string SettingsName = "MapSet";

    /// <summary>Empty until it is loaded.</summary>
    /// <param name="presets">All that the file may name; without them only single texts of it can be read.</param>
    public static JsonNetDataStorageDirty<T> OpenMap<T>(string saveName, DataAssetDictionary? presets = null) where T : MapSetupPersistentData, new() =>
        new(saveName, KeyOf(saveName, MapExtension), CreateSerializer(), autoLoad: false, extension: MapExtension, customDictionary: presets);

    public static JsonNetDataStorageDirty<RevealedAreaPersistentData> OpenFog(string saveName) =>
        new(saveName, KeyOf(saveName, FogExtension), CreateSerializer(), autoLoad: false, extension: FogExtension);

    private static string? KeyOf(string saveName, string extension) => BugReportUtils.IsCustomMap(saveName) ? null : SaveKeys.Of(extension);

    /// <summary>
    /// Most numbers of a match are 0, so they are left out of its file and read back as such. The game stands still while a match is saved,
    /// and a large one has 20,000 values.
    /// </summary>
    private static JsonSerializer CreateSerializer()
    {
        var serializer = AJsonNetDataStorage.CreateSerializer(refillsLists: true);
        serializer.DefaultValueHandling = DefaultValueHandling.IgnoreAndPopulate;
        serializer.ObjectCreationHandling = ObjectCreationHandling.Replace;
        foreach (var converter in EngineJson.Converters)
            serializer.Converters.Add(converter);
        DefinitionsTranslatorUtils.AddConvertersToSerializer(serializer);
        DefinitionsTranslatorUtils.HastenWriting(serializer, typeof(TerrainPersistentData), typeof(Position2D));
        return serializer;
    }
}
