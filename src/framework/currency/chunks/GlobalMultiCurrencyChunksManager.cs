namespace Tavu.Currency;

/// <summary>Adds what arrives to the number that the player sees of a currency.</summary>
public sealed class GlobalMultiCurrencyChunksManager : MultiCurrencyChunksManager
{
    protected override void UpdateCurrency(int chunkSize, ABaseCurrencyDefinition currency) =>
        currency.GetGlobalPocket()?.AddDisplayDifference(chunkSize);
}
