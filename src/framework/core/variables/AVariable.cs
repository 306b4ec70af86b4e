namespace Tavu.DataStructures.Variables;

/// <summary>An asset that holds one value for all who refer to it, and tells them of its changes.</summary>
public abstract class AVariable : DataAsset
{
    public event Action<AVariable>? OnChanged;

    public abstract void SetValue(object? value);
    public abstract object? GetValue();

    /// <summary>Tells the present value as if it had changed.</summary>
    public void ForceUpdate() => DispatchChangeEvent();

    public virtual string ToString(string formatString) => string.Format($"{{0:{formatString}}}", GetValue());

    protected virtual void DispatchChangeEvent() => OnChanged?.Invoke(this);
}

public abstract class AVariable<T> : AVariable
{
    /// <summary>What the variable holds at each start of the game.</summary>
    [Authored] private T _initialValue = default!;
    private T _value = default!;

    public delegate void OnValueChangedDelegate(AVariable<T> variable, T oldValue);

    public event OnValueChangedDelegate? OnValueChangedEvent;

    public T InitialValue { get => _initialValue; set => _initialValue = value; }

    public T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(_value, value))
                return;
            var previous = _value;
            _value = value;
            DispatchChangeEvent(previous);
        }
    }

    public static implicit operator T(AVariable<T> variable) => variable.Value;

    public override void SetValue(object? value) => Value = (T)value!;
    public override object? GetValue() => Value;
    public override string ToString() => $"{Value}";

    public void ApplyInitialValue() => _value = _initialValue;

    /// <summary>Calls back now and at every change; registering again does not double it.</summary>
    public void RegisterAutoUpdate(OnValueChangedDelegate callback)
    {
        OnValueChangedEvent -= callback;
        OnValueChangedEvent += callback;
        callback(this, Value);
    }

    public void UnregisterAutoUpdate(OnValueChangedDelegate callback) => OnValueChangedEvent -= callback;

    protected override void DispatchChangeEvent() => DispatchChangeEvent(Value);

    protected virtual void DispatchChangeEvent(T oldValue)
    {
        OnValueChangedEvent?.Invoke(this, oldValue);
        base.DispatchChangeEvent();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ApplyInitialValue();
    }
}
