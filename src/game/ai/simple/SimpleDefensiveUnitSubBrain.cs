using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Its units never leave their place. They attack whoever comes within reach.</summary>
public class SimpleDefensiveUnitSubBrain : AUnitSubBrain
{
    /// <summary>It takes the place of whom it defeats.</summary>
    [Authored] private bool _ReplaceDefeatedUnit;
    /// <summary>Whom it attacks first.</summary>
    [Authored] private PriorityEntry[] _UnitPriorityEntries = [];

    public override IEnumerator CommandUnit(ABaseUnit unit, AGameStateController gameStateController, int playerNumber, int unitDecisionRadius, IRandom customRandom)
    {
        if (unit.ContainerLocation is not ABaseCell)
            yield break;
        yield return UnitAISharedMethods.TryAttack(unit, gameStateController, playerNumber, customRandom, _UnitPriorityEntries, _ReplaceDefeatedUnit, BrainLogHeader);
        ReportUnfinishedMap(gameStateController, "TryAttack routine");
    }
}
