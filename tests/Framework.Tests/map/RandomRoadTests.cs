/*
 * Makes 2000 random changes to a map and checks after each that the groups of the road manager
 * match a flood fill. Change picks what to do on a random cell and Toggle builds or removes it;
 * Compare then returns null, or a text on the first difference. Search is the reference, and it
 * relies on distance, terrain and what stands on a cell, not on the graph. The fixed seed makes a
 * failing step repeatable, as long as the order of the draws stays the same.
 */
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>Builds and tears down at random and compares what hangs together with a plain search over the whole map.</summary>
public class RandomRoadTests : RoadFixture
{
    private readonly RandomXS _random = new(7);

    [Fact]
    public void Roads_and_ports_join_what_a_plain_search_finds_joined()
    {
        // About one cell in three becomes water, and the terrain then stays as it is for the whole
        // run.
        foreach (var cell in World.Cells)
            if (_random.NextInt(0, 3) == 0)
                Water(cell.OffsetCoord.x, cell.OffsetCoord.y);

        var most = 0;
        for (var step = 0; step < 2000; step++)
        {
            var cell = World.Cells[_random.NextInt(0, World.Cells.Count)];
            var change = Change(cell);
            // The comparison comes before the host steps, so the graph must be right straight
            // after a change.
            var problem = Compare();
            Assert.True(problem == null, $"Step {step}, {change} at {cell.OffsetCoord}: {problem}");
            // Keeps the test from passing on a map where little is joined: at some step, two
            // groups must hold several cities at once.
            most = Math.Max(most, Roads.GetOrCreateConnectionGraph().Groups.Count(group => group.Cities.Count() > 1));
            if (step % 50 == 0)
                Host.Step();
        }
        Assert.True(most > 1, "No two networks stood side by side");
    }

    /// <summary>Every way of coming and going, seen from what is there now.</summary>
    private string Change(TestCell cell)
    {
        var (x, y) = (cell.OffsetCoord.x, cell.OffsetCoord.y);
        var isWater = cell.Data.TerrainTilePreset == Shallows;
        // The draw gives 0 to 4. On water only 4 exceeds 3, so one change in five is a road; on
        // land 1 to 4 exceed 0, so four in five are.
        if (_random.NextInt(0, 5) > (isWater ? 3 : 0))
            return Toggle(cell.GetMapEntityOnCell<Road>(), "road", () => Road(x, y));
        if (isWater)
            return Toggle(cell.GetMapEntityOnCell<TestPort>(), "port", () => Port(x, y));
        if (cell.GetMapEntityOnCell<TestCity>() is not { HasPlayerOwner: false } village)
            return Toggle(cell.GetMapEntityOnCell<TestCity>(), "city", () => NewCity(x, y, _random.NextInt(0, 2) == 0 ? Player : null));
        // The new city is placed while the village still stands, so removing the village must not
        // take the cell out of its group.
        NewCity(x, y, Player);
        village.RemoveFromGameWorld();
        return "captured village";
    }

    private static string Toggle(IMapEntity? present, string name, Action build)
    {
        if (present == null)
            build();
        else
            present.RemoveFromGameWorld();
        return $"{(present == null ? "new" : "removed")} {name}";
    }

    private string? Compare()
    {
        var graph = Roads.GetOrCreateConnectionGraph();
        // A cell listed in two groups raises the sum: two groups of 3 that share a cell give 6
        // against 5 cells.
        if (graph.Groups.Sum(group => group.Items.Count) != World.Cells.Count(cell => graph.GetGroup(cell) != null))
            return "cells are listed twice or not at all";
        if (World.Cells.FirstOrDefault(cell => graph.GetGroup(cell) == null && (HasCity(cell) || cell.ContainsMapEntity<Road>())) is { } lost)
            return $"{lost.OffsetCoord} is in no group";
        return graph.Groups.FirstOrDefault(group => !Search(group.Items[0]).SetEquals(group.Items)) is { } wrong
            ? $"the group of {wrong.Items[0].OffsetCoord} differs from what it is joined to"
            : null;
    }

    private HashSet<ABaseCell> Search(ABaseCell start)
    {
        HashSet<ABaseCell> found = [start];
        // A step needs distance 1, and without a port at either end both cells must be water or
        // both land. Add comes last, so a cell is pushed once and the loop ends.
        for (var open = new Stack<ABaseCell>(found); open.TryPop(out var cell);)
            foreach (var next in World.Cells)
                if (cell.GetCellDistance(next) == 1 && IsWay(next) && (IsPort(cell) || IsPort(next) || IsWater(cell) == IsWater(next)) && found.Add(next))
                    open.Push(next);
        return found;
    }

    private bool IsWay(ABaseCell cell) => IsWater(cell) || cell.ContainsMapEntity<Road>() || HasCity(cell);
    private bool IsWater(ABaseCell cell) => cell.Data.TerrainTilePreset == Shallows;
    private static bool IsPort(ABaseCell cell) => cell.ContainsMapEntity<TestPort>();
    private static bool HasCity(ABaseCell cell) => cell.GetMapEntitiesOnCell<TestCity>()?.Exists(city => city.HasPlayerOwner) ?? false;
}
