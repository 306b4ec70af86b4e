namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>The terrain of a map and the heights it was made from.</summary>
public sealed class TerrainMapData(HexValueMap<float> heightMap, HexValueMap<AMapObjectPreset?> terrainMap)
{
    public HexValueMap<float> HeightMap { get; } = heightMap;
    public HexValueMap<AMapObjectPreset?> TerrainMap { get; } = terrainMap;
}

public sealed class BiomeMapData(HexValueMap<BiomeTilePreset?> biomeMap)
{
    public HexValueMap<BiomeTilePreset?> BiomeMap { get; } = biomeMap;
}
