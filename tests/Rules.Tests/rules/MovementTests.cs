/*
 * Moves one soldier of the human by taps and by move events, and checks cells, points, states and
 * the events that follow. A tap only triggers CellClickedEvent; what it does depends on the
 * current game state. Movement runs in the map sequencer, so Settle has to let it finish before
 * the result is read, while selections can be checked at once.
 */
using Engine.Animation;
using Map.Rules;
using Tavu.TurnBasedGame.Map.GameActions;
using Xunit;

namespace Larkmere.Tests.Rules;

public class MovementTests : RulesFixture
{
    private readonly ABaseUnit _soldier;

    public MovementTests()
    {
        Start();
        _soldier = World.GetUnits(1, null)[0];
    }

    /// <summary>
    /// Follows the soldier, so it has to be stored before a move if the old cell is needed
    /// afterwards.
    /// </summary>
    private HexCell Home => (HexCell)_soldier.ContainerLocation!;

    [Fact]
    public void A_tap_on_a_soldier_and_one_on_a_cell_in_reach_send_him_there()
    {
        var (home, stops) = (Home, Watch<UnitStoppedOnCellEvent>());
        var target = Free(home);
        Tap(home);
        Assert.Same(_soldier, Assert.IsType<HexUnitSelectedState>(Rules.GameState).Unit);
        Tap(target);
        Assert.IsType<WaitingForActionToEndState>(Rules.GameState);
        Settle();
        // A move by the player uses up all movement points and the action for moving, even though
        // the cell is right beside.
        Assert.Equal((target, Fixed64.Zero, 0), (Home, _soldier.MovementPoints, _soldier.MovementActionPoints));
        Assert.Equal(new UnitStoppedOnCellEvent(_soldier, target), Assert.Single(stops));
        Assert.True(target.IsRevealed);
        Assert.Empty(home.Units!);
    }

    [Fact]
    public void What_the_player_taps_while_somebody_walks_is_selected_afterwards()
    {
        var (home, target) = (Home, Free(Home));
        // Neither taken nor the target, so the tap can only mean this cell and not a unit or the
        // walk itself.
        var other = World.Cells.First(cell => cell.IsRevealed && !cell.IsTaken && cell != target);
        Tap(home);
        Tap(target);
        // This tap comes during the walk. It is not lost but takes effect once the soldier has
        // arrived.
        Tap(other);
        Settle();
        Assert.Same(other, Assert.IsType<HexCellSelectedState>(Rules.GameState).Target);
    }

    [Fact]
    public void A_tap_counts_while_only_the_camera_moves()
    {
        // A camera move also occupies the sequencer, but unlike a walk it must not hold back the
        // tap; hence there is no Settle here.
        World.MapSequencer.AppendMapEvent(new MoveCameraSAction(Home.Transform.Position, time: 2, shortenTimeUnderDistance: 0, Ease.Linear));
        Tap(Home);
        Assert.Same(_soldier, Assert.IsType<HexUnitSelectedState>(Rules.GameState).Unit);
    }

    [Fact]
    public void A_way_that_costs_too_much_is_refused_and_changes_nothing()
    {
        // Looks for the free cell that takes the most turns to reach, which is more than the
        // soldier can walk now.
        Assert.True(HexPathfinding.TryFindPath(_soldier, World.Cells.Where(cell => !cell.IsTaken).MaxBy(cell => Reach(cell)), World, 9, false, out var path));
        var (home, points) = (Home, _soldier.MovementPoints);
        Events.Trigger(new UnitCompoundMovePAEvent(_soldier, path, Human, DirectMoveByPlayer: true, Rotate: true));
        // Refused before anything is queued, so no waiting is needed and cell and points are the
        // old ones.
        Assert.False(World.MapSequencer.IsMapEventPlaying);
        Assert.Equal((home, points), (Home, _soldier.MovementPoints));

        // Cells without a usable way get -1, so that MaxBy prefers any that can be reached.
        int Reach(HexCell cell) => HexPathfinding.TryFindPath(_soldier, cell, World, 9, false, out var way) && way.CanMoveTo ? way.GetTurnCountAtDestination() : -1;
    }

