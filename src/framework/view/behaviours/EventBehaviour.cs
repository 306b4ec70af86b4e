namespace Tavu.View;

/// <summary>
/// Carries named events from the parts of the interface to whatever they are in: a button raises one, and the panel,
/// the window and the screen around it may each handle it or let it go on.
/// </summary>
public class EventBehaviour : Component
{
    /// <summary>Asks the event parents to let go of the sender.</summary>
    public const string UNLINK_REQUEST_EVENT = "__UNLINK__";

    public delegate void GameEventAction(string eventID, object? param);

    /// <summary>Heard by the event parents.</summary>
    public event GameEventAction? OnGameEvent;

    public List<EventBehaviour>? ChildEventBehaviors { get; private set; }

    /// <summary>Handles the event here first, unless that is to be skipped, and passes it up.</summary>
    public void SendGameEvent(string eventID, object? param = null, bool skipSelfHandle = false)
    {
        if (skipSelfHandle)
            SendGameEventSkipSelf_Internal(eventID, param);
        else
            SendGameEvent_Internal(eventID, param);
    }

    /// <summary>False when it was a child already.</summary>
    public bool AddChildBehaviour(EventBehaviour eventBehaviour)
    {
        ChildEventBehaviors ??= new(3);
        if (ChildEventBehaviors.Contains(eventBehaviour))
            return false;
        eventBehaviour.OnGameEvent += SendGameEvent_Internal;
        ChildEventBehaviors.Add(eventBehaviour);
        return true;
    }

    public void RemoveChildBehaviour(EventBehaviour? eventBehaviour)
    {
        if (eventBehaviour.Exists() && ChildEventBehaviors != null && ChildEventBehaviors.Remove(eventBehaviour))
            eventBehaviour.OnGameEvent -= SendGameEvent_Internal;
    }

    public void RemoveFromParent() => SendGameEventSkipSelf_Internal(UNLINK_REQUEST_EVENT, this);

    /// <summary>The child of that kind that came last.</summary>
    public T? GetLastChildBehaviourOfType<T>() where T : class => GetLastChildBehaviourOfType<T>(this);

    public static T? GetLastChildBehaviourOfType<T>(EventBehaviour eventBehaviour) where T : class =>
        eventBehaviour.ChildEventBehaviors?.FindLast(child => child.Exists() && child is T) as T;

    /// <summary>Where the events of the children come in.</summary>
    protected internal virtual void SendGameEvent_Internal(string eventID, object? param)
    {
        if (eventID == UNLINK_REQUEST_EVENT)
        {
            RemoveChildBehaviour((EventBehaviour?)param);
            return;
        }
        HandleGameEvent(eventID, out var stopPropagation, param);
        if (!stopPropagation)
            SendGameEventSkipSelf_Internal(eventID, param);
    }

    protected virtual void HandleGameEvent(string eventID, out bool stopPropagation, object? param) => stopPropagation = false;

    protected override void WhenDestroyed()
    {
        RemoveFromParent();
        foreach (var child in ChildEventBehaviors ?? [])
            child.OnGameEvent -= SendGameEvent_Internal;
        ChildEventBehaviors = null;
        OnGameEvent = null;
        base.WhenDestroyed();
    }

    internal void SendGameEventSkipSelf_Internal(string eventID, object? param) => OnGameEvent?.Invoke(eventID, param);
}
