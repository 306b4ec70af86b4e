/*
 * Prepares a map of plains, a match controller and a road manager that takes Shallows for water.
 * The constructor sets all this up and then steps the host once. Derived tests place things with
 * Road, Port and Water, and ask AreJoined whether two cities share a group.
 */
namespace Larkmere.Tests.Map;

/// <summary>Base of tests of roads and ports: a map of plains, with water where a test wants it.</summary>
public abstract class RoadFixture : CityFixture
{
    private readonly TestPortPreset _port = DataAsset.Make<TestPortPreset>("PortTest");
    private readonly TerrainTilePreset _plain;

    protected RoadFixture()
    {
        _plain = Assets.Load<TerrainTilePreset>("TerrainPlain")!;
        Shallows = Assets.Load<TerrainTilePreset>("TerrainShallows")!;
        // Divides the cost by 2, so a step that costs 2 costs 1 on a road.
        RoadPreset.MovementCostModifier = new Fixed64Modifier { Modification = ModificationType.Division, Value = (Fixed64)2 };
        foreach (var cell in World.Cells)
            cell.Data.TerrainTilePreset = _plain;
        Controller = new SceneObject("Match").Add<TestGameStateController>();
        Controller.TestWorld = World;
        Roads = Controller.SceneObject.Add<RoadManager>();
        // Set before the host steps, so the manager knows its water from the first step on.
        Roads.WaterTiles = [Shallows];
        Host.Step();
    }

    protected RoadPreset RoadPreset { get; } = DataAsset.Make<RoadPreset>("RoadTest");
    protected TestGameStateController Controller { get; }
    protected RoadManager Roads { get; }
    protected TerrainTilePreset Shallows { get; }

    protected Road Road(int x, int y) => (Road)Build(RoadPreset, x, y);
    protected TestPort Port(int x, int y) => (TestPort)Build(_port, x, y);
    protected void Water(int x, int y) => CellAt(World, x, y).Data.TerrainTilePreset = Shallows;

    protected bool AreJoined(BaseCity city, BaseCity other)
    {
        var graph = Roads.GetOrCreateConnectionGraph();
        // The pattern demands a group first; otherwise two cities without any group would compare
        // null with null and count as joined.
        return graph.GetGroup(city.BaseCell) is { } group && group == graph.GetGroup(other.BaseCell);
    }

    private IBuildableMapObject Build(ABuildablePreset preset, int x, int y) => World.CreateNewBuildableMapObject(preset, CellAt(World, x, y), World, null, Direction.N, null);
}