    [Fact]
    public void A_soldier_who_is_pushed_away_can_still_go_where_he_wants()
    {
        var target = Free(Home);
        var points = _soldier.MovementActionPoints;
        // A path that costs nothing and is not the player's own move: the soldier changes his cell
        // but keeps his action for moving.
        Events.Trigger(new UnitMoveEvent(_soldier, new CellPath(Home, [target], Fixed64.Zero), Human, DirectMoveByPlayer: false, SpeedMultiplier: 1, Rotate: true));
        Settle();
        Assert.Same(target, Home);
        Assert.Equal(points, _soldier.MovementActionPoints);
    }

    [Fact]
    public void A_siege_begins_with_a_soldier_in_an_enemy_city_and_ends_when_he_leaves()
    {
        World.TryGetAnyPlayerCity(2, out HexCity? city);
        // The defenders go first, so that the city's cell is free to be entered.
        foreach (var guard in World.GetUnits(2, null))
            guard.RemoveFromGameWorld();
        var (started, ended) = (Watch<CitySiegeStartedEvent>(), Watch<CitySiegeEndedEvent>());
        var cell = (HexCell)city!.BaseCell;
        // Push makes a path of a single step, so the soldier has to stand right beside the city
        // before it.
        _soldier.TransferToContainerLocation(Free(cell));
        Push(cell);
        Assert.Equal(new CitySiegeStartedEvent(city, Human), Assert.Single(started));
        // The city is marked as besieged in this turn, so that his leaving has a siege to end.
        city.SetSiegeTurn(World.TurnNumber, notify: true);
        Push(Free(cell));
        Assert.Same(city, Assert.Single(ended).City);
    }

    [Fact]
    public void A_tap_into_the_fog_finds_nobody()
    {
        // Hidden and more than 5 cells away, so that the enemy put there is out of sight.
        var hidden = World.Cells.First(cell => !cell.IsRevealed && cell.GetCellDistance(Home) > 5);
        var enemy = World.GetUnits(2, null)[0];
        enemy.TransferToContainerLocation(hidden);
        var selections = Watch<SelectUnitEvent>();
        Tap(Home);
        Tap(hidden);
        // Only the tap on the own soldier selects. The one into the fog reveals nothing about the
        // enemy and drops the selection.
        Assert.Single(selections);
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    [Fact]
    public void One_tap_hurries_the_rivals_until_the_players_next_turn()
    {
        World.CurrentPlayerNumber = 2;
        Rules.GameState = new AITurnState(Rules);
        Tap(Home);
        Tap(Home);
        // The second tap doesn't speed things up further: the scale is 2 and not 4.
        Assert.Equal(2, World.MapSequencer.TimeScale);
        World.OnTurnEnded();
        World.CurrentPlayerNumber = 1;
        // The change back to the human is what resets the speed to 1.
        Rules.PlayerChanged(1);
        Assert.Equal(1, World.MapSequencer.TimeScale);
    }

    private void Push(HexCell cell)
    {
        Events.Trigger(new UnitMoveEvent(_soldier, new CellPath(Home, [cell], Fixed64.Zero), Human, DirectMoveByPlayer: false, SpeedMultiplier: 1, Rotate: true));
        Settle();
    }

    private void Tap(HexCell cell) => Events.Trigger(new CellClickedEvent(cell, cell.Transform.Position));

    /// <summary>
    /// The soldier must be able to enter the cell, not just find it empty. First throws if no
    /// neighbour will do.
    /// </summary>
    private HexCell Free(HexCell beside) => beside.GetCachedNeighbours()!.OfType<HexCell>().First(cell => !cell.IsTaken && _soldier.IsCellMovableTo(cell));
}
