namespace Tavu.TurnBasedGame.Flow;

/// <summary>Waits until the map has shown something, and lets the player hurry it with a tap.</summary>
/// <param name="skipTimeScale">How many times as fast the rest plays then.</param>
public class SkippableWaitForSequenceActions(AGameStateController gameStateController, bool waitForMapEvents, bool waitForRevealEvents, float skipTimeScale)
    : AGameState(gameStateController)
{
    public bool SkippingAnimation { get; set; }
    protected float SkipTimeScale { get; } = skipTimeScale;
    protected bool WaitForMapEvents { get; } = waitForMapEvents;
    protected bool WaitForRevealEvents { get; } = waitForRevealEvents;

    public virtual void SkipAnimation() => throw new NotImplementedException();
    public virtual void OnActionEnd() => GameStateController.GameState = new WaitingForInputState(GameStateController);
}
