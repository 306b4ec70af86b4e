/*
 * Looks up offers by asking its generators in list order, and opens the windows that show offers
 * or claimed rewards. Lookups by id take the first hit, while DisplayOffer takes the closest offer
 * across the generators for each amount. Both windows go through OpenWindow, whose false reaches
 * the caller.
 */
using Tavu.Currency;
using Tavu.Offers.Generators;
using Tavu.Rewards.Interface;
using Tavu.View.Window;

namespace Tavu.Offers;

public class BaseOfferManager : AServiceManager<IOfferManager>, IOfferManager
{
    /// <summary>Gets the list of the offers.</summary>
    [Authored] private WindowDefinition? _singleOfferWindow;
    /// <summary>Gets the reward.</summary>
    [Authored] private WindowDefinition? _claimWindow;
    /// <summary>The first that has an offer gives it.</summary>
    [Authored] public List<ABaseOfferGenerator> OfferGenerators = [];

    public virtual IOfferDefinition? GetOffer(string offerID) => FirstOffer(OfferGenerators, generator => generator.GetOffer(offerID));

    /// <summary>
    /// Asks only the generators that can give offers for virtual currency, and returns null when
    /// none knows the id.
    /// </summary>
    public virtual IVirtualCurrencyOfferDefinition? GetVirtualCurrencyOffer(string offerID) =>
        FirstOffer(OfferGenerators.OfType<IVirtualCurrencyOfferGenerator>(), generator => generator.GetVirtualCurrencyOffer(offerID));

    public virtual T? GetOfferGenerator<T>() where T : class => OfferGenerators.OfType<T>().FirstOrDefault();

    /// <summary>The offer that covers the amount best, of all generators.</summary>
    public IOfferDefinition? TryGetCurrencyOffer(ICurrencyAmount forAmount) =>
        ClosestOffers.GetClosestOfferForCurrency(forAmount, OfferGenerators.Select(generator => generator.GetClosestOfferForCurrency(forAmount)));

    public virtual bool DisplayOffer(IReadOnlyList<ICurrencyAmount>? currenciesNeeded)
    {
        // Amounts without an offer drop out: three amounts of which one has no offer give a list
        // of two. An offer that is closest for two amounts is listed twice. A null list counts as
        // empty, so the result is false.
        List<IOfferDefinition> offers = [.. (currenciesNeeded ?? []).Select(TryGetCurrencyOffer).OfType<IOfferDefinition>()];
        return offers.Count > 0 && OpenWindow(_singleOfferWindow, offers);
    }

    public virtual bool ShowClaimWindow(IRewardInstance rewardInstance) => OpenWindow(_claimWindow, rewardInstance);

    public void TryRemoteUpdateGenerators() => OfferGenerators.ForEach(generator => generator.TryRemoteUpdate());

    /// <summary>
    /// The query is lazy, so generators after the first hit are not asked.
    /// </summary>
    private static TOffer? FirstOffer<TGenerator, TOffer>(IEnumerable<TGenerator> generators, Func<TGenerator, TOffer?> find) where TOffer : class =>
        generators.Select(find).FirstOrDefault(offer => offer != null);

    private static bool OpenWindow(WindowDefinition? window, object context)
    {
        if (!window.Exists() || !AGame.TryGetService<IWindowManager>(out var windows))
            return false;
        windows.OpenWindowOnRoot(window, context);
        return true;
    }
}
