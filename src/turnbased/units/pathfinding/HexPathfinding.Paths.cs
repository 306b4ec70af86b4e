namespace Tavu.TurnBasedGame.Units;

/// <summary>Reads ways from the graph.</summary>
public sealed partial class HexPathfinding
{
    public readonly record struct DestinationPathPair(ABaseCell Destination, CellPathWithTransformation Path);

    /// <summary>Collects the ways among which a computer player chooses.</summary>
    public interface IPathCollectionFactory
    {
        void AddPath(ABaseCell destination, CellPathWithTransformation path);
        void Clear();
        int Count { get; }
        string PrintAttackInfo();
    }

    /// <summary>From the origin of the graph. The way to the origin itself has a leg without cells.</summary>
    public static bool TryGetPathFromMovementCostGraph(Dictionary<ABaseCell, CellMovementCostWithTransform> cellMovementCosts, ABaseCell toCell,
        out CellPathWithTransformation cellPathWithTransformation)
    {
        cellPathWithTransformation = default;
        if (!cellMovementCosts.TryGetValue(toCell, out var entry))
            return false;
        var canMoveTo = entry.CanMoveTo;
        var leg = new OpenLeg(entry);
        List<PartialPath> legs = [];
        var cell = toCell;
        for (; entry.FromCell is { } from; cell = from)
        {
            var previous = cellMovementCosts[from];
            var stepCost = entry.CostSoFar - previous.CostSoFar;
            if (!ReferenceEquals(previous.Movable, entry.Movable))
            {
                legs.Add(leg.Close(cell, entry.CostSoFar, new UnitTransformation(from, stepCost)));
                leg = new OpenLeg(previous);
            }
            else
            {
                leg.Add(cell, stepCost);
                if (previous.TurnCountSoFar != entry.TurnCountSoFar)
                {
                    // The step that begins the later turn is no part of the leg's own cost.
                    legs.Add(leg.Close(from, entry.CostSoFar));
                    leg = new OpenLeg(previous);
                }
            }
            entry = previous;
        }
        if (leg.Cells != null || legs.Count == 0)
            legs.Add(leg.Close(cell, entry.CostSoFar));
        legs.Reverse();
        cellPathWithTransformation = new(entry.Movable, legs, canMoveTo);
        return true;
    }

    /// <summary>From where the unit stands; false for one that is carried.</summary>
    public static bool TryFindPath(ABaseUnit unit, ABaseCell? destinationCell, IGameWorld gameWorld, int maxTurns, bool useVisibilityCheck, out CellPathWithTransformation path) =>
        TryFindPath(unit.ContainerLocation as ABaseCell, destinationCell, unit, gameWorld, maxTurns, useVisibilityCheck, out path);

    public static bool TryFindPath(ABaseCell? originCell, ABaseCell? destinationCell, ICellMovable movedObject, IGameWorld gameWorld, int maxTurns,
        bool useVisibilityCheck, out CellPathWithTransformation cellPath)
    {
        cellPath = default;
        return originCell is not null && destinationCell is not null && TryGetPathFromMovementCostGraph(
            CreateMovementCostGraphUntilDistanceWithHeuristic(originCell, movedObject, gameWorld, maxTurns, useVisibilityCheck, HexHeuristic), destinationCell, out cellPath);
    }

    /// <summary>Makes each way when it is asked for. The graph must not change meanwhile.</summary>
    /// <param name="onlyMovableTo">Leaves out cells where the unit may not stop, its own among them.</param>
    public static IEnumerable<DestinationPathPair> EnumerateTransformablePaths(Dictionary<ABaseCell, CellMovementCostWithTransform> cellMovementCosts, bool onlyMovableTo) =>
        EnumerateTransformablePathsUntilDistance(cellMovementCosts, int.MaxValue, onlyMovableTo, includeOriginCell: false);

