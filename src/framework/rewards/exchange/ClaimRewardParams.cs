using Tavu.Currency;
using Tavu.Offers;
using Tavu.Rewards.Interface;

namespace Tavu.Purchasing.Display;

/// <summary>What the window gets that shows a claimed reward.</summary>
/// <param name="OfferDefinition">What can be bought once more.</param>
/// <param name="KeysUnlockPrice">Buys it too.</param>
/// <param name="BonusType">What the bard adds.</param>
/// <param name="BonusAdID">The place where he does.</param>
public readonly record struct ClaimRewardParams(
    IVirtualCurrencyOfferDefinition? OfferDefinition,
    bool CanClaimAgain,
    CurrencyAmountInt? KeysUnlockPrice,
    IRewardInstance? OriginalReward,
    ClaimRewardParams.BonusClaimForAdType BonusType,
    string? BonusAdID)
{
    public ClaimRewardParams(IVirtualCurrencyOfferDefinition? offerDefinition, bool canClaimAgain, IRewardInstance? originalReward, BonusClaimForAdType bonusType, string? bonusAdID)
        : this(offerDefinition, canClaimAgain, null, originalReward, bonusType, bonusAdID) { }

    public enum BonusClaimForAdType { none, doubleCurrencies, doubleAll, getFromPool }
}
