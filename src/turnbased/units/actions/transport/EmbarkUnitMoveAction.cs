/*
 * Boards a unit in two halves. The coroutine creates the boat, announces that the unit has left
 * its cell and plays the movement, while SetAsComplete makes the lasting changes: it puts the unit
 * into the boat's container and charges for the step. Both share _transporterUnit, which
 * CreateTransportUnit fills, so completion can tell whether that first part is still to be done.
 * Embark only moves, scales and hides models, choosing by which of the two cells is revealed.
 */
namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>
/// A land unit steps from the shore into a boat, which is made for it. Skipped at any moment, the action leaves the match as if
/// it had been watched to the end.
/// </summary>
public class EmbarkUnitMoveAction : ATransportMoveAction
{
    private readonly ABaseUnit _transportedUnit;
    private readonly BaseUnitPreset _transportUnitPreset;
    private readonly Fixed64 _moveCost;
    private readonly AHexagonCell _targetCell;
    private ITransporterUnit? _transporterUnit;

    /// <param name="moveCost">Of the step onto the water.</param>
    public EmbarkUnitMoveAction(AGameStateController gameStateController, ABaseUnit unit, BaseUnitPreset transportUnitPreset, Fixed64 moveCost,
        AHexagonCell targetCell, bool rotate) : base(gameStateController, unit.GetOwnerPlayer(), unit.BaseData.MovementSpeed, rotate)
    {
        StringID = "EmbarkUnitMove";
        _transportedUnit = unit;
        _transportUnitPreset = transportUnitPreset;
        _moveCost = moveCost;
        _targetCell = targetCell;
    }

    protected override IEnumerator CoroutineMethod()
    {
        // A unit that is gone, or that is not directly on a hexagon cell, gets no boat here;
        // SetAsComplete deals with both cases itself.
        if (!_transportedUnit.Exists() || _transportedUnit.ContainerLocation is not AHexagonCell fromCell)
            yield break;
        CreateTransportUnit(fromCell);
        Announce(new UnitLeftCellEvent(_transportedUnit, fromCell));
        // A listener to the announcement may already have completed the action. Testing
        // IsCompleted before the first MoveNext keeps Embark from setting IsMoving and the scales
        // again after completion has reset them.
        for (var way = Embark(fromCell, _targetCell); !IsCompleted && way.MoveNext();)
            yield return null;
    }

