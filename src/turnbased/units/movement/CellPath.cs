namespace Tavu.TurnBasedGame.Units;

/// <summary>Cells to walk. Two paths are equal when they lead to the same cell, and the cheaper one comes first.</summary>
/// <param name="OriginCell">Missing only in an empty path.</param>
/// <param name="Path">From the destination back to the first step; the origin is not in it.</param>
public readonly record struct CellPath(ABaseCell OriginCell, List<ABaseCell>? Path, Fixed64 MovementCost) : IComparable<CellPath>, IComparable
{
    public ABaseCell? DestinationCell => Path is [var destination, ..] ? destination : null;

    public bool IsValidPathToOtherCell() => Path is { Count: > 0 };

    /// <summary>From which cell the step at this place of the path sets out.</summary>
    public ABaseCell GetCellBefore(int index) => index + 1 < Path!.Count ? Path[index + 1] : OriginCell;

    public bool Equals(CellPath other) => Equals(DestinationCell, other.DestinationCell);
    public override int GetHashCode() => DestinationCell?.GetHashCode() ?? 0;

    public int CompareTo(CellPath other) => MovementCost.CompareTo(other.MovementCost);

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        CellPath other => CompareTo(other),
        _ => throw new ArgumentException($"{obj} is no path", nameof(obj)),
    };

    /// <summary>For log lines.</summary>
    public string PrintPath() =>
        $"CellPath to {DestinationCell!.OffsetCoord}: {string.Join(", ", Path!.Select(cell => cell.OffsetCoord))}  (Movement Cost: {MovementCost})";
}
