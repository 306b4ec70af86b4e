using UI.LevelUI;

namespace Map.Rules;

/// <summary>Now and then the player may bring back a unit that has just fallen.</summary>
public sealed class RevivalRules(ClassicGameStateController controller)
{
    /// <summary>Turns that must lie between two revivals, and one more.</summary>
    private const int Pause = 14;

    private GameWorld World => controller.GameWorld;

    /// <summary>The answer comes at once when there is no choice. Until it comes, the unit stays on the map and everything there stands still.</summary>
    public void Decide(ABaseUnit unit, ABaseUnit? attacker, Action<bool> onDecided)
    {
        if (World.MapData is not SinglePlayerMapData match || !CanOffer(unit, match))
        {
            onDecided(false);
            return;
        }
        var wait = new WaitingSequenceAction();
        World.MapSequencer.PrependMapEvent(wait);
        match.SetAdPopupOfferAsShowed(controller.ReviveAdOfferWindow!.ID);
        controller.OpenWindow(controller.ReviveAdOfferWindow, new ReviveIngameAdBonusContext(unit), answer =>
        {
            try
            {
                if (!unit.Exists())
                    return;
                var isRevived = answer is true;
                if (isRevived)
                    Revive(unit, attacker.OrNull(), match);
                onDecided(isRevived);
            }
            finally
            {
                wait.IsFinished = true;
            }
        });
    }

    /// <summary>A unit that cannot heal would stand up without a hit point.</summary>
    private bool CanOffer(ABaseUnit unit, SinglePlayerMapData match) =>
        controller.ReviveAdOfferWindow is { } window && unit.GetOwnerPlayer() is HexPlayer { IsLocalPlayer: true }
        && (match.ReviveUsedAtTurn == 0 || World.TurnNumber - match.ReviveUsedAtTurn > Pause)
        && unit.SceneObject.Get<IUnitHealing>()?.HealAmount(World, UnitHealType.AfterRevive) > 0
        && controller.CanShowIngameAdPopupOffer(window.ID);

    /// <summary>It stands up facing whoever has struck it down.</summary>
    private void Revive(ABaseUnit unit, ABaseUnit? attacker, SinglePlayerMapData match)
    {
        match.ReviveUsedAtTurn = World.TurnNumber;
        if (unit.TryGetModelTransform(out var model))
            model.GetBelow<Engine.Animation.Animator>()?.SetTrigger("Reset");
        if (attacker != null)
        {
            var facing = attacker.PersistentData.Direction;
            unit.PersistentData.Direction = facing == Direction.Undefined ? facing : facing.Opposite();
            var way = (attacker.GetPosition() - unit.GetPosition()) with { Y = 0 };
            if (way != Vector3.Zero)
                unit.Transform.Rotation = Maths.LookRotation(way, Vector3.UnitY);
        }
        World.MapEventAggregator.Trigger(new AfterReviveUnitHealEvent(unit, (ABasePlayer)unit.GetOwnerPlayer()!, unit.BaseData.MaxHitPoints));
    }
}
