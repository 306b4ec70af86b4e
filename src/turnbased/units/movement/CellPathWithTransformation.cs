using System.Text;

namespace Tavu.TurnBasedGame.Units;

/// <summary>A way over one or more turns, on foot and by ship.</summary>
/// <param name="TargetMovable">The unit in the form in which it sets out.</param>
/// <param name="PartialPaths">Its legs in the order of travel. Copies of a way share them.</param>
/// <param name="CanMoveTo">It may stop at the destination.</param>
public readonly record struct CellPathWithTransformation(ICellMovable? TargetMovable, List<PartialPath>? PartialPaths, bool CanMoveTo)
{
    /// <summary>Where the first leg's cells begin: the water, if the way begins with boarding.</summary>
    public ABaseCell? OriginCell => PartialPaths is [var first, ..] ? first.CellPath.OriginCell : null;
    public ABaseCell? DestinationCell => IsValidPath() ? LastLeg.GetDestinationCell() : null;

    private PartialPath LastLeg => PartialPaths![^1];

    public bool IsValidPath() => PartialPaths is [var first, ..] && first.IsValid();

    public ABaseCell? GetDestinationCell() => IsValidPath() ? LastLeg.CellPath.DestinationCell ?? LastLeg.CellPath.OriginCell : null;

    /// <summary>Also for a way that leads nowhere.</summary>
    public ABaseCell? GetDestinationCellOrOrigin() => PartialPaths is { Count: > 0 } ? LastLeg.GetDestinationCellOrOrigin() : null;

    public ICellMovable? GetMovableAtDestination() => IsValidPath() ? LastLeg.Movable : null;
    public bool TryGetMovableAtDestination([NotNullWhen(true)] out ICellMovable? movable) => (movable = GetMovableAtDestination()) != null;

    /// <summary>0 is the present turn.</summary>
    public int GetTurnCountAtDestination() => IsValidPath() ? LastLeg.TurnNumber : -1;
    public Fixed64 GetMoveCostAtDestination() => IsValidPath() ? LastLeg.GetMoveCostAtDestination() : Fixed64.MaxValue;

    public bool IsValidAndMovableTo() => CanStopAtDestination() == true;
    public bool IsDestinationCellInaccessible() => CanStopAtDestination() == false;

    /// <summary>Cuts the way itself down to what can be walked this turn, up to a cell where the unit may stop.</summary>
    public CellPathWithTransformation ClampToCurrentlyUsablePath()
    {
        if (!IsValidPath())
            return this;
        var legs = PartialPaths!;
        var origin = legs[0].GetOriginCell();
        if (legs[0].TurnNumber > 0)
        {
            legs[0] = PartialPath.GetImmovable(origin);
            return this with { CanMoveTo = false };
        }
        var later = legs.FindIndex(leg => leg.TurnNumber > 0);
        if (later >= 0)
            legs.RemoveRange(later, legs.Count - later);
        while (IsDestinationCellInaccessible())
        {
            DropDestination(legs);
            if (legs.Count == 0)
                legs.Add(PartialPath.GetImmovable(origin));
        }
        return this with { CanMoveTo = IsValidAndMovableTo() };
    }

    /// <summary>Whether the unit can set out on this way at all.</summary>
    public bool BasicValidation(ABaseUnit unit)
    {
        var problem = FindProblem(unit);
        if (problem != null)
            Debug.LogError($"[CellPathWithTransformation] BasicValidation() - {problem}", unit);
        return problem == null;
    }

    /// <summary>What keeps the unit from setting out on this way, in words. Null when nothing does.</summary>
    public string? FindProblem(ABaseUnit unit) =>
        unit.MovementPoints == Fixed64.Zero ? "MovementPoints == 0"
        : unit.MovementActionPoints == 0 ? "MovementActionPoints == 0"
        : !IsValidPath() ? "Invalid path"
        : !ReferenceEquals(unit, TargetMovable) ? "Unit is not the target movable object for the move event"
        : null;

    /// <summary>For log lines.</summary>
    public string PrintPath()
    {
        var text = new StringBuilder($"CellPath to {GetDestinationCellOrOrigin()?.OffsetCoord}:");
        foreach (var leg in PartialPaths ?? [])
        {
            text.Append($"\nAs object '{leg.Movable}' from {leg.CellPath.OriginCell.OffsetCoord} : ");
            for (var i = (leg.CellPath.Path?.Count ?? 0) - 1; i >= 0; i--)
                text.Append($"{leg.CellPath.Path![i].OffsetCoord}:{(i < leg.MovementCosts?.Count ? leg.MovementCosts[i] : "?")}{(i > 0 ? ", " : "")}");
        }
        return text.ToString();
    }

    /// <summary>Null when nobody can tell.</summary>
    private bool? CanStopAtDestination() =>
        IsValidPath() && LastLeg is { Movable: { } movable } leg && leg.GetDestinationCell() is { } cell ? HexPathfinding.IsUnitMovableToCell(cell, movable) : null;

    /// <summary>A leg in the unit's first form is given up whole, one after a change of form cell by cell.</summary>
    private static void DropDestination(List<PartialPath> legs)
    {
        var (path, costs) = (legs[^1].CellPath.Path, legs[^1].MovementCosts);
        if (path is not { Count: > 0 } || !legs[^1].UnitTransformation.IsValid())
        {
            legs.RemoveAt(legs.Count - 1);
            return;
        }
        path.RemoveAt(0);
        if (costs is { Count: > 0 })
            costs.RemoveAt(0);
    }
}
