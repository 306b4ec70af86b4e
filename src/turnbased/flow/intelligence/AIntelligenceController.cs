using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Flow;

using Tavu.DataStructures.Observables;

/// <summary>Plays the active brain, and gives each human the view of the map back that was left at the end of the last turn.</summary>
public abstract class AIntelligenceController : IIntelligenceController
{
    private const float CameraTime = 0.5f;

    private readonly Observable<PlayerBrain?> _activeBrain = new();

    /// <summary>Tells of every other brain that comes to the helm.</summary>
    public IObservable<PlayerBrain?> ActiveBrainObservable => _activeBrain;
    public PlayerBrain? ActiveBrain { get => _activeBrain.Value; set => _activeBrain.Value = value; }

    public abstract void OnPlayerChanged(int playerNumber);
    public abstract bool TryGetBrainForPlayer(int playerNumber, [NotNullWhen(true)] out PlayerBrain? brain);

    public virtual void OnTurnEnded(AGameStateController gameStateController, int playerNumber)
    {
        if (ActiveBrain is { IsLocalPlayer: true } && AGame.TryGetService(out CameraController? camera)
            && gameStateController.World.GetPlayerByItsNumber(playerNumber) is { } player)
            player.LastCameraPreset = camera.GetCameraPreset();
    }

    public virtual void OnNextTurnStarted(AGameStateController gameStateController, int playerNumber)
    {
        // Before the first turn the rules have placed the camera, for the human who begins.
        var world = gameStateController.World;
        if (ActiveBrain is { IsLocalPlayer: true } && (world.TurnNumber > 1 || world.Players.First(player => player.IsLocalPlayer).PlayerNumber != playerNumber))
            RestoreView(gameStateController, playerNumber);
        PlayActiveBrain(gameStateController, playerNumber);
    }

    public virtual void StopIfPlaying()
    {
        if (ActiveBrain.OrNull() is { IsPlaying: true } brain)
            brain.Stop();
    }

    public virtual void Dispose()
    {
        _activeBrain.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual void PlayActiveBrain(AGameStateController gameStateController, int playerNumber) =>
        ActiveBrain!.Play(gameStateController, playerNumber, gameStateController.World.MapData.RandomNumberGenerator);

    private static void RestoreView(AGameStateController gameStateController, int playerNumber)
    {
        // A player who has not looked at the map yet leaves the camera where it is.
        if (gameStateController.World.GetPlayerByItsNumber(playerNumber)?.LastCameraPreset is not { } view || !AGame.TryGetService(out CameraController? camera))
            return;
        camera.SetCameraPreset(new CameraPreset(view.State, camera.LookAtPosition));
        // An active cycler moves the camera to the next unit itself.
        if (gameStateController.SceneObject.Get<ActorAutoCycler>() is not { Active: true })
            gameStateController.MapSequencer?.AppendMapEvent(MoveCameraSAction.GoTo(view.Position, CameraTime));
    }
}
