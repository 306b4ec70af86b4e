namespace Tavu.Currency;

/// <summary>A currency in one kind of number.</summary>
public abstract class ACurrencyDefinition<T> : ABaseCurrencyDefinition
{
    /// <summary>What a new pocket starts with.</summary>
    [Authored] public T InitialAmount = default!;

    public override ICurrencyAmount GetEmptyCurrencyAmount() => CurrencyAmount<T>.CreateNew(this, default!);
}

/// <summary>A currency in whole numbers.</summary>
public class CurrencyDefinitionInt : ACurrencyDefinition<int>
{
    public override bool CanInitializeFrom(ACurrencyPocketSO? record) => record is CurrencyPocketIntSO;

    public override ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject) =>
        record is CurrencyPocketIntSO known ? new CurrencyPocketInt(this, known, saveObject) : null;

    public override ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject) => CreateNewCurrencyPocket(saveObject, InitialAmount);

    public virtual ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject, int initialAmount) =>
        new CurrencyPocketInt(this, new CurrencyPocketIntSO(UniqueID, initialAmount), saveObject);
}

/// <summary>A currency with fractions.</summary>
public class CurrencyDefinitionDouble : ACurrencyDefinition<double>
{
    public override bool CanInitializeFrom(ACurrencyPocketSO? record) => record is CurrencyPocketDoubleSO;

    public override ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject) =>
        record is CurrencyPocketDoubleSO known ? new CurrencyPocketDouble(this, known, saveObject) : null;

    public override ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject) => CreateNewCurrencyPocket(saveObject, InitialAmount);

    public virtual ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject, double initialAmount) =>
        new CurrencyPocketDouble(this, new CurrencyPocketDoubleSO(UniqueID, initialAmount), saveObject);
}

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
