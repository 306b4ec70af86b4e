/*
 * Keeps the state of one run event: what is left of its three kinds of runs, what the next run is
 * paid with and what it pays. An AGenericEventFactory creates and fills it, and answers its
 * signals by spending runs and moving eventState on. Only members marked with JsonProperty are
 * serialized, so listeners have to be attached again to an event that was read back.
 */
using Engine.Ui;
using Newtonsoft.Json;

namespace Questboard;

/// <summary>A run event as it is on offer now, with the runs that are left.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class ARunEvent
{
    [JsonProperty("eventName")] public string uniqueID = "";
    [JsonProperty] public LocalizedString nameLocalized;
    [JsonProperty] public EventDifficulty difficulty;
    [JsonProperty] public EventState eventState;
    /// <summary>Of the next run.</summary>
    [JsonProperty] public RewardPack? rewardPack;
    [JsonProperty] public CurrencyAmountInt? energyStartPrice;
    [JsonProperty] public CurrencyAmountInt? rareStartPrice;
    [JsonProperty] public int skillSelectCount;
    [JsonProperty] public int energyRunsLeft;
    [JsonProperty] public int adRunsLeft;
    [JsonProperty] public int rareRunsLeft;
    [JsonProperty] public int chestCompletionWeight;
    [JsonProperty] public EventType currentEventRunType;

    public int TotalSegmentCount { get; set; }

    // Raised by the screens that start a run.
    public Signal AdWatched { get; } = new();
    public Signal PlayWithEnergy { get; } = new();
    public Signal PlayWithRare { get; } = new();

    public bool AnyEnergyRunsLeft => energyRunsLeft > 0;
    public bool AnyAdRunsLeft => adRunsLeft > 0;
    public bool AnyRareRunsLeft => rareRunsLeft > 0;
    public int TotalRunsLeft => energyRunsLeft + adRunsLeft + rareRunsLeft;

    /// <summary>
    /// Fails while uniqueID is empty, which GenerateBase turns into the Error state.
    /// </summary>
    public bool IsValidGenerated => uniqueID.Length > 0;
    public bool IsValidInitialized => IsValidGenerated;
}
