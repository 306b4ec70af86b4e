/*
 * Records a short match turn by turn, plays the recorded actions again on a fresh copy of the map
 * and expects the same saved text. PlayTurn gives the orders of one turn for both players, and
 * Recorder writes them to a store named after the turn. After Restart each store is opened in the
 * same order, and its actions are triggered one by one with a Settle after each. Both passes must
 * start from the same map and end their turns at the same points, or the states drift apart.
 */
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>What players did can be played once more from the files that hold it.</summary>
public class ReplayTests : RealmFixture
{
    private const int Turns = 4;

    /// <summary>
    /// The units are remembered by their ids and looked up anew each turn.
    /// </summary>
    private int _soldier, _archer, _axeman;

    private ActionRecorder Recorder => Rules.SceneObject.Require<ActionRecorder>();
    private static DataAssetDictionary Presets => Assets.Load<MapSettingsPreset>("MapSettingsMain")!.Settings.MapObjectDictionary!.FillPresetsToDictionary();
    private static TechnologyPreset Tech(string name) => Assets.Load<TechnologyPreset>("Tech" + name)!;

    /// <summary>
    /// Built afresh for each pass. The recorded actions only fit a map that is laid out in the same
    /// way and order.
    /// </summary>
    private static PlainMap NewMap() => new PlainMap().City(3, 4, 1).City(10, 4, 2).City(6, 4, 0).City(7, 0, 0)
        .Unit("Swordsman", 5, 4, 1).Unit("Bowman", 3, 6, 1).Unit("Axeman", 9, 6, 2)
        .Thing("ObjectBerries", 3, 3).Thing("PlaceCellar", 8, 6).Terrain("TerrainShallows", 3, 8).Terrain("TerrainShallows", 4, 8);

    [Fact]
    public void A_match_that_is_replayed_ends_in_the_same_state()
    {
        Play(NewMap());
        (_soldier, _archer, _axeman) = (UnitAt(5, 4).EntityID, UnitAt(3, 6).EntityID, UnitAt(9, 6).EntityID);
        for (var turn = 1; turn <= Turns; turn++)
        {
            PlayTurn(turn);
            // Saved before the last EndTurn of the turn, which is why the replay has to call
            // EndTurn itself after each store.
            Recorder.Save("turn" + turn, Presets);
            EndTurn();
        }
        var (result, boats) = (Describe(), World.Units.OfType<ShipHexUnit>().Count());
        // Makes sure that the match had something to replay: the archer's boat at 3,8 and the
        // captured village at 6,4 beside the home city.
        Assert.Equal((1, 2), (boats, Human.GetCountOfOwnedEntitiesOfType<HexCity>(recursive: false)));

        Restart();
        Play(NewMap());
        for (var turn = 1; turn <= Turns; turn++)
        {
            using var store = RecordedTurns.Open("turn" + turn, Presets);
            // Holds for turn 4 too, in which PlayTurn gives no orders and only ends turns.
            Assert.NotEmpty(store.Data.Events!);
            foreach (var action in store.Data.Events!)
            {
                Assert.True(action.Trigger(Rules));
                Settle();
            }
            EndTurn();
        }
        Assert.Equal(result, Describe());
    }

    private void PlayTurn(int turn)
    {
        if (turn > 1)
            EndTurn();
        var (soldier, archer, axeman) = (World.GetEntity<BaseHexUnit>(_soldier)!, World.GetEntity<BaseHexUnit>(_archer)!, World.GetEntity<BaseHexUnit>(_axeman)!);
        switch (turn)
        {
            case 1:
                Do(new UseTechnologyOnCellPAEvent(Tech("GatherBerries"), At(3, 3), null, 1));
                Do(new UnlockResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchFishing")!));
                Do(new UnlockResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchSeafaring")!));
                break;
            case 2:
                Walk(soldier, 6, 4);
                Walk(archer, 3, 7);
                break;
            case 3:
                Do(new CaptureCityByUnitPAEvent(soldier));
                Walk(archer, 3, 8);
                Do(new UseTechnologyOnCellPAEvent(Tech("TrainWarrior"), At(3, 4), CityAt(3, 4), 1));
                break;
        }
        // Hands over to the rival, whose axeman reaches the cellar in turn 2 and opens it in turn
        // 3.
        EndTurn();
        if (turn == 2)
            Walk(axeman, 8, 6);
        if (turn == 3)
            Do(new InteractableMODiscoveredPAEvent(At(8, 6).GetMapEntityOnCell<IInteractableMO>()!, axeman));
    }

    private string Describe()
    {
        Match.WorldPlayTime = 0;
        return Text(Match);
    }
}
