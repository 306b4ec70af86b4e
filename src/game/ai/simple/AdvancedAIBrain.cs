/*
 * Plays the whole turn of a computer player as one coroutine: research, then cities, then units,
 * then the end of the turn. Each step is waited for before the next begins, so that orders meet a
 * map that has settled. Units are listed only after the cities are done, so those that cities
 * bring forth can be commanded too. The commands for a single unit are in the other part of this
 * class.
 */
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Research;

namespace Map.AI;

/// <summary>
/// An older computer player that does all by itself: it takes what cities offer and trains in each of them every second turn, and
/// its units take cities, fight, explore and wander.
/// </summary>
public partial class AdvancedAIBrain : SimplePlayerBrain
{
    [Authored] private AResearchTaskBrain? _ResearchTaskBrain;
    /// <summary>Only told of in the log.</summary>
    [Authored] private ACitySubBrain? _CitySubBrain;
    /// <summary>How many turns of walking a unit looks ahead.</summary>
    [Authored] private int _UnitDecisionRadius = 2;

    protected override IEnumerator PlayTurn()
    {
        Log("Starting AI Coroutine");
        Log($"Controlling player {PlayerNumber}");
        yield return AwaitMap();
        Log($"ResearchTaskBrain {(_ResearchTaskBrain != null ? "available - calling" : "not available - skipping")}");
        _ResearchTaskBrain?.PurchaseResearches(GameStateController!, _ResearchTaskBrain.PickResearch(GameStateController!, null));
        Log($"CityTaskBrain {(_CitySubBrain != null ? "available - calling" : "not available - skipping")}");
        Log("ProcessCity");
        var world = GameStateController!.World;
        using (var cities = TempList<BaseCity>.GetList())
        {
            world.GetPlayerByItsNumber(PlayerNumber)!.GetOwnedEntitiesOfType(cities);
            // Turn number and place in the list together decide who trains. On turn 4 the city at
            // 0 gives 4 and waits, while the one at 1 gives 5 and trains; on turn 5 they change
            // over.
            for (var i = 0; i < cities.Count; i++)
                yield return ProcessCity(cities[i], canSpawnUnits: (world.TurnNumber + i) % 2 != 0);
        }
        using (var units = TempList<ABaseUnit>.GetList())
        {
            world.GetOwnedUnits(PlayerNumber, units);
            Log("CommandUnits");
            foreach (var unit in units)
            {
                // The list was filled before the first command, and a unit in it may have fallen
                // since.
                if (!unit.Exists())
                    continue;
                Log($"Command {unit.PresetName}");
                yield return CommandUnit(unit, world);
                yield return BrainRoutine.Rest;
            }
        }
        Log("EndTurn");
        EndTurn();
    }

    private IEnumerator ProcessCity(BaseCity city, bool canSpawnUnits)
    {
        // Takes the player whose turn it is, so this may only run during the brain's own turn.
        var player = (ATechPlayer)GameStateController!.World.CurrentPlayer!;
        if (city.LvlUpBonusAvailable)
        {
            // Cleared before the choice, so the bonus is spent even when nothing is offered.
            city.LvlUpBonusAvailable = false;
            // A unit is offered only while the city has room for one, and wider borders only while
            // it has no bonus land.
            var offer = city.CityPreset.GetLvlUpRewards(city.Level, includeUnitSpawn: city.RemainingUnitCap() > 0, includeBorderIncrease: city.BonusLand == 0);
            if (offer.Count > 0)
            {
                var pick = offer[Rng!.NextInt(0, offer.Count)];
                pick.ApplyReward(player, city, null);
                Log($"Picked city lvlUp reward {pick}");
                // It may bring a soldier, for whom others make room first.
                yield return AwaitMap();
            }
        }
        if (!canSpawnUnits)
            yield break;
        using var technologies = TempList<AvailableTechnology>.GetList();
        player.ResearchTree.GetBuildUnitAvailableTechnologies(player.Wallet, player, technologies);
        // Takes the last entry that the city can train, so the order of the list decides. With no
        // match the result has no technology, and the check below ends the routine.
        var trained = technologies.FindLast(technology => technology.Technology.Preset is ABuildUnitTechnologyPreset && city.CanSpawnUnit(technology));
        if (trained.Technology?.Preset is not ABuildUnitTechnologyPreset preset)
            yield break;
        Log($"Unit created for {preset.UnlockedUnitPreset!.BaseCost?.FirstOrDefault()}");
        GameStateController.MapEventAggregator!.Trigger(new UseTechnologyOnCellPAEvent(preset, city.BaseCell, city, PlayerNumber));
        yield return AwaitMap();
    }
}
