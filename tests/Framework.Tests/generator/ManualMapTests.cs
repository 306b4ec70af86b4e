/*
 * Checks the nodes that take terrain, cities and units entered by hand. The constructor links the
 * map settings to the position generator, and Linked then puts the tested step between that
 * generator and an export node. Reading from the export node makes the chain deliver its result,
 * and entries that do not fit are dropped with a message. The expected messages are announced
 * before the step that causes them.
 */
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Xunit;
using static Larkmere.Tests.Generator.DrawnMaps;

namespace Larkmere.Tests.Generator;

public class ManualMapTests : HostFixture
{
    private readonly TriggerNodeGraph _graph = Preset<TriggerNodeGraph>("Manual");
    private readonly MapSettingsNode _settings = new() { MapTypeSettings = TestMaps.Square(3, 2) };
    private readonly HexPositionGeneratorNode _positions = new();

    public ManualMapTests()
    {
        _graph.Add(_settings);
        _graph.Add(_positions);
        // The size reaches the manual steps only through this link, which lets a test change the
        // map by changing _settings.
        _settings.GetPort("MapTypeSettings")!.Connect(_positions.GetPort("MapTypeSettings")!);
    }

    private T Linked<T>(T step, string output, TriggerNode export, string input) where T : TriggerNode
    {
        _graph.Add(step);
        _graph.Add(export);
        _positions.GetPort("PositionGenerator")!.Connect(step.GetPort("PositionGenerator")!);
        step.GetPort(output)!.Connect(export.GetPort(input)!);
        return step;
    }

    /// <summary>
    /// Hills comes after Rock for (1, 1) and wins. Water at (3, 0) is off a map 3 cells wide but is
    /// kept in the settings, so it appears once the map is 4 wide. Rows are drawn with the highest
    /// y first.
    /// </summary>
    [Fact]
    public void Of_two_entries_on_a_cell_the_later_one_counts_and_the_map_may_grow()
    {
        Host.Expect("Objects removed because there is another entry on the same cell");
        Host.Expect("Objects removed because on invalid position");
        var export = new TerrainExportNode();
        var step = new TerrainManualSettingsNode { ValuesRaw = [new(1, 1, true, Rock), new(1, 1, true, Hills), new(3, 0, true, Water)] };
        Linked(step, "MapDataPort", export, "TerrainMapData");

        Assert.True(export.GetTerrainMap(out var terrain).IsValid());
        Assert.Equal([" h ", "   "], Draw(terrain!));

        Host.Expect("Objects removed because there is another entry on the same cell");
        _settings.MapTypeSettings = TestMaps.Square(4, 3);
        // Setting the property does not tell the other nodes; this call does.
        _settings.InvalidateAndUpdate();
        export.GetTerrainMap(out terrain);
        Assert.Equal(["    ", " h  ", "   w"], Draw(terrain!));
    }

    [Fact]
    public void Cities_and_units_that_are_not_complete_are_left_out()
    {
        Host.Expect("City removed because of invalid definition");
        Host.Expect("Unit removed because on invalid definition");
        Host.Expect("Unit removed because on invalid position");
        var city = Preset<CityPreset>("City");
        var unit = Preset<BaseUnitPreset>("Unit");
        var (cities, units) = (new CitiesExportNode(), new UnitsExportNode());
        Linked(new CitiesManualSettingsNode { Cities = [new() { preset = city, playerNumber = 2 }, new(), new() { preset = city, position = new(2, 1) }] }, "CitiesPort", cities, "Cities");
        Linked(new UnitsManualSettingsNode { Units = [new(unit, new(1, 1), 1, 0), new(null, unit, new(2, 1), 1, 0), new(unit, new(9, 9), 1, 0)] }, "UnitsPort", units, "Units");

        cities.GetCities(out var foundCities);
        units.GetUnits(out var foundUnits);
        // The cities do not come in the order of entry: the one without a player number precedes
        // that of player 2, which was given no position and lies at (0, 0).
        Assert.Equal([new(2, 1), new Position2D(0, 0)], foundCities!.Select(found => found.OffsetPosition));
        Assert.Equal(6, foundCities![0].CityLand.Length);
        Assert.Equal([new Position2D(1, 1)], foundUnits!.Select(found => found.OffsetPosition));
    }
}
