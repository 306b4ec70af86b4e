namespace Tavu.Core.Events;

/// <summary>What somebody listens to on a bus, so that one call ends all of it.</summary>
public sealed class EventSubscriptions
{
    private readonly List<(IEventAggregator Events, Action End)> _ends = [];

    public bool IsActive => _ends.Count > 0;

    /// <summary>Nothing happens without a bus, as in a menu that has no match.</summary>
    public void Add<T>(IEventAggregator? events, EventHandler<T> handler) where T : IEvent
    {
        if (events == null)
            return;
        events.Register(handler);
        _ends.Add((events, () => events.Unregister(handler)));
    }

    /// <summary>The bus may have ended before.</summary>
    public void End()
    {
        foreach (var (_, end) in _ends)
            end();
        _ends.Clear();
    }

    /// <summary>Only what is listened to on that bus.</summary>
    public void End(IEventAggregator? events)
    {
        foreach (var (_, end) in _ends.Where(one => one.Events == events))
            end();
        _ends.RemoveAll(one => one.Events == events);
    }
}
