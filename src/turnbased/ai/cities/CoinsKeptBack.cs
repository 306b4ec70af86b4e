using Tavu.Currency;

namespace Tavu.TurnBasedGame.AI;

/// <summary>How much a wallet must hold so that something is left after a purchase. Without a currency nothing is kept back.</summary>
internal static class CoinsKeptBack
{
    /// <summary>What a research asks for.</summary>
    public static ICurrencyAmount WithReserve(this ICurrencyAmount cost, CurrencyAmountInt? reserve) =>
        reserve?.CurrencyDefinition is { } currency && currency == cost.CurrencyDefinition ? cost.Add((ICurrencyAmount)reserve) : cost;

    /// <summary>What a task asks for. Only its first amount counts, and one of another currency does not.</summary>
    public static CurrencyAmountInt Plus(this CurrencyAmountInt reserve, CurrencyAmountInt[]? cost) =>
        cost is [var price, ..] && price.CurrencyDefinition == reserve.CurrencyDefinition ? reserve.Add(price.Value) : reserve;
}
