namespace Map.AI;

/// <summary>Where one unit can go from the cell on which it was last seen. Everything that its brain considers reads this.</summary>
public sealed class AttackLogicCachedPaths(Dictionary<ABaseCell, CellMovementCostWithTransform> graph, Dictionary<ABaseCell, CellPathWithTransformation> paths,
    int maxTurns, bool useVisibilityCheck)
{
    private const int UsualReach = 32;

    public AttackLogicCachedPaths(int maxTurns, bool useVisibilityCheck) : this(new(UsualReach), new(UsualReach), maxTurns, useVisibilityCheck) { }

    public Dictionary<ABaseCell, CellMovementCostWithTransform> MoveCostGraph { get; private set; } = graph;

    /// <summary>To all cells where it can be at the end of this turn, its own included.</summary>
    public Dictionary<ABaseCell, CellPathWithTransformation> OneTurnPaths { get; private set; } = paths;

    /// <summary>How far the graph looks ahead.</summary>
    public int MaxTurns { get; set; } = maxTurns;

    /// <summary>Only over cells that its player has seen.</summary>
    public bool UseVisibilityCheck { get; set; } = useVisibilityCheck;

    public void UpdateCache(ABaseCell fromCell, ABaseUnit unit, IGameWorld gameWorld)
    {
        MoveCostGraph = HexPathfinding.CreateMovementCostGraphUntilDistance(fromCell, unit, gameWorld, MaxTurns, UseVisibilityCheck);
        OneTurnPaths = HexPathfinding.FindPathsUntilTurnNumberFromMovementCosts(MoveCostGraph, 1, onlyMovableTo: true, includeOriginCell: true);
    }
}
