using Engine.Hosting;
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Tests.AI;

/// <summary>A match that computer players play alone. One of them plays in the human's place, since no match goes on without him.</summary>
public sealed class ComputerMatch
{
    private readonly PlayedMatchController _game;

    public ComputerMatch(SteppedHost host, SinglePlayerMapData match, PlayerBrain humansBrain)
    {
        Rules = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!).Require<ClassicGameStateController>();
        _game = Rules.SceneObject.Add<PlayedMatchController>();
        _game.InitializeGame(match);
        host.Step();
        var player = (HumanWithAutoplayBrain)GetBrain(1);
        (player.SlavePlayerBrain, player.AutoplayEnabled) = (humansBrain, true);
        _game.StartGame();
    }

    public ClassicGameStateController Rules { get; }
    public GameWorld World => Rules.GameWorld;

    public PlayerBrain GetBrain(int playerNumber) =>
        ((IntelligenceController)_game.IntelligenceController!).TryGetBrainForPlayer(playerNumber, out var brain) ? brain : throw new ArgumentException($"Nobody plays player {playerNumber}");
}
