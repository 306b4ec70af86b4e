using Newtonsoft.Json;

namespace Shop;

/// <summary>Which chests stand in their slots, and how many have come and gone. It is saved with the app data.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TimedChestsSO
{
    /// <summary>By the key of the slot.</summary>
    [JsonProperty("timedChest_rews")] private Dictionary<string, TimedChestReward> _timedChestsConfig = [];
    [JsonProperty] private string? _enqueuedChest;
    [JsonProperty] private int _numTimedChestsDropped;
    [JsonProperty] private int _numTimedChestsStartedOpening;
    [JsonProperty] private int _numTimedChestsOpened;
    [JsonProperty] private int _largeSupplyDayCount;
    [JsonProperty] private bool _smallSupplyGiven;
    [JsonProperty] private bool _isEligableForTimedChestOnboarding;

    /// <summary>Won, but not in a slot yet.</summary>
    public string? EnqueuedChest { get => _enqueuedChest; set => Change(ref _enqueuedChest, value); }

    /// <summary>Chests that reached a slot.</summary>
    public int NumTimedChestsDropped => _numTimedChestsDropped;
    public int NumTimedChestsStartedOpening { get => _numTimedChestsStartedOpening; set => Change(ref _numTimedChestsStartedOpening, value); }
    public int NumTimedChestsOpened { get => _numTimedChestsOpened; set => Change(ref _numTimedChestsOpened, value); }

    // These two begin anew each day.
    public int LargeSupplyDayCount { get => _largeSupplyDayCount; set => Change(ref _largeSupplyDayCount, value); }
    public bool SmallSupplyGiven { get => _smallSupplyGiven; set => Change(ref _smallSupplyGiven, value); }

    /// <summary>The first chests open sooner.</summary>
    public bool IsEligableForTimedChestOnboarding => _isEligableForTimedChestOnboarding;

    public TimedChestReward? GetChestsOfferConfig(string slotKey) => _timedChestsConfig.GetValueOrDefault(slotKey);

    public void RegisterChestOffer(string slotKey, TimedChestOfferDefinition chest)
    {
        _timedChestsConfig[slotKey] = new TimedChestReward(chest.OfferID);
        _isEligableForTimedChestOnboarding |= _numTimedChestsDropped < 1;
        Change(ref _numTimedChestsDropped, _numTimedChestsDropped + 1);
    }

    public void UnRegisterChestOffer(string slotKey)
    {
        if (_timedChestsConfig.Remove(slotKey))
            SetDirty();
    }

    private static void Change<T>(ref T member, T value)
    {
        member = value;
        SetDirty();
    }

    private static void SetDirty() => SaveData.ApplicationData.SetDirty(DirtyFlag.OnEndOfFrame);
}

/// <summary>A chest in its slot. What it holds is drawn when it is opened: the player may have reached another isle by then.</summary>
[JsonTypeName("TimedChestRew"), JsonObject(MemberSerialization.OptIn)]
public sealed record TimedChestReward([property: JsonProperty("ID")] string OfferID);
