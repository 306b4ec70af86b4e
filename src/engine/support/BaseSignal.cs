using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Announces something to listeners that need not know its argument types.</summary>
public interface IBaseSignal
{
    void AddListener(Action<IBaseSignal, object?[]> listener);
    void AddOnce(Action<IBaseSignal, object?[]> listener);
    void RemoveListener(Action<IBaseSignal, object?[]> listener);
    void Dispatch(object?[] arguments);
    List<Type> GetTypes();
    void RemoveAllListeners();
}

/// <summary>
/// Keeps the base listeners of a signal. Listeners run in the order of adding, one-shot ones after the others, and
/// each list as it is when its turn begins. What a listener throws leaves <see cref="Dispatch"/>.
/// </summary>
public abstract class BaseSignal : IBaseSignal
{
    private Action<IBaseSignal, object?[]>? _baseListeners;
    private Action<IBaseSignal, object?[]>? _onceBaseListeners;

    public void AddListener(Action<IBaseSignal, object?[]> listener) => _baseListeners = AddUnique(_baseListeners, listener);
    public void AddOnce(Action<IBaseSignal, object?[]> listener) => _onceBaseListeners = AddUnique(_onceBaseListeners, listener);
    public void RemoveListener(Action<IBaseSignal, object?[]> listener) => _baseListeners -= listener;

    /// <summary>Calls the base listeners only.</summary>
    public void Dispatch(object?[] arguments)
    {
        _baseListeners?.Invoke(this, arguments);
        _onceBaseListeners?.Invoke(this, arguments);
        _onceBaseListeners = null;
    }

    public virtual List<Type> GetTypes() => [];

    public virtual void RemoveAllListeners()
    {
        _baseListeners = null;
        _onceBaseListeners = null;
    }

    /// <summary>Spares signals without base listeners the array of arguments.</summary>
    protected bool HasBaseListeners => _baseListeners != null || _onceBaseListeners != null;

    /// <summary>A listener that is in the list already is not added again.</summary>
    protected static T? AddUnique<T>(T? list, T? listener) where T : Delegate
    {
        foreach (var present in Delegate.EnumerateInvocationList(list))
            if (present.Equals(listener))
                return list;
        return (T?)Delegate.Combine(list, listener);
    }
}
