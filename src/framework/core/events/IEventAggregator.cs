namespace Tavu.Core.Events;

public interface IEventAggregator : IDisposable
{
    void RegisterOnce<T>(EventHandler<T> handler, HandlerPriority priority = HandlerPriority.Normal) where T : IEvent;
    void Register<T>(EventHandler<T> handler, HandlerPriority priority = HandlerPriority.Normal, bool registerOnce = false) where T : IEvent;
    void Unregister<T>(EventHandler<T> handler) where T : IEvent;
    int GetNumberOfHandlers();

    /// <summary>Triggers the pooled event of that type, whose fields are all at their defaults.</summary>
    void Trigger(Type eventType);

    /// <summary>Calls the handlers of the event's own type.</summary>
    void Trigger<T>(T eventData) where T : IEvent;

    /// <summary>Calls the handlers registered for T, an interface that several events implement.</summary>
    void TriggerAs<T>(T eventData) where T : IEvent;

    /// <summary>No lower priority runs in the current trigger.</summary>
    void StopPropagation<T>(T eventData) where T : IEvent;

    /// <summary>No further handler runs in the current trigger.</summary>
    void StopPropagationImmediately<T>(T eventData) where T : IEvent;
    bool IsStoppedImmediately<T>(T eventData) where T : IEvent;
}
