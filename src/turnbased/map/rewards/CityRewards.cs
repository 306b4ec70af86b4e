/*
 * Rewards that strengthen a city: room for units, income, land or population. The first three
 * raise a bonus stored on the source city, while the two for population raise an event that names
 * the receiving city. Titles with a number take it from the same field that ApplyReward uses, so
 * the text and the effect agree.
 */
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The city from which it comes can keep more units.</summary>
public sealed class CityUnitCapReward : AIngameRewardWIcon
{
    [Authored] public int UnitCapIncrease = 2;
    [Authored] public string UnitCapParameterName = "UnitCap";

    public override I2UniversalTranslation TitleTranslation => TitleWith(UnitCapParameterName, UnitCapIncrease);

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        // Adds to the bonus the city already has, so repeated rewards pile up: from 0, two rewards
        // of 2 give 4.
        if (sourceEntity is BaseCity city)
            city.SetBonusUnitCap(city.BonusUnitCap + UnitCapIncrease, notify: true);
        else
            Debug.LogError($"[{this}] Trying to increase unit cap on sourceEntity {sourceEntity} that is not city");
    }
}

/// <summary>The city from which it comes earns more every turn.</summary>
public sealed class CityIncomeIncreaseReward : AIngameRewardWIcon
{
    [Authored] public int IncomeIncrease = 1;
    /// <summary>
    /// Names the title's parameter that IncomeIncrease fills.
    /// </summary>
    [Authored] public string UnitCapParameterName = "Income";

    public override I2UniversalTranslation TitleTranslation => TitleWith(UnitCapParameterName, IncomeIncrease);

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        if (sourceEntity is BaseCity city)
            city.SetBonusIncome(city.BonusIncome + IncomeIncrease, notify: true);
        else
            Debug.LogError($"[{this}] Trying to increase income on sourceEntity {sourceEntity} that is not city");
    }
}

/// <summary>The land of the city from which it comes reaches further.</summary>
public sealed class CityLandIncreaseReward : AIngameRewardWIcon
{
    /// <summary>In cells.</summary>
    [Authored] public int RadiusOfIncrease = 1;

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        // Any other source ends here without a message, and no border event is raised.
        if (sourceEntity is not BaseCity city)
            return;
        // The new bonus is stored before the event is raised, so whoever handles the event finds
        // the wider land.
        city.SetBonusLand(city.BonusLand + RadiusOfIncrease, notify: true);
        MapEvents.Raise(new CityUpdateBorderEvent(city, BorderIncreased: true));
    }
}

/// <summary>The city from which it comes gets new inhabitants.</summary>
public sealed class CityPopulationReward : AIngameRewardWIcon
{
    /// <summary>In whole inhabitants.</summary>
    [Authored] public CurrencyAmountInt? PopulationAmountToAdd;
    [Authored] public string PopulationParamName = "";

    /// <summary>
    /// Needs PopulationAmountToAdd to be set, as does ApplyReward; both read its Value without a
    /// check.
    /// </summary>
    public override I2UniversalTranslation TitleTranslation => TitleWith(PopulationParamName, PopulationAmountToAdd!.Value);

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        // The city is passed twice, as the one that grows and as the source of the reward.
        if (sourceEntity is BaseCity city)
            MapEvents.Raise(new AddPopulationToCityEvent(city, PopulationAmountToAdd!.Value, city, null));
    }
}

/// <summary>The player's capital gets new inhabitants, wherever the reward was found.</summary>
public sealed class PopulationToCapitalReward : AIngameRewardWIcon
{
    [Authored] public int PopulationToAdd;
    [Authored] public string PopulationParamName = "";

    public override I2UniversalTranslation TitleTranslation => TitleWith(PopulationParamName, PopulationToAdd);

    public override void ApplyReward(IPlayer player, IMapEntity? sourceEntity, IMapEntity? targetEntity)
    {
        // Players whose data keeps no capital get nothing.
        if (player.BaseData is not IPlayerCapitalCityPersistentData data)
            return;
        // Looks only among what the player owns now, so if the city with the stored ID isn't
        // there, the reward is lost silently. The source stays the place of the reward, not the
        // capital.
        if (player.OwnedEntities?.OfType<BaseCity>().FirstOrDefault(city => city.EntityID == data.CapitalCityEID) is { } capital)
            MapEvents.Raise(new AddPopulationToCityEvent(capital, PopulationToAdd, sourceEntity, null));
    }
}
