/*
 * Works out where the selected unit can go and whom it can act on, and paints the answer on the
 * map. UpdateReachableCellMarks fills CellsInRange and the shadow list, UpdateAttackCellMarks
 * fills UnitsInRange, and the highlight handlers draw a path over those marks and then restore
 * them from CellsInRange. The updates append to the shadow and unit lists, so ForgetReach has to
 * run before they are filled again.
 */
namespace Tavu.TurnBasedGame.Flow;

public partial class UnitSelectedState
{
    /// <summary>The unit can go there this turn.</summary>
    public List<ABaseCell> CellsInRange { get; set; } = [];

    /// <summary>It can attack or strengthen them.</summary>
    public List<ABaseUnit> UnitsInRange { get; set; } = [];

    /// <summary>Hidden cells for which it may set out.</summary>
    public List<ABaseCell> InaccessibleCellsInShadow { get; } = [];

    /// <summary>The way to the cell under the pointer.</summary>
    public List<ABaseCell> CurrentHighlightedPath { get; protected set; } = [];

    public override void OnCellHighlighted(ABaseCell cell)
    {
        base.OnCellHighlighted(cell);
        if (!CellsInRange.Contains(cell))
            return;
        CurrentHighlightedPath = Unit.FindPath(World.Cells, cell) ?? [];
        foreach (var step in CurrentHighlightedPath)
            step.MarkAsPath();
    }

    /// <summary>
    /// Path steps inside CellsInRange go back to the reachable mark, the others lose their mark.
    /// </summary>
    public override void OnCellDehighlighted(ABaseCell cell)
    {
        base.OnCellDehighlighted(cell);
        foreach (var step in CurrentHighlightedPath)
            Mark(step, CellsInRange.Contains(step));
    }

    protected virtual void UpdateReachableCellMarks()
    {
        // A unit whose parent container is no cell has no place to measure from, so old marks are
        // wiped and no list is filled.
        if (!Unit.TryCastParentContainerToCell(out ABaseCell? unitCell))
        {
            foreach (var cell in World.Cells)
                cell.UnMark();
            return;
        }
        if (Unit.MovementPoints <= Fixed64.Zero)
            return;
        CellsInRange = [.. Unit.CreateCachedPaths(Fixed64.One, useVisibilityCheck: !AllowMovementToHiddenCells)?.Keys ?? Enumerable.Empty<ABaseCell>()];
        var reachable = CellsInRange.ToHashSet();
        foreach (var cell in World.Cells)
        {
            if (!cell.Exists())
                continue;
            // Reachable cells are ruled out first, so no cell lands in both lists.
            var isInShadow = !reachable.Contains(cell) && IsInShadow(cell, unitCell);
            if (isInShadow)
                InaccessibleCellsInShadow.Add(cell);
            Mark(cell, isInShadow || reachable.Contains(cell));
        }
    }

    protected virtual void UpdateAttackCellMarks()
    {
        if (!Unit.CanAttack || !Unit.TryCastParentContainerToCell(out ABaseCell? unitCell) || Unit.GetOwnerPlayer() is not { } player)
            return;
        foreach (var other in World.Units)
        {
            // Units on cells that the owner has not revealed are left out, so a mark does not give
            // them away.
            if (other == Unit || !other.Exists() || !other.TryCastParentContainerToCell(out ABaseCell? cell) || !cell.IsRevealedForPlayer(player.PlayerNumber))
                continue;
            if (!Unit.CanAttackUnitFromCell(other, unitCell, onlyIfEnemy: true) && !Unit.CanBoostUnit(other))
                continue;
            other.MarkAsReachableEnemy(Unit);
            UnitsInRange.Add(other);
        }
    }

    /// <summary>The same state may be entered again when the unit has moved or acted.</summary>
    private void ForgetReach()
    {
        CellsInRange = [];
        UnitsInRange = [];
        InaccessibleCellsInShadow.Clear();
        CurrentHighlightedPath = [];
        IsCellUnitTechnologyAvailable = false;
    }

    /// <summary>
    /// The limit is the unit's maximum movement, not what is left of it: with a maximum of 3 and 1
    /// point left, a hidden cell 3 away counts and one 4 away does not.
    /// </summary>
    private bool IsInShadow(ABaseCell cell, ABaseCell unitCell) =>
        AllowMovementToHiddenCells && Unit.GetOwnerPlayer() is { } player && !cell.IsRevealedForPlayer(player.PlayerNumber)
        && cell.GetCellDistance(unitCell) <= Unit.BaseData.MaxMovementPoints;

    private static void Mark(ABaseCell cell, bool isReachable)
    {
        if (isReachable)
            cell.MarkAsReachable();
        else
            cell.UnMark();
    }
}
