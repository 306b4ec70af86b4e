/*
 * Runs the time during which one unit is selected, from its marks to the order that the player
 * gives. OnStateEnter clears the lists of reach and, for a unit of the current player, fills them
 * again; the click handlers then read those lists to choose between moving, acting and selecting
 * something else. Orders leave as events on the MapEventAggregator, so nothing here moves or harms
 * a unit directly. OnStateExit still needs the lists to decide how the unit is shown afterwards,
 * which is why they are emptied on entry and not on exit.
 */
using Engine.Animation;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// A unit is selected: the cells and units in its reach are marked. A tap there sends it; in this game <c>HexUnitSelectedState</c>
/// does that, by land and water.
/// </summary>
public class UnitSelectedState : AGameState, IHasTargetObject<ABaseUnit>
{
    public UnitSelectedState(AGameStateController gameStateController, ABaseUnit baseUnit) : base(gameStateController)
    {
        Unit = baseUnit;
        // Read once here; without a game mode, hidden cells are closed to movement.
        AllowMovementToHiddenCells = World.MapData.GameMode.OrNull()?.AllowMovementToHiddenCells ?? false;
    }

    public ABaseUnit Unit { get; }
    public virtual ABaseUnit Target => Unit;
    object IHasTargetObject.Target => Target;

    /// <summary>Its player can do something with it where it stands.</summary>
    public bool IsCellUnitTechnologyAvailable { get; set; }
    /// <summary>
    /// Units that can be boosted are in the same list, so one of those alone makes this true.
    /// </summary>
    public bool HasEnemyInRange => UnitsInRange.Count > 0;

    /// <summary>Units may set out for cells that their player has not seen yet.</summary>
    protected bool AllowMovementToHiddenCells { get; }
    protected IGameWorld World => GameStateController.World;
    /// <summary>
    /// A unit without an owner gives null here, which equals no number, so it counts as not owned.
    /// </summary>
    protected bool IsUnitOfCurrentPlayer => Unit.GetOwnerPlayer()?.PlayerNumber == World.CurrentPlayerNumber;

    /// <summary>The unit can go there this turn.</summary>
    public List<ABaseCell> CellsInRange { get; set; } = [];

    /// <summary>It can attack or strengthen them.</summary>
    public List<ABaseUnit> UnitsInRange { get; set; } = [];

    /// <summary>Hidden cells for which it may set out.</summary>
    public List<ABaseCell> InaccessibleCellsInShadow { get; } = [];

    /// <summary>The way to the cell under the pointer.</summary>
    public List<ABaseCell> CurrentHighlightedPath { get; protected set; } = [];

    /// <summary>
    /// Must clear old reach before anything else, since the mark methods append to lists. A unit
    /// that is not the current player's is shown as selected but gets no reach, so its lists stay
    /// empty and taps on other units or on cells only select.
    /// </summary>
    public override void OnStateEnter()
    {
        ForgetReach();
        if (!Unit.Exists())
            return;
        // Paired with the removal in OnStateExit; OnUnitDefeated removes it too when the unit
        // leaves the map.
        Unit.OnMapEntityRemoveFromMap += OnUnitDefeated;
        var isOwn = IsUnitOfCurrentPlayer;
        Unit.UnitSelectedHandler(isOwn ? EntityRelation.Owned : EntityRelation.Enemy);
        FindCityOfLand()?.OnCityLandSelected(unit: true);
        if (Unit is IVisualMapEntity visual && visual.TryGetVisibleModelTransform(out var model))
            model.TweenPunchScale(new Vector3(0.1f, 0.3f, 0.1f), 0.3f, vibrato: 2, elasticity: 0);
        if (!isOwn)
            return;
        // Stays false, as ForgetReach left it, when the player has no research tree or the unit
        // stands on no cell.
        if (World.CurrentPlayer is ATechPlayer player && player.ResearchTree.Exists())
            IsCellUnitTechnologyAvailable = Unit.TryCastParentContainerToCell(out ABaseCell? cell)
                && player.ResearchTree.IsAnyCellUnitTechnologyAvailable(World, cell, player.PlayerNumber);
        UpdateReachableCellMarks();
        UpdateAttackCellMarks();
    }

