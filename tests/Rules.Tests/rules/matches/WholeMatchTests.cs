/*
 * Plays matches through to their end and checks who has won. A Conquest plays the turns of the
 * player who is to win: for the human the test runs it before EndTurn, for the rival PlayRival
 * does so. The match without a conqueror ends by its turn limit alone.
 */
using Xunit;
using Xunit.Abstractions;

namespace Larkmere.Tests.Rules;

/// <summary>Matches from the first turn to the last. What happens in them stands in the output of the test.</summary>
public class WholeMatchTests : RulesFixture
{
    /// <summary>
    /// Stops a match that nobody wins, so that the test fails instead of running on.
    /// </summary>
    private const int LongEnough = 60;

    private readonly ITestOutputHelper _output;
    private readonly HashSet<int> _conquerors = [];

    public WholeMatchTests(ITestOutputHelper output) => _output = output;

    private bool HasWon => GlobalData.Get<GameMode>().IsLocalPlayerWinner(Rules, localSurrender: false);

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Whoever_takes_everything_wins(int conqueror, bool isVictory)
    {
        // Noted before Start, so that PlayRival knows the conqueror from the first turn on.
        _conquerors.Add(conqueror);
        Start();
        _ = new MatchStory(World, _output.WriteLine);
        while (!Rules.GameEnded && World.TurnNumber < LongEnough)
        {
            if (conqueror == 1)
                Run(new Conquest(Rules, Human).PlayTurn());
            EndTurn();
        }
        Assert.True(Rules.GameEnded, "Nobody wins");
        // With players 1 and 2, 3 - conqueror is the other one: 3 - 1 = 2 and 3 - 2 = 1.
        Assert.Equal((isVictory, true), (HasWon, World.Players[3 - conqueror].BaseData.IsDefeated));
        Assert.IsType<GameOverState>(Rules.GameState);
    }

    [Fact]
    public void Whoever_waits_too_long_has_lost()
    {
        Match.MaxTurnsLimit = 25;
        Start();
        while (!Rules.GameEnded)
            EndTurn();
        // Turn 25 is still played; the match ends on reaching turn 26.
        Assert.Equal((26, false), (World.TurnNumber, HasWon));
    }

    protected override IEnumerator PlayRival(HexPlayer player)
    {
        if (_conquerors.Contains(player.PlayerNumber))
            yield return new Conquest(Rules, player).PlayTurn();
        yield return base.PlayRival(player);
    }

    private void Run(IEnumerator turn)
    {
        // Steps the host until the routine has set isOver, at most 600 steps, so a turn that hangs
        // fails here.
        var isOver = false;
        Rules.StartRoutine(Play());
        Assert.True(Host.StepUntil(() => isOver, 600), "The turn never ends");

        IEnumerator Play()
        {
            yield return turn;
            isOver = true;
        }
    }
}
