/*
 * Checks the steps of the map generator that place cities and shape their surroundings, on small
 * drawn maps. Evaluate runs the job that gives each cell a value for a city, and Pick runs the one
 * that chooses places from those values with a seed. Both call StartSynchronously, so OutputData
 * is ready on return. The later tests call the nodes directly with cities from DrawnMaps. All
 * definitions made by Cities share _site, so a test changes its data before it evaluates.
 */
using System.Reflection;
using Tavu.DataStructures.Amount;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;
using Xunit;
using static Larkmere.Tests.Generator.DrawnMaps;

namespace Larkmere.Tests.Generator;

public class CityStepTests : HostFixture
{
    private readonly MapObjectPreset _grass = Preset<MapObjectPreset>(".");
    private readonly MapObjectPreset _berries = Preset<MapObjectPreset>("b");
    private readonly MapObjectPreset _wood = Preset<MapObjectPreset>("f");
    private readonly CityGeneratorSettings _site = Preset<CityGeneratorSettings>("Site");

    /// <summary>
    /// The amount is a number of cities, or with perCell a share of the map's cells: 0.025 on 40 by
    /// 40 cells makes 40. Player 0 stands for villages that belong to nobody.
    /// </summary>
    private PlayerCityDefinition Cities(int player, float amount, bool perCell = false) =>
        new(_site, null!, player, 0, 1, new Amount(perCell ? AmountType.Relative : AmountType.Absolute, amount), Color.White);

    private static CityValueMap[] Evaluate(TerrainMapData terrain, ObjectMap objects, bool normalize, params PlayerCityDefinition[] cities)
    {
        var job = new CityPositionEvaluateTreadJob(terrain.TerrainMap, objects, cities, normalize);
        job.StartSynchronously();
        return job.OutputData!;
    }

    private static List<MapGeneratedCity> Pick(CityValueMap[] values, int seed, int spacing = 2)
    {
        var job = new CityPickerTreadJob(values, spacing, new RandomXS((uint)seed));
        job.StartSynchronously();
        return job.OutputData!;
    }

    private static int Distance(MapGeneratedCity a, MapGeneratedCity b)
    {
        // Offset coordinates give no hex distance directly, as every other column is shifted. In
        // cube coordinates the largest of the three differences is the number of steps: (2, -1,
        // -1) is 2.
        var way = a.OffsetPosition.ToCubeCoord(HexGridType.even_q) - b.OffsetPosition.ToCubeCoord(HexGridType.even_q);
        return Math.Max(Math.Abs(way.x), Math.Max(Math.Abs(way.y), Math.Abs(way.z)));
    }

    [Fact]
    public void A_place_is_worth_what_lies_within_two_cells()
    {
        // Rows are drawn from the north, so the water in the third of six rows lies at 4, 3.
        var terrain = Terrain("ppppppp", "ppppppp", "ppppwpp", "ppppppp", "ppppppp", "ppppppp");
        var objects = Bare(terrain, _grass);
        objects.GetValueAt(3, 2)!.Add(_berries);
        objects.GetValueAt(2, 4)!.Add(_wood);
        _site.Data.MapObjectValues = [new() { MapObject = _berries, Value = 3 }, new() { MapObject = _wood, Value = 1 }];
        _site.Data.CanNotSpawnOn = [Water, _wood];

        var values = Evaluate(terrain, objects, false, Cities(1, 1))[0].ValueMap;
        // A place starts at 1 and adds what lies around it. 2, 2 has berries and wood within two
        // cells: 1 + 3 + 1 = 5. 4, 2 has just the berries: 4. 3, 2 stands on the berries, which
        // don't count there, and gets 1 for the wood: 2. The two outer columns on either side are
        // too near the border.
        Assert.Equal([float.MinValue, float.MinValue, 5, 2, 4, float.MinValue, float.MinValue], Enumerable.Range(0, 7).Select(x => values.GetValueAt(x, 2)));
        Assert.Equal([5, 5, float.MinValue], Enumerable.Range(2, 3).Select(x => values.GetValueAt(x, 3)));
        // One row from the northern edge, so the distance to the border rules it out.
        Assert.Equal(float.MinValue, values.GetValueAt(3, 4));
        Assert.Equal(1, Evaluate(terrain, objects, true, Cities(1, 1))[0].ValueMap.Values.Max());

        // Two rings around a cell hold 6 + 12 = 18 cells. The water at 4, 3 is within two cells of
        // each place that was left, so none of them has 18 open ones.
        _site.Data.MinOpenSurroundings = 18;
        Assert.All(Evaluate(terrain, objects, false, Cities(1, 1))[0].ValueMap.Values, value => Assert.Equal(float.MinValue, value));
    }

