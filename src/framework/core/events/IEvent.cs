namespace Tavu.Core.Events;

/// <summary>Marks the small value records that travel over an event bus.</summary>
public interface IEvent;

public delegate void EventHandler<in T>(T eventData) where T : IEvent;

/// <summary>High runs first.</summary>
public enum HandlerPriority
{
    High,
    Normal,
}
