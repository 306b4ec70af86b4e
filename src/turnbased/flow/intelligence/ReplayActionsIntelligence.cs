using Tavu.TurnBasedGame.AI;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Lets a tester play the recorded actions of one turn back, one by one. In the turn in which it was made it keeps the computer
/// players idle whose actions it knows; all others, and all later turns, are played as usual.
/// </summary>
public class ReplayActionsIntelligence : IntelligenceController
{
    private const int NoAction = -1;

    private readonly AGameStateController _gameStateController;
    private readonly int _initialTurnNumber;
    private List<ISerializedEvent> _recordedEvents;
    private int _currentIndex;
    private DeadBrain? _deadBrain;

    public ReplayActionsIntelligence(IReadOnlyList<ABasePlayer> players, AGameStateController gameStateController) : this(players, gameStateController, []) { }

    public ReplayActionsIntelligence(IReadOnlyList<ABasePlayer> players, AGameStateController gameStateController, List<ISerializedEvent> events) : base(players)
    {
        _gameStateController = gameStateController;
        _initialTurnNumber = gameStateController.World.TurnNumber;
        _recordedEvents = events;
    }

    public static string GetUniqueName(string fileName) => RecordedTurns.GetUniqueName(fileName);

    /// <param name="assetDictionary">All that the actions may name.</param>
    public void Load(string fileName, DataAssetDictionary assetDictionary)
    {
        using var store = RecordedTurns.Open(fileName, assetDictionary);
        _recordedEvents = store.Data.Events!;
    }

    /// <summary>Waits for nobody: while the map still shows the last action it does nothing, since the rules would refuse the next.</summary>
    public void PlayAction()
    {
        if (!IsRecordedActionAvailable() || _gameStateController.MapSequencer is { IsMapEventPlaying: true })
            return;
        var action = _recordedEvents[_currentIndex];
        _currentIndex++;
        action.Trigger(_gameStateController);
    }

    public bool IsRecordedActionAvailable() => _currentIndex >= 0 && _currentIndex < _recordedEvents.Count;

    public string GetNextActionInfo() =>
        IsRecordedActionAvailable() && _recordedEvents[_currentIndex].TryDeserialize(_gameStateController, out IPlayerActionEvent? action)
            ? PAEvent.GetInfo(action)
            : "No action available";

    /// <summary>Goes to the first action of the current player, or of a later one. False when there is none.</summary>
    public bool UpdateActionIndexForActivePlayer()
    {
        var playerNumber = _gameStateController.World.CurrentPlayerNumber;
        _currentIndex = _recordedEvents.FindIndex(recorded => recorded is ISerializedPlayerEvent action && action.SourcePlayerNumber >= playerNumber
            && recorded.TryDeserialize(_gameStateController, out IPlayerActionEvent? _));
        return _currentIndex != NoAction;
    }

    public bool HasReplayActionsForPlayer() => IsReplayTurn && _currentIndex != NoAction;

    /// <summary>The player's own brain takes over the rest of a replayed turn.</summary>
    public void StartOriginalAI()
    {
        if (ActiveBrain!.IsLocalPlayer || _deadBrain is not { IsPlaying: true } deadBrain)
            return;
        var playerNumber = deadBrain.PlayerNumber;
        deadBrain.Stop();
        base.PlayActiveBrain(_gameStateController, playerNumber);
    }

    public override void StopIfPlaying()
    {
        base.StopIfPlaying();
        if (_deadBrain is { IsPlaying: true } deadBrain)
            deadBrain.Stop();
    }

    public override void Dispose()
    {
        base.Dispose();
        DropDeadBrain();
    }

    protected override void PlayActiveBrain(AGameStateController gameStateController, int playerNumber)
    {
        var isReplayed = IsReplayTurn && UpdateActionIndexForActivePlayer();
        if (!isReplayed)
        {
            DropDeadBrain();
        }
        else if (!ActiveBrain!.IsLocalPlayer && ((ISerializedPlayerEvent)_recordedEvents[_currentIndex]).SourcePlayerNumber == playerNumber)
        {
            _deadBrain ??= DataAsset.Make<DeadBrain>(nameof(DeadBrain));
            _deadBrain.Play(gameStateController, playerNumber, gameStateController.World.MapData.RandomNumberGenerator);
            return;
        }
        base.PlayActiveBrain(gameStateController, playerNumber);
    }

    private bool IsReplayTurn => _gameStateController.World.TurnNumber == _initialTurnNumber;

    private void DropDeadBrain()
    {
        EngineObject.Destroy(_deadBrain);
        _deadBrain = null;
    }
}
