using Tavu.Currency;
using Tavu.Modules;
using Tavu.Offers.Definitions;

namespace Tavu.Offers.Generators;

/// <summary>Holds offers, or makes them.</summary>
public abstract class ABaseOfferGenerator : DataAsset
{
    /// <summary>Null when it has no such offer.</summary>
    public abstract IOfferDefinition? GetOffer(string offerID);

    /// <summary>The offer that covers an amount best; null when none pays that currency.</summary>
    public abstract IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount);

    /// <summary>Asks for offers from outside, where there are any.</summary>
    public virtual void TryRemoteUpdate() { }
}

/// <summary>Its offers may be replaced from outside.</summary>
public abstract class AOfferGenerator : ABaseOfferGenerator, IRemoteConfigUpdatable
{
    public virtual void OnRemoteUpdate() => UpdateOffers();

    /// <summary>Makes the offers anew out of the replaced values.</summary>
    public virtual void UpdateOffers() { }

    protected static IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount, IEnumerable<IOfferDefinition?>? offers) =>
        ClosestOffers.GetClosestOfferForCurrency(currencyAmount, offers ?? []);
}

public interface IVirtualCurrencyOfferGenerator
{
    /// <summary>A new list each time.</summary>
    List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers { get; }
    IVirtualCurrencyOfferDefinition? GetVirtualCurrencyOffer(string offerID);
}

/// <summary>Its offers cost an amount of a currency.</summary>
public abstract class AVirtualCurrencyOfferGenerator : AOfferGenerator, IVirtualCurrencyOfferGenerator
{
    public abstract List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers { get; }

    public override IOfferDefinition? GetOffer(string offerID) => GetVirtualCurrencyOffer(offerID);
    public override IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount) => GetClosestOfferForCurrency(currencyAmount, VirtualCurrencyOffers);

    public virtual IVirtualCurrencyOfferDefinition? GetVirtualCurrencyOffer(string offerID) =>
        VirtualCurrencyOffers.Find(offer => offer.OfferID == offerID);
}

public sealed class VirtualCurrencyOfferGenerator : AVirtualCurrencyOfferGenerator
{
    [Authored] private List<VirtualCurrencyOfferDefinition> virtualCurrencyOffers = [];

    public override List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers => [.. virtualCurrencyOffers];
}

/// <summary>Tells also which of its offers cover an amount.</summary>
public abstract class ABasicOfferGenerator : AVirtualCurrencyOfferGenerator
{
    /// <summary>Appends the offers to the list, or makes one. Null for no amount.</summary>
    [return: NotNullIfNotNull(nameof(currencyAmount))]
    public List<AVirtualCurrencyOfferDefinition>? GetOffersForCurrency(ICurrencyAmount? currencyAmount, List<AVirtualCurrencyOfferDefinition>? destList = null)
    {
        if (currencyAmount == null)
            return null;
        destList ??= [];
        foreach (var offer in VirtualCurrencyOffers)
            if (offer.TryGetRewardWithDefinition(currencyAmount.CurrencyDefinition, out var paid) && paid.CompareTo(currencyAmount) >= 0)
                destList.Add(offer);
        return destList;
    }
}

public sealed class BasicOfferGenerator : ABasicOfferGenerator
{
    [Authored] private List<VirtualCurrencyOfferDefinition> virtualCurrencyOffers = [];

    public override List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers => [.. virtualCurrencyOffers];
}
