namespace Tavu.TurnBasedGame.Units;

/// <summary>The ways that a unit can go, kept while it is selected. They are still to come.</summary>
public abstract partial class ABaseUnit
{
    public virtual bool IsAnyPathAvailable(bool useVisibilityCheck) => throw new NotImplementedException();
    public virtual Dictionary<ABaseCell, CellPath>? CreateCachedPaths(Fixed64 movementFactor, bool useVisibilityCheck) => throw new NotImplementedException();
    public virtual void ReleaseCachedPaths() { }
    public virtual List<ABaseCell>? FindPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination) => throw new NotImplementedException();
    public virtual CellPath FindCellPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination) => throw new NotImplementedException();
    public virtual CellPath FindClosestCashedPath(ABaseCell destination) => throw new NotImplementedException();
}