    public override void OnStateExit()
    {
        // The unit may be gone by now, for instance when its removal from the map ended this
        // state.
        if (Unit.Exists())
        {
            Unit.OnMapEntityRemoveFromMap -= OnUnitDefeated;
            // Gives back the paths that CreateCachedPaths built in MarkReachableCells.
            Unit.ReleaseCachedPaths();
            FindCityOfLand()?.OnCityLandDeselected();
            ShowUnitDeselected();
        }
        // Marked targets return to their normal look and keep their relation; those that no longer
        // exist are skipped.
        foreach (var unit in UnitsInRange)
            if (unit.Exists())
                unit.SetState(new UnitStateNormal(unit, unit.UnitState.Relation));
        foreach (var cell in World.Cells)
            cell.UnMark();
    }

    /// <summary>
    /// Tries the cells in reach first, then the hidden ones, and otherwise selects the cell.
    /// Without movement to hidden cells a taken cell in reach is selected instead of entered; with
    /// it, the move is requested even if the cell is taken.
    /// </summary>
    public override void OnCellClicked(ABaseCell cell)
    {
        if (Unit.IsMoving)
            return;
        if (CellsInRange.Contains(cell) && (AllowMovementToHiddenCells || !cell.IsTaken))
            Move(Unit.FindCellPath(World.Cells, cell));
        else if (InaccessibleCellsInShadow.Contains(cell))
            Move(Unit.FindClosestCashedPath(cell));
        else
            GameStateController.SelectCell(cell);
    }

    public override void OnUnitClicked(ABaseUnit unit)
    {
        // A tap on the selected unit itself changes nothing.
        if (unit == Unit || Unit.IsMoving)
            return;
        // A unit on a hidden cell is not known to the player, so the tap counts as one on the cell
        // and sends the selected unit there instead of selecting the other.
        if (unit.TryCastParentContainerToCell(out ABaseCell? cell) && InaccessibleCellsInShadow.Contains(cell))
            OnCellClicked(cell);
        else if (UnitsInRange.Contains(unit) && Unit.CanAttack)
            ActOn(unit);
        else
            GameStateController.SelectUnit(unit);
    }

    public void OnUnitDefeated(IMapEntity mapEntity)
    {
        mapEntity.OnMapEntityRemoveFromMap -= OnUnitDefeated;
        GameStateController.GameState = new WaitingForInputState(GameStateController);
    }

    public override void OnCellHighlighted(ABaseCell cell)
    {
        base.OnCellHighlighted(cell);
        // Hidden cells and cells out of reach show no path; the last path stays in the list.
        if (!CellsInRange.Contains(cell))
            return;
        CurrentHighlightedPath = Unit.FindPath(World.Cells, cell) ?? [];
        foreach (var step in CurrentHighlightedPath)
            step.MarkAsPath();
    }

    public override void OnCellDehighlighted(ABaseCell cell)
    {
        base.OnCellDehighlighted(cell);
        foreach (var step in CurrentHighlightedPath)
        {
            // The path mark has to go first; only then does a step in reach get its reachable mark
            // back.
            step.UnMark();
            if (CellsInRange.Contains(step))
                step.MarkAsReachable();
        }
    }

    /// <summary>The rules judge the move and let the player wait for it.</summary>
    protected virtual void Move(CellPath path) => GameStateController.MapEventAggregator?.Trigger(
        new UnitMoveEvent(Unit, path, World.CurrentPlayer, DirectMoveByPlayer: true, SpeedMultiplier: 1, Rotate: true));

    protected virtual void UpdateReachableCellMarks()
    {
        if (!Unit.TryCastParentContainerToCell(out ABaseCell? unitCell))
        {
            foreach (var cell in World.Cells)
                cell.UnMark();
            return;
        }
        // At zero points or less nothing is marked, and CellsInRange stays empty.
        if (Unit.MovementPoints > Fixed64.Zero)
            MarkReachableCells(unitCell);
    }

