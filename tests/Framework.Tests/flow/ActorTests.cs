/*
 * Follows the selection of the next unit or city that can still act, and the cycler that continues
 * by itself after an action. The constructor sets up four units of player 1 whose positions make
 * distance equal to the difference in columns, so every expected order can be worked out by hand.
 * Tests press the button through Next, which returns the column of the selected unit, and use up
 * all units through Exhaust. Time passes only when Host is stepped, which is how delayed reactions
 * are observed.
 */
using Larkmere.Tests.Map;
using Xunit;

namespace Larkmere.Tests.Flow;

/// <summary>The human has units in the columns 0, 1, 3 and 5 of row 4, besides the one that every player has.</summary>
public sealed class ActorTests : MatchFixture
{
    private readonly List<ActorsChangedEvent> _counts = [];
    private readonly Dictionary<int, TestUnit> _units = [];
    private readonly ActorManager _manager;
    private readonly ActorAutoCycler _cycler;

    public ActorTests()
    {
        _manager = Controller.SceneObject.Add<ActorManager>();
        _cycler = Controller.SceneObject.Add<ActorAutoCycler>();
        Game.InitializeGame(Data);
        Host.Step();
        // The unit that the player already has is taken out of the round, which leaves exactly the
        // four placed below.
        UnitOf(World, 1).CanStillAct = false;
        // Registered before StartGame, so the count sent at the start of the turn is caught too.
        Events.Register<ActorsChangedEvent>(_counts.Add);
        foreach (var column in new[] { 0, 1, 3, 5 })
        {
            var cell = CellAt(World, column, 4);
            // Sets the distances the tests reckon with, for example 2 between columns 3 and 5.
            cell.Transform.Position = new Vector3(column, 0, 0);
            _units[column] = (TestUnit)World.CreateNewUnit(Match.UnitPreset, cell, World.Players[1], Direction.N);
        }
        Data.CurrentPlayerNumber = 1;
        Game.StartGame();
        Host.Step();
    }

    [Fact]
    public void The_button_leads_from_one_unit_to_the_nearest_that_has_not_had_its_turn()
    {
        Assert.Equal(new ActorsChangedEvent(4, CityMode: false), _counts[^1]);
        // From column 0 the nearest waiting unit is 1, then 3, then 5; after that the round starts
        // over at 0.
        Assert.Equal([0, 1, 3, 5, 0], Enumerable.Range(0, 5).Select(_ => Next()));
    }

    [Fact]
    public void Units_that_are_equally_near_have_their_turn_one_after_the_other()
    {
        Events.Trigger(new SelectUnitEvent(_units[3], FromClick: true));
        // Columns 1 and 5 are both 2 away from 3, and 1 comes first. From there 0 is only 1 away
        // and 5 is 4 away, so 5 comes last.
        Assert.Equal([1, 0, 5], Enumerable.Range(0, 3).Select(_ => Next()));
    }

    [Fact]
    public void After_a_tap_the_round_begins_around_the_tapped_unit()
    {
        Events.Trigger(new SelectUnitEvent(_units[5], FromClick: true));
        Assert.Equal([3, 1, 0], Enumerable.Range(0, 3).Select(_ => Next()));
    }

    [Fact]
    public void Whoever_keeps_guard_is_not_called()
    {
        _units[0].Data.DefensiveStanceActive = true;
        Assert.Equal(3, _manager.UpdateActors());
    }

    [Fact]
    public void A_unit_lost_in_the_middle_of_a_round_is_passed_over()
    {
        // Selects column 0, so the unit destroyed next is the very one whose turn would follow.
        Next();
        EngineObject.DestroyNow(_units[1].SceneObject);
        Assert.Equal(3, Next());
    }

