/*
 * Gives the test unit simple moves and attacks: one step to a free neighbour, and a blow at an
 * enemy next to the cell it strikes from. CanStillAct, a flag for the test to set, decides whether
 * it may act; the points in its data are not asked. The path methods meet in PathTo, which makes a
 * path of a single cell.
 */
namespace Larkmere.Tests.Map;

/// <summary>It reaches the cells around it, by foot and by sword, as long as it has points.</summary>
public sealed partial class TestUnit : IActorEntity
{
    public event System.EventHandler? OnActionAvailableChanged { add { } remove { } }

    public bool CanStillAct { get; set; } = true;
    public bool IsActionAvailable => CanStillAct;
    public bool IsSelected => UnitState is UnitStateMarkedAsSelected;
    public override bool CanAttack => CanStillAct;

    /// <summary>
    /// Null while the unit is nowhere or in something other than a TestCell; CreateCachedPaths then
    /// gives null too.
    /// </summary>
    private TestCell? Cell => ContainerLocation as TestCell;

    public bool UpdateActionAvailable(IGameWorld gameWorld) => CanStillAct;
    public void Select() => MapEvents.Raise(new SelectUnitEvent(this, FromClick: false));

    /// <summary>
    /// Measures from fromCell and not from where the unit stands, so an attack can be judged before
    /// the move. Attack range and onlyIfEnemy play no part.
    /// </summary>
    public override bool CanAttackUnitFromCell(ABaseUnit? other, ABaseCell? fromCell, bool onlyIfEnemy) =>
        GetRelationTo(other) == EntityRelation.Enemy && fromCell!.GetCellDistance(other!.ContainerLocation as ABaseCell) == 1;

    public override bool CanBoostUnit(ABaseUnit otherUnit) => false;

    /// <summary>
    /// Terrain, factor and visibility are ignored. The neighbours are there once TestWorld has
    /// called FindAllNeighbors.
    /// </summary>
    public override Dictionary<ABaseCell, CellPath>? CreateCachedPaths(Fixed64 movementFactor, bool useVisibilityCheck) =>
        Cell?.Neighbors!.OfType<ABaseCell>().Where(cell => !cell.IsTaken).ToDictionary(cell => cell, cell => PathTo(cell));

    /// <summary>
    /// Does not check that the destination is a neighbour: a far cell also gives a path of one
    /// step.
    /// </summary>
    public override List<ABaseCell>? FindPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination) => PathTo(destination).Path;
    public override CellPath FindCellPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination) => PathTo(destination);
    /// <summary>
    /// Picks the free neighbour nearest to the destination, so the path leads towards it without
    /// having to reach it. With a destination three cells away it ends on a neighbour two cells
    /// from it, if one is free. The unit has to stand on a cell.
    /// </summary>
    public override CellPath FindClosestCashedPath(ABaseCell destination) => CreateCachedPaths(Fixed64.One, false)!.Values.MinBy(path => path.Path![0].GetCellDistance(destination));

    private CellPath PathTo(ABaseCell cell) => new(Cell!, [cell], Fixed64.One);
}
