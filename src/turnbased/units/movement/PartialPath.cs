namespace Tavu.TurnBasedGame.Units;

/// <summary>A change of form on the way, as into a boat.</summary>
/// <param name="FromCell">The last cell in the form before.</param>
/// <param name="MovementCost">Of the step that changes the form.</param>
public readonly record struct UnitTransformation(ABaseCell? FromCell, Fixed64 MovementCost)
{
    public bool IsValid() => FromCell.Exists();
}

/// <summary>
/// A leg: what is walked in one form and in one turn. It may begin with a change of form; then its path begins at the first
/// cell in the new form, which may be all there is to it.
/// </summary>
/// <param name="MovementCosts">Of each step, in the order of the path's cells.</param>
/// <param name="TurnNumber">0 is the present turn.</param>
/// <param name="Movable">The form. A recorded way does not know it.</param>
public readonly record struct PartialPath(CellPath CellPath, List<Fixed64>? MovementCosts, int TurnNumber, ICellMovable? Movable, UnitTransformation UnitTransformation = default)
{
    /// <summary>Stays where it is.</summary>
    public static PartialPath GetImmovable(ABaseCell originCell) => new(new CellPath(originCell, null, Fixed64.Zero), null, 0, null);

    public bool IsValid() => UnitTransformation.IsValid() || CellPath.IsValidPathToOtherCell();

    public ABaseCell? GetDestinationCell() => CellPath.DestinationCell ?? (UnitTransformation.IsValid() ? CellPath.OriginCell : null);
    public ABaseCell GetDestinationCellOrOrigin() => GetDestinationCell() ?? CellPath.OriginCell;

    /// <summary>Where the unit stands before the leg, also when it begins with a change of form.</summary>
    public ABaseCell GetOriginCell() => UnitTransformation.IsValid() ? UnitTransformation.FromCell! : CellPath.OriginCell;

    /// <summary>Of the first step. It is no price of the way.</summary>
    public Fixed64 GetMoveCostAtDestination() =>
        MovementCosts is [.., var cost] ? cost : UnitTransformation.IsValid() ? UnitTransformation.MovementCost : Fixed64.MaxValue;
}
