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
}
