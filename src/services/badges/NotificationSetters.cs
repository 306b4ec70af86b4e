/*
 * Keeps the count of a notification place at 1 or 0, depending on whether watched objects are
 * enabled. Each EnabledSignalDispatcher reports its own switches, and NotificationEnabledSetter
 * answers by looking at them all and writing to the holder that its base class picks.
 */
namespace Tavu.Services;

/// <summary>Sets the count of one place.</summary>
public abstract class ANotificationSetter : Component
{
    [Authored] private GlobalNotificationHolder? globalHolder;
    /// <summary>Counts when there is no global one.</summary>
    [Authored] private DynamicNotificationHolder? dynamicHolder;

    /// <summary>
    /// Looked up at each use; null when neither holder is set, and then nothing is counted.
    /// </summary>
    protected INotificationHolder? CurrentHolder => globalHolder.Exists() ? globalHolder : dynamicHolder;
}

/// <summary>Something waits while any of some objects can be seen.</summary>
public sealed class NotificationEnabledSetter : ANotificationSetter
{
    [Authored] private List<EnabledSignalDispatcher> enableDispatchers = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var dispatcher in enableDispatchers)
            dispatcher.StateChanged.AddListener(OnStateChanged);
    }

    protected override void WhenDestroyed()
    {
        foreach (var dispatcher in enableDispatchers)
            dispatcher.StateChanged.RemoveListener(OnStateChanged);
        base.WhenDestroyed();
    }

    /// <summary>
    /// The argument tells of one dispatcher only, so all are asked again: with two enabled,
    /// switching one off still gives 1.
    /// </summary>
    private void OnStateChanged(bool enabled)
    {
        if (CurrentHolder is { } holder)
            holder.OwnNotificationsCount = enableDispatchers.Exists(dispatcher => dispatcher.Enabled) ? 1 : 0;
    }
}

/// <summary>Tells whether its object can be seen.</summary>
public sealed class EnabledSignalDispatcher : Component
{
    public bool Enabled { get; private set; }
    public Signal<bool> StateChanged { get; } = new();

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Enabled is assigned before the dispatch, because listeners read it back.
        StateChanged.Dispatch(Enabled = true);
    }

    protected override void WhenDisabled()
    {
        StateChanged.Dispatch(Enabled = false);
        base.WhenDisabled();
    }
}
