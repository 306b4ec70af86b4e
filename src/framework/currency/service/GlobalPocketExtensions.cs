namespace Tavu.Currency;

public static class GlobalPocketExtensions
{
    /// <summary>What the player owns of a currency outside the matches; null as long as there is no such service.</summary>
    public static ACurrencyPocket? GetGlobalPocket(this ABaseCurrencyDefinition? currency) =>
        currency.Exists() && AGame.TryGetService<ICurrencyManager>(out var manager) ? manager.GetCurrencyPocket(currency) : null;
}
