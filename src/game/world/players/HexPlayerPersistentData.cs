using Map.Rules;
using Newtonsoft.Json;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>The saved record of a player.</summary>
[JsonTypeName("_HexPlrD")]
public sealed class HexPlayerPersistentData(int entityID) : TechPlayerPersistentData(entityID), IPlayerCapitalCityPersistentData, IPlayerRoadPersistentData
{
    [JsonProperty(nameof(Score))] private PlayerScoreData? _score;

    public PlayerScoreData Score => _score ??= new();
    /// <summary>Asking begins no record, so a match that is only looked at stays as it was saved.</summary>
    public int TotalScore => _score?.GetTotalScore() ?? 0;

    /// <summary>-1 for none.</summary>
    [JsonProperty("CCity")] public int CapitalCityEID { get; set; } = -1;
    [JsonProperty("UnitsOverride")] public HexPlayerUnitsData? UnitsData { get; set; }

    /// <summary>Its talents as they were when the match began.</summary>
    [JsonProperty("AttsLvls")] public HexPlayerAttributesCollection Attributes { get; set; }

    /// <summary>Paid when the match begins, so it is not saved.</summary>
    public int BonusStartingCoins { get; set; }
    [JsonProperty("ConCities")] public List<int>? ConnectedCities { get; set; }
    [JsonProperty("ConCities2Cap")] public List<int>? ConnectedCitiesToCapital { get; set; }
}
