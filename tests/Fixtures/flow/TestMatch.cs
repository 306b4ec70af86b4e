using Tavu.TurnBasedGame.AI;

namespace Larkmere.Tests.Flow;

/// <summary>Takes the helm and does nothing: a human can tap, a rival just waits.</summary>
public sealed class TestBrain : PlayerBrain
{
    [Authored] public bool IsLocal;

    /// <summary>What a rival does in its turn.</summary>
    public Func<IEnumerator>? Turn { get; set; }

    public override bool IsLocalPlayer => IsLocal;

    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        base.Play(gameStateController, playerNumber, rng);
        gameStateController.GameState = IsLocal ? new WaitingForInputState(gameStateController) : new AITurnState(gameStateController);
        if (Turn != null)
            StartTurn(Turn());
    }
}

public sealed class TestGameController : AGameController
{
    public override bool OnBackKeyPressed() => false;
}
