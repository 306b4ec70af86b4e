/*
 * Saves matches, opens them again and compares the text, the records and the answers of
 * MapDataUtils. Several tests take the same path: Match.Create, a change, a save, then Match.Open
 * and Load on a second object, so the values must come from the files and not from memory. The
 * tests on versions and damage dispose of the match first and then ask CanLoad with a generator
 * whose version is made from 1. Others check lookups, ids and random choices on data in memory.
 */
using Newtonsoft.Json.Linq;
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>What a match writes into its files, and what it finds there again.</summary>
public class SavedMatchTests : MapFixture
{
    [Fact]
    public void A_match_is_the_same_to_the_last_bit_when_it_is_loaded_again()
    {
        var match = Match.Create("match", 12, 9, 8);
        var world = Load(match);
        UnitOf(world, 2).Data.HitPoints = 7;
        world.Players[2].Wallet.AddCurrency(match.MainCurrency, 35, DirtyFlag.Manual);
        // The draw moves the generator on, so the save has to hold its current state and not the
        // one it started with.
        world.MapData.RandomNumberGenerator.NextInt(0, 10);
        world.SaveWorld();

        using var again = Match.Open("match");
        again.Load();
        // Loading a second time must replace what the first load brought, not add to it.
        again.Load();

        Assert.Equal(match.MapText, again.MapText);
        Assert.Equal(match.FogText, again.FogText);
        var worldAgain = Load(again);
        // Building a world from the loaded data must not change the text.
        Assert.Equal(match.MapText, again.MapText);
        Assert.Equal(7, UnitOf(worldAgain, 2).Data.HitPoints);
        // The player starts with 20 coins, and 35 were added.
        Assert.Equal(55, Coins(worldAgain.Players[2]));
        // The id counter must survive too, or the loaded match would hand out ids that are already
        // in use.
        Assert.Equal(world.GetNewUniqueEntityID(), worldAgain.GetNewUniqueEntityID());
    }

    [Fact]
    public void Land_that_changes_between_two_saves_is_saved_as_it_is()
    {
        var match = Match.Create("match", 3, 1, 1);
        var cells = match.Map.CellDataList;
        // The first save comes before the changes, so anything that the second one reused from it
        // would show up as outdated terrain.
        match.Save();
        cells[1].TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainHills");
        cells[2].Terrain = cells[2].Terrain with { MainTile = new ModularObjectPersistentData(1, Direction.S) };
        match.Save();

        using var again = Match.Open("match");
        again.Load();
        Assert.Equal(cells.Select(cell => cell.Terrain), again.Map.CellDataList.Select(cell => cell.Terrain));
    }

    [Fact]
    public void Numbers_that_are_0_are_left_out_and_those_that_start_otherwise_are_not_lost()
    {
        var match = Match.Create("match", 2, 1, 1);
        // A new city record has a SiegeTurn of -1, so 0 is a value of its own that has to be told
        // apart from it.
        var (free, besieged) = (new CityPersistentData(50), new CityPersistentData(51) { SiegeTurn = 0 });
        match.Map.CellDataList[1].Add(free);
        match.Map.CellDataList[1].Add(besieged);
        match.Save();

        var cell = JObject.Parse(match.MapText)["CellData"]![1]!;
        // A number left out is read as 0, hence the -1 has to be written while the 0 of the other
        // city may be missing. The two cities are the last entities on the cell, in the order they
        // were added.
        Assert.Equal("""{"$type":"_BCty","Siege":-1,"EID":50}""", cell["MEC"]![^2]!.ToString(Newtonsoft.Json.Formatting.None));
        Assert.Equal("""{"$type":"_BCty","EID":51}""", cell["MEC"]![^1]!.ToString(Newtonsoft.Json.Formatting.None));
        using var again = Match.Open("match");
        again.Load();
        Assert.Equal([-1, 0], again.Map.CellDataList[1].GetMapEntitiesOfType<CityPersistentData>()!.Select(city => city.SiegeTurn));
    }

    [Fact]
    public void A_timed_effect_ends_also_when_the_match_was_loaded_in_between()
    {
        var match = Match.Create("match", 2, 1, 1);
        var record = (TechPlayerPersistentData)match.Map.Players[0];
        record.GetEffectContainer.AddEffect(new Larkmere.Tests.Modules.Blessing { ExpirationMods = [new TurnsEffectExpiration(1)] });
        match.Save();
        using var again = Match.Open("match");
        again.Load();
        var player = Load(again).Players[0];
        // The effect is taken from the loaded player, so its one turn must end it in the container
        // that was loaded with it.
        var effect = Assert.Single(player.GetEffectContainer.GetEffects());

        effect.OnTurnIncrement();

        Assert.False(player.GetEffectContainer.HasEffects);
        Assert.DoesNotContain("Effects\":[{", again.MapText);
    }

