namespace Tavu.Currency;

/// <summary>An energy: it refills by itself up to its maximum, also while the game is closed.</summary>
public class CurrencyDefinitionRegenInt : CurrencyDefinitionInt
{
    /// <summary>Gifts and purchases may go above it.</summary>
    [Authored] private int regenMax;

    /// <summary>Units that come back in a day, evenly spread.</summary>
    [Authored] private int regenPerDay;

    public int RegenMax { get => GetRegenMax(); set => regenMax = value; }
    public int RegenPerDay { get => GetRegenPerDay(); set => regenPerDay = value; }

    /// <summary>0 when nothing comes back.</summary>
    public double RegenIntervalSeconds => RegenPerDay == 0 ? 0 : 86400.0 / RegenPerDay;

    public override ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject) => record switch
    {
        CurrencyPocketRegenIntSO known => new CurrencyPocketRegenInt(this, known, saveObject),
        // From the time when it did not refill itself.
        CurrencyPocketIntSO plain => CreateNewCurrencyPocket(saveObject, plain.ProtectedValue),
        _ => null,
    };

    public override ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject, int initialAmount) =>
        new CurrencyPocketRegenInt(this, new CurrencyPocketRegenIntSO(UniqueID, initialAmount, InitialAmount), saveObject);

    protected virtual int GetRegenMax() => regenMax;
    protected virtual int GetRegenPerDay() => regenPerDay;
}
