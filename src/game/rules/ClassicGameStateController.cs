/*
 * Opens a match at a city of the player and answers the base controller's questions with fixed
 * values. StartGame chooses the player, moves the camera and sets the observer; SelectNextPlayer
 * keeps the current player.
 */
using Tavu.TurnBasedGame.Map.Controls;

namespace Map.Rules;

/// <summary>Leads through a match by the game's rules.</summary>
public sealed class ClassicGameStateController : AGameStateController
{
    private const float NearScale = 8;

    [Authored] private GameWorld _world = null!;

    public override IGameWorld World => _world;
    public override bool IsThereAWinnerTeam { get; set; }
    public override bool IsLastTurn { get; set; }
    public override long LastPlayTimeEpochProcessed { get; set; }

    public override bool OnBackKeyPressed() => false;
    public override bool CanCaptureCity(ABaseUnit unit) => false;
    public override bool CanDiscoverMapObject(ABaseUnit unit) => false;
    public override int GetTotalIncomePerTurn(int playerNumber) => 0;

    protected override void StartGame()
    {
        // Number 0 is replaced by player 1, and other numbers stay: 0 gives 1, 3 gives 3.
        var player = World.CurrentPlayerNumber == 0 ? 1 : World.CurrentPlayerNumber;
        // The camera moves only if both a city and the camera service are found; the observer is
        // set in either case.
        if (_world.TryGetAnyPlayerCity(player, out HexCity? city) && AGame.TryGetService(out CameraController? camera))
            (camera.LookAtPosition, camera.CameraScale) = (city.BaseCell!.Transform.Position, NearScale);
        World.SetObserver(player);
    }

    protected override void StartNextTurn(int playerNumber) { }
    protected override int SelectNextPlayer() => World.CurrentPlayerNumber;
    protected override void EndTurn() { }
    protected override bool CheckEndGame() => false;
}
