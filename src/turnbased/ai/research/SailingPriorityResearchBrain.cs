using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Learns to sail when nothing is left to explore by land, or when there is much water around.</summary>
public class SailingPriorityResearchBrain : APriorityResearchBrain
{
    private static readonly EntityRelation[] Enemies = [EntityRelation.Enemy];

    /// <summary>What lets units onto the water.</summary>
    [Authored] private TechnologyPreset? _SailingTechnologyPreset;
    [Authored] private bool _EnableExplorationCheck;
    /// <summary>Where its units can walk.</summary>
    [Authored] private TerrainTag _AllowedLandTags;
    /// <summary>It looks for land to explore from this turn on.</summary>
    [Authored] private int _ExplorationFromTurn = 3;
    /// <summary>It stops looking in this turn.</summary>
    [Authored] private int _ExplorationUntilTurn = 1000;
    [Authored] private bool _EnableWaterTilesCheck;
    /// <summary>What counts as water.</summary>
    [Authored] private TerrainTag _WaterTags;
    /// <summary>More cells of it than this are much.</summary>
    [Authored] private int _WaterTilesAmount = 10;
    /// <summary>It counts them from this turn on.</summary>
    [Authored] private int _TileAmountFromTurn = 3;
    /// <summary>It stops counting them in this turn.</summary>
    [Authored] private int _TileAmountUntilTurn = 1000;

    public override bool ShouldTryToPurchaseResearch(AGameStateController gameStateController, int playerNumber, IRandom rng,
        [NotNullWhen(true)] out Research.Research? research)
    {
        research = null;
        if (gameStateController.World.GetPlayerByItsNumber(playerNumber) is not ATechPlayer player)
            return false;
        var sailing = player.ResearchTree.GetResearchWithTechnologyPreset(_SailingTechnologyPreset!);
        if (sailing == null)
        {
            LogError("├ Research is null!");
            return false;
        }
        if (sailing.IsUnlocked)
        {
            Log($"├ Research {NameOf(sailing)} is already unlocked");
            return false;
        }
        var turn = gameStateController.World.TurnNumber;
        if (_EnableExplorationCheck && turn >= _ExplorationFromTurn && turn < _ExplorationUntilTurn && CheckForExplorationBlock(gameStateController, playerNumber))
        {
            Log($"├ Research {NameOf(sailing)} is needed to continue exploration");
        }
        else if (_EnableWaterTilesCheck && turn >= _TileAmountFromTurn && turn < _TileAmountUntilTurn && CheckWaterTileAmount(gameStateController, playerNumber))
        {
            Log($"├ Research {NameOf(sailing)} is prioritised because the amount of water tiles is >{_WaterTilesAmount}");
        }
        else
        {
            Log($"├ Research {NameOf(sailing)} is not a priority");
            return false;
        }
        research = sailing;
        return true;
    }

    /// <summary>True when all the land around its first city is known, as far as one can walk.</summary>
    public bool CheckForExplorationBlock(AGameStateController gameStateController, int playerNumber)
    {
        var player = gameStateController.World.GetPlayerByItsNumber(playerNumber)!;
        var home = (gameStateController.World as IGameWorldWithCities)?.Cities.FirstOrDefault(city => player.GetRelationTo(city) == EntityRelation.Owned);
        if (home == null)
            return true;
        HashSet<ABaseCell> seen = [home.BaseCell];
        Stack<ABaseCell> ahead = new(seen);
        while (ahead.TryPop(out var cell))
            foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
            {
                if (neighbour is null || !seen.Add(neighbour))
                    continue;
                if (!neighbour.IsRevealedForPlayer(playerNumber))
                    return false;
                if ((neighbour.Data.TerrainTilePreset!.TerrainTags & _AllowedLandTags) > 0 && !neighbour.ContainsUnitWithRelation(player, Enemies))
                    ahead.Push(neighbour);
            }
        return true;
    }

    public bool CheckWaterTileAmount(AGameStateController gameStateController, int playerNumber) =>
        gameStateController.World.Cells.Where(cell => cell.IsRevealedForPlayer(playerNumber) && (cell.Data.TerrainTilePreset!.TerrainTags & _WaterTags) > 0)
            .Skip(_WaterTilesAmount).Any();
}
