using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.World;

/// <summary>A building by which others live, like a farm by a mill. It looks different on every terrain.</summary>
public sealed class GenericAggregatedMO : ABuildableCityDevelopmentMO<GenericAggregatedMOPersistentData>, ISinglePrefabTerrainGraphic
{
    public SceneObject? GetPrefab(TerrainTilePreset? terrainTilePreset) => Data.Preset.OrNull()?.GetPrefab(terrainTilePreset);
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => this.SetNewGraphic(new MapObjectSinglePrefabTerrainGraphic(worldGraphics));
}

public sealed class GenericAggregatedMOPreset : ACityDevelopmentSourcePreset<GenericAggregatedMOPersistentData, GenericAggregatedMO>, ISinglePrefabTerrainGraphic
{
    /// <summary>Its models on certain terrains, instead of the usual one.</summary>
    [Authored] public List<TerrainPrefabSetting>? TerrainPrefabs;

    public SceneObject? GetPrefab(TerrainTilePreset? terrainTilePreset) => TerrainPrefabs.GetPrefab(terrainTilePreset, Prefab);

    public override GenericAggregatedMOPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}
