/*
 * Follows the turns of a match; OnPlayerChanged must precede OnNextTurnStarted, which plays
 * whichever brain is then active.
 */
namespace Tavu.TurnBasedGame.Flow;

/// <summary>Lets the right brain play each turn.</summary>
public interface IIntelligenceController : IDisposable
{
    void OnTurnEnded(AGameStateController gameStateController, int playerNumber);
    void OnPlayerChanged(int playerNumber);
    void OnNextTurnStarted(AGameStateController gameStateController, int playerNumber);
    void StopIfPlaying();
}
