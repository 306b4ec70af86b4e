/*
 * Sets AITurnState but starts no routine, so the brain counts as playing until outside code calls
 * Stop or EndTurn.
 */
namespace Tavu.TurnBasedGame.AI;

/// <summary>Does nothing: somebody else plays the turn and ends it.</summary>
public class DeadBrain : PlayerBrain
{
    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        // Comes first because StartPlaying uses the GameStateController that is set here.
        base.Play(gameStateController, playerNumber, rng);
        StartPlaying();
    }

    protected virtual void StartPlaying()
    {
        GameStateController!.GameState = new AITurnState(GameStateController);
        Log("Starting Dead AI Brain Coroutine");
        Log($"Controlling player {PlayerNumber}, will not do any action, external control is needed");
    }
}
