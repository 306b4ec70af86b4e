/*
 * Tests the authored assets of the land: which trees a forest shows in a biome, which part of the
 * shared texture a biome uses, and how condition nodes judge a cell. The conditions are evaluated
 * on SpawnRestrictionsParams, which pairs a terrain with the objects on it, so these tests build
 * no world.
 */
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>The authored land and the rules on it.</summary>
public class LandTests : MapFixture
{
    private readonly ForestPreset _forest = null!;

    public LandTests() => _forest = Assets.Load<ForestPreset>("ObjectForest")!;

    /// <summary>
    /// BiomeDeep gets the trees of the meadow, the same as BiomeMeadow.
    /// </summary>
    [Theory]
    [InlineData("BiomeMeadow", "TreesMeadow")]
    [InlineData("BiomeFrost", "TreesFrost")]
    [InlineData("BiomeDeep", "TreesMeadow")]
    public void Each_biome_has_its_trees(string biome, string trees)
    {
        var preset = Assets.Load<BiomeTilePreset>(biome);

        Assert.Equal(trees, _forest.GetPrefab(preset)!.Name);
        Assert.Equal(6, _forest.GetTreeCountForBiome(preset));
    }

    [Fact]
    public void Each_biome_has_its_part_of_the_picture()
    {
        // Writes the offsets into the tile presets, so it must run before they are read.
        Match.Settings.Settings.BiomeTextureSettings!.ApplySettingsToTilePresets();

        var frost = Assets.Load<BiomeTilePreset>("BiomeFrost")!;
        // A biome takes one sixth of the picture's width, so index 3 starts at 3 / 6 = 0.5.
        Assert.Equal((new Vector2(0.5f, 0), 3), (frost.TextureOffset, frost.OffsetIndex));
        Assert.Equal(new Vector2(1 / 6f, 1), frost.GetMeshUVModification().UVScale);
    }

    [Fact]
    public void Conditions_look_at_the_terrain_and_at_what_is_on_it()
    {
        var (plain, hills) = (Assets.Load<TerrainTilePreset>("TerrainPlain")!, Assets.Load<TerrainTilePreset>("TerrainHills")!);
        var wooded = new SpawnRestrictionsParams(plain, [_forest]);
        // Null stands for a cell with nothing on it, and the nodes must cope with it.
        var bare = new SpawnRestrictionsParams(hills, null);
        var hasForest = Make<MapObjectAddedNode>(node => node.MapObjectPreset = _forest);
        // MapObjectPreset can name a terrain too, and is then compared with the ground itself.
        var isHills = Make<MapObjectAddedNode>(node => node.MapObjectPreset = hills);
        var isHigh = Make<CellTagsRestrictionNode>(node => node.Tags = ["_Wtr", "_Hills"]);
        var isWooded = Make<CellTagsRestrictionNode>(node => node.Tags = ["_Trees"]);

        Assert.Equal([true, false, false, true], new Tavu.Utils.Logic.BaseLogicNode[] { hasForest, isHills, isHigh, isWooded }.Select(node => node.GetState(wooded)));
        Assert.Equal([false, true, true, false], new Tavu.Utils.Logic.BaseLogicNode[] { hasForest, isHills, isHigh, isWooded }.Select(node => node.GetState(bare)));
        // Negate turns the result of a node round, so both nodes now hold on the bare cell and
        // fail on the wooded one.
        hasForest.Negate = isWooded.Negate = true;
        Assert.True(hasForest.GetState(bare) && isWooded.GetState(bare) && !hasForest.GetState(wooded) && !isWooded.GetState(wooded));
    }

    /// <summary>
    /// Creates a node in memory and lets the caller fill it in before use.
    /// </summary>
    private static T Make<T>(Action<T> fill) where T : DataAsset
    {
        var node = DataAsset.Make<T>(typeof(T).Name);
        fill(node);
        return node;
    }
}
