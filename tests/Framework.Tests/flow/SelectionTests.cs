/*
 * Checks what taps on cells and units do to the controller's state, the marks on cells and the
 * events sent out. The constructor starts a match and keeps player 1's unit; xUnit creates the
 * class anew for each test, so a unit moved in one test is a matter for that test alone. Tap sends
 * the selection event, the controller answers by changing GameState, and the test reads that state
 * or the marks. Watch returns a list that fills as events arrive, so it is called before the
 * action it observes. Where a state waits for the sequencer, Host.StepSeconds lets the time pass.
 */
using Larkmere.Tests.Map;
using Xunit;

namespace Larkmere.Tests.Flow;

/// <summary>The human's unit stands at 4, 1; nothing else is near.</summary>
public sealed class SelectionTests : MatchFixture
{
    private readonly TestUnit _unit;

    public SelectionTests()
    {
        StartMatch();
        _unit = UnitOf(World, 1);
    }

    private TestCell Home => CellAt(World, 4, 1);
    private TestCell Neighbour => CellAt(World, 4, 2);

    [Fact]
    public void A_tap_selects_a_cell_and_another_one_takes_it_back()
    {
        var cell = CellAt(World, 2, 2);
        Tap(cell);
        Assert.Same(cell, Assert.IsType<CellSelectedState>(Controller.GameState).Target);
        Assert.Equal("selected", cell.Mark);

        // The state still has this cell as its target, so the second tap clears the selection
        // instead of making it again.
        Tap(cell);
        Assert.IsType<WaitingForInputState>(Controller.GameState);
        Assert.Equal("", cell.Mark);
    }

    [Fact]
    public void A_selected_unit_marks_its_reach_and_goes_there_with_a_tap()
    {
        var moves = Watch<UnitMoveEvent>();
        Tap(_unit);
        Assert.Equal("reachable", Neighbour.Mark);
        Assert.Equal("", CellAt(World, 0, 4).Mark);

        Tap(Neighbour);
        // The path leaves out the cell the unit starts from: its first entry is already the
        // neighbour, 4, 2.
        Assert.Equal((_unit, Neighbour, 1), (moves[0].Unit, moves[0].CellPath.Path![0], moves[0].SourcePlayerNumber));

        // 0, 4 was not marked as reachable, so this tap selects the cell and gives no order to
        // move. The count of moves therefore stays at one.
        Tap(CellAt(World, 0, 4));
        Assert.IsType<CellSelectedState>(Controller.GameState);
        Assert.Equal("", Neighbour.Mark);
        Assert.Single(moves);
    }

    [Fact]
    public void An_enemy_in_reach_is_attacked_and_afterwards_nothing_is_selected()
    {
        var enemy = UnitOf(World, 2);
        enemy.TransferToContainerLocation(Neighbour);
        // The enemy is put in place and its cell revealed to player 1 before the unit is tapped,
        // because reach and targets are worked out for that selection.
        Neighbour.SetRevealedForPlayer(1, true);
        var attacks = Watch<UnitAttackPAEvent>();

        Tap(_unit);
        Assert.IsType<UnitStateMarkedAsReachableEnemy>(enemy.UnitState);
        Tap(enemy);

        Assert.Equal((_unit, enemy), (attacks[0].Attacker, attacks[0].Target));
        Assert.IsType<WaitingForInputState>(Controller.GameState);
        Assert.IsType<UnitStateNormal>(enemy.UnitState);
    }

    [Fact]
    public void What_was_in_reach_is_forgotten_when_the_same_selection_is_looked_at_anew()
    {
        var enemy = UnitOf(World, 2);
        enemy.TransferToContainerLocation(Neighbour);
        Neighbour.SetRevealedForPlayer(1, true);
        Tap(_unit);
        enemy.TransferToContainerLocation(CellAt(World, 0, 4));

        // The enemy has left without a new tap. The update has to work out the reach again: the
        // enemy drops out, and the cell it stood on becomes one the unit can enter.
        Controller.UpdateSelectionState();

        var selected = (UnitSelectedState)Controller.GameState!;
        Assert.False(selected.HasEnemyInRange);
        Assert.Contains(Neighbour, selected.CellsInRange);
    }

    [Fact]
    public void An_enemys_unit_is_only_looked_at()
    {
        Tap(UnitOf(World, 2));
        Assert.Equal(EntityRelation.Enemy, UnitOf(World, 2).UnitState.Relation);
        Assert.All(World.Cells, cell => Assert.Equal("", cell.Mark));
    }

    [Fact]
    public void A_selected_unit_that_is_lost_leaves_nothing_selected()
    {
        Tap(_unit);
        // No tap follows the removal, so the controller must leave the selected state by itself
        // and take the marks of the reach with it.
        _unit.RemoveFromGameWorld();
        Assert.IsType<WaitingForInputState>(Controller.GameState);
        Assert.Equal("", Neighbour.Mark);
    }

