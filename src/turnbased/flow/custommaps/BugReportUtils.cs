using System.IO;
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Keeps matches as maps of their own: plain texts in a folder beside the saved games, which a tester can pass on. The match of a
/// bug report becomes such a map.
/// </summary>
public static class BugReportUtils
{
    public const string MapSaveDataName = "MapSaveData";
    public const string FogSaveDataName = "FogSaveData";
    public const string EventSaveDataName = "EvtSaveData";
    public const string CustomMapsFolder = "CustomMaps";

    private const string MapExtension = ".map";
    private const string FogExtension = ".fog";
    private const string EventExtension = ".evt";

    public static string ResourcesPath => $"{StandardPaths.SaveDataDirectory}/{CustomMapsFolder}/";

    /// <summary>Whether a match is one of these maps. They are open texts, unlike the player's own saves.</summary>
    public static bool IsCustomMap(string saveName) => saveName.StartsWith(CustomMapsFolder + "/", StringComparison.Ordinal);

    /// <param name="eventData">The actions of the turn. Without any there is no file for them, also none of an older map of that name.</param>
    public static void SaveCustomMap(string customMapName, string mapData, string fogData, string? eventData)
    {
        var path = PathOf(customMapName);
        FileHelper.SaveData(path + MapExtension, mapData);
        FileHelper.SaveData(path + FogExtension, fogData);
        if (string.IsNullOrEmpty(eventData))
            File.Delete(path + EventExtension);
        else
            FileHelper.SaveData(path + EventExtension, eventData);
    }

    /// <summary>Makes a map of the match in a bug report, named like its file. False when the report holds none.</summary>
    public static bool ImportCustomMap(string path)
    {
        if (!LoadData(path, out var mapData, out var fogData, out var eventData) || string.IsNullOrEmpty(mapData) || string.IsNullOrEmpty(fogData))
            return false;
        SaveCustomMap(Path.GetFileNameWithoutExtension(path), mapData, fogData, eventData);
        return true;
    }

    /// <summary>False when there is no such file. What it does not hold stays null.</summary>
    public static bool LoadData(string path, out string? mapData, out string? fogData, out string? eventData)
    {
        mapData = fogData = eventData = null;
        if (!File.Exists(path))
            return false;
        var values = BugReportText.Read(path, [MapSaveDataName, FogSaveDataName, EventSaveDataName]);
        mapData = values.GetValueOrDefault(MapSaveDataName);
        fogData = values.GetValueOrDefault(FogSaveDataName);
        eventData = values.GetValueOrDefault(EventSaveDataName);
        return true;
    }

    /// <param name="mapPath">From the save folder on.</param>
    /// <param name="assetDictionary">All that the actions may name.</param>
    public static bool TryLoadEventsForMap(string mapPath, out List<ISerializedEvent>? events, DataAssetDictionary? assetDictionary)
    {
        events = null;
        if (!FileHelper.LoadData(Path.ChangeExtension($"{StandardPaths.SaveDataDirectory}/{mapPath}", EventExtension), out var data))
            return false;
        try
        {
            return JsonNetDataStorageUtils.TryDeserialize(data!, out events, assetDictionary);
        }
        catch (JsonException error)
        {
            Debug.LogWarning($"What was done in '{mapPath}' cannot be read: {error.Message}");
            return false;
        }
    }

    public static List<string> GetAvailableCustomMaps() =>
        [.. (DataStorageUtils.GetAvailableFiles(ResourcesPath) ?? []).Where(name => name.EndsWith(MapExtension, StringComparison.Ordinal)).Select(name => name[..^MapExtension.Length])];

    public static void DeleteCustomMap(string customMapName)
    {
        if (!Directory.Exists(ResourcesPath))
            return;
        foreach (var extension in new[] { MapExtension, FogExtension, EventExtension })
            File.Delete(PathOf(customMapName) + extension);
    }

    /// <summary>Names come from outside, so they may not lead out of the folder.</summary>
    private static string PathOf(string customMapName) =>
        customMapName is "" or "." or ".." || customMapName.IndexOfAny(['/', '\\', ':', '\0']) >= 0 || customMapName.IndexOfAny(Path.GetInvalidFileNameChars()) >= 0
            ? throw new ArgumentException($"'{customMapName}' cannot be the name of a map", nameof(customMapName))
            : ResourcesPath + customMapName;
}
