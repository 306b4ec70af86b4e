/*
 * Lets the player move the selected unit. Marking the reachable cells fills a cost graph for one
 * turn; highlighting a cell and clicking it both read their path from that graph. The move itself
 * is not made here but raised as an event. Leaving the state empties the graph.
 */
namespace Map.Rules;

/// <summary>A unit is selected. A tap in its reach sends it there, by land and water, if the rules agree.</summary>
public sealed class HexUnitSelectedState(AGameStateController gameStateController, ABaseUnit unit) : UnitSelectedState(gameStateController, unit)
{
    /// <summary>How each cell in reach is got to.</summary>
    public Dictionary<ABaseCell, CellMovementCostWithTransform> MovementCostGraph { get; } = [];

    public override void OnStateExit()
    {
        base.OnStateExit();
        MovementCostGraph.Clear();
    }

    public override void OnCellClicked(ABaseCell cell)
    {
        if (Unit.IsMoving)
            return;
        // A cell out of reach is selected instead. So is a taken one, but only while hidden cells
        // are closed to movement; otherwise the tap goes on to the path. A cell in reach without a
        // path does nothing.
        if (!CellsInRange.Contains(cell) || !AllowMovementToHiddenCells && cell.IsTaken)
            GameStateController.SelectCell(cell);
        else if (HexPathfinding.TryGetPathFromMovementCostGraph(MovementCostGraph, cell, out var path))
            World.MapEventAggregator.Trigger(new UnitCompoundMovePAEvent(Unit, path, World.CurrentPlayer!, DirectMoveByPlayer: true, Rotate: true));
    }

    public override void OnCellHighlighted(ABaseCell cell)
    {
        cell.MarkAsHighlighted();
        // Emptied before the early return, so that no old path remains when the new cell has none.
        CurrentHighlightedPath.Clear();
        if (Unit.IsMoving || !CellsInRange.Contains(cell) || !HexPathfinding.TryGetPathFromMovementCostGraph(MovementCostGraph, cell, out var path))
            return;
        // A path may have several legs. Each marks its origin and its steps, but the target is
        // left out: it keeps its highlight and does not enter the highlighted path.
        foreach (var leg in path.PartialPaths!)
        {
            if (!leg.CellPath.IsValidPathToOtherCell())
                continue;
            MarkStep(leg.CellPath.OriginCell);
            foreach (var step in leg.CellPath.Path!)
                if (step != cell)
                    MarkStep(step);
        }
    }

    public override void OnCellDehighlighted(ABaseCell cell)
    {
        base.OnCellDehighlighted(cell);
        // The highlight replaced the mark of reach, so it is put back.
        if (CellsInRange.Contains(cell))
            cell.MarkAsReachable();
    }

    protected override void MarkReachableCells(ABaseCell unitCell)
    {
        // The same dictionary is filled anew, and costs from an earlier position must not remain
        // in it.
        MovementCostGraph.Clear();
        HexPathfinding.CreateMovementCostGraphUntilDistance(unitCell, Unit, World, maxTurns: 1, useVisibilityCheck: !AllowMovementToHiddenCells, MovementCostGraph);
        // The graph may also hold cells on which the unit cannot end its move; only the others
        // count as in reach.
        CellsInRange = [.. MovementCostGraph.Where(entry => entry.Value.CanMoveTo).Select(entry => entry.Key)];
        // Goes through all cells of the world, not just those in reach, to clear marks that no
        // longer hold.
        foreach (var cell in World.Cells)
        {
            if (MovementCostGraph.TryGetValue(cell, out var reached) && reached.CanMoveTo)
                cell.MarkAsReachable();
            else
                cell.UnMark();
        }
    }

    private void MarkStep(ABaseCell cell)
    {
        cell.MarkAsPath();
        CurrentHighlightedPath.Add(cell);
    }
}
