using Tavu.Currency;
using Tavu.Offers.Definitions;

namespace Tavu.Offers.Generators;

/// <summary>Finds the offer that fits best to what a player lacks.</summary>
internal static class ClosestOffers
{
    /// <summary>The smallest that covers the amount; where none does, the largest. Of equal ones the first.</summary>
    public static IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount needed, IEnumerable<IOfferDefinition?> offers)
    {
        IOfferDefinition? best = null;
        ICurrencyAmount? bestPaid = null;
        foreach (var offer in offers)
        {
            if (offer is not AOfferDefinition candidate || !candidate.TryGetRewardWithDefinition(needed.CurrencyDefinition, out var paid))
                continue;
            if (bestPaid != null && !IsBetter(paid, bestPaid, needed))
                continue;
            best = offer;
            bestPaid = paid;
        }
        return best;
    }

    private static bool IsBetter(ICurrencyAmount paid, ICurrencyAmount bestPaid, ICurrencyAmount needed) => bestPaid.CompareTo(needed) >= 0
        ? paid.CompareTo(needed) >= 0 && paid.CompareTo(bestPaid) < 0
        : paid.CompareTo(bestPaid) > 0;
}
