namespace Tavu.TurnBasedGame.Units;

/// <summary>Where the unit may go, and what a step costs.</summary>
public abstract partial class ABaseUnit
{
    private static readonly Fixed64 Half = Fixed64.FromThousands(500);

    private ABaseCell? _shownOnCell;

    public Fixed64 MovementPoints => BaseData.MovementPoints;
    public int MovementActionPoints => BaseData.MovementActionPoints;

    /// <summary>
    /// Where its picture finds out whether it can be seen: the cell on which it stands, or the one that it is just entering from
    /// the fog or leaving for it. It holds until the unit has changed its place.
    /// </summary>
    public ABaseCell? ShownOnCell { get => _shownOnCell ?? ContainerLocation as ABaseCell; set => _shownOnCell = value; }

    public virtual bool IsCellVisible(ABaseCell cell) => this.GetOwnerPlayer() is { } player && cell.IsRevealedForPlayer(player.PlayerNumber);

    /// <summary>Whether its terrain lets it go there at all. What its kind or its player allows counts more than what its kind forbids.</summary>
    public virtual bool IsCellAccessible(ABaseCell cell)
    {
        var allowed = BaseData.AllowedTerrain;
        if (this.GetOwnerPlayer() is { } player)
            allowed |= player.GetAllowUnitMovementMaskFor(BaseData.BaseUnitPersistentData.UnitPreset);
        return (BaseData.ForbiddenTerrain & ~allowed & cell.Data.TerrainTilePreset!.TerrainTags) == 0;
    }

    /// <summary>Whether it may end its way there.</summary>
    public virtual bool IsCellMovableTo(ABaseCell cell) => !cell.IsTaken;

    /// <summary>Whether its way may lead over the cell: friends let each other pass.</summary>
    public virtual bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell)
    {
        if (!targetCell.IsTaken)
            return true;
        if (!BaseData.CanPassThroughFriendlyUnit)
            return false;
        return targetCell.Units is [var unit, ..] ? IsUnitFriendly(unit) : throw new InvalidOperationException("WTF, cell is taken but without unit?");
    }

    /// <summary>The mean of both cells. Mind that some kinds of unit count what the way has cost so far.</summary>
    public virtual Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, Fixed64 currentCost) =>
        (GetMovementCost(fromCell) + GetMovementCost(toCell)) * Half;

    public virtual Fixed64 GetMovementCost(ABaseCell cell) => BaseUnitMovementLogic.GetMovementCost(cell);

    public virtual bool HasEnoughMovePointFor(CellPath cellPath) => MovementPoints >= cellPath.MovementCost;
}
