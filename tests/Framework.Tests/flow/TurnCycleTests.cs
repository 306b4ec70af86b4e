/*
 * Follows a match from turn to turn and checks who is told what, and when. The constructor adds
 * listeners that write each step into _told, and the tests call StartMatch themselves, so the
 * first turn is recorded as well. EndTurn closes a turn, Host.Step lets the frames pass in which
 * the next player comes, and the end of _told shows how far the match has got. Brain gives access
 * to the player's TestBrain, whose Turn can be replaced by a coroutine.
 */
using Xunit;

namespace Larkmere.Tests.Flow;

public sealed class TurnCycleTests : MatchFixture
{
    private readonly List<string> _told = [];

    public TurnCycleTests()
    {
        Controller.OnTurnEnded += player => _told.Add($"{player} ended");
        Controller.OnPlayerChanged += player => _told.Add($"{player} comes");
        Controller.OnNextTurnStarted += player => _told.Add($"{player} plays");
        Controller.OnGameEnded += () => _told.Add("over");
    }

    [Fact]
    public void Turns_pass_from_player_to_player_and_each_step_is_told()
    {
        StartMatch();
        Assert.Equal(["1 comes", "1 plays"], _told);

        EndTurn();
        // The end is told within EndTurn itself; the next player follows in later frames, hence
        // the steps below.
        Assert.Equal("1 ended", _told[^1]);
        Host.Step(2);
        Assert.Equal(["2 comes", "2 plays"], _told[^2..]);
    }

    [Fact]
    public void The_next_turn_waits_until_the_rules_are_through_with_the_last()
    {
        StartMatch();
        // Has to be set before EndTurn. While it holds, not even the end of the turn is told, so
        // the log still closes with the start of player 1's turn.
        Controller.HoldsTurnEnd = true;
        EndTurn();
        Host.Step(5);
        Assert.True(Controller.TurnEnding);
        Assert.Equal("1 plays", _told[^1]);

        Controller.HoldsTurnEnd = false;
        Host.Step(3);
        Assert.False(Controller.TurnEnding);
        Assert.Equal("2 plays", _told[^1]);
    }

    [Fact]
    public void When_the_match_is_over_nobody_plays_any_more()
    {
        StartMatch();
        Controller.IsOver = true;
        EndTurn();
        EndTurn();
        Controller.StartTurn(2);
        Host.Step(3);

        // The first two entries belong to the start of the match. The second EndTurn and the
        // StartTurn add nothing, as the match ended with the first call.
        Assert.Equal(["1 ended", "over"], _told[2..]);
        Assert.IsType<GameOverState>(Controller.GameState);
        Assert.False(Brain(1).IsPlaying);
    }

    [Fact]
    public void A_player_who_gives_up_during_a_turns_end_ends_the_match_there()
    {
        StartMatch();
        Controller.HoldsTurnEnd = true;
        EndTurn();
        // Set while the turn's end is held back. Once released, neither the end of the turn nor
        // another player may be told.
        Controller.GameEnded = true;
        Controller.HoldsTurnEnd = false;
        Host.Step(3);

        Assert.Equal("1 plays", _told[^1]);
    }

    [Fact]
    public void Every_player_is_played_by_its_own_brain_in_its_own_turn()
    {
        StartMatch();
        Assert.True(Brain(1).IsPlaying && !Brain(2).IsPlaying);

        Brain(1).EndTurn();
        Assert.False(Brain(1).IsPlaying);
        Host.Step(2);
        Assert.Equal(2, Brain(2).PlayerNumber);

        // The turn ends though the brain is still at it.
        EndTurn();
        Assert.False(Brain(2).IsPlaying);
    }

    [Fact]
    public void A_rival_that_fails_or_a_listener_that_does_holds_nobody_up()
    {
        StartMatch();
        // Added after the constructor's listener, so "1 ended" is already written when this one
        // throws.
        Controller.OnTurnEnded += _ => throw new InvalidOperationException("deaf");
        Brain(2).Turn = Fail;
        Host.Expect("deaf");
        Host.Expect("lost its head");
        EndTurn();
        Host.Step(8);
        // EndTurn has written "1 ended", so this entry is player 1's second turn, reached after
        // the rival's failed one.
        Assert.Equal("1 plays", _told[^1]);

        static IEnumerator Fail()
        {
            // Waits a frame first, so the failure happens in the middle of the turn and not at its
            // start.
            yield return null;
            throw new InvalidOperationException("lost its head");
        }
    }

    [Fact]
    public void A_rivals_turn_ends_where_it_stands_when_somebody_else_ends_it()
    {
        StartMatch();
        var steps = 0;
        var isCleared = false;
        Brain(2).Turn = Play;
        EndTurn();
        Host.Step(4);
        EndTurn();
        // Taken right after the turn was ended; if the coroutine were still resumed, the steps
        // that follow would raise the count.
        var played = steps;
        Host.Step(4);
        Assert.True(played > 0 && isCleared);
        Assert.Equal(played, steps);

        IEnumerator Play()
        {
            try
            {
                for (; ; steps++)
                    yield return null;
            }
            finally
            {
                // The loop never ends by itself, so this runs just when the enumerator is
                // disposed. It shows that the turn was cleaned up and not merely left hanging.
                isCleared = true;
            }
        }
    }

    [Fact]
    public void What_a_match_has_registered_goes_with_its_scene()
    {
        StartMatch();
        Assert.Same(World, AGame.Service<IGameWorldState>());
        Assert.Same(Data.GameMode, GlobalData.Get<GameMode>());
        // Fetched beforehand, because Brain looks it up through the game that is about to be
        // destroyed.
        var brain = Brain(1);

        EngineObject.DestroyNow(Game.SceneObject);

        Assert.False(brain.Exists());
        Assert.False(AGame.IsServiceRegistered<IGameWorldState>() || AGame.IsServiceRegistered<IMapEventAggregator>()
            || AGame.IsServiceRegistered<IMapSequencer>() || AGame.IsServiceRegistered<AGameController>());
        Assert.Null(GlobalData.Get<GameMode>());
        // A call after the end must not throw; that alone is the check.
        Controller.DeselectAll();
    }

    /// <summary>
    /// The limit itself still counts: turn 30 of 30 wins, turn 31 does not. A limit of 0 stands for
    /// none being set, and then turn 31 wins too. Defeat or giving up loses even on turn 5.
    /// </summary>
    [Theory]
    [InlineData(30, 30, false, false, true)]
    [InlineData(31, 30, false, false, false)]
    [InlineData(31, 0, false, false, true)]
    [InlineData(5, 30, true, false, false)]
    [InlineData(5, 30, false, true, false)]
    public void The_local_player_wins_who_stands_within_the_limit_of_turns(int turn, int limit, bool isDefeated, bool gaveUp, bool wins)
    {
        StartMatch();
        World.TurnNumber = turn;
        if (limit > 0)
            Data.MaxTurnsLimit = limit;
        Data.Map.Players[1].IsDefeated = isDefeated;
        Assert.Equal(wins, Data.GameMode!.IsLocalPlayerWinner(Controller, gaveUp));
    }

    /// <summary>
    /// Throws for a player without a brain, so a test stops there and not at a later null.
    /// </summary>
    private TestBrain Brain(int playerNumber) =>
        ((IntelligenceController)Game.IntelligenceController!).TryGetBrainForPlayer(playerNumber, out var brain) ? (TestBrain)brain : throw new ArgumentException("No brain");
}
