/*
 * Gets a second unit out of cities that already hold one when the match opens. For one city at a
 * time, the master brain commands the unit inside, and if the cell is free afterwards, a
 * technology is chosen and its unit trained. A city is finished before the next begins, so each
 * choice is made after the earlier ones have been paid.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>Opens the match for a computer player.</summary>
public abstract class FirstTurnStrategyBrain : ABaseSubBrain
{
    /// <param name="unitMasterBrain">Commands the units that are in the way.</param>
    public abstract IEnumerator PlayCoroutine(StrategyUnitMasterBrain? unitMasterBrain, AGameStateController gameStateController, int playerNumber, IRandom rng);
}

/// <summary>Sends the first unit out of its city and trains another one there.</summary>
public class FirstTurnBuildUnitSB : FirstTurnStrategyBrain
{
    /// <summary>Only these, if there are any.</summary>
    [Authored] private BaseUnitPreset[] _PreferredUnits = [];
    /// <summary>Mind the names: see the rules.</summary>
    [Authored] private UnitSelectionRule _UnitSelectionRule = UnitSelectionRule.MostExpensive;

    public override IEnumerator PlayCoroutine(StrategyUnitMasterBrain? unitMasterBrain, AGameStateController gameStateController, int playerNumber, IRandom rng)
    {
        if (gameStateController.World.GetPlayerByItsNumber(playerNumber) is not ATechPlayer player)
            yield break;
        using var cities = TempList<BaseCity>.GetList();
        player.GetOwnedEntitiesOfType(cities);
        Log($"Starting for {cities.Count} cities");
        foreach (var city in cities)
        {
            // A city that stands empty is passed over too, not just one where another player's
            // unit stands.
            if (!city.BaseCell.TryGetMapEntityOnCell(out ABaseUnit? unit) || unit.GetOwnerPlayer() != player)
                continue;
            Log($"A unit is standing on city at {city.BaseCell.OffsetCoord} - trying to move it");
            if (unitMasterBrain != null)
            {
                AIDebug.PushOffset();
                // The null takes the place of the list of wanted enemy cities, so the unit gets no
                // city to march on from here.
                yield return unitMasterBrain.CommandUnit(unit, gameStateController, playerNumber, rng, null);
                AIDebug.PopOffset();
            }
            // Read again because the unit may have stayed. Without a master brain nothing has
            // moved it, so the city is left alone.
            if (city.BaseCell.IsTaken)
            {
                Log("A unit is still standing on city. No action");
                continue;
            }
            if (AIUtils.GetUnitTechnologyPreset(player, onlyAffordable: true, city, _UnitSelectionRule, _PreferredUnits, rng) is not { } technology)
            {
                Log("No unit was found available to build in this city");
                continue;
            }
            Log($"Best unit found is {technology.UnlockedUnitPreset!.AssetName} - Purchasing");
            yield return TrainUnitTasks.TrainUnit(technology, city, playerNumber, gameStateController);
        }
    }
}
