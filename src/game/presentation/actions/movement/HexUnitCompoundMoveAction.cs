using Map.AI;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Presentation;

/// <summary>
/// Leads a unit along a way with several legs. It puts each boarding, landing and walk before itself on the track and goes on when that
/// has played. What is behind it on the track waits until the unit has arrived.
/// </summary>
/// <param name="directMovementByPlayer">A way that a player has ordered ends the unit's moves for this turn.</param>
public sealed class HexUnitCompoundMoveAction : ACoroutineSequenceAction
{
    private readonly AGameStateController _gameStateController;
    private readonly CellPathWithTransformation _path;
    private readonly bool _directMovementByPlayer;
    private readonly int _startEntityID;

    /// <summary>In its present form.</summary>
    private ABaseUnit? _unit;

    public HexUnitCompoundMoveAction(AGameStateController gameStateController, ABaseUnit unit, CellPathWithTransformation path, bool directMovementByPlayer)
    {
        StringID = "UnitCompoundMove";
        _gameStateController = gameStateController;
        _unit = unit;
        _path = path;
        _directMovementByPlayer = directMovementByPlayer;
        _startEntityID = unit.EntityID;
    }

    private IGameWorld World => _gameStateController.World;

    protected override IEnumerator CoroutineMethod()
    {
        if (!_unit.Exists())
        {
            Debug.LogWarning($"[{GetType().Name}] Unit is Destroyed on coroutine start");
            yield break;
        }
        _unit.SetState(new UnitStateNormal(_unit, _unit.UnitState.Relation));
        using var tracked = new VariableUnit<ABaseUnit>(_unit);
        // A walk uses its leg up, so afterwards the way counts as none.
        var legs = _path.IsValidPath() ? _path.PartialPaths!.Count : 0;
        for (var i = 0; i < legs && !tracked.IsDestroyed(); i++)
        {
            var leg = _path.PartialPaths![i];
            if (leg.UnitTransformation.IsValid() && GetTransformationAction(tracked.Unit!, leg) is { } transformation)
            {
                World.MapSequencer.PrependMapEvent(transformation);
                yield return null;
                _unit = tracked.Unit;
            }
            if (!tracked.IsDestroyed() && leg.CellPath.IsValidPathToOtherCell())
            {
                World.MapSequencer.PrependMapEvent(new UnitMoveAction(_gameStateController, _unit!, leg.CellPath, speedFactor: 1, directMovementByPlayer: true, rotate: true));
                yield return null;
            }
        }
        _unit = tracked.Unit;
        if (_unit?.ContainerLocation is not ABaseCell cell)
            yield break;
        World.MapEventAggregator.Trigger(new UnitStoppedOnCellEvent(_unit, cell));
        KeepSelected(tracked.Unit);
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        if (!_directMovementByPlayer || _unit.OrNull() is not { } unit)
            return;
        unit.BaseData.MovementPoints = Fixed64.Zero;
        unit.BaseData.MovementActionPoints = 0;
        unit.DefensiveStanceActive = false;
        EffectTriggers.Activate(unit, triggers => triggers.OnMovementEndedTrigger);
    }

    /// <summary>It may have another number now. The player may have chosen something else in the meantime, and nobody selects a unit that was pushed.</summary>
    private void KeepSelected(ABaseUnit? unit)
    {
        if (unit != null && _gameStateController.GameState is WaitingForActionToEndState { SelectOnComplete: SelectOnCompleteType.Unit } waiting
            && waiting.ReselectUnitEntityID == _startEntityID && unit.GetOwnerPlayer()?.PlayerNumber == World.CurrentPlayerNumber)
            waiting.SelectUnitOnComplete(unit.EntityID);
    }

    /// <summary>By the first research that knows how. Without one, the unit walks.</summary>
    private ASequenceAction? GetTransformationAction(ABaseUnit unit, PartialPath leg)
    {
        if (unit is not ICellTransformedMovable movable || unit.GetOwnerPlayer() is not ATechPlayer player)
            return null;
        var (target, from) = ((AHexagonCell)leg.CellPath.OriginCell, leg.UnitTransformation.FromCell!);
        foreach (var technology in player.ResearchTree.UnlockedTransformations)
        {
            if (technology.TryGetEmbarkTransformation(movable, target, from, World, out var ship, out var cost))
                return new EmbarkUnitMoveAction(_gameStateController, unit, ship, cost, target, rotate: true);
            if (technology.TryGetDisembarkTransformation(movable, target, from, World, out cost))
                return new DisembarkUnitMoveAction(_gameStateController, (ITransporterUnit)unit, cost, target, rotate: true);
        }
        return null;
    }
}
