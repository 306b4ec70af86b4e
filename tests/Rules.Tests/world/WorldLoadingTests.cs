/*
 * Loads generated matches into a world and checks that they begin complete, come back unchanged
 * from a save or reload, and leave nothing behind. Two texts carry the comparisons: Text gives the
 * saved data of a match, and Describe lists what the living world answers about players, cities,
 * units and cells. PlayTurn and PlayAHalfTurn change the world in between, so that more than the
 * opening position is compared. Random play has fixed seeds and can be repeated.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.World;

public class WorldLoadingTests : WorldFixture
{
    [Theory]
    [InlineData("GeneratorVale", 12, 2)]
    [InlineData("GeneratorCoast", 16, 4)]
    [InlineData("GeneratorIsles", 22, 4)]
    [InlineData("GeneratorClassic", 20, 7)]
    public void Every_kind_of_map_becomes_a_match(string generator, int side, int players)
    {
        for (var seed = 1; seed < 4; seed++)
        {
            using var match = GeneratedMatch.Create("match", generator, side, players, seed);
            var world = GeneratedMatch.Load(match);
            Assert.Equal(side * side, world.Cells.Count);
            // Player 0 comes on top of the players asked for, who are numbered from 1.
            Assert.Equal(players + 1, world.Players.Count);
            for (var number = 1; number <= players; number++)
            {
                Assert.True(world.TryGetAnyPlayerCity<HexCity>(number, out var capital));
                Assert.True(capital.IsCapital);
                Assert.Equal(7, capital.GetCityLandCells<HexCell>().Count);
                var unit = Assert.Single(world.GetUnits(number, null));
                // The opening unit belongs to the capital, not to the player directly.
                Assert.Same(capital, unit.Owner);
                Assert.Equal(unit.BaseData.MaxHitPoints, unit.BaseData.HitPoints);
                Assert.True(capital.BaseCell.IsRevealedForPlayer(number));
            }
            Host.Step(3);
            // The world is taken down and a frame goes by before the next seed builds its own.
            world.UnloadWorld();
            Host.Step();
        }
    }

    [Fact]
    public void A_match_saved_in_the_middle_of_a_turn_is_the_same_when_it_is_loaded()
    {
        using var match = GeneratedMatch.Create("match", "GeneratorCoast", 16, 3);
        var world = GeneratedMatch.Load(match);
        PlayAHalfTurn(world);
        match.Save();
        // Both texts are taken before unloading, while the world can still answer.
        var (saved, living) = (Text(match), Describe(world));
        world.UnloadWorld();
        match.Dispose();

        using var again = new SinglePlayerMapData("match");
        Assert.Equal(saved, Text(again));
        // The same world object takes the match read from disk. The last comparison shows that
        // loading has not altered the saved data.
        world.LoadWorld([again, new MapEventAggregator(), new MapSequencer()]);
        Assert.Equal(living, Describe(world));
        Assert.Equal(saved, Text(again));
    }

    [Fact]
    public void A_match_can_be_left_and_loaded_a_hundred_times_without_growing()
    {
        using var match = GeneratedMatch.Create("match", "GeneratorVale", 14, 3);
        var world = GeneratedMatch.Load(match);
        var living = Describe(world);
        Host.Step();
        var objects = CountObjects();
        var memory = 0L;
        for (var i = 0; i < 100; i++)
        {
            world.Reload();
            Host.Step();
            // The first rounds may still fill caches, so memory is measured at round 20. The 79
            // rounds after it may add at most 200,000 bytes.
            if (i == 20)
                memory = GC.GetTotalMemory(forceFullCollection: true);
        }
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true), 0, memory + 200_000);
        Assert.Equal(living, Describe(world));
        Assert.Equal(objects, CountObjects());
    }

    [Fact]
    public void The_files_of_a_match_are_small()
    {
        using var match = GeneratedMatch.Create("match", side: 22, players: 4);
        match.Save();
        var files = Directory.GetFiles(Host.Settings.DataFolder, "match.*");
        // The search does not enter subfolders, so files kept there count neither here nor in the
        // sum.
        Assert.Equal(3, files.Length);
        Assert.InRange(files.Sum(file => new FileInfo(file).Length), 1, 300_000);
    }

    [Theory]
    [InlineData("GeneratorClassic", 1)]
    [InlineData("GeneratorIsles", 2)]
    public void However_a_match_goes_it_comes_back_as_it_was(string generator, int seed)
    {
        using var match = GeneratedMatch.Create("match", generator, 16, 4, seed);
        var world = GeneratedMatch.Load(match);
        var random = new RandomXS((uint)seed);
        // The loop counts in the world itself. A reload that lost the turn number would therefore
        // upset the loop, even though Describe does not mention it.
        for (world.TurnNumber = 1; world.TurnNumber <= 12; world.TurnNumber++)
        {
            for (var player = 0; player <= 4; player++)
                PlayTurn(world, player, random);
            Host.Step();
            var living = Describe(world);
            // Reloading after each turn means that the next one is played on the restored world,
            // so small losses would add up and show.
            world.Reload();
            Assert.Equal(living, Describe(world));
        }
        world.SaveWorld();
        using var again = new SinglePlayerMapData("match");
        Assert.Equal(Text(match), Text(again));
    }

    /// <summary>Units wander, cities train and build, and now and then somebody falls.</summary>
    private static void PlayTurn(GameWorld world, int player, IRandom random)
    {
        world.CurrentPlayerNumber = player;
        world.OnTurnStarted();
        foreach (var unit in world.GetUnits(player, null))
        {
            var paths = unit.CreateCachedPaths(Fixed64.One, useVisibilityCheck: false);
            // Picks one of the paths at random and goes to the first cell in its list. Without
            // paths, with an empty one or with a taken cell the unit stays where it is.
            if (paths is { Count: > 0 } && paths.Values.ElementAt(random.NextInt(0, paths.Count)) is { Path: [var destination, ..] } && !destination.IsTaken)
                unit.TransferToContainerLocation(destination);
            // The paths belong to the place the unit stood on, and are released whether it has
            // moved or not.
            unit.ReleaseCachedPaths();
            // Takes 0 to 3 hit points. Those who reach zero leave the world at once, so reloads
            // are also tested with units missing.
            unit.BaseData.ChangeHitPointsBy(-random.NextInt(0, 4), notify: true);
            if (unit.BaseData.HitPoints <= 0)
                unit.RemoveFromGameWorld();
        }
        // The cities are copied into a list first, so that what is done to them below cannot
        // disturb the enumeration.
        foreach (var city in world.Cities.Where(city => city.GetOwnerPlayer()?.PlayerNumber == player).ToList())
        {
            if (city.CanSpawnUnit())
                world.CreateNewUnit(GeneratedMatch.Unit(random.NextBool() ? "Bowman" : "Herbalist"), city.BaseCell, city, Direction.S);
            // Relies on a city having at least seven cells of land, or the index could run past
            // the end.
            var land = city.GetCityLandCells<HexCell>()[random.NextInt(0, 7)];
            // Player 0 builds nothing, and a cell that already has a building gets no second one.
            if (player > 0 && !land.ContainsMapEntity<IBuildableMapObject>())
                world.CreateNewBuildableMapObject(Assets.Load<ABuildablePreset>(random.NextBool() ? "BuildingFarm" : "BuildingWindmill")!, land, world, city, Direction.N, null);
            city.SetPopulationProgress(random.NextInt(0, 3), notify: true);
        }
        world.OnTurnEnded();
    }

    /// <summary>
    /// Starts a turn and does not end it, so that the save meets a moved and wounded unit, a new
    /// one and a grown population.
    /// </summary>
    private static void PlayAHalfTurn(GameWorld world)
    {
        world.CurrentPlayerNumber = 1;
        world.OnTurnStarted();
        Assert.True(world.TryGetAnyPlayerCity<HexCity>(1, out var capital));
        var soldier = (HumanoidHexUnit)world.GetUnits(1, null)[0];
        var free = capital.BaseCell.GetCachedNeighbours()!.OfType<HexCell>().First(cell => !cell.IsTaken);
        soldier.TransferToContainerLocation(free);
        soldier.HexData.ChangeHitPointsBy(-3, notify: true);
        // Half a point shows whether fractions survive the save.
        soldier.HexData.MovementPoints = Fixed64.One / (Fixed64)2;
        world.CreateNewUnit(GeneratedMatch.Unit("Bowman"), capital.BaseCell, capital, Direction.S);
        capital.AddPopulation(1);
    }

    /// <summary>Everything that can be asked of the living match.</summary>
    private static string Describe(GameWorld world) => string.Join('\n', [
        .. world.Players.Select(player => $"{player.PlayerNumber} {player.PlayerName} {player.Wallet.GetCurrencyPocket<int>(world.MapData.MainCurrency)!.Value} {player.ResearchTree.CostIncrement}"),
        .. world.Cities.Select(city => $"{city.EntityID} {city.BaseCell.OffsetCoord} {city.Level} {city.PopulationProgress} {city.IsCapital} {city.OwnedEntities?.Count} {city.Owner?.EntityID}"),
        .. world.Units.OrderBy(unit => unit.EntityID).Select(unit => $"{unit.EntityID} {unit.PresetName} {unit.GetPosition()} {unit.BaseData.HitPoints}/{unit.BaseData.MaxHitPoints} {unit.MovementPoints} {unit.ActionPoints} {unit.Owner?.EntityID}"),
        .. world.Cells.Select(cell => $"{cell.OffsetCoord} {string.Join(' ', cell.AllTags.Order())} {cell.IsTaken} {cell.MapEntityContainer!.Count}")]);

    /// <summary>
    /// Inactive components are counted too, so objects that were merely hidden and never removed
    /// would also show as growth.
    /// </summary>
    private int CountObjects()
    {
        List<Component> components = [];
        SceneManager.FindAll(components, inactive: true);
        return components.Count;
    }
}
