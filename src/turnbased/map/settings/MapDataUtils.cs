using Tavu.TurnBasedGame.Map.NodeGenerator;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Questions to saved matches before they are loaded, and the tiles of a new one.</summary>
public static class MapDataUtils
{
    /// <summary>The first generator that makes maps of this version; only major and minor number count.</summary>
    public static NodeMapGenerator? GetMapGenerator(IReadOnlyList<NodeMapGenerator> mapGenerators, Version version) =>
        mapGenerators.FirstOrDefault(generator => generator.Version.Major == version.Major && generator.Version.Minor == version.Minor);

    /// <summary>Whether the game still makes maps like that of the saved match.</summary>
    public static bool CanLoad(string saveName, IReadOnlyList<NodeMapGenerator> mapGenerators)
    {
        if (!ADataStorage.Exists(saveName, MatchStores.MapExtension))
            return false;
        using var store = MatchStores.OpenMap<MapPersistentData>(saveName);
        return Version.TryParse(store.PreloadStringValue("Ver"), null, out var version) && GetMapGenerator(mapGenerators, version).Exists();
    }

    /// <summary>False when there is none.</summary>
    public static bool DeleteSave(string saveName)
    {
        if (!ADataStorage.Exists(saveName, MatchStores.MapExtension))
            return false;
        using var map = MatchStores.OpenMap<MapPersistentData>(saveName);
        using var fog = MatchStores.OpenFog(saveName);
        ADataStorage.DeleteSaveFile(saveName, MatchStores.SummaryExtension);
        map.DeleteData();
        fog.DeleteData();
        return true;
    }

    /// <summary>Chooses the models of a cell and how they are turned.</summary>
    public static TerrainPersistentData PickRandomPrefabs(TerrainTilePreset terrainTilePreset, BiomeTilePreset? biomeTilePreset, IRandom random)
    {
        var mainTile = new ModularObjectPersistentData(terrainTilePreset.Tiles, random);
        var additionalTile = new ModularObjectPersistentData(terrainTilePreset.AdditionalTiles, random);
        return new TerrainPersistentData(terrainTilePreset, biomeTilePreset, mainTile, additionalTile);
    }
}