    [Fact]
    public void Ids_and_cells_are_found_by_number_and_place()
    {
        var match = Match.Create("match", 4, 3, 2);
        // Both players now have number 0: the lookup returns the first of them, and number 1 finds
        // nobody. Entity ids are not touched, so id 2 still finds the second player.
        match.Map.Players[1].PlayerNumber = 0;

        Assert.Same(match.Map.Players[0], match.Map.GetPlayerDataFromNumber(0));
        Assert.Null(match.Map.GetPlayerDataFromNumber(1));
        Assert.Same(match.Map.Players[1], match.Map.GetPlayerDataFromEntityID(2));
        Assert.Same(match.Map.CellDataList[^1], match.Map.GetTileData(3, 2, match.MapSize));
        // On a map of 4 by 3 cells the last place is (3, 2). An x of 4 must give null and not run
        // on into the next row.
        Assert.Null(match.Map.GetTileData(4, 0, match.MapSize));
        Assert.Null(match.Map.GetTileData(0, 3, match.MapSize));
        var fresh = new MapPersistentData();
        fresh.WriteDefaults();
        Assert.Equal([1, 2], [fresh.GetNewUniqueEntityID(), fresh.GetNewUniqueEntityID()]);
    }

    /// <summary>
    /// The generator's version is made from 1. "1.0.7" differs from it in the last part alone and
    /// loads; "1.1" differs in the second part and does not. Text that is no version, or null, is
    /// refused without an exception.
    /// </summary>
    [Theory]
    [InlineData("1.0.7", true)]
    [InlineData("1.1", false)]
    [InlineData("soon", false)]
    [InlineData(null, false)]
    public void A_match_can_be_loaded_while_the_game_makes_maps_of_its_version(string? version, bool canLoad)
    {
        var generator = DataAsset.Make<Tavu.TurnBasedGame.Map.NodeGenerator.NodeMapGenerator>("GeneratorTest");
        typeof(Tavu.TurnBasedGame.Map.NodeGenerator.NodeMapGenerator).GetProperty("Version")!.SetValue(generator, new Version(1));
        using (var match = Match.Create("match", 2, 1, 1))
        {
            match.Map.Version = version;
            match.Save();
        }

        Assert.Equal(canLoad, MapDataUtils.CanLoad("match", [generator]));
        Assert.False(MapDataUtils.CanLoad("other", [generator]));
        Assert.True(MapDataUtils.DeleteSave("match"));
        // The second call finds nothing left to delete and says so. The fog file must have gone
        // along with the map.
        Assert.False(MapDataUtils.DeleteSave("match"));
        Assert.False(ADataStorage.Exists("match", MatchStores.FogExtension));
    }

    [Fact]
    public void A_damaged_match_cannot_be_loaded_and_harms_nobody_who_asks()
    {
        var generator = DataAsset.Make<Tavu.TurnBasedGame.Map.NodeGenerator.NodeMapGenerator>("GeneratorTest");
        typeof(Tavu.TurnBasedGame.Map.NodeGenerator.NodeMapGenerator).GetProperty("Version")!.SetValue(generator, new Version(1));
        using (var match = Match.Create("match", 2, 1, 1))
        {
            match.Map.Version = "1.0";
            match.Save();
        }
        var file = ADataStorage.GetFilePath("match", MatchStores.MapExtension);
        // The spare copy is deleted first, so the damaged file is all that is left to read.
        System.IO.File.Delete(SafeFile.CopyOf(file));
        var whole = System.IO.File.ReadAllText(file);
        Host.Expect("");
        // The damage ranges from a lost tail of 40 characters to a file with just the first 40,
        // and CanLoad must answer false without throwing.
        foreach (var damaged in new[] { "", whole[..^40], whole[..40], "{\"Ver\":" })
        {
            System.IO.File.WriteAllText(file, damaged);
            Assert.False(MapDataUtils.CanLoad("match", [generator]));
        }
    }

    [Fact]
    public void A_cell_gets_the_same_models_from_the_same_seed_and_none_from_an_empty_list()
    {
        var plain = Assets.Load<TerrainTilePreset>("TerrainPlain")!;
        var random = new RandomXS(5);
        var terrain = MapDataUtils.PickRandomPrefabs(plain, null, random);

        Assert.Equal(0, terrain.MainTile!.ObjectIndex);
        Assert.Equal(-1, terrain.AdditionalTile!.ObjectIndex);
        var draws = new RandomXS(5);
        // Repeats the draws in their order: an index among one model, which is 0 but still moves
        // the generator, then a heading for each tile. The missing list costs no draw for an
        // index, and the equal end states prove it. Another order would give other maps for the
        // same seed.
        draws.NextInt(0, 1);
        Assert.Equal(RandomHeading.Get(draws), terrain.MainTile.Direction);
        Assert.Equal(RandomHeading.Get(draws), terrain.AdditionalTile.Direction);
        Assert.Equal(draws.CurrentState, random.CurrentState);
    }
}
