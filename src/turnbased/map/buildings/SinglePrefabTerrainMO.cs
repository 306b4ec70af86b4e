/*
 * Joins an object on the map to the preset that knows its models. The object passes the question
 * for a model to its preset, which searches its terrain list and falls back on the default.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Something built that looks different on every terrain.</summary>
public sealed class SinglePrefabTerrainMO : BuildableMapObjectTemplate<SinglePrefabTerrainMOPersistentData>, ISinglePrefabTerrainGraphic
{
    /// <summary>
    /// Gives zero while it stands on no cell, where the inherited method needs one.
    /// </summary>
    public override Vector3 GetPosition() => BaseCell.OrNull()?.Transform.LocalPosition ?? Vector3.Zero;
    public SceneObject? GetPrefab(TerrainTilePreset? terrainTilePreset) => Data.Preset.OrNull()?.GetPrefab(terrainTilePreset);
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => SetNewGraphic(new MapObjectSinglePrefabTerrainGraphic(worldGraphics));
}

public sealed class SinglePrefabTerrainMOPreset : ABuildableMapObjectPreset<SinglePrefabTerrainMOPersistentData, SinglePrefabTerrainMO>, ISinglePrefabTerrainGraphic
{
    /// <summary>On terrain that the list does not name.</summary>
    [Authored] public SceneObject? DefaultPrefab;
    [Authored] public List<TerrainPrefabSetting>? TerrainPrefabs;

    /// <summary>
    /// The first entry for the terrain decides, even if its model is null. The default serves only
    /// when no entry matches or there is no list.
    /// </summary>
    public SceneObject? GetPrefab(TerrainTilePreset? terrainTilePreset) => TerrainPrefabs.GetPrefab(terrainTilePreset, DefaultPrefab);

    public override SinglePrefabTerrainMOPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new() { Preset = this, Direction = direction };
}
