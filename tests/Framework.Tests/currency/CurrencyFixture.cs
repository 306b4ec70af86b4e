/*
 * Sets up currencies in memory and a wallet over empty saved data, so that tests can work on
 * pockets without a currency manager. A test that wants a saved balance puts it into Saved before
 * it first asks Purse for that pocket.
 */
namespace Larkmere.Tests.Currency;

/// <summary>Base of tests with two currencies in whole numbers, one with fractions, and a purse to keep them in.</summary>
public abstract class CurrencyFixture : GameFixture
{
    protected CurrencyFixture()
    {
        Gold = Make<CurrencyDefinitionInt>("gold");
        Wood = Make<CurrencyDefinitionInt>("wood");
        Ale = Make<CurrencyDefinitionDouble>("ale");
        Purse = new Wallet("purse", Saved, SaveObject, true);
    }

    protected CurrencyDefinitionInt Gold { get; }
    protected CurrencyDefinitionInt Wood { get; }
    protected CurrencyDefinitionDouble Ale { get; }
    protected BaseWalletData Saved { get; } = new();
    protected CurrencySO SaveObject { get; } = new();
    protected Wallet Purse { get; }

    protected static T Make<T>(string id) where T : ABaseCurrencyDefinition
    {
        var definition = DataAsset.Make<T>(id);
        // Saved pockets are matched to their currency by this id.
        definition.UniqueID = id;
        return definition;
    }

    protected CurrencyAmountInt Coins(int value) => new(Gold, value);
    protected CurrencyAmountInt Logs(int value) => new(Wood, value);
}
