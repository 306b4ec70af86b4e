/*
 * Opens the turn to taps by setting WaitingForInputState, and listens for the end button only
 * while it plays. Play registers the handler and Stop removes it; EndTurn runs through Stop, so
 * the next turn registers it afresh.
 */
namespace Tavu.TurnBasedGame.AI;

/// <summary>Stands for the human before the screen: taps play the turn, the button ends it.</summary>
public class HumanAIBrain : PlayerBrain
{
    public override bool IsLocalPlayer => true;

    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        base.Play(gameStateController, playerNumber, rng);
        gameStateController.MapEventAggregator?.Register<EndTurnClickedEvent>(HandleEndTurnClickedEvent);
        StartPlaying(gameStateController, playerNumber, rng);
    }

    public override void Stop()
    {
        // Has to precede base.Stop, which clears GameStateController and with it the way to the
        // aggregator.
        GameStateController?.MapEventAggregator?.Unregister<EndTurnClickedEvent>(HandleEndTurnClickedEvent);
        base.Stop();
    }

    protected virtual void StartPlaying(AGameStateController gameStateController, int playerNumber, IRandom? customRandom)
    {
        gameStateController.World.LookThroughEyesOf(playerNumber);
        gameStateController.GameState = new WaitingForInputState(gameStateController);
    }

    private void HandleEndTurnClickedEvent(EndTurnClickedEvent endTurnClicked) => EndTurnAfterAction();
}

internal static class ObserverExtensions
{
    /// <summary>Below 0 nobody is to see the map.</summary>
    public static void LookThroughEyesOf(this IGameWorld world, int playerNumber)
    {
        // With Observer 0, player 1 becomes the observer; -1 stays as it is, and the current
        // observer is not set again.
        if (world.Observer >= 0 && world.Observer != playerNumber)
            world.SetObserver(playerNumber);
    }
}
