namespace Tavu.TurnBasedGame.Units;

/// <summary>A change of form on the way, as into a boat.</summary>
/// <param name="FromCell">The last cell walked in the form before.</param>
public readonly record struct UnitTransformation(ABaseCell? FromCell, Fixed64 MovementCost)
{
    public bool IsValid() => FromCell.Exists();
}

/// <summary>What is walked in one form and in one turn. It may begin with a change of form.</summary>
/// <param name="MovementCosts">Of each step, in the order of the path's cells.</param>
/// <param name="TurnNumber">0 is the present turn.</param>
public readonly record struct PartialPath(CellPath CellPath, List<Fixed64>? MovementCosts, int TurnNumber, ICellMovable? Movable, UnitTransformation UnitTransformation = default);

/// <summary>A way in several legs, in the order in which they are travelled.</summary>
/// <param name="CanMoveTo">It may stop at the destination.</param>
public readonly record struct CellPathWithTransformation(ICellMovable? TargetMovable, List<PartialPath>? PartialPaths, bool CanMoveTo)
{
    /// <summary>A last leg without steps only changes the form: then its origin is the destination.</summary>
    public ABaseCell? DestinationCell => PartialPaths is [.., { CellPath: var last } leg]
        ? last.Path is [var cell, ..] ? cell : leg.UnitTransformation.IsValid() ? last.OriginCell : null
        : null;
}
