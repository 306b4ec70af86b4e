using Newtonsoft.Json;

namespace Levels;

/// <summary>What one player did in a match.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PlayerAggregativeStats(int playerNumber)
{
    [JsonProperty("playerNumber")] public int PlayerNumber { get; private set; } = playerNumber;
    [JsonProperty("kills")] public int Kills { get; set; }
    [JsonProperty("deaths")] public int Deaths { get; set; }
    /// <summary>Recruited ones.</summary>
    [JsonProperty("units")] public int Units { get; set; }
    [JsonProperty("score")] public int Score { get; set; }
    [JsonProperty("buildings")] public int Buildings { get; set; }
    [JsonProperty("brainId")] public string BrainId { get; set; } = "";
}

/// <summary>How often units of a card were recruited.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UnitRecruitedPair(string analyticsID)
{
    [JsonProperty("ID")] public string AnalyticsID { get; private set; } = analyticsID;
    [JsonProperty("A")] public int Amount { get; set; }
}

/// <summary>How the player answered one of the bard's offers in a match.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameplayPlacementRecord(string placementId)
{
    [JsonProperty("pid")] public string PlacementId { get; private set; } = placementId;
    [JsonProperty("plo")] public int PlacementsOffered { get; set; }
    [JsonProperty("gem")] public int PurchasesWithGems { get; set; }
    [JsonProperty("ad")] public int PurchasesWithAds { get; set; }
    [JsonProperty("tgem")] public int TotalGemsSpend { get; set; }
}
