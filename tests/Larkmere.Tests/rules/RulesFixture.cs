using Larkmere.Tests.Flow;
using Larkmere.Tests.World;
using Map.Rules;
using Map.World;
using Xunit;

namespace Larkmere.Tests.Rules;

using Tavu.Core.Events;

/// <summary>
/// Base of tests that play a match by the game's rules, on a small generated map and without a window: player 1 is the human, player 2 a
/// rival who does what the test says, player 0 owns the villages. A frame is a second long.
/// </summary>
public abstract class RulesFixture : GameFixture
{
    protected RulesFixture(string generator = "GeneratorVale", int side = 12, int players = 2, int seed = 5)
    {
        Match = GeneratedMatch.Create("match", generator, side, players, seed);
        Match.GamePersistentData.Players.ForEach(player =>
        {
            var brain = DataAsset.Make<TestBrain>("Brain" + player.PlayerNumber);
            brain.IsLocal = player.PlayerNumber == 1;
            brain.SaveID = player.Brain!.SaveID;
            player.Brain = brain;
        });
        var game = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!);
        Controller = game.Require<ClassicGameStateController>();
        Game = game.Add<PlayedMatchController>();
    }

    protected override float FrameSeconds => 1;

    protected SinglePlayerMapData Match { get; }
    protected ClassicGameStateController Controller { get; }
    protected PlayedMatchController Game { get; }
    protected GameWorld World => Controller.GameWorld;
    protected IMapEventAggregator Events => Controller.MapEventAggregator!;
    protected HexPlayer Human => World.Players[1];
    protected HexPlayer Rival => World.Players[2];

    /// <summary>Opens the match and goes on until the human is at the helm.</summary>
    protected void Start()
    {
        Game.InitializeGame(Match);
        Host.Step();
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
        Assert.True(Host.StepUntil(() => Controller.GameEnded || World.TurnNumber > turn && World.CurrentPlayerNumber == 1, 600), "The turn does not come back");
        AwaitHuman();
    }

    /// <summary>Until everything that was queued has happened.</summary>
    protected void Settle() => Assert.True(Host.StepUntil(() => !World.MapSequencer.IsMapEventPlaying, 600), "The map never comes to rest");

    /// <summary>All events of one kind from now on.</summary>
    protected List<T> Watch<T>() where T : IEvent
    {
        List<T> events = [];
        Events.Register<T>(events.Add);
        return events;
    }

    private void AwaitHuman()
    {
        Assert.True(Host.StepUntil(() => Controller.GameEnded || Controller.GameState is WaitingForInputState, 600), $"The human never comes to the helm; it is {Controller.GameState}");
        Settle();
    }
}
