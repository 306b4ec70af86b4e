namespace Tavu.TurnBasedGame.Map;

[Flags]
public enum TerrainTag
{
    NONE = 0,
    Land = 1,
    Water = 2,
    StructureAllowed = 4,
    Impassable = 8,
    Hills = 16,
    Mountains = 32,
    Ocean = 64,
    ALL = 127,
}

public sealed class TerrainTilePreset : AMapObjectPreset
{
    [Authored] public TerrainTag TerrainTags;
    /// <summary>The models to choose from.</summary>
    [Authored] public List<SceneObject> Tiles = [];
    /// <summary>What may lie on top.</summary>
    [Authored] public List<SceneObject> AdditionalTiles = [];
    /// <summary>In movement points.</summary>
    [Authored] public int MovementCost = 1;
}
