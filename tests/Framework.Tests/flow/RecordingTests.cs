/*
 * Turns player actions into serialized events, stores them as text and rebuilds them against the
 * running match. Save and Reload go through the same store of recorded turns that the replay
 * reads, and Rebuild looks up units, cells and presets again, so equality with the original action
 * proves the whole way. The remaining tests cover recordings that no longer fit the match, and a
 * replay that hands out stored actions one at a time.
 */
using System.IO;
using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Flow;

/// <summary>What players do is written down and done again in the same match.</summary>
public sealed class RecordingTests : MatchFixture
{
    private readonly ResearchPreset _research = DataAsset.Make<ResearchPreset>("ResearchTest");
    private readonly TestUnit _unit;
    private readonly TestUnit _enemy;

    public RecordingTests()
    {
        // The preset is stored by reference, so it has to be among the presets before anything
        // recorded is read back.
        Match.Presets.AddEntry(_research);
        StartMatch();
        (_unit, _enemy) = (UnitOf(World, 1), UnitOf(World, 2));
    }

    private ABasePlayer Player => World.Players[1];

    [Fact]
    public void Every_action_comes_back_from_its_text_as_it_was()
    {
        var city = World.CreateNewCity(Match.CityPreset, CellAt(World, 4, 1), 0, Player, Direction.N);
        var place = CellAt(World, 5, 3);
        IPlayerActionEvent[] actions =
        [
            new UnitAttackPAEvent(_unit, _enemy, Player, true),
            new UnitEmbarkEvent(_unit, place, Player, true, 1, true),
            new UnitLevelUpPAEvent(_unit),
            new UnitHealByPlayerPAEvent(_unit, Player, UnitHealType.AdManual),
            new UnitBoostEvent(_unit, _enemy, 1),
            new CreateFreeUnitPAEvent(Match.UnitPreset, place, city, 1),
            new CreateFreeUnitPAEvent(Match.UnitPreset, place, null, 1),
            new CaptureCityByUnitPAEvent(_unit),
            new UnlockResearchPAEvent(World.Players[1], _research),
            new UnlockFreeResearchPAEvent(World.Players[1], _research),
            new ToggleAutoplayPAEvent(1, true),
            new EndTurnPAEvent(1),
        ];

        // The comparison relies on actions being equal by content, since the rebuilt ones are new
        // objects.
        Assert.Equal(actions, Reload(actions).Select(Rebuild));
        Assert.All(actions, action => Assert.StartsWith($"<color=#ffa500ff>[EVT]</color> P:1 {action.GetType().Name}", PAEvent.GetInfo(action)));
    }

    [Fact]
    public void Actions_are_written_with_short_names_and_without_what_can_be_found_in_the_match()
    {
        var walk = new PartialPath(new CellPath(CellAt(World, 4, 1), [CellAt(World, 4, 2)], Fixed64.One), null, 0, null);
        List<ISerializedEvent> events =
        [
            new UnitCompoundMovePAEvent(_unit, new(_unit, [walk], true), Player, true, true).Serialize(),
            new UnitHealByPlayerPAEvent(_unit, Player, UnitHealType.AdManual).Serialize(),
        ];
        // Units appear as entity IDs and cells as coordinates, with the origin as the first point
        // of the path. Any change to these names would make existing recordings unreadable.
        Assert.Equal($$$"""
            [{"$type":"_UCMove","UEID":{{{_unit.EntityID}}},"PTH":[{"P":[{"x":4,"y":1},{"x":4,"y":2}],"T":false,"TFC":{"x":0,"y":0}}],"PN":1},{"$type":"_UHbP","TUEID":{{{_unit.EntityID}}},"HT":2,"PN":1}]
            """, JsonNetDataStorageUtils.Serialize(events, Match.Presets));
    }

    [Fact]
    public void A_way_with_a_boat_in_it_keeps_its_legs_and_where_it_changes()
    {
        var (home, shore, water, island) = (CellAt(World, 4, 1), CellAt(World, 4, 2), CellAt(World, 4, 3), CellAt(World, 4, 4));
        var walk = new PartialPath(new CellPath(home, [shore], Fixed64.One), [Fixed64.One], 0, null);
        // The leg starts on water, but the unit changes on the shore cell before it. That cell is
        // stored apart from the path and must come back as FromCell.
        var sail = new PartialPath(new CellPath(water, [island], Fixed64.One), [Fixed64.One], 0, null, new UnitTransformation(shore, Fixed64.One));
        // A leg may consist of the change alone; its missing path has to return as null and not as
        // an empty list.
        var board = new PartialPath(new CellPath(water, null, Fixed64.One), null, 0, null, new UnitTransformation(home, Fixed64.One));

        var legs = Move(walk, sail).Path.PartialPaths!;
        Assert.Equal((home, shore), (legs[0].CellPath.OriginCell, legs[0].CellPath.Path![0]));
        Assert.Equal((shore, water, island), (legs[1].UnitTransformation.FromCell, legs[1].CellPath.OriginCell, legs[1].CellPath.Path![0]));

        var leg = Assert.Single(Move(board).Path.PartialPaths!);
        Assert.Equal((home, null), (leg.UnitTransformation.FromCell, leg.CellPath.Path));

        // The unit now stands away from the recorded origin, so the move is refused instead of
        // being played from the wrong cell.
        _unit.TransferToContainerLocation(CellAt(World, 0, 4));
        Host.Expect("[CompoundMoveSerializedEvent] Path does not start on cell on which target unit stands");
        Assert.False(new CompoundMoveSerializedEvent(new UnitCompoundMovePAEvent(_unit, new(_unit, [walk], true), Player, true, true)).TryDeserialize(Controller, out _));
    }

