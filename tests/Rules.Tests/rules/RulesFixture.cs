using Larkmere.Tests.Flow;
using Larkmere.Tests.World;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Base of tests on a small generated map. The rivals play whole turns by themselves and do what the test says.</summary>
public abstract class RulesFixture : PlayedMatchFixture
{
    protected RulesFixture(string generator = "GeneratorVale", int side = 12, int players = 2, int seed = 5)
    {
        var match = GeneratedMatch.Create("match", generator, side, players, seed);
        OpenForTest(match);
    }

    /// <summary>Nobody plays by himself. Also for a match that was saved.</summary>
    protected void OpenForTest(SinglePlayerMapData match)
    {
        foreach (var player in match.GamePersistentData.Players)
        {
            var brain = DataAsset.Make<TestBrain>("Brain" + player.PlayerNumber);
            brain.IsLocal = player.PlayerNumber == 1;
            brain.SaveID = player.Brain!.SaveID;
            player.Brain = brain;
        }
        Open(match);
    }

    /// <summary>Goes on until the human is at the helm.</summary>
    protected void Start()
    {
        foreach (var player in World.Players)
            if (player.PlayerNumber != 1 && ((IntelligenceController)Game.IntelligenceController!).TryGetBrainForPlayer(player.PlayerNumber, out var brain))
                ((TestBrain)brain).Turn = () => PlayRival(player);
        Game.StartGame();
        AwaitHuman();
    }

    /// <summary>What a rival does before it ends its turn.</summary>
    protected virtual IEnumerator PlayRival(HexPlayer player)
    {
        while (World.MapSequencer.IsMapEventPlaying)
            yield return null;
        Events.Trigger(new EndTurnPAEvent(player.PlayerNumber));
    }

    protected void EndTurn()
    {
        var turn = World.TurnNumber;
        Events.Trigger(new EndTurnPAEvent(1));
        Assert.True(Host.StepUntil(() => Rules.GameEnded || World.TurnNumber > turn && World.CurrentPlayerNumber == 1, 600), "The turn does not come back");
        AwaitHuman();
    }

    private void AwaitHuman()
    {
        Assert.True(Host.StepUntil(() => Rules.GameEnded || Rules.GameState is WaitingForInputState, 600), $"The human never comes to the helm; it is {Rules.GameState}");
        Settle();
    }
}
