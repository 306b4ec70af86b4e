namespace Tavu.Services;

/// <summary>Counts what waits for the player in one place.</summary>
public interface INotificationHolder
{
    /// <summary>The count may have changed.</summary>
    Signal StateUpdated { get; }

    int TotalNotificationsCount { get; }

    /// <summary>Without what waits further inside.</summary>
    int OwnNotificationsCount { get; set; }
}

/// <summary>
/// What waits behind a button or tab of the whole game. Features set the own count after each start; badges show the total, which
/// has the counts of all places inside as well.
/// </summary>
public sealed class GlobalNotificationHolder : DataAsset, INotificationHolder
{
    /// <summary>The places inside this one.</summary>
    [Authored] private List<GlobalNotificationHolder> globalChildHolders = [];

    private readonly List<DynamicNotificationHolder> _dynamicChildHolders = [];
    private int _ownNotificationsCount;

    public Signal StateUpdated { get; } = new();

    public int TotalNotificationsCount =>
        _ownNotificationsCount + globalChildHolders.Sum(child => child.TotalNotificationsCount) + _dynamicChildHolders.Sum(child => child.TotalNotificationsCount);

    public int OwnNotificationsCount
    {
        get => _ownNotificationsCount;
        set
        {
            _ownNotificationsCount = value;
            StateUpdated.Dispatch();
        }
    }

    /// <summary>For places where something waits or not.</summary>
    public bool OwnNotificationEnabled { get => _ownNotificationsCount > 0; set => OwnNotificationsCount = value ? 1 : 0; }

    /// <summary>From now on it hears of changes inside.</summary>
    public void Initialize()
    {
        foreach (var child in globalChildHolders)
            child.StateUpdated.AddListener(OnChildUpdated);
    }

    public void AddDynamicHolder(DynamicNotificationHolder holder)
    {
        _dynamicChildHolders.Add(holder);
        holder.StateUpdated.AddListener(OnChildUpdated);
        OnChildUpdated();
    }

    public void RemoveDynamicHolder(DynamicNotificationHolder holder)
    {
        holder.StateUpdated.RemoveListener(OnChildUpdated);
        if (_dynamicChildHolders.Remove(holder))
            OnChildUpdated();
    }

    private void OnChildUpdated() => StateUpdated.Dispatch();
}