    protected virtual void MarkReachableCells(ABaseCell unitCell)
    {
        // Paths are checked against visibility only if hidden cells are closed to movement. A null
        // result becomes an empty list.
        CellsInRange = [.. Unit.CreateCachedPaths(Fixed64.One, useVisibilityCheck: !AllowMovementToHiddenCells)?.Keys ?? Enumerable.Empty<ABaseCell>()];
        // A set, because it is asked up to twice for each cell of the world.
        var reachable = CellsInRange.ToHashSet();
        foreach (var cell in World.Cells)
        {
            if (!cell.Exists())
                continue;
            var isInShadow = !reachable.Contains(cell) && IsInShadow(cell, unitCell);
            if (isInShadow)
                InaccessibleCellsInShadow.Add(cell);
            Mark(cell, isInShadow || reachable.Contains(cell));
        }
    }

    protected virtual void UpdateAttackCellMarks()
    {
        // Without an owner there is nobody whose view of the map could decide which targets are
        // visible.
        if (!Unit.CanAttack || !Unit.TryCastParentContainerToCell(out ABaseCell? unitCell) || Unit.GetOwnerPlayer() is not { } player)
            return;
        foreach (var other in World.Units)
        {
            if (other == Unit || !other.Exists() || !other.TryCastParentContainerToCell(out ABaseCell? cell) || !cell.IsRevealedForPlayer(player.PlayerNumber))
                continue;
            // Passes when either holds: an enemy that can be hit from the present cell, or a unit
            // that can be boosted.
            if (!Unit.CanAttackUnitFromCell(other, unitCell, onlyIfEnemy: true) && !Unit.CanBoostUnit(other))
                continue;
            other.MarkAsReachableEnemy(Unit);
            UnitsInRange.Add(other);
        }
    }

    /// <summary>
    /// Friendly units are boosted, others attacked. The deselection follows the action, so the
    /// action is triggered while the unit is still selected.
    /// </summary>
    private void ActOn(ABaseUnit unit)
    {
        if (GameStateController.MapEventAggregator is not { } events)
            return;
        if (Unit.IsUnitFriendly(unit))
            events.Trigger(new UnitBoostEvent(Unit, unit, World.CurrentPlayerNumber));
        else
            events.Trigger(new UnitAttackPAEvent(Unit, unit, World.CurrentPlayer!, ReplaceDefeatedUnit: true));
        events.Trigger(new DeselectAllEvent());
    }

    /// <summary>
    /// Depends on the lists from entry. An owned unit with 0 cells and 1 target returns to normal,
    /// while one with 0 cells and 0 targets is shown as finished. Hidden cells do not count here.
    /// </summary>
    private void ShowUnitDeselected()
    {
        if (!IsUnitOfCurrentPlayer)
        {
            Unit.UnitDeselectedHandler();
            Unit.SetState(new UnitStateNormal(Unit, Unit.UnitState.Relation));
        }
        else if (CellsInRange.Count > 0 || UnitsInRange.Count > 0)
        {
            Unit.SetState(new UnitStateNormal(Unit, EntityRelation.Owned));
        }
        else
        {
            Unit.UnitDeselectedHandler();
            Unit.SetState(new UnitStateMarkedAsFinished(Unit, EntityRelation.Owned));
        }
    }

    /// <summary>
    /// Null when the unit stands on no cell or the cell holds no OwnedLand.
    /// </summary>
    private BaseCity? FindCityOfLand() =>
        Unit.TryCastParentContainerToCell(out ABaseCell? cell) && cell.MapEntityContainer?.GetMapEntity<OwnedLand>() is { } land ? land.CastOwnerToCity<BaseCity>() : null;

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
    /// False for a unit without an owner. The distance goes straight from cell to cell and takes no
    /// account of a path.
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
