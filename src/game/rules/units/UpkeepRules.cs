using Map.Presentation;

namespace Map.Rules;

/// <summary>What players do with their units beside moving and fighting: heal them, hold ground, send them home, raise their rank.</summary>
public sealed class UpkeepRules(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    /// <summary>Healing by hand takes the rest of the unit's turn.</summary>
    public void HandleUnitHealEvent(UnitHealByPlayerPAEvent evt)
    {
        evt.UnitToHeal.SceneObject.Require<IUnitHealing>().Heal(World, evt.HealType);
        var data = evt.UnitToHeal.BaseData;
        data.MovementPoints = Fixed64.Zero;
        data.MovementActionPoints = 0;
        data.ActionPoints = 0;
        if (evt.HealerPlayer is HexPlayer player)
            Remember(player, evt.HealType);
        World.MapEventAggregator.Trigger(new LocalPlayerUpdateActionsEvent(Reselected: false));
        World.MapEventAggregator.Trigger(new UpdateSelectionEvent());
    }

    public void HandleUnitDefensiveStanceEnteredEvent(UnitEnteredDefensiveStanceEvent evt)
    {
        controller.Gate.Queue(evt, () => new UnitDefensiveStanceEnterAction(evt.Unit, World));
        controller.WaitForActions();
    }

    /// <summary>A player who sends its last unit home may be out of the match.</summary>
    public void HandleUnitDisbandedEvent(UnitDisbandedEvent evt)
    {
        var (unit, owner) = (evt.Unit, evt.Unit.GetOwnerPlayer());
        Action? pay = null;
        if (evt.AddCurrency && owner != null && unit is IDisbandableUnit disbandable)
        {
            var value = disbandable.GetDisbandValue();
            pay = () => MapCoins.Pay(owner, [value], unit);
        }
        controller.Gate.Queue(evt, () => new UnitDisbandedAction(unit, World, pay));
        World.MapSequencer.AppendMapEvent(() =>
        {
            if (owner != null)
                controller.CheckPlayerDefeat(owner, null);
        });
        controller.WaitForActions();
    }

    /// <summary>Only a human who plays by hand is asked what the new rank shall bring.</summary>
    public void HandleUnitLevelUpEvent(UnitLevelUpPAEvent evt)
    {
        var unit = evt.Unit;
        unit.LevelUp();
        controller.AddScore(unit.GetOwnerPlayer(), scores => scores.UnitLevelUp, unit.ContainerLocation, 1);
        if (controller.GameState is not AITurnState && unit.GetOwnerPlayer() is { IsLocalPlayer: true }
            && unit.BaseData.BaseUnitPersistentData.UnitPreset is IUnitWithLvlUpBonusesPreset preset && preset.HasBonusesForLevel(unit.BaseData.Level))
            World.MapSequencer.AppendMapEvent(new UnitLevelUpAction(unit, controller));
    }

    private void Remember(HexPlayer player, UnitHealType healType)
    {
        if (healType == UnitHealType.AdManual)
            player.LastAdSelfHealTurn = World.TurnNumber;
        else if (healType == UnitHealType.FreeManual)
            player.LastFreeSelfHealTurn = World.TurnNumber;
    }
}
