namespace Map.Presentation;

/// <summary>Raises an event on the match's bus when its turn on the track comes.</summary>
public sealed class DispatchEventSequenceAction(IEvent eventData, float delay) : ADelayedSequenceAction(delay)
{
    protected override void InvokeAction(bool withCallbacks)
    {
        if (withCallbacks)
            MapEvents.Raise(eventData);
    }
}
