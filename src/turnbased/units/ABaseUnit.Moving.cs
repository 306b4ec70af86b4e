namespace Tavu.TurnBasedGame.Units;

/// <summary>Where the unit may go, and what a step costs.</summary>
public abstract partial class ABaseUnit
{
    private ABaseCell? _shownOnCell;

    public Fixed64 MovementPoints => BaseData.MovementPoints;
    public int MovementActionPoints => BaseData.MovementActionPoints;

    /// <summary>
    /// Where its picture finds out whether it can be seen: the cell on which it stands, or the one that it is just entering from
    /// the fog or leaving for it. It holds until the unit has changed its place.
    /// </summary>
    public ABaseCell? ShownOnCell { get => _shownOnCell ?? ContainerLocation as ABaseCell; set => _shownOnCell = value; }

    public virtual bool IsCellVisible(ABaseCell cell) => this.GetOwnerPlayer() is { } player && cell.IsRevealedForPlayer(player.PlayerNumber);

    /// <summary>Whether its terrain lets it go there at all.</summary>
    public virtual bool IsCellAccessible(ABaseCell cell) => BaseUnitMovementLogic.IsTerrainOpen(cell, BaseData, this.GetOwnerPlayer());

    /// <summary>Whether it may end its way there.</summary>
    public virtual bool IsCellMovableTo(ABaseCell cell) => !cell.IsTaken;

    /// <summary>Whether its way may lead over the cell.</summary>
    public virtual bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell) => BaseUnitMovementLogic.IsLetPast(targetCell, BaseData, this);

    /// <summary>Mind that some kinds of unit count what the way has cost so far.</summary>
    public virtual Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, Fixed64 currentCost) =>
        BaseUnitMovementLogic.GetStepCost(GetMovementCost(fromCell), GetMovementCost(toCell));

    public virtual Fixed64 GetMovementCost(ABaseCell cell) => BaseUnitMovementLogic.GetMovementCost(cell);

    public virtual bool HasEnoughMovePointFor(CellPath cellPath) => MovementPoints >= cellPath.MovementCost;
}
