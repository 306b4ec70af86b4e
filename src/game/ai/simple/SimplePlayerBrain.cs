/*
 * Runs a computer player's turn as one coroutine. Play hands the turn's data to its base,
 * StartPlaying switches the game into AITurnState and starts PlayTurn, and the brains below differ
 * in what their PlayTurn does. They pass control to their parts through PlayFirst and the other
 * Play, one part after the other. Each PlayTurn has to reach EndTurn itself, since nothing here
 * calls it afterwards.
 */
using Tavu.TurnBasedGame.AI;

namespace Map.AI;

/// <summary>A computer player whose parts are shared by all who use them: they keep nothing between turns.</summary>
public abstract class SimplePlayerBrain : PlayerBrain
{
    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        // Has to come first: StartPlaying reads GameStateController, and the turn reads
        // PlayerNumber and Rng.
        base.Play(gameStateController, playerNumber, rng);
        StartPlaying();
    }

    protected virtual void StartPlaying()
    {
        GameStateController!.GameState = new AITurnState(GameStateController);
        // Calling PlayTurn only creates the iterator; its first line runs when the routine is
        // stepped, so GameState is already set by then.
        StartTurn(PlayTurn());
    }

    /// <summary>Ends the turn itself.</summary>
    protected abstract IEnumerator PlayTurn();

    protected IEnumerator Play(ASubBrain subBrain, string name)
    {
        yield return subBrain.PlayCoroutine(GameStateController!, PlayerNumber, Rng!);
        ReportUnfinishedMap(name);
    }

    protected IEnumerator PlayFirst(ASubBrain?[] subBrains)
    {
        // An empty array leaves no trace in the log. Empty places within an array are passed over.
        if (subBrains.Length == 0)
            yield break;
        Log("Starting priority SubBrains");
        foreach (var subBrain in subBrains)
            if (subBrain != null)
                yield return Play(subBrain, "prioritySubBrain");
        Log("Priority SubBrains completed");
    }

    protected void ReportUnfinishedMap(string name)
    {
        // Only writes an error into the log; the turn neither waits nor stops. Without a
        // controller or a sequencer it stays silent.
        if (GameStateController?.MapSequencer is { IsMapEventPlaying: true })
            AIDebug.LogError($"{BrainLogHeader}returned from {name} PlayCoroutine and MapEvent is playing. This should not happen");
    }
}

/// <summary>Plays whatever parts it is given, one after the other.</summary>
public class BasicAIBrain : SimplePlayerBrain
{
    [Authored] private ASubBrain?[] _PrioritySubBrains = [];

    protected override IEnumerator PlayTurn()
    {
        Log("Starting AI Coroutine");
        Log($"Controlling player {PlayerNumber}");
        yield return AwaitMap();
        yield return PlayFirst(_PrioritySubBrains);
        Log("Ending Turn");
        EndTurn();
    }
}

/// <summary>Only watches: it ends every turn at once.</summary>
public class BasicDefensiveAIBrain : SimplePlayerBrain
{
    protected override IEnumerator PlayTurn()
    {
        Log("Starting AI Coroutine");
        Log($"Controlling player {PlayerNumber}");
        EndTurn();
        // Makes the method an iterator; without a yield it would have to return an IEnumerator of
        // its own.
        yield break;
    }
}

/// <summary>Researches, then takes care of its cities, then of its units.</summary>
public class NaiveAIBrain : SimplePlayerBrain
{
    /// <summary>Before all others.</summary>
    [Authored] private ASubBrain?[] _PrioritySubBrains = [];
    [Authored] private AResearchTaskBrain? _ResearchTaskBrain;
    [Authored] private ASubBrain? _CityAIBrain;
    [Authored] private AUnitSubBrain? _UnitSubBrain;

    protected override IEnumerator PlayTurn()
    {
        Log("Starting AI Coroutine vvvvvvvvvv");
        Log($"Controlling player {PlayerNumber}");
        yield return AwaitMap();
        yield return PlayFirst(_PrioritySubBrains);
        if (_ResearchTaskBrain != null)
        {
            Log("ResearchTaskBrain available - calling");
            // A plain call, not a routine: picking and purchasing are done before the cities get
            // their turn. It does not go through Play, hence the separate check of the map that
            // follows.
            _ResearchTaskBrain.PurchaseResearches(GameStateController!, _ResearchTaskBrain.PickResearch(GameStateController!, null));
            ReportUnfinishedMap("ResearchTaskBrain");
        }
        else
        {
            Log("ResearchTaskBrain not available - skipping");
        }
        Log(_CityAIBrain != null ? "CityAIBrain available - calling" : "CityAIBrain not available - skipping");
        // A missing part is skipped and the turn goes on, so EndTurn is reached even if no part is
        // set.
        if (_CityAIBrain != null)
            yield return Play(_CityAIBrain, "CityAIBrain");
        Log(_UnitSubBrain != null ? "UnitTaskBrain available - starting.." : "UnitTaskBrain not available - skipping");
        if (_UnitSubBrain != null)
            yield return Play(_UnitSubBrain, "UnitTaskBrain");
        Log("Ending Turn ^^^^^^^^^^");
        EndTurn();
    }
}
