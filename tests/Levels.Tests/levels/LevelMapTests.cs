/*
 * Generates the map of each level in 24 worlds and of seven daily tasks, and asserts that no
 * player starts at a disadvantage. Both theories send a level through MakeMap, which adapts its
 * difficulty and builds the map, and pass the map to FindFault, which returns null or the first
 * fault as text. The faults are gathered into one list, so a failure names all bad maps of that
 * world or task at once. FindFault rests on Reach, a flood over neighbouring cells.
 */
using Questboard;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Every level is played on one map for ever, so each of them is looked at.</summary>
public class LevelMapTests : LevelFixture
{
    private const int WorldsWithoutBoats = 4;
    /// <summary>
    /// With 20 open cells for the richest capital, 11 for the poorest is a fault and 13 is not.
    /// </summary>
    private const float SmallestShare = 0.6f;
    private const int StepsLookedAt = 4;

    public static TheoryData<string> AllWorlds => [.. Enumerable.Range(1, 12).SelectMany(number => new[] { $"World{number:00}", $"WorldH{number:00}" })];

    [Theory]
    [MemberData(nameof(AllWorlds))]
    public void All_levels_give_everybody_a_fair_start(string id)
    {
        var world = World(id);
        Assert.Equal(10, world.Levels.Length);
        // MakeMap stands before players in the argument list, so players is set by the time
        // FindFault receives it. OfType drops the nulls of the good maps.
        Assert.Equal([], Enumerable.Range(0, 10).Select(level => FindFault(MakeMap(world, level, out var players), players, world.WorldNumber) is { } fault ? $"level {level + 1}: {fault}" : null)
            .OfType<string>());
    }

    [Theory]
    [InlineData("TaskSkirmish")]
    [InlineData("TaskHarvest")]
    [InlineData("TaskCouncil")]
    [InlineData("TaskGreatMarch")]
    [InlineData("TaskBowmen")]
    [InlineData("TaskRiders")]
    [InlineData("TaskSpears")]
    public void All_maps_of_a_task_give_everybody_a_fair_start(string id)
    {
        var task = Assets.Load<DailyTaskDefinition>(id)!;
        // World number 1 puts tasks under the rule without boats: rivals must be reachable over
        // land.
        Assert.Equal([], task.AllLevelDefinitions.Select((level, i) => FindFault(MakeMap(id, 0, level, out var players), players, worldNumber: 1) is { } fault ? $"map {i + 1}: {fault}" : null).OfType<string>());
    }

    private static MapGenerationResult MakeMap(WorldDefinition world, int level, out int players)
    {
        AGame.Service<AdaptiveDifficultyManager>().TryToRecalculateOnWorldLevelOpening(world.UniqueID, world.WorldModeDiff);
        return MakeMap(world.UniqueID, level, world.GetLevelDefinition(level), out players);
    }

    private static MapGenerationResult MakeMap(string id, int level, LevelDefinition authored, out int players)
    {
        Assert.True(AGame.Service<AdaptiveDifficultyManager>().TryToGetAdaptiveDifficultyWorldLevelSettings(id, level, authored, out var definition, false));
        // Counted from the adapted definition, not the authored one, plus one for the human.
        players = definition.AIPlayers.Count + 1;
        var maker = new LevelMatchMaker(definition);
        var map = maker.MakeMap()!;
        maker.Finish();
        return map;
    }

    private static string? FindFault(MapGenerationResult map, int players, int worldNumber)
    {
        var capitals = map.Cities.Where(city => city.PlayerNumber > 0).Select(city => city.OffsetPosition).ToList();
        // Must come first: Min and Max below throw on an empty list.
        if (capitals.Count < players)
            return "somebody has no city";
        var terrain = map.TerrainObjectMap!;
        var ways = worldNumber <= WorldsWithoutBoats ? TerrainTag.StructureAllowed : TerrainTag.StructureAllowed | TerrainTag.Water;
        // Reaching one rival is enough. The capital itself is excluded because Reach always
        // contains its starting cell.
        if (capitals.Exists(capital => !Reach(terrain, capital, ways, int.MaxValue).Overlaps(capitals.Where(other => other != capital))))
            return "somebody cannot reach a rival";
        // Only land counts here, even in worlds where water is a way.
        var open = capitals.ConvertAll(capital => Reach(terrain, capital, TerrainTag.StructureAllowed, StepsLookedAt).Count);
        return open.Min() < SmallestShare * open.Max() ? $"one has {open.Min()} open cells, another {open.Max()}" : null;
    }

    private static HashSet<Position2D> Reach(HexValueMap<AMapObjectPreset?> terrain, Position2D from, TerrainTag ways, int steps)
    {
        HashSet<Position2D> reached = [from];
        List<Position2D> rim = [from];
        // Each pass replaces the rim by the next ring. Add returns false for a cell already
        // reached, so no cell is visited twice and the rim runs empty even with int.MaxValue
        // steps.
        for (; rim.Count > 0 && steps > 0; steps--)
            rim = [.. rim.SelectMany(cell => terrain.GetNearValueEntries(cell))
                .Where(near => near.IsValid && near.Value is TerrainTilePreset tile && (tile.TerrainTags & ways) != 0)
                .Select(near => new Position2D(near.X, near.Y)).Where(reached.Add)];
        return reached;
    }
}
