using Tavu.Currency;

namespace Tavu.Offers;

/// <summary>Something that the player can get, for a price or for free.</summary>
public interface IOfferDefinition
{
    string OfferID { get; }

    /// <param name="noConditionalCheck">Also what would come only by chance.</param>
    IOfferInstance? CreateOfferInstance(bool noConditionalCheck);
}

/// <summary>An offer as it is laid before the player, with all that chance decides.</summary>
public interface IOfferInstance
{
    string OfferID { get; }
}

/// <summary>Paid with something that the player has earned.</summary>
public interface IVirtualCurrencyOfferInstance : IOfferInstance
{
    ICurrencyAmount GetPrice();
}
