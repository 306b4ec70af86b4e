using Newtonsoft.Json;
using Shop;
using Shop.ChapterPacks;
using Shop.PremiumUnits;

namespace Conditions;

// Ask what is for sale, and what was bought.

/// <summary>The player has bought the offer once.</summary>
[JsonTypeName(nameof(OfferBoughtCondition))]
public sealed class OfferBoughtCondition : ABoolCondition
{
    [Authored, JsonProperty] private string _offerID = "";

    protected override bool GetValue() => SaveData.ApplicationData.IsOfferBought(_offerID);
}

/// <summary>
/// Compares a moment from outside with the one in which the pack of an isle was bought last. One that does not exist counts as bought
/// at the end of all days.
/// </summary>
[JsonTypeName(nameof(OfferBoughtDateTimeRemoteCondition))]
public sealed class OfferBoughtDateTimeRemoteCondition : ARemoteConfigDateTimeCondition
{
    [Authored, JsonProperty] private string offerID = "";

    protected override UDateTime ActivationValue => !AGame.Service<ChapterPacksManager>().TryGetOffer(offerID, out _) ? DateTime.MaxValue
        : SaveData.ApplicationData.TryGetLastBoughtTimeStamp(offerID, out var bought) ? bought : DateTime.MinValue;
}

[JsonTypeName(nameof(AnyAvailableChapterPacksCondition))]
public sealed class AnyAvailableChapterPacksCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<ChapterPacksManager>().HasAnyAvailableOffers();
}

[JsonTypeName(nameof(AnyAvailablePremiumUnitCondition))]
public sealed class AnyAvailablePremiumUnitCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<PremiumUnitShopManager>().HasAnyAvailableOffers();
}

/// <summary>The gift of the day lies in the shop.</summary>
[JsonTypeName(nameof(FreeDailyDealAvailabilityCondition))]
public sealed class FreeDailyDealAvailabilityCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<DailyDealsManager>().IsAvailableFreeDeal;
}

/// <summary>The player has a calendar.</summary>
[JsonTypeName(nameof(DailyRewardAvailableCondition))]
public sealed class DailyRewardAvailableCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<DailyRewardManager>().RewardsAvailable;
}

/// <summary>Cards that stand for any other are sold. Only a number from outside, exactly 1, allows it.</summary>
[JsonTypeName(nameof(JokerPurchaseAllowedCondition))]
public sealed class JokerPurchaseAllowedCondition : ABoolCondition
{
    [Authored, JsonProperty] private string JokersAllowedKeyName = "";
    [Authored] private GeneralRemoteConfigValues? GeneralRemoteConfigValues;

    protected override bool GetValue() => GeneralRemoteConfigValues.OrNull()?.RemoteConfig.GetValueOrDefault(JokersAllowedKeyName) == 1;
}
