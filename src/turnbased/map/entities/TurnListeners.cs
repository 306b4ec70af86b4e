namespace Tavu.TurnBasedGame.Map;

/// <summary>Wants to know when a match stands ready.</summary>
public interface IOnWorldAwake
{
    void OnWorldAwake(IGameWorld gameWorld);
}

/// <summary>Called at the start of every player's turn.</summary>
public interface IStartTurnListener
{
    void OnStartTurn(IGameWorldState gameWorldState);
}

/// <summary>Called at the start of its owner's turn.</summary>
public interface IStartMyTurnListener
{
    void OnStartMyTurn(IGameWorldState gameWorldState);
}

/// <summary>Called at the end of every player's turn.</summary>
public interface IEndTurnListener
{
    void OnEndTurn(IGameWorldState gameWorldState);
}

/// <summary>Called at the end of its owner's turn.</summary>
public interface IEndMyTurnListener
{
    void OnEndMyTurn(IGameWorldState gameWorldState);
}

public interface IAddedToMapListener
{
    /// <summary>When the match is loaded and when the object is made.</summary>
    void OnAddedToMap(IGameWorld gameWorld);

    /// <summary>Only for an object that is made, right after the other call.</summary>
    void OnAddedToMapNewlyCreated(IGameWorld gameWorld);
}

public interface IIncomePerTurnProvider
{
    int GetIncomePerTurn();
}

/// <summary>Has things to show at the start of a turn, which are played one by one.</summary>
public interface IStartTurnPriorityListener
{
    /// <summary>Answers how many it has added.</summary>
    int GetEventsWithPriorities(List<PriorityEvent> events);
    bool InvokeEvent(PriorityEvent priorityEvent, Action onFinished);
    void EndImmediately(PriorityEvent priorityEvent);
}

/// <param name="MapObject">Plays the event.</param>
/// <param name="Param">Handed back to it.</param>
public readonly record struct PriorityEvent(int Priority, IStartTurnPriorityListener MapObject, object? Param);
