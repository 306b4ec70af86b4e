using Tavu.Utils.Logic;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The cell on which something wants to appear.</summary>
/// <param name="mapObjectPresets">What is there already.</param>
public sealed class SpawnRestrictionsParams(TerrainTilePreset? terrainTilePreset, IReadOnlyList<AMapObjectPreset>? mapObjectPresets) : LogicParams
{
    public TerrainTilePreset? TerrainTilePreset { get; } = terrainTilePreset;
    public IReadOnlyList<AMapObjectPreset>? MapObjectPresets { get; } = mapObjectPresets;
}

/// <summary>Combines conditions on a cell.</summary>
public sealed class SpawnRestrictionGateNode : GateLogicNode<SpawnRestrictionsParams>;

/// <summary>True when a thing is on the cell, or is its terrain.</summary>
public sealed class MapObjectAddedNode : BaseLogicNode<SpawnRestrictionsParams>
{
    /// <summary>True when it is not.</summary>
    [Authored] public bool Negate;
    [Authored] public AMapObjectPreset? MapObjectPreset;

    public override bool GetState(LogicParams logicParams)
    {
        var cell = (SpawnRestrictionsParams)logicParams;
        return (cell.MapObjectPresets?.Contains(MapObjectPreset) == true || MapObjectPreset == cell.TerrainTilePreset) != Negate;
    }
}

/// <summary>True when the terrain or something on it has one of the tags.</summary>
public sealed class CellTagsRestrictionNode : BaseLogicNode<SpawnRestrictionsParams>
{
    /// <summary>True when nothing has any of them.</summary>
    [Authored] public bool Negate;
    [Authored] public string[] Tags = [];

    public override bool GetState(LogicParams logicParams) =>
        (logicParams is SpawnRestrictionsParams cell && Array.Exists(Tags, tag => HasTag(cell, tag))) != Negate;

    private static bool HasTag(SpawnRestrictionsParams cell, string tag)
    {
        for (var i = 0; i < cell.MapObjectPresets?.Count; i++)
            if (cell.MapObjectPresets[i].Tags?.Contains(tag) == true)
                return true;
        return cell.TerrainTilePreset.OrNull()?.Tags?.Contains(tag) == true;
    }
}
