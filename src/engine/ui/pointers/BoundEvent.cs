using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Ui;

/// <summary>
/// An event that content files can bind to methods; those bindings always stay. The listeners are taken before a call:
/// one may change them or destroy the sender, the later ones still run.
/// </summary>
public sealed class BoundEvent : IBoundEvent
{
    private Action? _listeners;

    [Authored] private List<EventBinding> Bindings { get; set; } = [];
    List<EventBinding> IBoundEvent.Bindings => Bindings;
    Type? IBoundEvent.ArgumentType => null;

    public void Add(Action listener) => _listeners += listener;
    public void Remove(Action listener) => _listeners -= listener;
    public void RemoveAll() => _listeners = null;

    /// <summary>Whom a call would reach, for those who look for dead buttons.</summary>
    public IEnumerable<object?> GetTargets()
    {
        foreach (var binding in Bindings)
            yield return binding.Target;
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners))
            yield return listener.Target;
    }

    public void Invoke()
    {
        var listeners = _listeners;
        foreach (var binding in Bindings)
            binding.Call(null);
        Guard.Raise(listeners);
    }
}

/// <summary>An event with an argument, which bound methods get if they take one.</summary>
public sealed class BoundEvent<T> : IBoundEvent
{
    private Action<T>? _listeners;

    [Authored] private List<EventBinding> Bindings { get; set; } = [];
    List<EventBinding> IBoundEvent.Bindings => Bindings;
    Type? IBoundEvent.ArgumentType => typeof(T);

    public void Add(Action<T> listener) => _listeners += listener;
    public void Remove(Action<T> listener) => _listeners -= listener;
    public void RemoveAll() => _listeners = null;

    public void Invoke(T argument)
    {
        var listeners = _listeners;
        foreach (var binding in Bindings)
            binding.Call(argument);
        Guard.Raise(listeners, argument);
    }
}

/// <summary>What the reading of content needs to know of an event.</summary>
internal interface IBoundEvent
{
    List<EventBinding> Bindings { get; }
    Type? ArgumentType { get; }
}
