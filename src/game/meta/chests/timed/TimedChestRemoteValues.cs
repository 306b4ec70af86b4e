using Newtonsoft.Json;

namespace Shop;

/// <summary>The rules of timed chests that may be changed from outside. What is missing stays as authored.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TimedChestsParametersData
{
    [JsonProperty("numOfTutorialChests")] public int? NumOfTutorialChests { get; private set; }
    [JsonProperty("gemsPerHour")] public int? GemsPerHour { get; private set; }
    [JsonProperty("videoSkipTimeAmount")] public int? VideoSkipTimeAmount { get; private set; }
    [JsonProperty("smallChestTutorialAmount")] public int? SmallChestTutorialAmountOffset { get; private set; }
    [JsonProperty("mediumChestTutorialAmount")] public int? MediumChestTutorialAmountOffset { get; private set; }
    [JsonProperty("largeChestTutorialAmount")] public int? LargeChestTutorialAmountOffset { get; private set; }
    [JsonProperty("tutorialUnlockTimesOverrides")] public List<int>? TutorialUnlockTimesOverrides { get; private set; }
    [JsonProperty("instantAdOpenChests")] public List<string>? InstantAdOpenChests { get; private set; }
}

/// <summary>The rules of one kind of timed chest that may be changed from outside.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TimedChestDefUpdatorData
{
    [JsonProperty("price")] public CurrencyAmountInt? Price { get; private set; }
    [JsonProperty("unlockTime")] public int? UnlockTime { get; private set; }
}
