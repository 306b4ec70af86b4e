/*
 * Lands the unit carried by a boat on a cell, shows the jump as far as the fog allows, and removes
 * the boat. TryBeginStep takes the unit out and copies the boat's progress to it,
 * DisembarkAnimation shows the way, and EndStep charges the movement and announces the arrival.
 * SetAsComplete runs whatever of this has not happened yet, then puts the unit in its final place.
 * IsMovingBetweenCells marks a step that is begun but not charged, and _isRefused a landing that
 * failed.
 */
namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>
/// The crew of a boat jumps ashore, and the boat is gone. Skipped at any moment, the action leaves the match as if it had been
/// watched to the end.
/// </summary>
public class DisembarkUnitMoveAction : ATransportMoveAction
{
    private readonly AHexagonCell _targetCell;
    private ITransporterUnit? _transporterUnit;
    private AHexagonCell? _shipCell;
    private ABaseUnit? _transportedUnit;
    /// <summary>
    /// Once set, it stops a second attempt in SetAsComplete and keeps the boat from being removed
    /// with its crew aboard.
    /// </summary>
    private bool _isRefused;

    /// <param name="moveCost">As planned. The unit pays what the step costs it when it lands.</param>
    public DisembarkUnitMoveAction(AGameStateController gameStateController, ITransporterUnit transporterUnit, Fixed64 moveCost, AHexagonCell targetCell, bool rotate)
        : base(gameStateController, transporterUnit.GetOwnerPlayer(), transporterUnit.BaseData.MovementSpeed, rotate)
    {
        StringID = "DisembarkUnitMove";
        MoveCost = moveCost;
        _transporterUnit = transporterUnit;
        _targetCell = targetCell;
    }

    public Fixed64 MoveCost { get; }

    protected override IEnumerator CoroutineMethod()
    {
        if (!TryBeginStep())
            yield break;
        // Completion is checked before each piece, so a skipped animation can't move the unit away
        // from its final place.
        for (var way = DisembarkAnimation(_transportedUnit!, _shipCell!, _targetCell); !IsCompleted && way.MoveNext();)
            yield return null;
        EndStep();
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        // Still null when the action is skipped before its coroutine began, so the landing has to
        // be done here.
        if (_transportedUnit == null)
            TryBeginStep();
        EndStep();
        if (_isRefused)
            return;
        if (_transportedUnit.Exists())
        {
            _transportedUnit!.IsMoving = false;
            // A skip in mid-jump would otherwise leave the unit at part of its size.
            Scale(_transportedUnit, 1);
            _transportedUnit.Transform.LocalPosition = GetTargetPosition(_targetCell);
            UpdateAnimator(_transportedUnit, forceStop: true);
        }
        DestroyTransportUnit();
    }

    /// <summary>True when there is a step to be seen. A boat that can't land its crew keeps it.</summary>
    private bool TryBeginStep()
    {
        if (_isRefused || !_transporterUnit.Exists())
            return false;
        _shipCell = _transporterUnit!.ContainerLocation as AHexagonCell;
        if (_shipCell == null || !_transporterUnit.TransportContainer.TryDisembarkUnit(_targetCell, out _transportedUnit))
        {
            _isRefused = true;
            Debug.LogError($"[{nameof(DisembarkUnitMoveAction)}] Nobody can land at {_targetCell.OffsetCoord}; the boat stays where it is");
            return false;
        }
        // The boat is about to be removed, so its kills and level pass to the unit that lands.
        _transportedUnit.BaseData.KillCount = _transporterUnit.BaseData.KillCount;
        _transportedUnit.BaseData.Level = _transporterUnit.BaseData.Level;
        _transportedUnit.Transform.LocalPosition = _transporterUnit.GetPosition();
        // Without a change of cell there is no direction, cost or animation; the unit has landed
        // already, and SetAsComplete still places it and removes the boat.
        if (_shipCell == _targetCell)
            return false;
        _transportedUnit.PersistentData.Direction = _shipCell.GetNeighborDirection(_targetCell);
        RotateInDirection(_shipCell, _targetCell, _transportedUnit);
        // Set before the reveal is announced: a listener that skips the action then still finds a
        // step for EndStep to finish.
        IsMovingBetweenCells = true;
        RevealCellsAround(_transportedUnit.BaseData, OwnerPlayer, _targetCell);
        return true;
    }

