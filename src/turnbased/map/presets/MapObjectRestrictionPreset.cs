using Tavu.Utils.Logic;

namespace Tavu.TurnBasedGame.Map;

/// <summary>An object of the map with the rules where it may appear.</summary>
public sealed class MapObjectRestrictionPreset : SingleLogicNode<SpawnRestrictionGateNode, SpawnRestrictionsParams>
{
    [Authored] public AMapObjectPreset? MapObject;
    /// <summary>Several may lie on one cell.</summary>
    [Authored] public bool CanBeSpawnedOnItself;
    [Authored] public bool OnlyOnEmptyTile;

    /// <param name="cellObjects">What is on the cell already.</param>
    public bool CanBeSpawnedOnTile(AMapObjectPreset? tile, IReadOnlyList<AMapObjectPreset>? cellObjects) =>
        tile != null
        && (cellObjects == null || CanBeSpawnedOnItself || !cellObjects.Contains(MapObject))
        && !(cellObjects?.Count > 0 && OnlyOnEmptyTile)
        && GetState(new SpawnRestrictionsParams(tile as TerrainTilePreset, cellObjects));
}
