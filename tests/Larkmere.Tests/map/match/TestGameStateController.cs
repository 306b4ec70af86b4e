/*
 * Lets a test begin any player's turn; the world's current player is set before listeners hear of
 * it.
 */
namespace Larkmere.Tests.Map;

public sealed class TestGameStateController : AGameStateController
{
    public TestWorld TestWorld { get; set; } = null!;
    public override IGameWorld World => TestWorld;

    public void StartTurn(int playerNumber)
    {
        TestWorld.CurrentPlayerNumber = playerNumber;
        RaiseNextTurnStarted(playerNumber);
    }
}
