using Engine.Animation;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// A unit is selected: the cells and units in its reach are marked, and a tap there sends it. This side says what taps mean,
/// the other one what is marked.
/// </summary>
public partial class UnitSelectedState : AGameState, IHasTargetObject<ABaseUnit>
{
    public UnitSelectedState(AGameStateController gameStateController, ABaseUnit baseUnit) : base(gameStateController)
    {
        Unit = baseUnit;
        AllowMovementToHiddenCells = World.MapData.GameMode.OrNull()?.AllowMovementToHiddenCells ?? false;
    }

    public ABaseUnit Unit { get; }
    public virtual ABaseUnit Target => Unit;
    object IHasTargetObject.Target => Target;

    /// <summary>Its player can do something with it where it stands.</summary>
    public bool IsCellUnitTechnologyAvailable { get; set; }
    public bool HasEnemyInRange => UnitsInRange.Count > 0;

    /// <summary>Units may set out for cells that their player has not seen yet.</summary>
    protected bool AllowMovementToHiddenCells { get; }
    protected IGameWorld World => GameStateController.World;
    protected bool IsUnitOfCurrentPlayer => Unit.GetOwnerPlayer()?.PlayerNumber == World.CurrentPlayerNumber;

    public override void OnStateEnter()
    {
        ForgetReach();
        if (!Unit.Exists())
            return;
        Unit.OnMapEntityRemoveFromMap += OnUnitDefeated;
        var isOwn = IsUnitOfCurrentPlayer;
        Unit.UnitSelectedHandler(isOwn ? EntityRelation.Owned : EntityRelation.Enemy);
        FindCityOfLand()?.OnCityLandSelected(unit: true);
        if (Unit is IVisualMapEntity visual && visual.TryGetVisibleModelTransform(out var model))
            model.TweenPunchScale(new Vector3(0.1f, 0.3f, 0.1f), 0.3f, vibrato: 2, elasticity: 0);
        if (!isOwn)
            return;
        if (World.CurrentPlayer is ATechPlayer player && player.ResearchTree.Exists())
            IsCellUnitTechnologyAvailable = Unit.TryCastParentContainerToCell(out ABaseCell? cell)
                && player.ResearchTree.IsAnyCellUnitTechnologyAvailable(World, cell, player.PlayerNumber);
        UpdateReachableCellMarks();
        UpdateAttackCellMarks();
    }

    public override void OnStateExit()
    {
        if (Unit.Exists())
        {
            Unit.OnMapEntityRemoveFromMap -= OnUnitDefeated;
            Unit.ReleaseCachedPaths();
            FindCityOfLand()?.OnCityLandDeselected();
            ShowUnitDeselected();
        }
        foreach (var unit in UnitsInRange)
            if (unit.Exists())
                unit.SetState(new UnitStateNormal(unit, unit.UnitState.Relation));
        foreach (var cell in World.Cells)
            cell.UnMark();
    }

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
        if (unit == Unit || Unit.IsMoving)
            return;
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

    /// <summary>The rules judge the move and let the player wait for it.</summary>
    protected virtual void Move(CellPath path) => GameStateController.MapEventAggregator?.Trigger(
        new UnitMoveEvent(Unit, path, World.CurrentPlayer, DirectMoveByPlayer: true, SpeedMultiplier: 1, Rotate: true));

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

    private BaseCity? FindCityOfLand() =>
        Unit.TryCastParentContainerToCell(out ABaseCell? cell) && cell.MapEntityContainer?.GetMapEntity<OwnedLand>() is { } land ? land.CastOwnerToCity<BaseCity>() : null;
}