    /// <summary>Land beyond a river is of no use to who begins without boats.</summary>
    [Theory]
    [InlineData(0, 0, "##.#####")]
    [InlineData(9, 0, "...#####")]
    [InlineData(0, 9, "...#####")]
    public void Only_land_that_hangs_together_with_a_city_gives_it_room(int surroundings, int land, string places)
    {
        // The river in the third column cuts off a western bank of 2 by 4 = 8 cells, one fewer
        // than the 9 that two of the cases ask for. The border distance is 0 so that the outer
        // columns are judged too.
        var terrain = Terrain("ppwppppp", "ppwppppp", "ppwppppp", "ppwppppp");
        (_site.Data.CanNotSpawnOn, _site.Data.MinDistanceFromBorder) = ([Water], 0);
        (_site.Data.MinOpenSurroundings, _site.Data.MinOpenLand) = (surroundings, land);

        var values = Evaluate(terrain, Bare(terrain, _grass), false, Cities(1, 1))[0].ValueMap;

        Assert.Equal(places, string.Concat(Enumerable.Range(0, 8).Select(x => values.GetValueAt(x, 2) > 0 ? '#' : '.')));
    }

    [Fact]
    public void Players_start_far_apart_and_villages_fill_the_room_between()
    {
        var land = Land(40, 40);
        // Villages come first in the list, yet the picks below must begin with the four players.
        // In all there are 40 + 4 = 44 cities. The same values serve all the seeds, so a picker
        // that wrote into them would spoil the later rounds.
        var values = Evaluate(land, Bare(land, _grass), true, [Cities(0, 0.025f, true), .. Enumerable.Range(1, 4).Select(player => Cities(player, 1))]);
        for (var seed = 1; seed < 20; seed++)
        {
            var cities = Pick(values, seed);
            Assert.Equal([1, 2, 3, 4], cities.Take(4).Select(city => city.PlayerNumber));
            Assert.Equal(44, cities.Count);
            Assert.All(cities.Take(4), city => Assert.All(cities.Take(4), other => Assert.True(city == other || Distance(city, other) > 10)));
            Assert.All(cities, city => Assert.All(cities, other => Assert.True(city == other || Distance(city, other) >= 4)));
        }
    }

    [Fact]
    public void Cities_are_dealt_in_turn()
    {
        var land = Land(30, 30);
        // Fractions are dropped: 1.9 becomes 1 and 0.9 becomes 0, so player 4 gets none. The
        // rounds are 1, 2, 3, then 1, 3, then 3.
        var cities = Pick(Evaluate(land, Bare(land, _grass), true, Cities(1, 2), Cities(2, 1.9f), Cities(3, 3), Cities(4, 0.9f)), 4);
        Assert.Equal([1, 2, 3, 1, 3, 3], cities.Select(city => city.PlayerNumber));
    }

    [Fact]
    public void Without_room_there_is_no_city_on_top_of_another()
    {
        // One cell, the first of the map, that every search falls back to.
        _site.Data.MinDistanceFromBorder = 0;
        _site.Data.CanNotSpawnOn = [Water];
        var terrain = Terrain("www", "www", "pww");
        // The second player finds no free cell; the picker reports it and stops with the one city
        // it has.
        Host.Expect("Not enough places to spawn cities (stopped at 1)");
        Assert.Single(Pick(Evaluate(terrain, Bare(terrain, _grass), true, Cities(1, 1), Cities(2, 1)), 8));
    }

    [Fact]
    public void Some_peoples_like_the_middle_of_the_map()
    {
        _site.Data.CityPreference = PlayerCityPreferences.Center;
        var land = Land(24, 24);
        // Serves just as a point to measure from.
        var center = City(12, 12);
        for (var seed = 1; seed < 30; seed++)
            Assert.True(Distance(center, Pick(Evaluate(land, Bare(land, _grass), true, Cities(1, 1)), seed)[0]) <= 4);
    }

    /// <summary>
    /// Drawn from the north. With radius 1 the city at 1, 1 clears itself and its six neighbours;
    /// its column is shifted northwards, so the two southern corners are the cells that remain.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "ppp", "p p", "ppp")]
    [InlineData(true, 0, "ppp", "p p", "ppp")]
    [InlineData(true, 1, "   ", "   ", "p p")]
    public void Cells_of_cities_are_cleared_for_later_steps(bool inRadius, int radius, params string[] expected)
    {
        var filter = new CityFilterForTerrainMapNode { ClearInRadius = inRadius, Radius = radius, ClearCityTiles = true };
        var source = Land(3, 3);
        Assert.Equal(expected, Draw(filter.FilterMap(source, [City(1, 1)]).TerrainMap));
        // The filter works on a copy: the source still has its middle cell.
        Assert.Equal("ppp", Draw(source.TerrainMap)[1]);

        // Clears the land a city owns, here 1, 2 in the northern row. The city's own cell is not
        // in that list and stays, and the owned position -1, 0, which is off the map, must do no
        // harm.
        var objects = new CityFilterForObjectMapNode { ClearCityOwnedLand = true }.FilterMap(Bare(source, _grass), [City(1, 1)]);
        Assert.Equal([". .", "...", "..."], Draw(objects));
    }

