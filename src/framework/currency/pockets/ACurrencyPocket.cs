using Tavu.Utils.NumericUtils;

namespace Tavu.Currency;

/// <summary>
/// The amount of one currency in a wallet, twice: the value is tested, spent and saved; the display value is what
/// counters show, and follows later when the change is animated. Whoever listens cannot hold up a payment by failing.
/// </summary>
public abstract class ACurrencyPocket(ABaseCurrencyDefinition definition, ISaveObjectDirty saveObject) : IDisposable
{
    public ABaseCurrencyDefinition Definition { get; } = definition;

    /// <summary>Owns the record. Whoever changes the value marks it.</summary>
    public ISaveObjectDirty Saving { get; } = saveObject;

    /// <summary>By how much the display value moved.</summary>
    public Signal<ACurrencyPocket, int> SignalOnDisplayDifference { get; } = new();
    public Signal<ACurrencyPocket, CurrencyAnimatedDifference> SignalOnAnimateDifference { get; } = new();

    public abstract ACurrencyPocketSO PocketSO { get; }
    public abstract ICurrencyAmount CurrencyAmount { get; }
    public abstract ICurrencyAmount DisplayCurrencyAmount { get; }

    public abstract void SyncDisplayValue(bool dispatchChangeEvent);
    public abstract void AddDisplayDifference(int difference);

    /// <summary>Ends all listening.</summary>
    public virtual void Dispose()
    {
        SignalOnDisplayDifference.RemoveAllListeners();
        SignalOnAnimateDifference.RemoveAllListeners();
        GC.SuppressFinalize(this);
    }

    /// <summary>Passes the pocket's changes on to its wallet's listeners.</summary>
    internal abstract void Relay(WalletSignals signals);
}

/// <summary>A pocket in one kind of number. Its value may fall below 0, but ends at the greatest and the least number.</summary>
public abstract class ACurrencyPocket<T>(ACurrencyDefinition<T> definition, ACurrencyPocketSO<T> record, ISaveObjectDirty saveObject)
    : ACurrencyPocket(definition, saveObject)
{
    private T _displayValue = default!;

    public Signal<ACurrencyPocket<T>, CurrencyChange<T>> SignalOnCurrencyChange { get; } = new();
    public Signal<ACurrencyPocket<T>, CurrencyChange<T>> SignalOnCurrencyDisplayValueChange { get; } = new();
    public Signal<ACurrencyPocket<T>, CurrencyAnimatedChange<T>> SignalOnCurrencyAnimateChange { get; } = new();

    public T Value => record.ProtectedValue;
    public T DisplayValue { get => _displayValue; set => SetDisplayValue(value); }
    public override ACurrencyPocketSO PocketSO => record;
    public override ICurrencyAmount CurrencyAmount => CurrencyAmount<T>.CreateNew(Definition, Value);
    public override ICurrencyAmount DisplayCurrencyAmount => CurrencyAmount<T>.CreateNew(Definition, DisplayValue);

    public CurrencyPocketChangeEntry<T> Add(T value) => Set(Operator.AddLimited(Value, value));
    public CurrencyPocketChangeEntry<T> Subtract(T value) => Set(Operator.SubtractLimited(Value, value));

    /// <summary>Leaves the display value to the caller, who applies or animates the entry.</summary>
    public CurrencyPocketChangeEntry<T> Set(T value)
    {
        var previousValue = record.ProtectedValue;
        record.ProtectedValue = value;
        return DispatchChange(previousValue);
    }

    /// <summary>Announces the value even when it stays the same.</summary>
    public void SetDisplayValue(T value)
    {
        var change = new CurrencyChange<T>(_displayValue, value);
        _displayValue = value;
        SignalOnCurrencyDisplayValueChange.DispatchGuarded(this, change);
        SignalOnDisplayDifference.DispatchGuarded(this, WholeDifference(change));
    }

    public T AddDisplayValue(T value) => DisplayValue = Operator.AddLimited(DisplayValue, value);
    public T SubtractDisplayValue(T value) => DisplayValue = Operator.SubtractLimited(DisplayValue, value);

    public override void AddDisplayDifference(int difference) => AddDisplayValue(GenericCurrencyUtility.FromInt<T>(difference));

    /// <summary>Moves the display value by the difference, so that several changes may be applied in any order.</summary>
    public T ApplyChangeToDisplayValue(CurrencyChange<T> change) =>
        AddDisplayValue(Operator.Subtract(change.CurrentValue, change.PreviousValue));

    public override void SyncDisplayValue(bool dispatchChangeEvent)
    {
        if (dispatchChangeEvent)
            SetDisplayValue(Value);
        else
            _displayValue = Value;
    }

    /// <summary>An entry that can be applied or animated like a real one, while the value stays.</summary>
    public CurrencyPocketChangeEntry<T> GetFakeChangeEntry(T prevValue, T newValue) => new(new(prevValue, newValue), this);

    public override void Dispose()
    {
        SignalOnCurrencyChange.RemoveAllListeners();
        SignalOnCurrencyAnimateChange.RemoveAllListeners();
        SignalOnCurrencyDisplayValueChange.RemoveAllListeners();
        base.Dispose();
    }

    internal void Animate(CurrencyAnimatedChange<T> change)
    {
        SignalOnCurrencyAnimateChange.DispatchGuarded(this, change);
        var difference = WholeDifference(change.Change);
        // A fraction alone is nothing to see.
        if (difference != 0 || Equals(change.Change.PreviousValue, change.Change.CurrentValue))
            SignalOnAnimateDifference.DispatchGuarded(this, new(difference, change.FromPosition, change.Delay));
    }

    protected virtual CurrencyPocketChangeEntry<T> DispatchChange(T previousValue)
    {
        var change = new CurrencyChange<T>(previousValue, Value);
        SignalOnCurrencyChange.DispatchGuarded(this, change);
        return new(change, this);
    }

    internal override void Relay(WalletSignals signals)
    {
        SignalOnCurrencyChange.AddListener((pocket, change) => signals.Changed.DispatchGuarded(pocket, change.PreviousValue!));
        SignalOnCurrencyDisplayValueChange.AddListener((pocket, change) => signals.DisplayChanged.DispatchGuarded(pocket, change.PreviousValue!));
        SignalOnCurrencyAnimateChange.AddListener((pocket, animated) =>
            signals.Animated.DispatchGuarded(pocket, Operator.Subtract(animated.Change.CurrentValue, animated.Change.PreviousValue)!, animated.FromPosition));
    }

    private static int WholeDifference(CurrencyChange<T> change) =>
        GenericCurrencyUtility.ToInt(Operator.Subtract(change.CurrentValue, change.PreviousValue));
}
