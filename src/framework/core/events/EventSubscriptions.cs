namespace Tavu.Core.Events;

/// <summary>What somebody listens to on a bus, so that one call ends all of it.</summary>
public sealed class EventSubscriptions
{
    private readonly List<Action> _ends = [];

    public bool IsActive => _ends.Count > 0;

    /// <summary>Nothing happens without a bus, as in a menu that has no match.</summary>
    public void Add<T>(IEventAggregator? events, EventHandler<T> handler) where T : IEvent
    {
        if (events == null)
            return;
        events.Register(handler);
        _ends.Add(() => events.Unregister(handler));
    }

    /// <summary>The bus may have ended before.</summary>
    public void End()
    {
        foreach (var end in _ends)
            end();
        _ends.Clear();
    }
}
