namespace Tavu.Core.Events;

/// <summary>Holds a routine until the next event of the type on the global bus.</summary>
public sealed class WaitForEvent<T> : WaitCondition where T : IEvent
{
    private bool _isCompleted;

    public WaitForEvent() => AGame.Service<EventAggregator>().RegisterOnce<T>(_ => _isCompleted = true);

    public override bool KeepWaiting => !_isCompleted;
}
