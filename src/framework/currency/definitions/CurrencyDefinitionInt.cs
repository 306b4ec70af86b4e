/*
 * Ties a currency to pockets and saved records that hold ints, either wrapping a loaded record or
 * making a new one.
 */
namespace Tavu.Currency;

/// <summary>A currency in whole numbers.</summary>
public class CurrencyDefinitionInt : ACurrencyDefinition<int>
{
    public override bool CanInitializeFrom(ACurrencyPocketSO? record) => record is CurrencyPocketIntSO;

    /// <summary>
    /// A record of doubles, or null, fails the type test and gives null.
    /// </summary>
    public override ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject) =>
        record is CurrencyPocketIntSO known ? new CurrencyPocketInt(this, known, saveObject) : null;

    public override ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject) => CreateNewCurrencyPocket(saveObject, InitialAmount);

    /// <summary>
    /// The override above passes InitialAmount here.
    /// </summary>
    public virtual ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject, int initialAmount) =>
        new CurrencyPocketInt(this, new CurrencyPocketIntSO(UniqueID, initialAmount), saveObject);
}
