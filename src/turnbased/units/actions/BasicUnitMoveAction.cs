using Tavu_Local.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>
/// Walks a unit along a path in one form. Each step costs its points, takes the unit to the next cell and is used up: the path
/// is empty at the end, also for whoever made it.
/// </summary>
public class BasicUnitMoveAction : ABaseMoveAction
{
    private AHexagonCell? _currentPartialDestinationCell;
    private AHexagonCell? _currentPartialOriginCell;

    /// <param name="speedMod">1 is the unit's own speed.</param>
    /// <param name="directMovementByPlayer">The player has chosen this way.</param>
    public BasicUnitMoveAction(AGameStateController gameStateController, ABaseUnit unit, CellPath cellPath, float speedMod, bool directMovementByPlayer, bool rotate)
        : base(gameStateController, unit.GetOwnerPlayer(), unit.BaseData.MovementSpeed * speedMod, rotate)
    {
        StringID = "BasicUnitMove";
        CellPath = cellPath;
        Unit = unit;
        Transform = unit.Transform;
        DirectMovementByPlayer = directMovementByPlayer;
    }

    public CellPath CellPath { get; }
    public ABaseUnit Unit { get; }
    public bool DirectMovementByPlayer { get; }
    protected Transform Transform { get; }

    protected override IEnumerator CoroutineMethod()
    {
        yield return null;
        while (TryBeginStep(out var from, out var to))
        {
            for (var walk = MoveBetween(from, to); !IsCompleted && walk.MoveNext();)
                yield return null;
            EndStep();
        }
    }

    protected override void HandleCoroutineStarted()
    {
        base.HandleCoroutineStarted();
        if (Unit.Exists())
            Unit.IsMoving = true;
    }

    /// <summary>What is to be seen of one step. In the fog, nothing is.</summary>
    protected virtual IEnumerator MoveBetween(AHexagonCell fromCell, AHexagonCell toCell) => (fromCell.IsRevealed, toCell.IsRevealed) switch
    {
        (true, true) => Cross(fromCell, toCell),
        (true, false) => GoIntoFog(fromCell, toCell),
        (false, true) => ComeOutOfFog(fromCell, toCell),
        (false, false) => StayInFog(),
    };

    protected void RotateInDirection(AHexagonCell fromCell, AHexagonCell toCell) => RotateInDirection(fromCell, toCell, Unit);

    /// <summary>What a finished step means for the match.</summary>
    protected void OnMovedBetweenCells(ABaseUnit unit, AHexagonCell previousCell, AHexagonCell currentCell)
    {
        RotateInDirection(previousCell, currentCell, unit);
        unit.BaseData.MovementPoints -= unit.GetMovementCost(previousCell, currentCell, Fixed64.Zero);
        unit.TransferToContainerLocation(currentCell);
        Announce(new UnitEnteredCellEvent(unit, currentCell));
    }

    /// <summary>Does at once what is left of the way.</summary>
    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        EndStep();
        while (TryBeginStep(out _, out _))
            EndStep();
        if (!Unit.Exists())
            return;
        UpdateAnimator(Unit, forceStop: true);
        if (Unit.ContainerLocation is ABaseCell cell)
            Transform.LocalPosition = GetTargetPosition(cell);
        Unit.IsMoving = false;
    }

    /// <summary>False at the end of the way, and when the unit is gone.</summary>
    private bool TryBeginStep([NotNullWhen(true)] out AHexagonCell? from, [NotNullWhen(true)] out AHexagonCell? to)
    {
        (from, to) = (null, null);
        if (!Unit.Exists())
            return false;
        GiveWay();
        if (CellPath.Path is not [.., var next])
            return false;
        CellPath.Path.RemoveAt(CellPath.Path.Count - 1);
        from = _currentPartialOriginCell = _currentPartialDestinationCell ?? (AHexagonCell)CellPath.OriginCell;
        to = _currentPartialDestinationCell = (AHexagonCell)next;
        IsMovingBetweenCells = true;
        Announce(new UnitLeftCellEvent(Unit, from));
        RevealCellsAround(Unit.BaseData, OwnerPlayer, to);
        return true;
    }

    /// <summary>Somebody may have come to the goal since the unit set out: then the way ends before it, unless the unit only passes a friend by now.</summary>
    private void GiveWay()
    {
        if (Unit.ContainerLocation is ABaseCell { Units.Count: 1 })
            while (CellPath.Path is [var goal, ..] && !Unit.IsCellMovableTo(goal))
                CellPath.Path.RemoveAt(0);
    }

    /// <summary>Whoever hears of the step may skip the rest of the way, so the step counts as done before anybody is told.</summary>
    private void EndStep()
    {
        if (!IsMovingBetweenCells)
            return;
        IsMovingBetweenCells = false;
        if (Unit.Exists())
            OnMovedBetweenCells(Unit, _currentPartialOriginCell!, _currentPartialDestinationCell!);
    }

    private IEnumerator Cross(AHexagonCell fromCell, AHexagonCell toCell)
    {
        if (SetFollowing(Unit, ShouldFollow))
            yield return null;
        RotateInDirection(fromCell, toCell);
        UpdateAnimator(Unit, forceStop: false);
        for (var walk = MoveTo(MiddlePosition(fromCell, toCell), Transform); walk.MoveNext();)
            yield return null;
        for (var walk = MoveTo(GetTargetPosition(toCell), Transform); walk.MoveNext();)
            yield return null;
    }

    private IEnumerator GoIntoFog(AHexagonCell fromCell, AHexagonCell toCell)
    {
        if (SetFollowing(Unit, ShouldFollow))
            yield return null;
        RotateInDirection(fromCell, toCell);
        UpdateAnimator(Unit, forceStop: false);
        var border = MiddlePosition(fromCell, toCell) with { Y = fromCell.Transform.LocalPosition.Y };
        for (var walk = MoveTo(border, Transform); walk.MoveNext();)
            yield return null;
        SetFollowing(Unit, false);
        UpdateAnimator(Unit, forceStop: true);
        Unit.ShownOnCell = toCell;
        Unit.UpdateGraphic();
    }

    private IEnumerator StayInFog()
    {
        SetFollowing(Unit, false);
        yield break;
    }

    /// <summary>The graphic puts its model onto a cell when it shows it, so the model goes to the border after that.</summary>
    private IEnumerator ComeOutOfFog(AHexagonCell fromCell, AHexagonCell toCell)
    {
        var destination = GetTargetPosition(toCell);
        Unit.ShownOnCell = toCell;
        Unit.UpdateGraphic();
        Transform.LocalPosition = MiddleVector(fromCell.Transform.LocalPosition, destination) with { Y = destination.Y };
        RotateInDirection(fromCell, toCell);
        if (SetFollowing(Unit, ShouldFollow))
            yield return null;
        UpdateAnimator(Unit, forceStop: false);
        for (var walk = MoveTo(destination, Transform); walk.MoveNext();)
            yield return null;
    }
}