    /// <summary>Once, whoever brings it about: the way's end or a listener that skips it.</summary>
    private void EndStep()
    {
        if (!IsMovingBetweenCells)
            return;
        // Cleared before the announcement, because a listener that skips the action comes back
        // here and would charge the movement twice.
        IsMovingBetweenCells = false;
        if (!_transportedUnit.Exists())
            return;
        _transportedUnit!.BaseData.MovementPoints -= _transportedUnit.GetMovementCost(_shipCell!, _targetCell, Fixed64.Zero);
        _transportedUnit.SetContainerLocation(_targetCell);
        Announce(new UnitEnteredCellEvent(_transportedUnit, _targetCell));
    }

    /// <summary>
    /// Clearing the field makes a repeated call do nothing.
    /// </summary>
    private void DestroyTransportUnit()
    {
        if (_transporterUnit.Exists())
            _transporterUnit!.RemoveFromGameWorld();
        _transporterUnit = null;
    }

    private IEnumerator DisembarkAnimation(ABaseUnit unit, AHexagonCell fromCell, AHexagonCell toCell)
    {
        unit.IsMoving = true;
        // With both cells in fog there is nothing to show, and SetAsComplete does the placing.
        if (!fromCell.IsRevealed && !toCell.IsRevealed)
        {
            SetFollowing(unit, false);
            yield break;
        }
        unit.ShownOnCell = fromCell.IsRevealed ? fromCell : toCell;
        unit.UpdateGraphic();
        // Coming out of fog, the unit starts halfway, at the height of its goal. This follows
        // UpdateGraphic, which may put the model onto the cell.
        if (!fromCell.IsRevealed)
            unit.Transform.LocalPosition = MiddleVector(fromCell.Transform.LocalPosition, GetTargetPosition(toCell)) with { Y = GetTargetPosition(toCell).Y };
        if (SetFollowing(unit, ShouldFollow))
            yield return null;
        UpdateAnimator(unit, forceStop: false);

        if (fromCell.IsRevealed)
        {
            RotateInDirection(fromCell, toCell, _transporterUnit!);
            var border = MiddlePosition(fromCell, toCell);
            // The jump covers only the way to the border; MoveTo does the second half if the
            // target can be seen. Towards fog, the landing height is that of the boat's cell.
            for (var jump = MoveUnitAndScaleShip(unit, toCell.IsRevealed ? border : border with { Y = fromCell.Transform.LocalPosition.Y }); jump.MoveNext();)
                yield return null;
        }
        if (toCell.IsRevealed)
        {
            for (var walk = MoveTo(GetTargetPosition(toCell), unit.Transform); walk.MoveNext();)
                yield return null;
            yield break;
        }
        SetFollowing(unit, false);
        unit.ShownOnCell = toCell;
        // ShownOnCell is already the fogged cell, so this stops the walking animation even without
        // forceStop.
        UpdateAnimator(unit, forceStop: false);
        unit.UpdateGraphic();
    }

    private IEnumerator MoveUnitAndScaleShip(ABaseUnit unit, Vector3 destination) => Jump(unit, destination, (progress, ground) =>
    {
        Scale(unit, progress);
        // The boat shrinks only to about 0.42 (1 - 1/1.73) by the end of the jump; it vanishes
        // when it is removed on completion.
        Scale(_transporterUnit, 1 - progress / MathF.Sqrt(3));
        if (_transporterUnit.Exists() && _transporterUnit!.TryGetModelTransform(out var model))
            model.LocalPosition = ground;
        // The camera gets the point on the ground, so it doesn't bob with the jump.
        OnVisibleUnitMoved(ground);
    });
}