    /// <param name="maxTurns">1 gives the ways of the present turn.</param>
    /// <param name="includeOriginCell">Also among cells where the unit may stop.</param>
    public static IEnumerable<DestinationPathPair> EnumerateTransformablePathsUntilDistance(Dictionary<ABaseCell, CellMovementCostWithTransform> cellMovementCosts,
        int maxTurns, bool onlyMovableTo, bool includeOriginCell)
    {
        foreach (var (cell, entry) in cellMovementCosts)
            if (entry.TurnCountSoFar < maxTurns && (!onlyMovableTo || entry.CanMoveTo || includeOriginCell && entry.FromCell is null)
                && TryGetPathFromMovementCostGraph(cellMovementCosts, cell, out var path))
                yield return new(cell, path);
    }

    public static IEnumerable<DestinationPathPair> EnumerateTransformablePathsUntilDistance(ABaseCell originNode, ICellMovable movedObject, IGameWorld gameWorld,
        int maxTurns, bool useVisibilityCheck, bool onlyMovableTo) =>
        EnumerateTransformablePaths(CreateMovementCostGraphUntilDistance(originNode, movedObject, gameWorld, maxTurns, useVisibilityCheck), onlyMovableTo);

    public static void FindAllPathsUntilDistance(ABaseCell originNode, ICellMovable movedObject, IGameWorld gameWorld, int maxTurns, bool useVisibilityCheck,
        bool onlyMovableTo, Action<ABaseCell, CellPathWithTransformation> addPathCallback)
    {
        foreach (var (destination, path) in EnumerateTransformablePathsUntilDistance(originNode, movedObject, gameWorld, maxTurns, useVisibilityCheck, onlyMovableTo))
            addPathCallback(destination, path);
    }

    public static void FindAllPathsUntilDistance(ABaseCell originNode, ICellMovable movedObject, IGameWorld gameWorld, int maxTurns,
        IPathCollectionFactory pathCollectionFactory, bool useVisibilityCheck, bool onlyMovableTo) =>
        FindAllPathsUntilDistance(originNode, movedObject, gameWorld, maxTurns, useVisibilityCheck, onlyMovableTo, pathCollectionFactory.AddPath);

    /// <summary>Adds to the given paths, which must not lead to any of the same cells, or to new ones.</summary>
    public static Dictionary<ABaseCell, CellPathWithTransformation> FindAllPathsUntilDistance(ABaseCell originNode, ICellMovable movedObject, IGameWorld gameWorld,
        int maxTurns, bool useVisibilityCheck, bool onlyMovableTo, Dictionary<ABaseCell, CellPathWithTransformation>? destPaths = null) =>
        FindPathsUntilTurnNumberFromMovementCosts(CreateMovementCostGraphUntilDistance(originNode, movedObject, gameWorld, maxTurns, useVisibilityCheck),
            int.MaxValue, onlyMovableTo, includeOriginCell: false, destPaths);

    public static Dictionary<ABaseCell, CellPathWithTransformation> FindPathsUntilTurnNumberFromMovementCosts(
        Dictionary<ABaseCell, CellMovementCostWithTransform> cellMovementCosts, int maxTurns, bool onlyMovableTo, bool includeOriginCell,
        Dictionary<ABaseCell, CellPathWithTransformation>? destPaths = null)
    {
        destPaths ??= new(cellMovementCosts.Count);
        foreach (var (destination, path) in EnumerateTransformablePathsUntilDistance(cellMovementCosts, maxTurns, onlyMovableTo, includeOriginCell))
            destPaths.Add(destination, path);
        return destPaths;
    }

    /// <summary>A leg on the way back to the origin: its cells are found from the last to the first.</summary>
    private struct OpenLeg(in CellMovementCostWithTransform end)
    {
        private readonly Fixed64 _endCost = end.CostSoFar;
        private readonly int _turn = end.TurnCountSoFar;
        private readonly ICellMovable _movable = end.Movable;
        private List<Fixed64>? _stepCosts;

        public List<ABaseCell>? Cells { get; private set; }

        public void Add(ABaseCell cell, Fixed64 stepCost)
        {
            (Cells ??= []).Add(cell);
            (_stepCosts ??= []).Add(stepCost);
        }

        public readonly PartialPath Close(ABaseCell origin, Fixed64 costBefore, UnitTransformation transformation = default) =>
            new(new CellPath(origin, Cells, _endCost - costBefore), _stepCosts, _turn, _movable, transformation);
    }
}
