using Map.Presentation;
using Questboard.Events;

namespace Map.Rules;

/// <summary>What the death of a unit means, whatever it has died of.</summary>
public sealed class DeathRules(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    /// <summary>It is shown first.</summary>
    public void HandleUnitDeathEvent(UnitDeathEvent evt) =>
        World.MapSequencer.PrependMapEvent(new UnitDeathAction(evt, World), afterCurrentlyPlayingAction: true);

    public void HandleUnitDiedEvent(UnitDiedEvent evt)
    {
        if (!evt.PossibleToRevive)
        {
            UnitDiedInternal(evt.Unit, evt.Attacker);
            return;
        }
        controller.Revivals.Decide(evt.Unit, evt.Attacker, isRevived =>
        {
            if (!isRevived)
                UnitDiedInternal(evt.Unit, evt.Attacker);
        });
    }

    public void HandleUnitAddKillEvent(UnitAddKillEvent evt) => evt.Unit.BaseData.AddKill();

    /// <summary>The one way in which a dead unit leaves the match. Its player may be out of it then, too.</summary>
    public void UnitDiedInternal(ABaseUnit unit, ABaseUnit? attacker)
    {
        if (!unit.Exists())
            return;
        var owner = unit.GetOwnerPlayer();
        var killer = attacker.OrNull()?.GetOwnerPlayer();
        if (killer != null)
            Reward(attacker!, killer, unit);
        if (unit.IsGraphicVisible())
            World.WorldGraphics.PlayOnCellActionParticles(unit.GetPosition());
        EffectTriggers.Activate(unit, triggers => triggers.OnUnitDiedTrigger);
        unit.RemoveFromGameWorld();
        if (owner != null)
            controller.CheckPlayerDefeat(owner, killer);
    }

    /// <summary>Also when it was not the killer's turn. Quests count the kills of all players.</summary>
    private void Reward(ABaseUnit attacker, IPlayer killer, ABaseUnit unit)
    {
        World.MapEventAggregator.Trigger(new UnitAddKillEvent(attacker, unit));
        if (unit.BaseData.BaseUnitPersistentData.UnitPreset is ResourceHexUnitPreset animal)
        {
            MapCoins.Pay(killer, animal.KillReward, unit);
            controller.AddScore(killer, scores => scores.NeutralUnitKilled, null, 1);
            VevIvaz.Tell(new EventQuestboardAnimalKilled());
        }
        else
        {
            controller.AddScore(killer, scores => scores.EnemyUnitKilled, unit.ContainerLocation, 1);
            VevIvaz.Tell(new EventQuestboardEnemyKilled());
        }
        EffectTriggers.Activate(attacker, triggers => triggers.OnAttackEndedTrigger);
    }
}
