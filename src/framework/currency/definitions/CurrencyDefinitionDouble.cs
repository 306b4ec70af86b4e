/*
 * Ties a currency to pockets and saved records that hold doubles, either wrapping a loaded record
 * or making a new one.
 */
namespace Tavu.Currency;

/// <summary>A currency with fractions.</summary>
public class CurrencyDefinitionDouble : ACurrencyDefinition<double>
{
    public override bool CanInitializeFrom(ACurrencyPocketSO? record) => record is CurrencyPocketDoubleSO;

    /// <summary>
    /// The type test also covers a null record, which gives null.
    /// </summary>
    public override ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject) =>
        record is CurrencyPocketDoubleSO known ? new CurrencyPocketDouble(this, known, saveObject) : null;

    public override ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject) => CreateNewCurrencyPocket(saveObject, InitialAmount);

    /// <summary>
    /// Writes UniqueID into the new record beside the amount.
    /// </summary>
    public virtual ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject, double initialAmount) =>
        new CurrencyPocketDouble(this, new CurrencyPocketDoubleSO(UniqueID, initialAmount), saveObject);
}
