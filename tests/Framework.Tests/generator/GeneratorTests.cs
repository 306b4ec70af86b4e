/*
 * Runs the game's map generators over many seeds and checks what the finished maps promise:
 * repeatable results, playable starts, water that deepens step by step and clear reports of
 * failure. A typical test takes a generator by name from TestMaps.For, calls Make with width,
 * height and seed, and reads terrain, objects and cities from the result. Whole maps are compared
 * as text through Describe, so asset names and city positions count rather than object identity.
 * Where a test changes nodes of a generator, it does so before the map is requested, since the
 * change is meant to show in that map.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Xunit;

namespace Larkmere.Tests.Generator;

/// <summary>The game's own kinds of maps, as matches get them.</summary>
public class GeneratorTests : GameFixture
{
    /// <summary>All of a map in one text.</summary>
    private static string Describe(MapGenerationResult? map) => map == null ? "no map" : string.Join('\n',
        string.Join(' ', map.TerrainObjectMap!.Values.Select(tile => tile!.AssetName)),
        string.Join(' ', map.BiomeObjectMap!.Values.Select(biome => biome!.AssetName)),
        string.Join(' ', map.ObjectMaps.SelectMany(objects => objects.Values).Select(cell => string.Join('+', (cell ?? []).Select(thing => thing.AssetName)))),
        string.Join(' ', map.Cities.Select(city => $"{city.PlayerNumber}{city.OffsetPosition}")));

    /// <summary>
    /// Repeats the request for 17 by 14 cells and seed 5 after two other maps, one with another
    /// seed and one of another size, so state left over from an earlier run would show up as a
    /// different text.
    /// </summary>
    [Fact]
    public void A_seed_always_gives_the_same_map()
    {
        var generator = TestMaps.For("GeneratorClassic", 3);
        var first = Describe(generator.Make(17, 14, 5));
        Assert.NotEqual(first, Describe(generator.Make(17, 14, 6)));
        generator.Make(9, 30, 5);
        Assert.Equal(first, Describe(generator.Make(17, 14, 5)));

        // Fetching the generator again after the restart checks that the map depends on the
        // preset, the size and the seed, and not on the instance used above.
        Restart();
        Assert.Equal(first, Describe(TestMaps.For("GeneratorClassic", 3).Make(17, 14, 5)));
    }

    /// <summary>
    /// Each row makes 60 maps, which gives rare bad seeds a chance to show up. The rows differ in
    /// how crowded they are: 20 by 20 cells for 7 players leave about 57 cells for each, 19 by 19
    /// for 4 leave about 90.
    /// </summary>
    [Theory]
    [InlineData("GeneratorVale", 12, 2)]
    [InlineData("GeneratorCoast", 16, 4)]
    [InlineData("GeneratorIsles", 19, 4)]
    [InlineData("GeneratorClassic", 20, 7)]
    public void Every_player_starts_on_good_land(string name, int side, int players)
    {
        var generator = TestMaps.For(name, players);
        for (var i = 0; i < 60; i++)
        {
            var map = generator.Make(side, side, TestMaps.Seed(i));
            var capitals = map.Cities.FindAll(city => city.PlayerNumber > 0);
            // Comparing the sequences demands exactly one capital per player, in ascending order
            // of player number. Cities without a player were filtered out one line earlier.
            Assert.Equal(Enumerable.Range(1, players), capitals.Select(city => city.PlayerNumber));
            foreach (var capital in capitals)
            {
                var terrain = map.TerrainObjectMap!;
                var around = terrain.GetNearValueEntries(capital.OffsetPosition).Concat(terrain.GetFarValueEntries(capital.OffsetPosition)).ToList();
                // A cell of a hexagonal grid has 6 neighbours and 12 cells at distance two, hence
                // the 18. At least half of them must be open, so a capital squeezed between water
                // and mountains fails.
                Assert.InRange(around.Count(cell => IsOpen(cell.Value)), 9, 18);
                // The count includes the capital's own cell, so 20 means 19 more cells within
                // reach. The upper end is the number of cells on the map and cannot be exceeded.
                Assert.InRange(OpenLandAround(terrain, capital.OffsetPosition), 20, side * side);
                Assert.Contains(ThingsOn(map, terrain.GetNearValueEntries(capital.OffsetPosition)), IsSupply);
                Assert.DoesNotContain(ThingsOn(map, around), thing => thing is BaseUnitPreset);
            }
        }
    }

    /// <summary>
    /// With frost in all four biome slots a capital has no other land biome to start in, so the
    /// rule can be checked on each capital without looking up its biome first.
    /// </summary>
    [Fact]
    public void Whoever_starts_in_frost_can_hunt_beside_the_capital()
    {
        var generator = TestMaps.For("GeneratorVale", 3);
        var frost = Assets.Load<BiomeTilePreset>("BiomeFrost")!;
        generator.GetNode<BiomeSettingsNode>()!.SetBiomes([frost, frost, frost, frost]);
        for (var i = 0; i < 20; i++)
        {
            var map = generator.Make(14, 14, TestMaps.Seed(i));
            Assert.All(map.Cities.Where(city => city.PlayerNumber > 0), capital =>
                Assert.Contains(ThingsOn(map, map.TerrainObjectMap!.GetNearValueEntries(capital.OffsetPosition)), thing => thing.AssetName == "AnimalDeer"));
        }
    }

    [Fact]
    public void Every_kind_of_place_can_be_found_on_isles()
    {
        var generator = TestMaps.For("GeneratorIsles", 3);
        // ToList makes the 40 maps once. Without it the query would run again for each of the six
        // places below and generate 240 maps.
        var maps = Enumerable.Range(0, 40).Select(i => generator.Make(18, 18, TestMaps.Seed(i))).ToList();

        // Counts maps that hold the place at least once, not the places themselves, so several on
        // one map still count as one. A place must turn up on a quarter of the 40 maps; cells
        // without objects are null and count as not having it.
        foreach (var place in (string[])["PlaceTrader", "PlaceForge", "PlaceGaol", "PlaceShrine", "PlaceWatchtower", "PlaceCellar"])
            Assert.InRange(maps.Count(map => map.ObjectMaps[0].Values.Any(cell => cell?.Exists(thing => thing.AssetName == place) == true)), 10, 40);
    }

    /// <summary>
    /// Uses the repairing node as a judge: it runs once more over the finished terrain, and if it
    /// changes no tile, then mountains enclose no region that it would still have to open.
    /// </summary>
    [Fact]
    public void Nobody_is_walled_in_by_mountains()
    {
        var generator = TestMaps.For("GeneratorVale", 2);
        for (var i = 0; i < 100; i++)
        {
            var terrain = generator.Make(16, 16, TestMaps.Seed(i)).TerrainObjectMap!;
            var again = new FindAndFixInaccessibleRegionsNode { ClosedTerrain = TerrainTag.Mountains }.UpdateTerrainData(new TerrainMapData(null!, terrain));
            Assert.Equal(terrain.Values, again.TerrainMap.Values);
        }
    }

    /// <summary>
    /// Looks at each deep cell and demands that none of its neighbours is land. Neighbours beyond
    /// the edge of the map are not valid entries and are passed over by the pattern.
    /// </summary>
    [Theory]
    [InlineData("GeneratorVale")]
    [InlineData("GeneratorCoast")]
    [InlineData("GeneratorIsles")]
    [InlineData("GeneratorClassic")]
    public void Between_land_and_the_deep_lie_shallows(string name)
    {
        const int side = 18;
        var generator = TestMaps.For(name, 3);
        for (var i = 0; i < 20; i++)
        {
            var terrain = generator.Make(side, side, TestMaps.Seed(i)).TerrainObjectMap!;
            // Values lie row by row, so the index gives back the position: with a side of 18, cell
            // 40 is x = 40 % 18 = 4 and y = 40 / 18 = 2.
            for (var cell = 0; cell < terrain.Values.Length; cell++)
                if (terrain.Values[cell]!.AssetName == "TerrainDeep")
                    Assert.DoesNotContain(terrain.GetNearValueEntries(new Position2D(cell % side, cell / side)), beside => beside is { IsValid: true, Value: TerrainTilePreset { TerrainTags: var tags } } && tags.HasFlag(TerrainTag.Land));
        }
    }

    /// <summary>
    /// The map made directly by Make serves as the expected text. The same request is then made
    /// with AsyncProcessing on, and the answers have to arrive later, on the main thread, with the
    /// same map.
    /// </summary>
    [Fact]
    public void A_map_is_made_in_steps_on_other_threads_as_well()
    {
        var generator = TestMaps.For("GeneratorClassic", 3);
        var expected = Describe(generator.Make(15, 15, 8));
        var heard = new List<string>();
        var mainThread = Environment.CurrentManagedThreadId;
        generator.AsyncProcessing = true;
        try
        {
            // Who asked first gets the newest map too.
            Assert.True(generator.GenerateMap(TestMaps.Square(40, 40), 7, (ok, map) => Hear(ok, map)));
            // This second request comes before the first is answered and replaces it. Both
            // callbacks therefore get the 15 by 15 map of seed 8, and the 40 by 40 one is never
            // heard of.
            Assert.True(generator.GenerateMap(TestMaps.Square(15, 15), 8, (ok, map) => Hear(ok, map)));
            // No callback may run inside GenerateMap itself; they come while the host is stepped.
            Assert.Empty(heard);
            Host.StepUntil(() => heard.Count == 2, 10);
            Assert.Equal([expected, expected], heard);
        }
        finally
        {
            // Switched back even if an assertion throws, so that the setting does not outlast this
            // block.
            generator.AsyncProcessing = false;
        }

        void Hear(bool ok, MapGenerationResult? map)
        {
            Assert.True(ok);
            Assert.Equal(mainThread, Environment.CurrentManagedThreadId);
            heard.Add(Describe(map));
        }
    }

    /// <summary>
    /// Taking away the city definitions makes generation throw. The caller learns of it in two
    /// ways: without threads GenerateMap returns false and the callback stays silent, with threads
    /// it returns true because the work has started, and the callback later gets ok = false.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_map_that_cannot_be_made_is_reported(bool onThreads)
    {
        var generator = TestMaps.For("GeneratorClassic", 2);
        var picker = generator.GetNode<CityPositionEvaluateNode>()!;
        picker.PlayerCityDefinitions = null!;
        generator.AsyncProcessing = onThreads;
        var heard = new List<bool>();
        Host.Expect("Exception");

        var started = generator.GenerateMap(TestMaps.Square(12, 12), 1, (ok, _) => heard.Add(ok));

        Assert.Equal(onThreads, started);
        // Stepping makes sense only with threads. Without them nothing will ever be added to the
        // list, and the wait could not be fulfilled.
        if (onThreads)
            Host.StepUntil(() => heard.Count > 0, 10);
        Assert.Equal(onThreads ? [false] : [], heard);
    }

    /// <summary>
    /// Each row cuts one link and expects a message that names both the result that is missing and
    /// the step where the chain broke. RawTerrain shows the difference: the terrain map is what
    /// fails, but the step named is the one that lost its height map.
    /// </summary>
    [Theory]
    [InlineData("TerrainResult", "TerrainMapData", "Terrain Map is invalid")]
    [InlineData("RawTerrain", "HeightMap", "Terrain Map is invalid")]
    [InlineData("Biomes", "SourceTerrainMap", "Biome Map is invalid")]
    [InlineData("Cities", "CityValueMaps", "Object Map is invalid (Objects)")]
    public void A_step_without_its_input_is_named(string step, string input, string result)
    {
        var generator = TestMaps.For("GeneratorClassic", 2);
        var port = generator.Nodes.First(node => node.Name == step).GetPort(input)!;
        port.Disconnect(port.Connections[0]);
        Host.Expect($"[NodeMapGenerator] {result}: {step} lacks its input {input}");
        // The callback fails the test if it is called at all, because a refused request is
        // reported by the return value alone.
        Assert.False(generator.GenerateMap(TestMaps.Square(12, 12), 1, (_, _) => Assert.Fail("There is no map")));
    }

    /// <summary>
    /// Width and height are limited separately to the range from 1 to 255: 0 and -3 both become 1,
    /// 100000 becomes 255, and a 3 beside it stays 3.
    /// </summary>
    [Theory]
    [InlineData(0, -3, 1, 1)]
    [InlineData(100000, 3, 255, 3)]
    public void Impossible_sizes_become_possible_ones(int width, int height, int expectedWidth, int expectedHeight)
    {
        Assert.Equal(new Size(expectedWidth, expectedHeight), TestMaps.For("GeneratorClassic", 2).Make(width, height, 1).TerrainObjectMap!.Size);
    }

    /// <summary>
    /// A hexagon of radius 8 is stored in a square of 2 * 8 + 1 = 17 cells a side. It covers 1 + 3
    /// * 8 * 9 = 217 of the 289 cells, so 72 cells in the corners belong to no playable place.
    /// </summary>
    [Fact]
    public void A_hexagonal_map_is_framed_by_bare_mountains()
    {
        MapGenerationResult? map = null;
        Assert.True(TestMaps.For("GeneratorClassic", 2).GenerateMap(new MapTypeSettings(8, HexGridType.even_q), 3, (_, result) => map = result));
        var center = new Position2D(8, 8).ToCubeCoord(HexGridType.even_q);
        var inside = CubeCoordinates.SpiralOffsetIterator(center, 8, HexGridType.even_q).ToHashSet();
        Assert.Equal(17 * 17, map!.TerrainObjectMap!.Values.Length);
        for (var x = 0; x < 17; x++)
            for (var y = 0; y < 17; y++)
                if (!inside.Contains(new Position2D(x, y)))
                {
                    Assert.Equal("TerrainMountains", map.TerrainObjectMap.GetValueAt(x, y)!.AssetName);
                    // Outside the hexagon the entry itself is null, not an empty list, so readers
                    // of the object map have to expect both.
                    Assert.Null(map.ObjectMaps[0].GetValueAt(x, y));
                }
        Assert.All(map.Cities, city => Assert.Contains(city.OffsetPosition, inside));
    }

    /// <summary>
    /// Both maps use the same size and seed, so the shrine that is missing from the first and
    /// present in the second comes from the changed object settings alone. Water keeps its own
    /// biomes even when all the chosen ones are frost.
    /// </summary>
    [Fact]
    public void The_wishes_of_a_match_change_its_map()
    {
        var generator = TestMaps.For("GeneratorVale", 2);
        var frost = Assets.Load<BiomeTilePreset>("BiomeFrost")!;
        generator.GetNode<BiomeSettingsNode>()!.SetBiomes([frost, frost, frost, frost]);
        generator.GetNode<InteractableObjectsSettingsNode>()!.SetInteractibleObjects([]);
        var map = generator.Make(14, 14, 3);
        Assert.Equal(["BiomeDeep", "BiomeFrost", "BiomeShallows"], map.BiomeObjectMap!.Values.Select(biome => biome!.AssetName).Distinct().Order());
        Assert.DoesNotContain(map.ObjectMaps[0].Values, cell => cell?.Exists(thing => thing.AssetName.StartsWith("Place", StringComparison.Ordinal)) == true);

        generator.GetNode<InteractableObjectsSettingsNode>()!.SetDefaultInteractibleObjects();
        Assert.Contains(generator.Make(14, 14, 3).ObjectMaps[0].Values, cell => cell?.Exists(thing => thing.AssetName == "PlaceShrine") == true);
    }

    /// <summary>
    /// A cell takes 4 pixels each way. Twelve columns need 4 * 12 + 1 = 49 pixels, ten rows 4 * 10
    /// + 2 = 42, where the 2 makes room for the odd columns, which sit half a cell higher.
    /// </summary>
    [Fact]
    public void The_map_can_be_looked_at_before_it_is_played()
    {
        var generator = TestMaps.For("GeneratorClassic", 2);
        var picture = generator.GenerateMapPreview(12, 10, 4, "Map")!;
        Assert.Equal((49, 42), (picture.Width, picture.Height));
        var before = picture.GetPixels();

        var map = generator.Make(12, 10, 4);
        // Draws the map made just before into the picture that is handed in and returns that same
        // picture. Its pixels must match those of the preview that was made from size and seed.
        Assert.Same(picture, generator.GenerateMapPreview("Map", null, picture));
        Assert.Equal(before, picture.GetPixels());
        var capital = map.Cities[0].OffsetPosition;
        // Picks the middle pixel of the capital's cell from the row-by-row pixels. For a capital
        // at (3, 2) that is column 4 * 3 + 2 = 14 and row 4 * 2 + 2 + 2 = 12, so index 14 + 12 *
        // 49 = 602.
        Assert.Equal((Color32)map.Cities[0].EditorColor, before[4 * capital.x + 2 + (4 * capital.y + (capital.x % 2 == 0 ? 0 : 2) + 2) * 49]);

        Assert.Null(generator.GenerateMapPreview(12, 10, 4, "Nothing", (ok, _) => Assert.False(ok)));
    }

    [Fact]
    public void The_first_match_is_played_on_a_map_made_by_hand()
    {
        MapGenerationResult? map = null;
        Assert.True(Assets.Load<NodeMapGenerator>("GeneratorFirstMatch")!.GenerateMap((_, result) => map = result));
        string[] expected =
        [
            "wwcc.f.mc",
            "ww.f....c",
            "w.b...hC.",
            "w.Cb.....",
            "ww..f.m..",
            "UwU....f.",
            "www..ww..",
        ];
        // Rows are drawn from y = 6 down to y = 0, so the first text is the top of the map and x
        // runs from left to right.
        var drawn = Enumerable.Range(0, 7).Reverse().Select(y => string.Concat(Enumerable.Range(0, 9).Select(x => Letter(map!, new Position2D(x, y)))));
        Assert.Equal(expected, drawn);
        Assert.Equal(["UnitSwordsman", "UnitBowman", "UnitScout"], map!.Units.Select(unit => unit.UnitPreset!.AssetName));
    }

    /// <summary>
    /// Gives one letter per cell, and the first match wins: city, unit, first object, then terrain.
    /// What lies beneath is hidden, which is why the drawing shows two U although three units are
    /// listed.
    /// </summary>
    private static char Letter(MapGenerationResult map, Position2D cell) =>
        map.Cities.Exists(city => city.OffsetPosition == cell) ? 'C'
        : map.Units.Exists(unit => unit.OffsetPosition == cell) ? 'U'
        : (map.ObjectMaps[0].GetValueAt(cell)?.FirstOrDefault()?.AssetName, map.TerrainObjectMap!.GetValueAt(cell)!.AssetName) switch
        {
            ("ObjectBerries", _) => 'b',
            ("ObjectForest", _) => 'f',
            (_, "TerrainShallows") => 'w',
            (_, "TerrainMountains") => 'm',
            (_, "TerrainHills") => 'h',
            (_, "TerrainCliff") => 'c',
            _ => '.',
        };

    /// <summary>
    /// Takes only the coordinates from the given terrain entries and looks up the objects there.
    /// Entries off the map have to be dropped before the lookup, and cells without objects add
    /// nothing.
    /// </summary>
    private static List<AMapObjectPreset> ThingsOn(MapGenerationResult map, IEnumerable<MapEntry<AMapObjectPreset?>> cells) =>
        [.. cells.Where(cell => cell.IsValid).SelectMany(cell => map.ObjectMaps[0].GetValueAt(cell.X, cell.Y) ?? [])];

    /// <summary>Cells that can be reached from the city without boats or climbing.</summary>
    private static int OpenLandAround(HexValueMap<AMapObjectPreset?> terrain, Position2D city)
    {
        // Spreads outwards from the city cell by cell. Add returns false for a cell that was
        // reached before, so none is queued twice and the loop ends. The city's own cell counts
        // without being checked, so the result is at least 1.
        HashSet<Position2D> reached = [city];
        var queue = new Queue<Position2D>(reached);
        while (queue.TryDequeue(out var cell))
            foreach (var near in terrain.GetNearValueEntries(cell))
                if (near.IsValid && IsOpen(near.Value) && reached.Add(new Position2D(near.X, near.Y)))
                    queue.Enqueue(new Position2D(near.X, near.Y));
        return reached.Count;
    }

    private static bool IsSupply(AMapObjectPreset thing) => thing.Tags?.Contains("_Res") == true;
    /// <summary>
    /// Takes any tile that shares a flag with StructureAllowed; null and presets that are not
    /// terrain are not open.
    /// </summary>
    private static bool IsOpen(AMapObjectPreset? tile) => tile is TerrainTilePreset { TerrainTags: var tags } && (tags & TerrainTag.StructureAllowed) != 0;
}