    [Fact]
    public void When_no_unit_is_left_the_cities_that_can_train_one_follow()
    {
        var (first, second) = (NewCity(2, 0), NewCity(5, 0));
        // This city lies under the unit in column 0 and cannot train another, so the count is 2
        // and not 3.
        NewCity(0, 4);
        // Cities are offered only once no unit can act, hence the units are used up first.
        Exhaust();
        Assert.Equal(new ActorsChangedEvent(2, CityMode: true), _counts[^1]);

        Events.Trigger(new SelectNextActorEvent(FromCycler: false));
        Assert.True(first.IsSelected);
        Events.Trigger(new SelectNextActorEvent(FromCycler: false));
        Assert.True(second.IsSelected && !first.IsSelected);
    }

    [Fact]
    public void Rivals_are_not_counted()
    {
        EndTurn();
        Host.Step(2);
        _counts.Clear();
        Events.Trigger(new LocalPlayerUpdateActionsEvent(false));
        Assert.Empty(_counts);
    }

    [Fact]
    public void Once_asked_for_the_next_unit_follows_each_action_by_itself()
    {
        Next();
        // The selected unit must be spent before the state changes, as it would be after a real
        // action; the cycler then moves on to column 1.
        _units[0].CanStillAct = false;
        Controller.GameState = new WaitingForActionToEndState(Controller);
        Host.StepSeconds(0.3f);
        Assert.Equal(1, Selected());

        // A tap on a unit is the player's own choice: nothing follows it.
        Events.Trigger(new SelectUnitEvent(_units[5], FromClick: true));
        Assert.False(_cycler.Active);
        Controller.GameState = new WaitingForActionToEndState(Controller);
        Host.StepSeconds(0.3f);
        Assert.Null(Selected());
    }

    [Fact]
    public void Nobody_follows_the_blow_that_wins_the_match()
    {
        Next();
        Controller.IsThereAWinnerTeam = true;
        Controller.GameState = new WaitingForActionToEndState(Controller);
        Host.StepSeconds(0.3f);
        Assert.Null(Selected());
    }

    [Fact]
    public void The_turn_ends_by_itself_when_nothing_is_left()
    {
        _cycler.AutomaticNextTurn = true;
        var clicks = Watch<EndTurnClickedEvent>();
        Next();
        Exhaust();
        // After 0.1 seconds the turn must still be open, and after 0.3 in total it has been ended
        // once. The delay therefore lies between the two.
        Host.StepSeconds(0.1f);
        Assert.Empty(clicks);
        Host.StepSeconds(0.2f);
        Assert.Single(clicks);
    }

    [Fact]
    public void A_player_who_was_faster_does_not_lose_the_next_turn()
    {
        _cycler.AutomaticNextTurn = true;
        var clicks = Watch<EndTurnClickedEvent>();
        Next();
        Exhaust();
        // The player ends the turn before the delay has run out, and the second call ends the
        // rival's. The click still pending from the first turn must be dropped, or it would end
        // the new turn of player 1.
        EndTurn();
        Host.Step(3);
        EndTurn();
        Host.Step(3);
        Assert.Equal(1, World.CurrentPlayerNumber);
        Host.StepSeconds(0.3f);
        Assert.Empty(clicks);
    }

    private int? Next()
    {
        Events.Trigger(new SelectNextActorEvent(FromCycler: false));
        return Selected();
    }

    /// <summary>
    /// Gives null when no unit is selected. A selected unit that is missing from _units makes First
    /// throw, so a wrong choice cannot pass unnoticed.
    /// </summary>
    private int? Selected() => Controller.GameState is UnitSelectedState state ? _units.First(pair => pair.Value == state.Unit).Key : null;

    private void Exhaust()
    {
        foreach (var unit in _units.Values)
            unit.CanStillAct = false;
        // Setting CanStillAct alone announces nothing; this event makes the manager count again.
        Events.Trigger(new LocalPlayerUpdateActionsEvent(false));
    }

    private TestCell NewCity(int x, int y)
    {
        World.CreateNewCity(Match.CityPreset, CellAt(World, x, y), 0, World.Players[1], Direction.N);
        return CellAt(World, x, y);
    }
}
