/*
 * Compares each cell with its neighbours at x + 1 and y + 1, and where two biomes differ gives
 * both cells the authored terrain and biome. Changes go to copies, so the input maps stay as they
 * were. Both maps come from one run and are kept as one result, which the two outputs take apart.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Puts one kind of land along the borders between the biomes of the land.</summary>
public sealed class BiomeBorderReplaceTerrain : StageNode<BiomeBorderReplaceTerrain.Maps>
{
    public sealed record Maps(TerrainMapData Terrain, BiomeMapData Biomes);

    [Input] public TerrainMapData? SourceTerrainMap;
    [Input] public BiomeMapData? BiomeMapData;

    [Authored] public TerrainTilePreset? TerrainPreset;
    [Authored] public BiomeTilePreset? BiomePreset;
    /// <summary>Biomes whose borders stay as they are.</summary>
    [Authored] public BiomeTilePreset[] WaterPresets = [];

    [Output] public TerrainMapData? ResultTerrainMap => Result?.Terrain;
    [Output] public BiomeMapData? ResultBiomeMap => Result?.Biomes;

    protected override Maps? Generate() =>
        TryRead(nameof(SourceTerrainMap), out TerrainMapData? terrain) && TryRead(nameof(BiomeMapData), out BiomeMapData? biomes)
            ? ReplaceBiomeBorders(terrain, biomes)
            : null;

    protected override TextureColorData OnRequestTextureColorData(Maps result) => TextureColorData.OfPresets(result.Terrain.TerrainMap);

    public Maps ReplaceBiomeBorders(TerrainMapData sourceTerrainMap, BiomeMapData biomeMapData)
    {
        // Borders are judged on the source, not on the copy. In a row A A B B the middle two cells
        // change; read from the copy, the third would then differ from the fourth, and the border
        // would creep on.
        var source = biomeMapData.BiomeMap;
        var terrain = sourceTerrainMap.TerrainMap.GetCopy();
        var biomes = source.GetCopy();
        for (var y = 0; y < terrain.Size.Height; y++)
            for (var x = 0; x < terrain.Size.Width; x++)
            {
                // Two directions are enough, since the pairs to the left and below are met from
                // the cell on their other side.
                ReplaceBorder(x, y, x + 1, y);
                ReplaceBorder(x, y, x, y + 1);
            }
        return new Maps(new TerrainMapData(sourceTerrainMap.HeightMap.GetCopy(), terrain), new BiomeMapData(biomes));

        void ReplaceBorder(int x1, int y1, int x2, int y2)
        {
            // Cells in the last column or row have no such neighbour and are skipped. One water
            // biome on either side leaves the pair alone.
            if (!source.TryGetValueAt(x1, y1, out var first) || !source.TryGetValueAt(x2, y2, out var second)
                || first == second || WaterPresets.Contains(first) || WaterPresets.Contains(second))
                return;
            terrain.SetValueAt(x1, y1, TerrainPreset);
            terrain.SetValueAt(x2, y2, TerrainPreset);
            biomes.SetValueAt(x1, y1, BiomePreset);
            biomes.SetValueAt(x2, y2, BiomePreset);
        }
    }
}