    [Fact]
    public void Where_the_mode_allows_it_units_set_out_for_hidden_cells()
    {
        Data.Map.GameMode = DataAsset.Make<HiddenCellsMode>("ModeHidden");
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(1, false);
        Match.UnitPreset.LevelStats = [DataAsset.Make<BaseUnitPresetStats>("Stats")];
        // With two points the unit gets from 4, 1 over 4, 2 to 4, 3, while 4, 4 would take a third
        // step and stays unmarked. The path again begins with the neighbour.
        Match.UnitPreset.LevelStats[0].MaxMovementPoints = 2;
        var moves = Watch<UnitMoveEvent>();

        Tap(_unit);
        Assert.Equal(("reachable", ""), (CellAt(World, 4, 3).Mark, CellAt(World, 4, 4).Mark));
        Tap(CellAt(World, 4, 3));
        Assert.Same(Neighbour, moves[0].CellPath.Path![0]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_an_action_the_unit_is_selected_again_if_it_can_still_act(bool canStillAct)
    {
        var updates = Watch<LocalPlayerUpdateActionsEvent>();
        // The action keeps the map track busy for 0.1 s. Without it the wait would be over as soon
        // as it is set, and the tap below would not fall into it.
        Sequencer.AppendMapEvent(new CallbackSequenceAction(null, 0.1f));
        Controller.GameState = new WaitingForActionToEndState(Controller, _unit.EntityID);
        // Set after the wait has begun: what counts is whether the unit can act when the wait
        // ends, not when it starts.
        _unit.CanStillAct = canStillAct;
        Tap(Neighbour);
        Assert.Empty(updates);
        Host.StepSeconds(0.2f);

        Assert.Equal(canStillAct, Controller.GameState is UnitSelectedState);
        Assert.Equal([new(canStillAct)], updates);
    }

    [Fact]
    public void With_nothing_to_wait_for_the_selection_follows_at_once()
    {
        var changes = Watch<GameStateChangedEvent>();
        // No action is queued, so the state moves on while it is still being set, and GameState
        // already holds its successor on the next line. The wait is given a position and not an
        // entity, so the cell is selected although the unit stands on it.
        Controller.GameState = new WaitingForActionToEndState(Controller, Home.OffsetCoord);
        Assert.Same(Home, ((CellSelectedState)Controller.GameState).BaseCell);
        // The inner change is told first; the outer one names where it has led.
        Assert.Equal([typeof(WaitingForActionToEndState), typeof(WaitingForInputState)], changes.Select(change => change.PreviousState!.GetType()));
        Assert.All(changes, change => Assert.IsType<CellSelectedState>(change.CurrentState));
    }

    [Fact]
    public void A_wait_that_was_left_early_changes_nothing_when_the_map_is_through()
    {
        Sequencer.AppendMapEvent(new CallbackSequenceAction(null, 0.1f));
        Controller.GameState = new WaitingForActionToEndState(Controller, _unit.EntityID);
        // Leaving the wait while its action still runs is logged, so the message is announced
        // first. When the action ends 0.1 s later, the turn change must stay in place.
        Host.Expect("exited before succesfully completing");
        Controller.GameState = new TurnChangingState(Controller);
        Host.StepSeconds(0.2f);
        Assert.IsType<TurnChangingState>(Controller.GameState);
    }

    [Fact]
    public void A_wait_for_two_tracks_ends_with_the_longer_one_and_a_tap_hurries_it()
    {
        Sequencer.AppendMapEvent(new CallbackSequenceAction(null, 0.1f));
        Sequencer.AppendCellReveal(new CallbackSequenceAction(null, 0.1f));
        // The reveal track outlasts the map track, so after 0.3 s the wait goes on for the reveal
        // alone, with less than 4 s left.
        Sequencer.AppendCellReveal(new CallbackSequenceAction(null, 4f));
        Controller.GameState = new SkippableWaitForSequenceActions(Controller, true, true, skipTimeScale: 20);
        Host.StepSeconds(0.3f);
        Assert.IsType<SkippableWaitForSequenceActions>(Controller.GameState);

        Tap(Home);
        // A second tap must not speed things up further: the scale stays at 20. The 0.3 s that
        // follow then count as 6 s on the track, more than what is left.
        Tap(Home);
        Assert.Equal(20, Sequencer.GetCellRevealTrack()!.LocalTimeScale);
        Host.StepSeconds(0.3f);
        Assert.IsType<WaitingForInputState>(Controller.GameState);
    }

    [Fact]
    public void Two_tracks_that_end_in_the_same_frame_end_the_wait()
    {
        // Equal lengths make both tracks report their end in one frame. The wait must notice that
        // both are through, whichever reports first.
        Sequencer.AppendMapEvent(new CallbackSequenceAction(null, 0.1f));
        Sequencer.AppendCellReveal(new CallbackSequenceAction(null, 0.1f));
        Controller.GameState = new SkippableWaitForSequenceActions(Controller, true, true, 2);
        Host.StepSeconds(0.3f);
        Assert.IsType<WaitingForInputState>(Controller.GameState);
    }

    [Fact]
    public void No_mark_of_the_human_stays_in_a_rivals_turn()
    {
        Tap(_unit);
        Controller.GameState = new AITurnState(Controller);
        Assert.IsType<UnitStateNormal>(_unit.UnitState);
        Assert.All(World.Cells, cell => Assert.Equal("", cell.Mark));
        // During a rival's turn the same tap that selected the unit before has no effect on the
        // state.
        Tap(_unit);
        Assert.IsType<AITurnState>(Controller.GameState);
    }

    private void Tap(ABaseCell cell) => Events.Trigger(new SelectCellEvent(cell));
    private void Tap(ABaseUnit unit) => Events.Trigger(new SelectUnitEvent(unit, FromClick: true));

    private sealed class HiddenCellsMode : GameMode
    {
        public override bool AllowMovementToHiddenCells => true;
    }
}
