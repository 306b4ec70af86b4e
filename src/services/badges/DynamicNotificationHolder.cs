namespace Tavu.Services;

/// <summary>Counts what waits at one object, such as a card in a list, and adds it to a place of the whole game while the object exists.</summary>
public sealed class DynamicNotificationHolder : Component, INotificationHolder
{
    [Authored] private GlobalNotificationHolder? globalParentHolder;

    private int _ownNotificationsCount;

    public Signal StateUpdated { get; } = new();
    public int TotalNotificationsCount => _ownNotificationsCount;

    public int OwnNotificationsCount
    {
        get => _ownNotificationsCount;
        set
        {
            _ownNotificationsCount = value;
            StateUpdated.Dispatch();
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        globalParentHolder?.AddDynamicHolder(this);
    }

    protected override void WhenDestroyed()
    {
        globalParentHolder?.RemoveDynamicHolder(this);
        base.WhenDestroyed();
    }
}
