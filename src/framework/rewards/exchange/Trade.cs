using Engine.Hosting;
using Tavu.Currency;
using Tavu.Offers;

namespace Tavu.Purchasing;

/// <summary>
/// The one counter for all that the player pays for out of his own purse. It takes the price and gives the goods in one go, and only
/// then moves the number on the screen. What could not be given costs nothing.
/// </summary>
public static class Trade
{
    private static ICurrencyManager Money => AGame.Service<ICurrencyManager>();

    /// <summary>False when the player cannot pay, or got nothing: then he still has his money.</summary>
    /// <param name="give">Gives the goods. False when that was not possible; what it throws is logged and counts as the same.</param>
    public static bool TryBuy(ICurrencyAmount? price, Func<bool> give) => Money.HasEnoughCurrency(price) && Exchange([price], give);

    /// <inheritdoc cref="TryBuy(ICurrencyAmount, Func{bool})"/>
    public static bool TryBuy(ICurrencyAmount? price, Action give) => TryBuy(price, Always(give));

    /// <summary>Takes a price in several currencies, all of it or nothing.</summary>
    public static bool TryBuy(IReadOnlyList<CurrencyAmountInt> price, Action give) => Money.HasEnoughCurrency(price) && Exchange(price, Always(give));

    /// <summary>Shows the player where to get what he lacks of a price. False when nobody sells that.</summary>
    public static bool OfferMissing(ICurrencyAmount price) => AGame.TryGetService<IOfferManager>(out var offers)
        && offers.DisplayOffer([price.CurrencyDefinition.GetGlobalPocket() is { } pocket ? price.Subtract(pocket.CurrencyAmount) : price]);

    private static bool Exchange(IEnumerable<ICurrencyAmount?> price, Func<bool> give)
    {
        List<ICurrencyAmount> amounts = [.. price.OfType<ICurrencyAmount>().Where(amount => !amount.IsFree)];
        var changes = amounts.ConvertAll(amount => Money.SpendCurrencySilent(amount, DirtyFlag.OnEndOfFrame));
        var isGiven = false;
        Guard.Call(() => isGiven = give());
        if (isGiven)
            changes.ForEach(change => change.ApplyToDisplayValue());
        else
            amounts.ForEach(amount => Money.AddCurrencySilent(amount, DirtyFlag.OnEndOfFrame));
        return isGiven;
    }

    private static Func<bool> Always(Action give) => () =>
    {
        give();
        return true;
    };
}
