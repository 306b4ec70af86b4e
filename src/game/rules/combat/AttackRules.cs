using Map.Presentation;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Rules;

/// <summary>
/// Attacks from the wish to what follows: the target strikes back or falls, and the attacker may take its place. Each blow is an action
/// on the track, which does the damage; the rules hear of it when it has ended.
/// </summary>
public sealed class AttackRules(ClassicGameStateController controller)
{
    private const float HitShake = 0.21f, CriticalShake = 0.3f;

    private GameWorld World => controller.GameWorld;
    private bool IsPlayedByHand => controller.GameState is not AITurnState;

    public void HandleUnitAttackEvent(UnitAttackPAEvent evt)
    {
        controller.Gate.Queue(evt, () => new UnitAttackAction(World, evt.Attacker, evt.Target, evt.ReplaceDefeatedUnit, isRetaliate: false));
        controller.WaitForActions(evt.Attacker.EntityID);
        LookAtFight(evt.Attacker, evt.Target);
        if (IsPlayedByHand && evt.SourcePlayer.IsLocalPlayer)
            World.WorldGraphics.PlayMoveUnitParticles(evt.Target.GetPosition());
    }

    public void HandleUnitAttackRetaliateEvent(UnitAttackRetaliateEvent evt) =>
        World.MapSequencer.AppendMapEvent(new UnitAttackAction(World, evt.Attacker, evt.Target, evt.ReplaceDefeatedUnit, isRetaliate: true));

    public void HandleUnitAttackEndedEvent(UnitAttackEndedEvent evt)
    {
        if (!evt.Target.IsDestroyed)
            Survive(evt);
        else
            controller.Revivals.Decide(evt.Target, evt.Attacker, isRevived =>
            {
                if (isRevived)
                    Survive(evt);
                else
                    Fall(evt);
            });
    }

    /// <summary>What is seen and felt of a blow.</summary>
    public void HandleUnitAttackedEvent(UnitAttackedEvent evt)
    {
        if (evt.Defender is not { } defender || !defender.IsGraphicVisible()
            || evt.Attacker.OrNull() is not { } attacker || attacker.BaseData.BaseUnitPersistentData.UnitPreset is not HexUnitPreset preset)
            return;
        var direction = Maths.Normalized(attacker.GetPosition() - defender.GetPosition());
        World.WorldGraphics.PlayHitParticle(defender.GetPosition(), direction, evt.Critical ? HitParticleType.Critical : preset.HitType);
        if (AGame.TryGetService(out CameraController? camera))
            camera.Shake(evt.Critical ? CriticalShake : HitShake);
    }

    /// <summary>One tap must not cost the player a friend: a help for which somebody falls needs a second one.</summary>
    public void HandleUnitBoostEvent(UnitBoostEvent evt)
    {
        if (IsPlayedByHand && controller.OfferingQuestion is { } question
            && (evt.SourceUnit as BaseHexUnit)?.HexData.EffectContainerGroup.ContainsEffect<UnitBoostConsumeEffect>() == true)
            controller.OpenWindow(controller.ConfirmWindow, question, answer =>
            {
                if (answer is true)
                    Boost(evt);
            });
        else
            Boost(evt);
    }

    private void Boost(UnitBoostEvent evt)
    {
        controller.Gate.Queue(evt, () => new UnitBoostAction(evt.SourceUnit, evt.Target));
        controller.WaitForActions();
    }

    /// <summary>Players look where they like while they fight by hand, unless the fight is at the edge of the screen.</summary>
    private void LookAtFight(ABaseUnit attacker, ABaseUnit target)
    {
        if (!attacker.IsGraphicVisible() && !target.IsGraphicVisible())
            return;
        if (!IsPlayedByHand || attacker.GetOwnerPlayer() is not { IsLocalPlayer: true })
            World.MapSequencer.PrependMapEvent(MoveCameraSAction.Show((attacker.GetPosition() + target.GetPosition()) / 2));
        else if (AGame.TryGetService(out CameraController? camera))
            camera.MoveFromScreenEdge(target.GetPosition());
    }

    /// <summary>One blow back, but not at whoever has struck from behind. An attack is over for its attacker when that is over too.</summary>
    private void Survive(in UnitAttackEndedEvent evt)
    {
        var (unit, attacker) = (evt.Target, evt.Attacker);
        if (evt.IsRetaliate)
            EffectTriggers.Activate(unit, triggers => triggers.OnAttackEndedTrigger);
        else if (unit.BaseData.RetaliatePoints > 0 && unit.CanAttackUnit(attacker, onlyIfEnemy: true) && !IsSafe(attacker, unit))
            World.MapEventAggregator.Trigger(new UnitAttackRetaliateEvent(unit, attacker, ReplaceDefeatedUnit: false));
        else
            EffectTriggers.Activate(attacker, triggers => triggers.OnAttackEndedTrigger);
    }

    private static bool IsSafe(ABaseUnit attacker, ABaseUnit target) =>
        attacker is BaseHexUnit hexAttacker
        && (hexAttacker.IsTargetBackwards(target) || hexAttacker.HexData.EffectContainerGroup.ContainsEffect<CancelEnemyRetaliateEffect>());

    private void Fall(in UnitAttackEndedEvent evt)
    {
        var attacker = evt.Attacker;
        var cell = evt.Target.ContainerLocation as ABaseCell;
        controller.Deaths.UnitDiedInternal(evt.Target, attacker);
        if (evt.ReplaceDefeatedUnit && cell != null)
            World.MapSequencer.AppendMapEvent(() => Advance(attacker, cell));
    }

    /// <summary>Somebody else may stand there by now.</summary>
    private void Advance(ABaseUnit attacker, ABaseCell cell)
    {
        if (!attacker.Exists() || attacker is ITransporterUnit || attacker.ContainerLocation is not ABaseCell from
            || cell.IsTaken || from.GetCellDistance(cell) != 1 || !attacker.IsCellAccessible(cell))
            return;
        World.MapEventAggregator.Trigger(new UnitMoveEvent(attacker, new CellPath(from, [cell], Fixed64.Zero), attacker.GetOwnerPlayer(), DirectMoveByPlayer: false,
            SpeedMultiplier: 1, Rotate: true));
    }
}