    /// <summary>The unit goes aboard and pays for the step.</summary>
    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (!_transportedUnit.Exists())
        {
            _transporterUnit?.RemoveFromGameWorld(); // Nobody is left to sail it.
            return;
        }
        // Still null when the action is completed before the coroutine got as far as the boat. If
        // the unit is on no hexagon cell either, no departure is announced and the boat takes the
        // unit's own direction.
        if (_transporterUnit == null)
        {
            var fromCell = _transportedUnit.ContainerLocation as AHexagonCell;
            if (fromCell != null)
                Announce(new UnitLeftCellEvent(_transportedUnit, fromCell));
            CreateTransportUnit(fromCell);
        }
        _transportedUnit.IsMoving = false;
        // The jump ends with the unit at scale 0, and a skip can leave the boat half grown, so
        // both return to full size here.
        Scale(_transportedUnit, 1);
        Scale(_transporterUnit, 1);
        if (!_transporterUnit!.TransportContainer.EmbarkUnit(_transportedUnit))
        {
            Debug.LogError($"[{nameof(EmbarkUnitMoveAction)}] {_transportedUnit.PresetName} can't go aboard and stays ashore");
            _transporterUnit.RemoveFromGameWorld();
            _transportedUnit.UpdateGraphic();
            return;
        }
        // Reached only after boarding succeeded, so a unit that stays ashore pays nothing. Unit
        // and boat keep separate points and each pays the full cost: with a cost of 1, both lose
        // 1.
        _transportedUnit.BaseData.MovementPoints -= _moveCost;
        _transporterUnit.BaseData.MovementPoints -= _moveCost;
        _transportedUnit.Transform.LocalPosition = GetTargetPosition(_targetCell);
    }

    /// <summary>Whoever hears of it may skip the rest, so the boat is known before anybody is told.</summary>
    private void CreateTransportUnit(AHexagonCell? fromCell)
    {
        _transporterUnit = GameStateController.World.CreateNewTransportUnit(_transportUnitPreset, _targetCell, OwnerPlayer, 0,
            GetDirection(fromCell, _targetCell), _transportedUnit.BaseData);
        (_transportedUnit.Owner as BaseCity)?.ForceUpdateData();
        RevealCellsAround(_transporterUnit.BaseData, OwnerPlayer, _targetCell);
    }

    private Direction GetDirection(AHexagonCell? fromCell, AHexagonCell toCell) =>
        Rotate && fromCell != null ? fromCell.GetNeighborDirection(toCell) : _transportedUnit.PersistentData.Direction;

    private IEnumerator Embark(AHexagonCell fromCell, AHexagonCell toCell)
    {
        _transportedUnit.IsMoving = true;
        // With both cells hidden there is nothing to play. IsMoving stays true until SetAsComplete
        // clears it.
        if (!fromCell.IsRevealed && !toCell.IsRevealed)
        {
            SetFollowing(_transportedUnit, false);
            yield break;
        }
        // Shrunk only if the target is revealed, because only the jump makes the boat grow again
        // before completion.
        if (toCell.IsRevealed)
            Scale(_transporterUnit, 0);
        if (!fromCell.IsRevealed)
            ComeOutOfFog(fromCell, toCell);
        RotateInDirection(fromCell, toCell, _transportedUnit);
        if (SetFollowing(_transportedUnit, ShouldFollow))
            yield return null;
        UpdateAnimator(_transportedUnit, forceStop: false);

        // From a hidden cell there is no walk: ComeOutOfFog has already put the model at the
        // border, where the jump starts.
        if (fromCell.IsRevealed)
        {
            var border = MiddlePosition(fromCell, toCell);
            for (var walk = MoveTo(toCell.IsRevealed ? border : border with { Y = fromCell.Transform.LocalPosition.Y }, _transportedUnit.Transform); walk.MoveNext();)
                yield return null;
        }
        if (toCell.IsRevealed)
            for (var jump = MoveUnitAndScaleShip(_transportedUnit, GetTargetPosition(toCell)); jump.MoveNext();)
                yield return null;
        else
            GoIntoFog(toCell);
    }

    /// <summary>
    /// Unit and boat change size in opposite directions: at progress 0.25 the unit is down to 0.75,
    /// while the boat follows GrowQuickly.
    /// </summary>
    private IEnumerator MoveUnitAndScaleShip(ABaseUnit unit, Vector3 destination) => Jump(unit, destination, (progress, _) =>
    {
        Scale(_transporterUnit, GrowQuickly(progress));
        Scale(unit, 1 - progress);
        OnVisibleUnitMoved(unit.Transform.LocalPosition);
    });

    /// <summary>The graphic puts its model onto a cell when it shows it, so the model goes to the border after that.</summary>
    private void ComeOutOfFog(AHexagonCell fromCell, AHexagonCell toCell)
    {
        var destination = GetTargetPosition(toCell);
        _transportedUnit.ShownOnCell = toCell;
        _transportedUnit.UpdateGraphic();
        _transportedUnit.Transform.LocalPosition = MiddleVector(fromCell.Transform.LocalPosition, destination) with { Y = destination.Y };
    }

    private void GoIntoFog(AHexagonCell toCell)
    {
        SetFollowing(_transportedUnit, false);
        // Set before UpdateGraphic, so that the refresh already goes by the hidden cell.
        _transportedUnit.ShownOnCell = toCell;
        UpdateAnimator(_transportedUnit, forceStop: false);
        _transportedUnit.UpdateGraphic();
    }
}
