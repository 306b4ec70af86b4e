/*
 * Binds the generic pocket to int and to double, pairing each definition with the record type that
 * saves it.
 */
namespace Tavu.Currency;

public class CurrencyPocketInt(CurrencyDefinitionInt definition, CurrencyPocketIntSO record, ISaveObjectDirty saveObject)
    : ACurrencyPocket<int>(definition, record, saveObject);

public class CurrencyPocketDouble(CurrencyDefinitionDouble definition, CurrencyPocketDoubleSO record, ISaveObjectDirty saveObject)
    : ACurrencyPocket<double>(definition, record, saveObject);
