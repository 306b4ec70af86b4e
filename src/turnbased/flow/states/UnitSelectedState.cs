namespace Tavu.TurnBasedGame.Flow;

/// <summary>A unit is selected: the cells and units in its reach are marked, and a tap there sends it.</summary>
public class UnitSelectedState : AGameState, IHasTargetObject<ABaseUnit>
{
    public UnitSelectedState(AGameStateController gameStateController, ABaseUnit baseUnit) : base(gameStateController) => Unit = baseUnit;

    public ABaseUnit Unit { get; }
    public virtual ABaseUnit Target => Unit;
    object IHasTargetObject.Target => Target;

    /// <summary>Its player can do something with it where it stands.</summary>
    public bool IsCellUnitTechnologyAvailable { get; set; }

    /// <summary>It can go there this turn.</summary>
    public List<ABaseCell> CellsInRange { get; set; } = [];

    /// <summary>It can attack or strengthen them.</summary>
    public List<ABaseUnit> UnitsInRange { get; set; } = [];

    /// <summary>Hidden cells that it may set out for.</summary>
    public List<ABaseCell> InaccessibleCellsInShadow { get; } = [];
    public List<ABaseCell> CurrentHighlightedPath { get; protected set; } = [];
    public bool HasEnemyInRange => UnitsInRange.Count > 0;

    protected bool AllowMovementToHiddenCells { get; }

    protected virtual void UpdateReachableCellMarks() => throw new NotImplementedException();
    protected virtual void UpdateAttackCellMarks() => throw new NotImplementedException();
}
