/*
 * Raises a unit's rank through the shared LevelUp if the unit is ready for it, and holds the
 * caller until the map has played the change.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

public class UnitLevelUpSubBrain : AUnitLevelUpSubBrain
{
    public override IEnumerator TryLevelUp(ABaseUnit unit, AGameStateController gameStateController, IRandom customRandom)
    {
        if (!unit.IsReadyToLevelUp())
            yield break;
        UnitAISharedMethods.LevelUp(unit, customRandom, $"{BrainLogHeader}|- Can level up - leveling up ", $"{BrainLogHeader}- Unit can get bonus from lvlup - applying bonus ");
        yield return AwaitMap(gameStateController);
    }
}
