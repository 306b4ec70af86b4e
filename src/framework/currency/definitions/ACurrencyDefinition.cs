namespace Tavu.Currency;

/// <summary>A currency in one kind of number.</summary>
public abstract class ACurrencyDefinition<T> : ABaseCurrencyDefinition
{
    /// <summary>What a new pocket starts with.</summary>
    [Authored] public T InitialAmount = default!;

    public override ICurrencyAmount GetEmptyCurrencyAmount() => CurrencyAmount<T>.CreateNew(this, default!);
}
