using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A kind of unit.</summary>
public class BaseUnitPreset : MapObjectPreset
{
    /// <summary>How far above its cell the interface of a unit floats, in units of the interface.</summary>
    [Authored] public float YOffsetUI = 350;
    /// <summary>One entry per rank. Higher ranks have the numbers of the last.</summary>
    [Authored] public List<BaseUnitPresetStats> LevelStats = [];
    /// <summary>The level that a city needs to train it; cities begin with 0.</summary>
    [Authored] public int BuildingLevelRequirement = 1;
    [Authored] public CurrencyAmountInt? BuildCost;
    /// <summary>Its player may send it home.</summary>
    [Authored] public bool CanBeDisbanded = true;
    /// <summary>Its way may lead over cells where friends stand.</summary>
    [Authored] public bool CanPassThroughFriendlyUnit = true;

    public BaseUnitPreset() => Tags = [BaseMapObjectTags.Unit];

    public CurrencyAmountInt[] BaseCost => [BuildCost!];

    /// <param name="level">From 0 on.</param>
    public BaseUnitPresetStats GetStats(int level) => LevelStats[Math.Min(level, LevelStats.Count - 1)];

    /// <summary>Adds what is special about the unit to the list, or to a new one.</summary>
    public virtual List<I2UniversalTranslation>? GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo) => additionalInfo;

    public virtual BaseUnitPersistentData CreatePersistentData(int entityID) => new(entityID) { UnitPreset = this };
}

/// <summary>A kind of unit that gets better in one of several ways when its rank rises.</summary>
public interface IUnitWithLvlUpBonusesPreset
{
    /// <param name="level">The rank that the unit has reached, from 0 on.</param>
    bool TryGetLvlUpBonuses(int level, [NotNullWhen(true)] out List<AIngameRewardWIcon>? bonuses);
    bool HasBonusesForLevel(int level);
}
