/*
 * Feeds recorded events into the match's event aggregator, one at a time, as the turn of its
 * player. Play sets the index back to 0 and starts Replay, which reads the container by index and
 * so picks up actions added meanwhile. A recorded end of turn leaves the loop and leads to
 * EndTurn.
 */
namespace Tavu.TurnBasedGame.AI;

/// <summary>Recorded actions, to which more may be added while they are played.</summary>
public interface IActionContainer
{
    int Count { get; }
    ISerializedEvent GetActionAt(int index);
    void Add(ISerializedEvent serializedEvent);
    event Action? OnChangeEvent;
}

/// <summary>Plays recorded actions as its turn. When it has played them all it waits for more: only a recorded end ends the turn.</summary>
public class ActionReplayBrain : PlayerBrain
{
    private int _currentActionIndex;

    public IActionContainer? ActionContainer { get; set; }
    public bool WaitingForAction { get; private set; }

    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        base.Play(gameStateController, playerNumber, rng);
        StartPlaying();
    }

    protected virtual void StartPlaying()
    {
        _currentActionIndex = 0;
        GameStateController!.GameState = new AITurnState(GameStateController);
        StartTurn(Replay());
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        ActionContainer = null;
    }

    private IEnumerator Replay()
    {
        Log("Starting AI Coroutine");
        Log($"Controlling player {PlayerNumber}");
        while (true)
        {
            // After three actions the index is 3, like Count, so it waits frame by frame; a fourth
            // makes Count 4 and is read at index 3.
            if (_currentActionIndex >= (ActionContainer?.Count ?? 0))
            {
                WaitingForAction = true;
                yield return null;
                continue;
            }
            // The index moves on first, so an action that cannot be deserialized is skipped, not
            // tried for ever.
            var action = ActionContainer!.GetActionAt(_currentActionIndex++);
            if (!action.TryDeserialize(GameStateController!, out IEvent? evt))
            {
                AIDebug.LogError($"{BrainLogHeader}Unable to deserialize event {action.GetType().Name}");
                continue;
            }
            WaitingForAction = false;
            // The recorded end is not triggered itself: EndTurn stops the brain, then raises a new
            // one.
            if (evt is EndTurnPAEvent)
                break;
            GameStateController!.MapEventAggregator!.Trigger(evt);
            yield return AwaitMap();
        }
        EndTurn();
    }
}
