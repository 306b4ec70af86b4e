using Tavu.Currency;
using Tavu.Offers;

namespace Shop;

/// <summary>Picks something that costs nothing but a song of the bard.</summary>
public abstract class FreeDealsOfferGenerator : DataAsset
{
    /// <summary>Null when nothing is on offer.</summary>
    public abstract IOfferDefinition? GetRandomAvailableFreePack();
}

/// <summary>Picks something for gems or gold.</summary>
public abstract class CurrencyDealsOfferGenerator : DataAsset
{
    /// <inheritdoc cref="FreeDealsOfferGenerator.GetRandomAvailableFreePack"/>
    public abstract IOfferDefinition? GetRandomCurrencyOffer(ABaseCurrencyDefinition gems, ABaseCurrencyDefinition coins);
}

/// <summary>The currencies in which the shop is paid.</summary>
public interface IShopCurrencies
{
    ABaseCurrencyDefinition GemCurrency { get; }
    ABaseCurrencyDefinition GoldCurrency { get; }
}
