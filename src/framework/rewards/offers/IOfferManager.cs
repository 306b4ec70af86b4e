using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Offers;

/// <summary>The service that knows all offers and shows them to players who lack something.</summary>
public interface IOfferManager
{
    IOfferDefinition? GetOffer(string offerID);
    IVirtualCurrencyOfferDefinition? GetVirtualCurrencyOffer(string offerID);
    T? GetOfferGenerator<T>() where T : class;

    /// <summary>Opens a window with the offers that cover the amounts best; false when there are none.</summary>
    bool DisplayOffer(IReadOnlyList<ICurrencyAmount>? currenciesNeeded);

    /// <summary>Opens the window in which a reward is claimed.</summary>
    bool ShowClaimWindow(IRewardInstance rewardInstance);
}
