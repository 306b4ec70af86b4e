namespace Tavu.TurnBasedGame.Flow;

/// <summary>A turn passes from one player to the next. Taps do nothing.</summary>
public sealed class TurnChangingState(AGameStateController gameStateController) : AGameState(gameStateController);

/// <summary>The match is over.</summary>
public sealed class GameOverState(AGameStateController gameStateController) : AGameState(gameStateController);

/// <summary>A computer player is at the helm. No mark of the human before it stays.</summary>
public class AITurnState(AGameStateController gameStateController) : AGameState(gameStateController)
{
    public override void OnStateEnter() => throw new NotImplementedException();
}
