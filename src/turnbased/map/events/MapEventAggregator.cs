namespace Tavu.TurnBasedGame.Map;

/// <summary>The event bus of one match.</summary>
public interface IMapEventAggregator : IEventAggregator
{
    /// <summary>Asked about every action of a player before anybody hears of it. Without rules all is admitted.</summary>
    Func<IPlayerActionEvent, bool>? ActionGate { get; set; }
}

public sealed class MapEventAggregator : EventAggregator, IMapEventAggregator
{
    /// <summary>A picture or a sound that fails must not keep the dead on the map.</summary>
    protected override bool GuardsHandlers => true;

    public Func<IPlayerActionEvent, bool>? ActionGate { get; set; }

    /// <summary>An action of a player reaches those who listen to all actions before those who listen to its own type.</summary>
    public override void Trigger<T>(T eventData)
    {
        if (eventData is IPlayerActionEvent playerAction)
        {
            if (ActionGate?.Invoke(playerAction) == false)
                return;
            TriggerAs(playerAction);
        }
        base.Trigger(eventData);
    }
}

/// <summary>The event bus of the running match, for entities that know no world.</summary>
public static class MapEvents
{
    private static bool _isSilent;

    /// <summary>Without a match nobody hears of it.</summary>
    public static void Raise<T>(T eventData) where T : IEvent
    {
        if (!_isSilent && AGame.TryGetService(out IMapEventAggregator? events))
            events.Trigger(eventData);
    }

    /// <summary>For a map that is only looked at: the running match would take its entities for its own.</summary>
    public static void Silently(Action change)
    {
        var wasSilent = _isSilent;
        _isSilent = true;
        try
        {
            change();
        }
        finally
        {
            _isSilent = wasSilent;
        }
    }
}
