using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Offers;

/// <summary>Something that the player can get, for a price or for free.</summary>
public interface IOfferDefinition : IRewardDefinition
{
    string OfferID { get; }
    IRewardDefinition? RewardDefinition { get; }
    bool IsValid { get; }

    /// <summary>The offer with what it gives this time.</summary>
    /// <param name="noConditionalCheck">Gives the reward whatever its chance.</param>
    OfferInstance CreateOfferInstance(bool noConditionalCheck = false);
    bool TryCreateOfferInstance([NotNullWhen(true)] out OfferInstance? offerInstance);
}

public interface IVirtualCurrencyOfferDefinition : IOfferDefinition
{
    ICurrencyAmount GetPrice();
}

public interface IOfferInstance : IRewardInstanceHolder
{
    string OfferID { get; }
}

public interface IVirtualCurrencyOfferInstance : IOfferInstance
{
    ICurrencyAmount GetPrice();
}
