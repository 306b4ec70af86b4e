/*
 * Drives turns for tests through NextTurnRoutine of the base class, with the hooks for starting
 * and ending a turn left empty. StartTurn notes the wanted player and starts the routine;
 * SelectNextPlayer uses up that note or else switches between two players. TestWorld has to be set
 * before a turn starts, as the current player is read from it and written to it.
 */
namespace Larkmere.Tests.Map;

/// <summary>Turns pass without any work of their own, from player 1 to player 2 and back.</summary>
public sealed class TestGameStateController : AGameStateController
{
    /// <summary>
    /// 0 means that no player was asked for.
    /// </summary>
    private int _nextPlayer;

    public TestWorld TestWorld { get; set; } = null!;
    public override IGameWorld World => TestWorld;
    public override bool IsThereAWinnerTeam { get; set; }
    public override bool IsLastTurn { get; set; }
    public override long LastPlayTimeEpochProcessed { get; set; }

    /// <summary>The rules let a turn's end wait while it is set.</summary>
    public bool HoldsTurnEnd { get => EndingTurn; set => EndingTurn = value; }
    public bool IsOver { get; set; }
    public int Income { get; set; }

    public void StartTurn(int playerNumber)
    {
        _nextPlayer = playerNumber;
        StartRoutine(NextTurnRoutine());
    }

    public override bool OnBackKeyPressed() => false;
    public override bool CanCaptureCity(ABaseUnit unit) => false;
    public override bool CanDiscoverMapObject(ABaseUnit unit) => false;
    public override int GetTotalIncomePerTurn(int playerNumber) => Income;

    protected override void StartGame() { }
    protected override void StartNextTurn(int playerNumber) { }
    protected override void EndTurn() { }
    protected override bool CheckEndGame() => IsOver;

    protected override int SelectNextPlayer()
    {
        // Without a request, 3 minus the current number swaps the two players: 3 - 1 = 2 and 3 - 2
        // = 1. This works for the numbers 1 and 2 only.
        var next = _nextPlayer > 0 ? _nextPlayer : 3 - TestWorld.CurrentPlayerNumber;
        // Cleared at once, so a request counts for one turn and the next goes back to switching.
        _nextPlayer = 0;
        return TestWorld.CurrentPlayerNumber = next;
    }
}
