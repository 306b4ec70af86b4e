/*
 * Lets two computer brains play a generated match in each row, to show that every pairing comes to
 * an end. The limit of 30 turns closes a match that nobody wins, and the cap on frames turns a
 * hanging one into a failure that names turn and player.
 */
using Larkmere.Tests.World;
using Tavu.TurnBasedGame.AI;
using Xunit;

namespace Larkmere.Tests.AI;

public class MatchesOfComputersTests : WorldFixture
{
    private const int LastTurn = 30;

    /// <summary>
    /// Each frame counts as a whole second, so delays between actions cost few frames.
    /// </summary>
    protected override float FrameSeconds => 1;

    [Theory]
    [InlineData("BrainKeen", "BrainGentle", "GeneratorVale")]
    [InlineData("BrainAdmiral", "BrainSteady", "GeneratorIsles")]
    [InlineData("BrainBasic", "BrainAdvanced", "GeneratorVale")]
    [InlineData("BrainNaive", "BrainWatchful", "GeneratorCoast")]
    public void All_kinds_of_computer_players_play_to_the_end(string human, string rival, string generator)
    {
        var data = GeneratedMatch.Create("match", generator, 12, 2, 5);
        (data.MaxTurnsLimitEnabled, data.MaxTurnsLimit) = (true, LastTurn);
        data.GamePersistentData.Players[2].Brain = Assets.Load<PlayerBrain>(rival);
        var match = new ComputerMatch(Host, data, Assets.Load<PlayerBrain>(human)!);
        for (var frame = 0; frame < 20_000 && !match.Rules.GameEnded; frame++)
            Host.Step();
        Assert.True(match.Rules.GameEnded, $"It hangs in turn {match.World.TurnNumber} of player {match.World.CurrentPlayerNumber}");
        // A match that breaks off in its first turns would also count as ended.
        Assert.True(match.World.TurnNumber > 5);
    }
}
