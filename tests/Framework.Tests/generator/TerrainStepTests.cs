/*
 * Checks the steps that spread biomes over a map and rework its terrain. Maps are written and read
 * as rows of letters: Terrain and Land make the input, a node changes it, and Draw turns the
 * result back into text with the highest row first. BiomesOf wraps the biome step for the first
 * three tests, while the others set up their node themselves. Several tests also draw the source
 * again, because the steps must give new maps and leave their input alone.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Xunit;
using static Larkmere.Tests.Generator.DrawnMaps;

namespace Larkmere.Tests.Generator;

public class TerrainStepTests : HostFixture
{
    private static readonly BiomeTilePreset[] Biomes = [.. "ABCDE".Select(letter => Preset<BiomeTilePreset>(letter.ToString()))];
    private static readonly BiomeTilePreset Sea = Preset<BiomeTilePreset>("s");

    /// <summary>
    /// Shallow and deep water both get the one sea biome, so a drawn result has a single letter for
    /// water.
    /// </summary>
    private static HexValueMap<BiomeTilePreset?> BiomesOf(TerrainMapData terrain, int seed, params BiomeTilePreset[] biomes)
    {
        var step = new GenerateBiomeMapNode { ShallowWaterMapObject = Water, DeepWaterMapObject = Deep, ShallowWaterBiomePreset = Sea, DeepWaterBiomePreset = Sea };
        return step.GenerateBiomes(terrain.HeightMap, terrain, [.. biomes], seed).BiomeMap;
    }

    [Theory]
    [InlineData(10, 16, 2)]
    [InlineData(23, 7, 3)]
    [InlineData(16, 20, 3)]
    [InlineData(20, 20, 4)]
    public void Larger_maps_have_more_biomes(int width, int height, int expected)
    {
        for (var seed = 1; seed < 30; seed++)
            Assert.Equal(expected, BiomesOf(Land(width, height), seed, Biomes).Values.Distinct().Count());
    }

    [Fact]
    public void Each_biome_lies_in_one_piece_with_a_rough_border()
    {
        string[] expected =
        [
            "AAABBBBBB",
            "AAAABBBBB",
            "AAAABBBBB",
            "AAAABBBBB",
            "AAAAAABBB",
            "AAAAAAABB",
            "AAAAAAABB",
        ];
        // The exact border belongs to seed 77, so a change in how the step uses its seed shows up
        // here.
        Assert.Equal(expected, Draw(BiomesOf(Land(9, 7), 77, Biomes[0], Biomes[1])));
    }

    [Fact]
    public void Water_keeps_its_biomes_and_missing_ones_are_replaced_by_the_first()
    {
        Host.Expect("only 1 biomes on input, 2 needed");
        // The map needs two biomes and has one, so the first stands in for the second and land on
        // both sides of the water becomes A.
        Assert.Equal(["AsA", "ssA"], Draw(BiomesOf(Terrain("pwp", "dwp"), 5, Biomes[0])));
    }

    [Fact]
    public void Borders_between_biomes_of_the_land_get_their_own_terrain()
    {
        // The values start with the lowest row, whereas Draw begins with the highest. That is why
        // AABBs comes first here and last in the drawings below.
        var biomes = new HexValueMap<BiomeTilePreset?>(new Size(5, 2), HexGridType.even_q, [.. "AABBsAAAss".Select(letter => letter == 's' ? Sea : Biomes[letter - 'A'])]);
        var step = new BiomeBorderReplaceTerrain { TerrainPreset = Hills, BiomePreset = Biomes[4], WaterPresets = [Sea] };
        var (terrain, result) = step.ReplaceBiomeBorders(Terrain("pppww", "ppppw"), new BiomeMapData(biomes));
        // Three cells where A meets B turn to E, and the same three become hills in the terrain.
        // Cells of the sea keep both.
        Assert.Equal(["AAEss", "AEEBs"], Draw(result.BiomeMap));
        Assert.Equal(["pphww", "phhpw"], Draw(terrain.TerrainMap));
        Assert.Equal(["AAAss", "AABBs"], Draw(biomes));
    }

    [Theory]
    [InlineData(false, "pwddd")]
    [InlineData(true, "pwwww")]
    public void Deep_water_turns_shallow_beside_land(bool spreads, string south)
    {
        var step = new ReplaceTerrainBasedOnNeighboursNode
        {
            TerrainToReplace = Deep,
            TerrainReplacement = Water,
            NeighbourTerrainReplacementCondition = spreads ? [Plain, Water] : [Plain],
        };
        var source = Terrain("ppppp", "ddddd", "pdddd");
        // The middle row touches the plain above it in both cases. In the lowest row, plain alone
        // reaches just the cell next to its p, but once water counts too, each changed cell turns
        // the next one.
        Assert.Equal(["ppppp", "wwwww", south], Draw(step.UpdateTerrainData(source).TerrainMap));
        Assert.Equal("ddddd", Draw(source.TerrainMap)[1]);
    }

    [Fact]
    public void Pockets_that_nobody_can_reach_are_filled()
    {
        // Of the four regions between the rocks the largest, 5 cells at the lower left with its
        // water, is left open. The others, of 4, 2 and 1 cells, are filled, water included.
        var step = new FindAndFixInaccessibleRegionsNode { TerrainReplacement = Rock };
        var source = Terrain(
            "pprpp",
            "rrrpw",
            "pprrr",
            "wpprp");
        string[] expected =
        [
            "rrrrr",
            "rrrrr",
            "pprrr",
            "wpprr",
        ];
        Assert.Equal(expected, Draw(step.UpdateTerrainData(source).TerrainMap));
        Assert.Equal("pprpp", Draw(source.TerrainMap)[0]);
    }
}
