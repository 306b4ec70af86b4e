/*
 * Checks how turns pass round a match of three players: their order, income, saving, play time and
 * the end of the game. Start plays on until player 1 may give orders. EndTurn ends that player's
 * turn and steps the host until the turn number has risen and player 1 is current again, or the
 * game has ended. What a test registers or changes between these calls therefore acts on the
 * coming round.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.Rules;

public class TurnTests() : RulesFixture(players: 3)
{
    private static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Turns_go_round_and_pass_over_those_who_are_out()
    {
        Start();
        Rival.BaseData.IsDefeated = true;
        List<(int, int)> turns = [];
        Rules.OnNextTurnStarted += player => turns.Add((World.TurnNumber, player));
        EndTurn();
        EndTurn();
        // The turn number rises when player 0 starts, ahead of player 1. Player 2 is out, so 3
        // follows directly on 1.
        Assert.Equal([(1, 3), (2, 0), (2, 1), (2, 3), (3, 0), (3, 1)], turns);
    }

    [Fact]
    public void The_human_looks_at_the_map_and_only_from_the_second_turn_on_cities_pay()
    {
        Start();
        Assert.Equal(1, World.Observer);
        var coins = Coins;
        EndTurn();
        Assert.Equal(coins + Rules.GetTotalIncomePerTurn(1), Coins);
        // Without this an income of 0 would pass the check above.
        Assert.True(Coins > coins);
    }

    [Fact]
    public void The_match_is_saved_when_the_human_takes_over()
    {
        Start();
        EndTurn();
        // This number stays in memory. The save read below still says turn 2, so it was written
        // when the human took over and not later.
        World.TurnNumber = 9;
        using var saved = new SinglePlayerMapData("match");
        Assert.Equal((2, 1), (saved.TurnNumber, saved.CurrentPlayerNumber));
    }

    [Fact]
    public void Nobody_saves_a_turn_that_has_begun()
    {
        Start();
        Assert.Throws<InvalidOperationException>(World.SaveWorld);
    }

    [Fact]
    public void A_match_that_cannot_be_saved_goes_on()
    {
        Start();
        EndTurn();
        var file = Directory.GetFiles(DataFolder, "match*", SearchOption.AllDirectories).First(path => path.EndsWith(".map"));
        // A directory under the name of the save keeps a new file from taking its place, so saving
        // fails in the next EndTurn, yet the turn number must still reach 3.
        File.Delete(file);
        Directory.CreateDirectory(file);
        Host.Expect("match");
        EndTurn();
        Assert.Contains(Host.Log, entry => entry.Message.StartsWith("Saved files cannot take their places"));
        Assert.Equal(3, World.TurnNumber);
    }

    [Fact]
    public void Whoever_fails_at_the_news_of_a_match_does_not_hold_it_up()
    {
        Start();
        Host.Expect("I am deaf");
        // Registered after Start, so these handlers first throw while the turn changes.
        Events.Register<GameStateChangedEvent>(_ => throw new InvalidOperationException("I am deaf"));
        Events.Register<TurnNumberChangeEvent>(_ => throw new InvalidOperationException("I am deaf"));
        EndTurn();
        Assert.Equal(2, World.TurnNumber);
    }

    [Theory]
    [InlineData(90, 90)]
    [InlineData(-3600, 0)]
    public void Time_is_counted_and_a_clock_set_back_costs_none(int seconds, int expected)
    {
        Host.SetNow(Noon);
        Start();
        // Counting starts afresh at noon, so the shift of the clock below decides: 90 seconds
        // forward add 90, an hour back adds 0 and not -3600. The check leaves 30 seconds of slack.
        Rules.LastPlayTimeEpochProcessed = new DateTimeOffset(Noon).ToUnixTimeSeconds();
        World.WorldPlayTime = 0;
        Host.SetNow(Noon.AddSeconds(seconds));
        EndTurn();
        Assert.InRange(World.WorldPlayTime, expected, expected + 30);
    }

    [Fact]
    public void A_turn_ends_when_its_effects_have_happened()
    {
        Start();
        List<string> story = [];
        Rules.OnTurnEnded += player => story.Add($"turn of {player} over");
        World.MapSequencer.AppendMapEvent(() => story.Add("somebody falls"), delay: 3);
        EndTurn();
        // The rivals' turns end within EndTurn as well and add their own lines, hence the first
        // two alone.
        Assert.Equal(["somebody falls", "turn of 1 over"], story.Take(2));
    }

    /// <summary>As when a reedling rises where a sting has killed at the end of a turn.</summary>
    [Fact]
    public void What_happens_between_two_turns_gives_nobody_the_helm()
    {
        Start();
        var (unit, states) = (World.GetUnits(1, null)[0], Watch<GameStateChangedEvent>());
        World.MapSequencer.AppendMapEvent(() => Events.Trigger(new UnitRotateEvent(unit, Direction.NE)), delay: 3);
        EndTurn();
        Assert.DoesNotContain(states, change => change.CurrentState is WaitingForActionToEndState);

        Events.Trigger(new ForceWinGameEvent(1));
        Events.Trigger(new UnitRotateEvent(unit, Direction.S));
        Settle();
        Assert.IsType<GameOverState>(Rules.GameState);
    }

    [Fact]
    public void A_match_that_is_over_goes_on_for_nobody()
    {
        Start();
        Events.Trigger(new ForceWinGameEvent(1));
        Assert.IsType<GameOverState>(Rules.GameState);
        Assert.True(GlobalData.Get<GameMode>().IsLocalPlayerWinner(Rules, localSurrender: false));
        Events.Trigger(new EndTurnPAEvent(1));
        // Ten steps give the turn a chance to pass on, which it must not take.
        Host.Step(10);
        Assert.Equal((1, 1), (World.TurnNumber, World.CurrentPlayerNumber));
    }

    [Fact]
    public void With_an_ally_the_match_is_over_when_all_enemies_are()
    {
        Start();
        // Player 2 joins the human's team, which leaves player 3 as the one enemy. Once all that 3
        // owns is gone, the next EndTurn finds the match won.
        Rival.BaseData.TeamNumber = Human.TeamNumber;
        EndTurn();
        Assert.False(Rules.GameEnded);
        foreach (var lost in World.Players[3].GetOwnedEntitiesOfType<IMapEntity>()!)
            lost.RemoveFromGameWorld();
        EndTurn();
        Assert.True(Rules.GameEnded && GlobalData.Get<GameMode>().IsLocalPlayerWinner(Rules, localSurrender: false));
    }
}