    [Fact]
    public void What_is_gone_is_told_and_not_played()
    {
        // Serialized while the enemy still exists; only the lookup during Trigger finds it gone.
        // No attack event may be raised then.
        var recorded = new UnitAttackPAEvent(_unit, _enemy, Player, true).Serialize();
        var attacks = Watch<UnitAttackPAEvent>();
        EngineObject.DestroyNow(_enemy.SceneObject);
        Host.Expect("[UnitAttackSerializedEvent] Unable to get target unit with ID ");
        Assert.False(recorded.Trigger(Controller));
        Assert.Empty(attacks);
    }

    [Fact]
    public void Old_cheats_can_be_read_and_do_nothing()
    {
        var text = """[{"$type":"_UCreCh","Pres":"UnitTest","Cell":{"x":1,"y":1},"OEID":-1,"PN":1},{"$type":"_CC_CH","CEID":3,"OwnPN":1}]""";
        // Both old type names must still resolve, or reading the whole recording would fail on
        // them. Their Trigger returns false, so they change nothing.
        JsonNetDataStorageUtils.TryDeserialize(text, out List<ISerializedEvent>? events, Match.Presets);
        Assert.Equal([typeof(CreateUnitCheatSerializedEvent), typeof(CaptureCityCheatSerializedEvent)], events!.Select(recorded => recorded.GetType()));
        Assert.All(events!, recorded => Assert.False(recorded.Trigger(Controller)));
    }

    [Fact]
    public void A_tester_plays_the_actions_of_a_turn_back_one_by_one()
    {
        Save([new UnitLevelUpPAEvent(_unit), new EndTurnPAEvent(1), new UnitLevelUpPAEvent(_enemy), new EndTurnPAEvent(2)]);
        var replay = new ReplayActionsIntelligence(World.Players, Controller);
        replay.Load("turn", Match.Presets);
        // The replay does not subscribe by itself here; without these two handlers it would miss
        // the change to player 2.
        Controller.OnPlayerChanged += replay.OnPlayerChanged;
        Controller.OnNextTurnStarted += player => replay.OnNextTurnStarted(Controller, player);
        replay.OnPlayerChanged(1);
        var levelUps = Watch<UnitLevelUpPAEvent>();
        Assert.True(replay.UpdateActionIndexForActivePlayer());

        replay.PlayAction();
        // Keeps the sequencer busy for 0.1 seconds. The next PlayAction must therefore do nothing,
        // which is why the end of the turn is still the next action afterwards.
        Sequencer.AppendMapEvent(new CallbackSequenceAction(null, 0.1f));
        replay.PlayAction();
        Assert.Contains("EndTurnPAEvent", replay.GetNextActionInfo());
        Host.StepSeconds(0.2f);
        replay.PlayAction();
        Host.Step(2);

        Assert.Equal(2, World.CurrentPlayerNumber);
        // The rival has recorded actions, so its brain has to wait; otherwise it would act
        // alongside the replay.
        Assert.False(replay.ActiveBrain!.IsPlaying);
        replay.PlayAction();
        Assert.Equal([_unit, _enemy], levelUps.Select(levelUp => levelUp.Unit));

        replay.StartOriginalAI();
        Assert.Equal(2, replay.ActiveBrain.PlayerNumber);
        replay.PlayAction();
        replay.PlayAction();
        Assert.Equal("No action available", replay.GetNextActionInfo());
        Controller.GameEnded = true;
        replay.Dispose();
    }

    [Fact]
    public void A_rival_without_recorded_actions_plays_as_always()
    {
        // The recording holds an action of player 2 only, so the brain of player 0 is left to play
        // for itself.
        var replay = new ReplayActionsIntelligence(World.Players, Controller, [new EndTurnSerializedEvent(2)]);
        World.CurrentPlayerNumber = 0;
        replay.OnPlayerChanged(0);
        replay.OnNextTurnStarted(Controller, 0);
        Assert.True(replay.ActiveBrain!.IsPlaying);
        replay.Dispose();
    }

    [Fact]
    public void A_recording_that_does_not_exist_holds_no_actions()
    {
        var replay = new ReplayActionsIntelligence(World.Players, Controller);
        replay.Load("nothing", Match.Presets);
        Assert.False(replay.UpdateActionIndexForActivePlayer() || replay.HasReplayActionsForPlayer());
        // With nothing loaded, this call has to pass without an exception.
        replay.PlayAction();
        replay.Dispose();
    }

    /// <summary>
    /// Sends one move through text and back, so the legs that the test inspects are rebuilt ones.
    /// </summary>
    private UnitCompoundMovePAEvent Move(params List<PartialPath> legs) =>
        (UnitCompoundMovePAEvent)Rebuild(Reload([new UnitCompoundMovePAEvent(_unit, new CellPathWithTransformation(_unit, legs, true), Player, true, true)])[0]);

    private IPlayerActionEvent Rebuild(ISerializedEvent recorded) =>
        recorded.TryDeserialize(Controller, out IPlayerActionEvent? action) ? action : throw new InvalidDataException(recorded.ToString());

    private void Save(IPlayerActionEvent[] actions)
    {
        using var store = RecordedTurns.Open("turn", Match.Presets);
        // The actions are appended to whatever the store already holds, so leftovers from an
        // earlier save would come first.
        store.Data.Events!.AddRange(actions.Select(action => action.Serialize()!));
        store.Save();
    }

    private List<ISerializedEvent> Reload(IPlayerActionEvent[] actions)
    {
        Save(actions);
        using var store = RecordedTurns.Open("turn", Match.Presets);
        var events = store.Data.Events!;
        // Deleting the data lets a test reload twice: Move takes the first event, which would
        // otherwise be the one from the previous call. The list was fetched beforehand and is
        // still returned.
        store.DeleteData();
        return events;
    }
}