    [Fact]
    public void Every_city_gets_its_minimum_and_more_until_its_surroundings_are_worth_enough()
    {
        _site.Data.MapObjectValues = [new() { MapObject = _berries, Value = 2 }, new() { MapObject = _wood, Value = 1 }];
        var step = new CityValueIncreaseNode();
        step.AdditionSettings.CityGeneratorSettings = _site;
        step.AdditionSettings.MinimumAmountsNear = [new() { AvailableMapObjectPresets = [Rule(_berries)], Minimum = 2 }];
        step.AdditionSettings.MinimumAmountsFar = [new() { AvailableMapObjectPresets = [Rule(_wood)], Minimum = 3 }];
        step.AdditionSettings.AdditionalObjects = [Rule(_wood)];
        // The minimums are worth 2 x 2 + 3 x 1 = 7, so the step has to add more until 11 is
        // reached.
        step.AdditionSettings.MinimumValueStart = 11;
        var land = Land(12, 12);
        var wild = Preset<MapObjectPreset>("x");

        // The first two cities are three cells apart and share part of their surroundings. The
        // third sits in a corner, where many neighbours are missing; it is there to be coped with
        // and is not counted below.
        var map = step.GenerateObjectsAroundCities(Bare(land, wild), land.TerrainMap, [City(5, 5), City(8, 5), City(0, 0)], 3);

        foreach (var city in new[] { City(5, 5), City(8, 5) })
        {
            var near = map.GetNearValueEntries(city.OffsetPosition).SelectMany(cell => cell.Value ?? []).ToList();
            var far = map.GetFarValueEntries(city.OffsetPosition).SelectMany(cell => cell.Value ?? []).ToList();
            // The upper bounds are the sizes of the rings: 6 near cells and 12 far ones.
            Assert.InRange(near.Count(thing => thing == _berries), 2, 6);
            Assert.InRange(far.Count(thing => thing == _wood), 3, 12);
            Assert.True(near.Concat(far).Sum(thing => thing == _berries ? 2 : 1) >= 11);
            Assert.DoesNotContain(wild, near.Concat(far));
        }
        // What grew there before is removed from the two rings alone. The city's own cell and one
        // four cells away keep it.
        Assert.Contains(wild, map.GetValueAt(5, 5)!);
        Assert.Contains(wild, map.GetValueAt(5, 9)!);
    }

    [Fact]
    public void Capitals_live_from_new_supplies_and_villages_keep_their_woods()
    {
        var supplies = Preset<SpawningAroundCitiesSettingsPreset>("Supplies");
        supplies.settings.MinimumAmountsNear = [Supply(_berries, 2)];
        supplies.settings.MinimumAmountsAll = [Supply(_wood, 3)];
        var step = new SpawnObjectsAroundCities { AdditionSettings = supplies, KeptAroundVillages = [_wood] };
        var land = Land(14, 9);
        // No cell has a biome, so the default that Supply sets is what applies.
        var biomes = new HexValueMap<BiomeTilePreset?>(land.TerrainMap.Size, HexGridType.even_q);

        // The cities are seven columns apart, so their surroundings don't touch. Player number 0
        // makes the second one a village.
        var map = step.GenerateObjectsAroundCities(Bare(land, _wood), land.TerrainMap, biomes, [City(3, 4), City(10, 4) with { PlayerNumber = 0 }], 3);

        Assert.Equal((2, 3), (CountAround(3, _berries), CountAround(3, _wood)));
        // The village keeps the wood on all 18 cells around it, which already meets the minimum of
        // 3, so none is added. The capital loses its 18 and gets exactly 3 new ones.
        Assert.Equal((2, 18), (CountAround(10, _berries), CountAround(10, _wood)));
        Assert.Null(map.GetValueAt(3, 4));
        Assert.Null(map.GetValueAt(10, 4));
        int CountAround(int x, MapObjectPreset thing) =>
            map.GetNearValueEntries(x, 4).Concat(map.GetFarValueEntries(x, 4)).Sum(cell => cell.Value?.Count(found => found == thing) ?? 0);
    }

    private static SpawningAroundCitiesSettingsPreset.MinimalAmount Supply(MapObjectPreset thing, int amount)
    {
        var everywhere = Preset<ResourceBiomeOverridePreset>("Everywhere");
        // The field is private and has no setter used here, so it is reached by name. If it is
        // renamed, GetField returns null and this line throws.
        typeof(ResourceBiomeOverridePreset).GetField("defaultPreset", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(everywhere, Rule(thing));
        // Equal bounds leave nothing to chance, so the test can ask for exact counts.
        return new() { AvailableMapObjectPresets = [everywhere], Min = amount, Max = amount };
    }
}
