namespace Tavu.Currency;

/// <summary>A currency of a new wallet with an amount of its own to start with.</summary>
public abstract class ACurrencyDefinitionWithStartAmount
{
    public abstract ABaseCurrencyDefinition? BaseCurrencyDefinition { get; }

    /// <summary>Called for a pocket that the wallet had to make, not for a loaded one.</summary>
    public abstract void OnPocketCreated(ACurrencyPocket pocket);
}

public abstract class CurrencyDefinitionWithStartAmount<T> : ACurrencyDefinitionWithStartAmount
{
    [Authored] public ACurrencyDefinition<T>? CurrencyDefinition;
    [Authored] public T InitialAmount = default!;

    public override ABaseCurrencyDefinition? BaseCurrencyDefinition => CurrencyDefinition;

    public override void OnPocketCreated(ACurrencyPocket pocket) => (pocket as ACurrencyPocket<T>)?.Set(InitialAmount);
}

public sealed class CurrencyDefinitionWithStartAmountInt : CurrencyDefinitionWithStartAmount<int>;

public sealed class CurrencyDefinitionWithStartAmountDouble : CurrencyDefinitionWithStartAmount<double>;
