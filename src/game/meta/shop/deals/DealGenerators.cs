using Tavu.Offers;
using Tavu.Offers.Definitions;
using Tavu.Offers.Generators;

namespace Shop;

/// <summary>Draws deals out of packs. It never answers what covers a shortage: its deals come and go.</summary>
public abstract class AShopDealsOfferGenerator : AOfferGenerator
{
    /// <summary>In a new list.</summary>
    public abstract List<AShopDealsPack> Packs { get; }

    public AShopDealsDefinition? GetDealsOffer(string offerID) => Packs.SelectMany(pack => pack.Offers).FirstOrDefault(offer => offer.OfferID == offerID);

    public override IOfferDefinition? GetOffer(string offerID) => GetDealsOffer(offerID);
    public override IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount) => null;

    /// <summary>Packs from outside replace the authored ones only when there are any.</summary>
    protected static void OfferPackUpdateFunction<T>(ref List<T> packs, List<T>? remotePacks, RemoteUpdateResolveResult result) where T : AShopDealsPack
    {
        if (result == RemoteUpdateResolveResult.Success && remotePacks is { Count: > 0 })
            packs = remotePacks;
    }

    private protected static WeightedRandomBag<T> BagOf<T>(List<T> packs) where T : AShopDealsPack =>
        new(packs, pack => pack.CalculateWeight(), pack => pack.Offers.Count > 0 && pack.CheckAvailability());
}

/// <summary>Deals for gold or gems.</summary>
public class CurrencyDealsOfferGenerator : AShopDealsOfferGenerator, IVirtualCurrencyOfferGenerator
{
    [Authored] private List<CurrencyDealsPack> packs = [];
    [Authored] private RemoteConfigValueUpdater packsRemoteUpdater = new();

    public List<CurrencyDealsPack> CurrencyPacks => packs;
    public override List<AShopDealsPack> Packs => [.. packs];
    public virtual List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers => [];

    /// <summary>The packs that are on offer now, by their weights.</summary>
    public WeightedRandomBag<CurrencyDealsPack> BagOfPacks() => BagOf(packs);

    public virtual IVirtualCurrencyOfferDefinition? GetVirtualCurrencyOffer(string offerID) => null;

    /// <summary>A deal with its price; gold comes before gems. Null when nothing is on offer.</summary>
    public IVirtualCurrencyOfferDefinition? GetRandomCurrencyOffer(ABaseCurrencyDefinition gems, ABaseCurrencyDefinition coins)
    {
        var packs = BagOfPacks();
        while (packs.GetRandomAndRemove() is { } pack)
        {
            if (pack.BagOfDeals(deal => deal.HasCoinPrice || deal.HasGemPrice).GetRandom() is not { } drawn)
                continue;
            if (drawn.HasCoinPrice)
                drawn.SetCoinPrice(coins);
            else
                drawn.SetGemPrice(gems);
            return drawn;
        }
        Debug.LogError("No currency deal available", this);
        return null;
    }

    public override void UpdateOffers() =>
        packsRemoteUpdater.UpdateValue<List<CurrencyDealsPack>>((remotePacks, result) => OfferPackUpdateFunction(ref packs, remotePacks, result), logWarnings: true);
}

/// <summary>The deals of the day; a class of its own, by which it is found.</summary>
public sealed class CurrencyDailyDealsOfferGenerator : CurrencyDealsOfferGenerator;

/// <summary>Deals for nothing, or for a song of the bard.</summary>
public class FreeDealsOfferGenerator : AShopDealsOfferGenerator
{
    [Authored] private List<FreeDealsPack> packs = [];
    [Authored] private RemoteConfigValueUpdater packsRemoteUpdater = new();

    public List<FreeDealsPack> FreePacks => packs;
    public override List<AShopDealsPack> Packs => [.. packs];

    /// <inheritdoc cref="CurrencyDealsOfferGenerator.BagOfPacks"/>
    public WeightedRandomBag<FreeDealsPack> BagOfPacks() => BagOf(packs);

    /// <summary>Null when the drawn pack has nothing on offer.</summary>
    public IOfferDefinition? GetRandomAvailableFreePack()
    {
        if (BagOfPacks().GetRandom() is { } pack)
            return pack.BagOfDeals().GetRandom();
        Debug.LogError("No Daily Deal Pack resolved for Free offer!", this);
        return null;
    }

    public override void UpdateOffers() =>
        packsRemoteUpdater.UpdateValue<List<FreeDealsPack>>((remotePacks, result) => OfferPackUpdateFunction(ref packs, remotePacks, result), logWarnings: true);
}

/// <summary>The gift of the day.</summary>
public sealed class FreeDailyDealsOfferGenerator : FreeDealsOfferGenerator;

/// <summary>The corner of the bard.</summary>
public sealed class FreeAdvertisingDealsOfferGenerator : FreeDealsOfferGenerator;
