using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The cities of a people. Levels begin with 0.</summary>
public class CityPreset : AMapObjectPreset
{
    /// <summary>A model per level; higher levels show the last.</summary>
    [Authored] public List<SceneObject> LeveledPrefabs = [];

    /// <summary>Earned at the start of every turn but the first; all else is added to it.</summary>
    [Authored] public CurrencyAmountInt? BaseIncome;
    [Authored] public int BonusIncomeForCapital = 10;
    [Authored] public int IncomeIncrementPerLevel = 1;
    /// <summary>Levels beyond it earn no more.</summary>
    [Authored] public int MaxLevelIncreasingIncome = 2;

    /// <summary>How many units a city keeps at level 0.</summary>
    [Authored] public int BaseUnitCap = 2;
    [Authored] public int UnitCapPerLevel = 1;
    /// <summary>Levels do not raise the number beyond it; rewards do.</summary>
    [Authored] public int MaxBaseUnitCap = 4;

    /// <summary>The cells around the city, seen from it, that belong to it from the start.</summary>
    [Authored] public List<CubeCoordinates> BaseLand = [];

    /// <summary>Population that a city of level 0 must gather for its next level.</summary>
    [Authored] public int BasePopulationToLevelUp = 2;
    [Authored] public int PopulationIncrementPerLevel = 1;
    [Authored] public int MaxPopulationForLevelUp = 6;
    [Authored] public ACityLvlUpRewardsPreset? LvlUpRewards;

    public CityPreset() => Tags = [BaseMapObjectTags.City];

    public int GetPopulationToLevelUp(int level) => Math.Min(MaxPopulationForLevelUp, BasePopulationToLevelUp + level * PopulationIncrementPerLevel);

    /// <summary>How many units a city keeps.</summary>
    public int GetCurrentBasePopulation(int level) => Math.Min(BaseUnitCap + level * UnitCapPerLevel, MaxBaseUnitCap);
    public int GetCurrentBaseIncome(int level) => BaseIncome!.Value + Math.Min(MaxLevelIncreasingIncome, level) * IncomeIncrementPerLevel;

    /// <summary>The rewards for reaching the next level.</summary>
    public List<ABaseIngameReward> GetLvlUpRewards(int level, bool includeUnitSpawn, bool includeBorderIncrease) =>
        LvlUpRewards!.GetRewards(level + 1, includeUnitSpawn, includeBorderIncrease);

    public virtual CityPersistentData CreatePersistentData(int entityID) => new(entityID) { CityPreset = this };
}

/// <summary>What the player of a city may choose from when its level rises.</summary>
public abstract class ACityLvlUpRewardsPreset : DataAsset
{
    /// <param name="level">The new one.</param>
    /// <param name="includeSpawnUnit">There is room for another unit.</param>
    /// <param name="includeCityBorderIncrease">There is land left to take.</param>
    public abstract List<ABaseIngameReward> GetRewards(int level, bool includeSpawnUnit, bool includeCityBorderIncrease);
}
