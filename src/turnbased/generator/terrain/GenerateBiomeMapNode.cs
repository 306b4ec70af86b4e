using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Divides the land into two to four regions, each with a biome of its own. Water keeps its biomes.</summary>
public sealed class GenerateBiomeMapNode : StageNode<BiomeMapData>
{
    /// <summary>Gives the size of the result.</summary>
    [Input] public HexValueMap<float>? BiomeHeightMap;
    [Input] public TerrainMapData? SourceTerrainMap;
    [Input] public List<BiomeTilePreset>? Biomes;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    [Authored] public TerrainTilePreset? ShallowWaterMapObject;
    [Authored] public TerrainTilePreset? DeepWaterMapObject;
    [Authored] public BiomeTilePreset? ShallowWaterBiomePreset;
    [Authored] public BiomeTilePreset? DeepWaterBiomePreset;

    [Output] public BiomeMapData? BiomeMapData => Result;

    /// <summary>False also after computing: those behind it are not told, but ask when they need the biomes.</summary>
    public override bool UpdateData(string outputPort)
    {
        var wasValid = IsDataValid();
        base.UpdateData(outputPort);
        return wasValid;
    }

    protected override BiomeMapData? Generate() =>
        TryRead(nameof(BiomeHeightMap), out HexValueMap<float>? heights) && TryRead(nameof(SourceTerrainMap), out TerrainMapData? terrain)
        && TryRead(nameof(Biomes), out List<BiomeTilePreset>? biomes)
            ? GenerateBiomes(heights, terrain, biomes, ReadOr(nameof(Seed), Seed))
            : null;

    protected override TextureColorData OnRequestTextureColorData(BiomeMapData result) => TextureColorData.OfPresets(result.BiomeMap);

    public BiomeMapData GenerateBiomes(HexValueMap<float> biomeHeightMap, TerrainMapData terrainData, List<BiomeTilePreset> biomes, int seed)
    {
        var rng = RandomXS.GetNewWithZeroCheck(seed);
        var map = new HexValueMap<BiomeTilePreset?>(biomeHeightMap.Size, biomeHeightMap.HexGridType);
        var size = terrainData.TerrainMap.Size;
        var regions = new BiomeRegions(size, BiomeRegions.CountFor(map.Values.Length), rng.NextInt(-65, 65) / 100f);
        var chosen = Choose(biomes, regions.Count, rng);

        for (var i = 0; i < map.Values.Length; i++)
        {
            var terrain = terrainData.TerrainMap.Values[i];
            if (terrain == ShallowWaterMapObject)
                map.Values[i] = ShallowWaterBiomePreset;
            else if (terrain == DeepWaterMapObject)
                map.Values[i] = DeepWaterBiomePreset;
            else
            {
                // Borders are rough: a cell may belong to the region of the cell west or south of it.
                var x = i % size.Width + rng.NextInt(-1, 1);
                var y = i / size.Width + rng.NextInt(-1, 1);
                map.Values[i] = chosen[regions.RegionAt(x, y)];
            }
        }
        return new BiomeMapData(map);
    }

    /// <summary>Different entries of the list; its first one takes the place of those that are missing.</summary>
    private static List<BiomeTilePreset> Choose(List<BiomeTilePreset> biomes, int count, IRandom rng)
    {
        var chosen = new List<BiomeTilePreset>(count);
        // The sequence of random numbers includes the draw that finds all regions served.
        foreach (var biome in RandomHelper.RandomItemEnumerate(biomes, rng))
        {
            if (chosen.Count == count)
                break;
            chosen.Add(biome);
        }
        if (chosen.Count < count)
            Debug.LogWarning($"only {chosen.Count} biomes on input, {count} needed");
        while (chosen.Count < count)
            chosen.Add(biomes[0]);
        return chosen;
    }
}
