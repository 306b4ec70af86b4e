using Tavu.TurnBasedGame.Research;

namespace Map.Rules;

/// <summary>
/// Says whether a player may do something now. Nobody hears of an order that it refuses, whoever has given it: a human, a computer
/// player, a replay or a lesson. What waits on the track is judged again when its turn comes, since much may have happened by then.
/// </summary>
public sealed class ActionGate(ClassicGameStateController controller)
{
    private GameWorld World => controller.GameWorld;

    /// <summary>Judges an order before anybody hears of it. After a refusal the player's panel shows anew what is possible.</summary>
    public bool Admit(IPlayerActionEvent order)
    {
        if (!IsRefused(order, FindObstacleOfTurn(order) ?? FindObstacle(order)))
            return true;
        controller.UpdateSelectionState();
        return false;
    }

    /// <summary>Queues what an order does, if it may still happen then.</summary>
    public void Queue(IPlayerActionEvent order, Func<ASequenceAction> deed) => World.MapSequencer.AppendMapEvent(() =>
    {
        if (!IsRefused(order, FindObstacle(order)))
            World.MapSequencer.PrependMapEvent(deed(), afterCurrentlyPlayingAction: true);
    });

    /// <summary>What keeps the action from happening now, leaving aside whose turn it is. Null if nothing does.</summary>
    public string? FindObstacle(IPlayerActionEvent action)
    {
        if (action is IUnitActionEvent { Actor: var unit } && (!unit.Exists() || unit.GetOwnerPlayer()?.PlayerNumber != action.SourcePlayerNumber))
            return "the player has no such unit";
        return action switch
        {
            UnitCompoundMovePAEvent move => MoveValidation.FindObstacle(move.Unit, move.Path, World),
            UnitAttackPAEvent attack => Unless(attack.Attacker.CanAttack, "the unit has no action left")
                ?? Unless(attack.Attacker.CanAttackUnit(attack.Target, onlyIfEnemy: true), "the target is out of reach"),
            UnitBoostEvent boost => Unless(boost.SourceUnit.CanAttack, "the unit has no action left")
                ?? Unless(boost.Target.Exists() && boost.SourceUnit.CanBoostUnit(boost.Target), "the unit has nothing for that friend"),
            UnitHealByPlayerPAEvent heal => Unless(heal.UnitToHeal.SceneObject.Get<IUnitHealing>()?.IsHealAvailable(World, heal.HealType) == true, "the unit cannot heal now"),
            UnitLevelUpPAEvent rise => Unless(rise.Unit.IsReadyToLevelUp(), "the unit has not earned a higher rank"),
            UnitEnteredDefensiveStanceEvent stance => Unless(stance.Unit.ActionPoints > 0 && stance.Unit.MovementPoints > Fixed64.Zero, "the unit has done too much to hold its ground"),
            UnitDisbandedEvent { AddCurrency: true } farewell => Unless((farewell.Unit as IDisbandableUnit)?.CanBeDisbanded() == true, "the unit cannot be sent home now"),
            CaptureCityByUnitPAEvent capture => Unless(controller.CityCapture.CanTakeCity(capture.Unit), "the unit has no city to take"),
            InteractableMODiscoveredPAEvent discovery => Unless(controller.CanDiscoverMapObject(discovery.Unit), "the unit has nothing to discover")
                ?? Unless(ReferenceEquals(discovery.InteractableMO.ContainerLocation, discovery.Unit.ContainerLocation), "the unit stands elsewhere"),
            UnlockResearchPAEvent research => FindObstacle(research.TargetPlayer, research.ResearchPreset, isFree: false),
            UnlockFreeResearchPAEvent research => FindObstacle(research.TargetPlayer, research.ResearchPreset, isFree: true),
            UseTechnologyOnCellPAEvent use => FindObstacle(use),
            CreateFreeUnitPAEvent gift => controller.UnitCreation.FindObstacle(gift.UnitPreset, gift.OnCell, gift.OverrideOwner, gift.SourcePlayerNumber),
            _ => null,
        };
    }

    /// <summary>Players give orders in their own turn. What follows from something else may come at any time.</summary>
    private string? FindObstacleOfTurn(IPlayerActionEvent order)
    {
        var isConsequence = order is CreateFreeUnitPAEvent or UnlockFreeResearchPAEvent or UnitEmbarkEvent or ToggleAutoplayPAEvent
            or UnitCompoundMovePAEvent { DirectMoveByPlayer: false } or UnitDisbandedEvent { AddCurrency: false };
        return Unless(isConsequence || controller.IsTurnRunning && order.SourcePlayerNumber == World.CurrentPlayerNumber, "it is not the player's turn");
    }

    private static string? FindObstacle(ATechPlayer player, ResearchPreset preset, bool isFree)
    {
        var (tree, name) = (player.ResearchTree, preset.AssetName);
        var research = tree.GetResearch(preset);
        return Unless(research is not { IsUnlocked: true }, $"Research with researchPreset '{name}' is already unlocked")
            ?? Unless(research is { IsAvailable: true }, $"Research with researchPreset '{name}' is not available for unlocking")
            ?? Unless(isFree || player.Wallet.HasEnoughCurrency(tree.GetResearchCost(research!, player)), $"Not enough currency for research with researchPreset '{name}'");
    }

    private string? FindObstacle(UseTechnologyOnCellPAEvent use)
    {
        var (preset, cell, number) = (use.TechnologyPreset, use.OnCell, use.SourcePlayerNumber);
        if (World.GetPlayerByItsNumber(number) is not ATechPlayer player || !player.ResearchTree.IsTechnologyWithPresetUnlocked(preset))
            return $"TechnologyPreset '{preset}' is not unlocked";
        if (!player.HasEnoughCurrencyForTechUse(preset))
            return $"Player does not have enough currency to use TechnologyPreset '{preset}'";
        return preset switch
        {
            ABuildUnitTechnologyPreset training => controller.UnitCreation.FindObstacle(training.UnlockedUnitPreset!, cell, use.OverrideOwner ?? player, number),
            OnCellTechnologyPreset work => Unless(work.IsValidFor(World, cell, number), $"TechnologyPreset '{preset}' has no use at {cell.OffsetCoord}"),
            _ => null,
        };
    }

    private bool IsRefused(IPlayerActionEvent action, string? obstacle)
    {
        if (obstacle != null)
            Debug.LogWarning($"[{controller.GetType().Name}] {action.GetType().Name} of player {action.SourcePlayerNumber} - {obstacle} - no action");
        return obstacle != null;
    }

    private static string? Unless(bool isPossible, string obstacle) => isPossible ? null : obstacle;
}
