using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public interface IBaseCityPersistentData : IMapObjectData
{
    CityPreset? CityPreset { get; set; }
    int Level { get; set; }
    int TotalPopulation { get; set; }
    int PopulationProgress { get; set; }
    int SiegeTurn { get; set; }
}

[JsonTypeName("_BCty")]
public class CityPersistentData(int entityID) : AOwnerEntityPersistentData(entityID), IBaseCityPersistentData
{
    [JsonProperty("Pr")] public CityPreset? CityPreset { get; set; }
    [JsonProperty("Lvl")] public int Level { get; set; }
    [JsonProperty("Pop")] public int TotalPopulation { get; set; }

    /// <summary>Towards the next level.</summary>
    [JsonProperty("PoPr")] public int PopulationProgress { get; set; }
    [JsonProperty("BnsUnitCap")] public int BonusUnitCap { get; set; }
    [JsonProperty("BnsInc")] public int BonusIncome { get; set; }

    /// <summary>By how many cells the land reaches further.</summary>
    [JsonProperty("BnsLand")] public int BonusLand { get; set; }

    /// <summary>A reward of the last level is still to be chosen.</summary>
    [JsonProperty("BnsAvail")] public bool LevelUpBonusAvailable { get; set; }

    /// <summary>The turn in which the siege began; -1 without one.</summary>
    [JsonProperty("Siege")] public int SiegeTurn { get; set; } = -1;

    public override AMapObjectPreset? MapObjectPreset => CityPreset;
}
