namespace Tavu.TurnBasedGame.Map;

/// <summary>Shown with one model.</summary>
public interface ISinglePrefabGraphic
{
    SceneObject? GetPrefab();
    /// <summary>The model wears its owner's colour.</summary>
    bool UpdateColor { get; }
}

/// <summary>Shown with a model that fits the terrain.</summary>
public interface ISinglePrefabTerrainGraphic
{
    SceneObject? GetPrefab(TerrainTilePreset? terrainTilePreset);
}

public record struct TerrainPrefabSetting
{
    [Authored] public TerrainTilePreset? TerrainPreset;
    [Authored] public SceneObject? Prefab;
}

public static class TerrainPrefabSettings
{
    public static SceneObject? GetPrefab(this List<TerrainPrefabSetting>? settings, TerrainTilePreset? terrainTilePreset, SceneObject? defaultPrefab)
    {
        foreach (var setting in settings ?? [])
            if (setting.TerrainPreset == terrainTilePreset)
                return setting.Prefab;
        return defaultPrefab;
    }
}

/// <summary>What looks different in each biome.</summary>
public interface ISinglePrefabBiomeGraphic
{
    SceneObject? GetPrefab(BiomeTilePreset? biomeTilePreset);
}
