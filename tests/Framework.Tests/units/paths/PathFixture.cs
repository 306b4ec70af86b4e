using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>
/// Base of tests on ways over a drawn map of 6 by 5 cells. The columns of a hexagon map run straight from south to north, so most
/// tests play in one or two of them, between mountains. Everybody knows boats.
/// </summary>
public abstract class PathFixture : HexUnitFixture
{
    protected override void PrepareMatch() =>
        Match.People.ResearchTree!.DefaultUnlockedTechnologyPresets = [Assets.Load<TechnologyPreset>("TechBoats")!];

    /// <summary>From north to south: plain '.', hills 'h', shallow water '~', mountains '^'. Nobody stands there any more.</summary>
    protected void Draw(params string[] rows)
    {
        foreach (var cell in World.Cells)
        {
            cell.RemoveEntitiesFromGameWorld();
            cell.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("Terrain" + rows[^(cell.OffsetCoord.y + 1)][cell.OffsetCoord.x] switch
            {
                '.' => "Plain",
                'h' => "Hills",
                '~' => "Shallows",
                _ => "Mountains",
            });
        }
    }

    /// <summary>A unit of player 1 at the start of its turn. A swordsman has 2 points, a scout 4.</summary>
    protected HumanoidHexUnit Put(string kind, int x, int y, int player = 1)
    {
        var unit = Put<HumanoidHexUnit>(kind, CellAt(World, x, y), World.Players[player]);
        unit.OnStartMyTurn(World);
        return unit;
    }

    protected Dictionary<ABaseCell, CellMovementCostWithTransform> Spread(ABaseUnit unit, int turns) =>
        HexPathfinding.CreateMovementCostGraphUntilDistance((ABaseCell)unit.ContainerLocation!, unit, World, turns, useVisibilityCheck: false);

    protected CellPathWithTransformation WayTo(ABaseUnit unit, int x, int y, int turns = 3)
    {
        Assert.True(HexPathfinding.TryFindPath(unit, CellAt(World, x, y), World, turns, useVisibilityCheck: false, out var path));
        return path;
    }

    /// <summary>A leg as text: how it sets out, its cells in the order of travel, its turn.</summary>
    protected static string Show(PartialPath leg) =>
        (leg.UnitTransformation.FromCell is { } from ? $"{from.OffsetCoord} changes to " : "") + leg.CellPath.OriginCell.OffsetCoord
        + string.Concat((leg.CellPath.Path ?? []).AsEnumerable().Reverse().Select(cell => " " + cell.OffsetCoord)) + $" in turn {leg.TurnNumber}";
}
