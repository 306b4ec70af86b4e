namespace Tavu.TurnBasedGame.Units;

/// <summary>
/// The ways that the unit can go in its present form. Those of the present turn are kept while it is selected. A unit that is
/// carried has none.
/// </summary>
public abstract partial class ABaseUnit
{
    private static readonly HexPathfinding SharedPathfinding = new();

    private Dictionary<ABaseCell, CellPath>? _cachedPaths;

    public HexPathfinding Pathfinding => SharedPathfinding;

    private ABaseCell? CellUnder => ContainerLocation as ABaseCell;

    public virtual bool IsAnyPathAvailable(bool useVisibilityCheck) =>
        CellUnder is { } cell && Pathfinding.IsAnyPathAvailable(cell, this, useVisibilityCheck);

    /// <summary>Finds the ways anew and keeps them.</summary>
    /// <param name="movementFactor">1 for the cells that it reaches this turn.</param>
    public virtual Dictionary<ABaseCell, CellPath>? CreateCachedPaths(Fixed64 movementFactor, bool useVisibilityCheck)
    {
        _cachedPaths?.Clear();
        return _cachedPaths = CreatePaths(movementFactor, useVisibilityCheck, _cachedPaths);
    }

    public virtual void ReleaseCachedPaths() => _cachedPaths = null;

    /// <summary>Adds to the given paths or to new ones.</summary>
    public Dictionary<ABaseCell, CellPath>? CreatePaths(Fixed64 movementFactor, bool useVisibilityCheck, Dictionary<ABaseCell, CellPath>? pathsDictionary) =>
        CachePathsInDistance(MovementPoints * movementFactor, useVisibilityCheck, pathsDictionary);

    /// <param name="maxDistance">What a way may cost.</param>
    public Dictionary<ABaseCell, CellPath>? CachePathsInDistance(Fixed64 maxDistance, bool useVisibilityCheck, Dictionary<ABaseCell, CellPath>? dest) =>
        CellUnder is { } cell ? HexPathfinding.FindAllPathsCachedUntilDistance(cell, this, maxDistance, useVisibilityCheck, dest) : null;

    /// <summary>From the destination back to the first step. Looks among the kept ways first.</summary>
    /// <param name="cells">Where the way may lead.</param>
    public virtual List<ABaseCell>? FindPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination)
    {
        if (CellUnder is not { } cell)
            return null;
        if (_cachedPaths?.TryGetValue(destination, out var kept) == true)
            return kept.Path;
        return Pathfinding.FindPath(GetGraphEdges(cells, cachedNeighbors: false)!, cell, destination);
    }

    /// <summary>The way with its price, from the destination back to the first step.</summary>
    public virtual CellPath FindCellPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination)
    {
        if (CellUnder is not { } cell)
            return default;
        return _cachedPaths?.TryGetValue(destination, out var kept) == true ? kept : ToCellPath(FindPath(cells, destination), cell);
    }

    /// <summary>Adds the price.</summary>
    public CellPath ToCellPath(List<ABaseCell>? path, ABaseCell originCell)
    {
        var way = new CellPath(originCell, path, Fixed64.Zero);
        var cost = Fixed64.Zero;
        for (var i = (path?.Count ?? 0) - 1; i >= 0; i--)
            cost += GetMovementCost(way.GetCellBefore(i), path![i], cost);
        return way with { MovementCost = cost };
    }

    /// <summary>The kept way that ends nearest to the destination; the unit stays if there is none.</summary>
    public virtual CellPath FindClosestCashedPath(ABaseCell destination)
    {
        if (CellUnder is not { } cell)
            return default;
        if (_cachedPaths == null)
            throw new InvalidOperationException($"The ways of {this} have not been searched yet");
        var closest = new CellPath(cell, [cell], Fixed64.Zero);
        var closestDistance = int.MaxValue;
        foreach (var (end, path) in _cachedPaths)
        {
            var distance = end.GetCellDistance(destination);
            if (distance < closestDistance)
                (closest, closestDistance) = (path, distance);
        }
        return closest;
    }

    /// <summary>What it can walk of the way now, up to a cell where it may stop.</summary>
    public virtual CellPath GetCurrentlyUsablePathTowards(CellPath cellPath, bool allowMovementToUnexploredCells)
    {
        if (MovementPoints >= cellPath.MovementCost || !cellPath.IsValidPathToOtherCell())
            return cellPath;
        var path = cellPath.Path!;
        var (cost, usableCost) = (Fixed64.Zero, Fixed64.Zero);
        var usableFrom = path.Count;
        for (var i = path.Count - 1; i >= 0; i--)
        {
            var (previous, cell) = (cellPath.GetCellBefore(i), path[i]);
            if (!IsCellAccessible(cell) || !IsCellTraversable(cell, previous) || !allowMovementToUnexploredCells && !IsCellVisible(cell))
                break;
            cost += GetMovementCost(previous, cell, cost);
            if (cost > MovementPoints)
                break;
            if (IsCellMovableTo(cell))
                (usableFrom, usableCost) = (i, cost);
        }
        if (usableFrom == path.Count)
            Debug.LogWarning($"[{GetType().Name}] MoveTowards() cant move towards destination even by one tile.", this);
        return new CellPath(cellPath.OriginCell, path[usableFrom..], usableCost);
    }

    /// <summary>
    /// For each cell where it may be, the neighbours that let it pass, with their price. So the last step of a way may lead onto water,
    /// where the unit needs a boat.
    /// </summary>
    /// <param name="cachedNeighbors">Also takes neighbours that are not among the cells.</param>
    public virtual Dictionary<ABaseCell, Dictionary<ABaseCell, int>>? GetGraphEdges(IReadOnlyList<ABaseCell> cells, bool cachedNeighbors)
    {
        if (CellUnder is not { } ownCell)
            return null;
        var wanted = cachedNeighbors ? null : cells.ToHashSet();
        Dictionary<ABaseCell, Dictionary<ABaseCell, int>> edges = new(cells.Count);
        foreach (var cell in cells)
        {
            if (!IsCellAccessible(cell) && !cell.Equals(ownCell))
                continue;
            var costs = edges[cell] = new(6);
            foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
                if (neighbour is not null && wanted?.Contains(neighbour) != false && IsCellTraversable(neighbour, cell))
                    costs[neighbour] = neighbour.MovementCost;
        }
        return edges;
    }
}
