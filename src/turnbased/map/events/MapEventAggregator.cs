namespace Tavu.TurnBasedGame.Map;

/// <summary>The event bus of one match.</summary>
public interface IMapEventAggregator : IEventAggregator;

public sealed class MapEventAggregator : EventAggregator, IMapEventAggregator
{
    /// <summary>An action of a player reaches those who listen to all actions before those who listen to its own type.</summary>
    public override void Trigger<T>(T eventData)
    {
        if (eventData is IPlayerActionEvent playerAction)
            TriggerAs(playerAction);
        base.Trigger(eventData);
    }
}
