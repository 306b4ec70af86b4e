using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Engine.Ui;

namespace Engine;

/// <summary>Adding and finding components. Lookups take a class, a base class or an interface.</summary>
public sealed partial class SceneObject
{
    private static readonly ConcurrentDictionary<Type, Type[]> _required = new();

    public T Add<T>() where T : Component => (T)Add(typeof(T));

    /// <summary>Adds missing companions first. If the object is active, its creation and enable hooks run inside the call.</summary>
    public Component Add(Type type)
    {
        if (type.IsAbstract || !type.IsSubclassOf(typeof(Component)))
            throw new ArgumentException($"{type} is no component that can be added to '{Name}'.", nameof(type));
        if (typeof(Transform).IsAssignableFrom(type))
            return GiveTransform(type);
        foreach (var companion in RequiredBy(type))
            if (Get(companion) == null)
                Add(companion);

        var component = Attach((Component)Activator.CreateInstance(type, true)!);
        if (IsEnding || Scene.IsForTemplates)
            return component;
        component.Call(Hooks.Added);
        if (Active && component.Hooks != Hooks.None)
        {
            using var batch = TempList<Component>.GetList();
            batch.Add(component);
            Activation.Begin(batch);
        }
        return component;
    }

    public T GetOrAdd<T>() where T : Component => Get<T>() ?? Add<T>();
    public Component GetOrAdd(Type type) => (Component?)Get(type) ?? Add(type);

    /// <summary>The first in order of adding, on an inactive object too.</summary>
    public T? Get<T>() where T : class => (T?)Get(typeof(T));

    public object? Get(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    /// <summary>For what must be there: throws when it is missing.</summary>
    public T Require<T>() where T : class => (T)Require(typeof(T));

    public object Require(Type type) => Get(type) ?? throw new InvalidOperationException($"'{Name}' has no {type.Name}.");

    /// <summary>Adds all matches to the list.</summary>
    public void GetAll<T>(List<T> into) where T : class => Collect(typeof(T), into);
    public void GetAll(Type type, List<Component> into) => Collect(type, into);

    /// <summary>The first match on this object or below it, depth first.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class => (T?)GetBelow(typeof(T), inactive);

    public object? GetBelow(Type type, bool inactive = false)
    {
        if (!Active && !inactive)
            return null;
        var found = Get(type);
        for (var i = 0; found == null && i < Transform.ChildCount; i++)
            found = Transform.Child(i).SceneObject.GetBelow(type, inactive);
        return found;
    }

    /// <summary>The nearest match on this object or above it.</summary>
    public T? GetAbove<T>(bool self = true, bool inactive = false) where T : class => (T?)GetAbove(typeof(T), self, inactive);

    public object? GetAbove(Type type, bool self = true, bool inactive = false)
    {
        for (var place = self ? Transform : Transform.Parent; place != null; place = place.Parent)
            if ((place.SceneObject.Active || inactive) && place.SceneObject.Get(type) is { } found)
                return found;
        return null;
    }

    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class => CollectBelow(typeof(T), into, inactive);
    public void GetAllBelow(Type type, List<Component> into, bool inactive = false) => CollectBelow(type, into, inactive);
    public void GetAllAbove<T>(List<T> into, bool inactive = false) where T : class => CollectAbove(typeof(T), into, inactive);
    public void GetAllAbove(Type type, List<Component> into, bool inactive = false) => CollectAbove(type, into, inactive);

    /// <summary>The companions that a component's class asks for.</summary>
    internal static Type[] RequiredBy(Type type) => _required.GetOrAdd(type, static t => [.. t.GetCustomAttributes<RequiresAttribute>().Select(a => a.Type)]);

    /// <summary>Takes in a component without any hook, for objects that are put together while they sleep.</summary>
    internal Component Attach(Component component)
    {
        component.SceneObject = this;
        component.IsEnding = component.IsDestroyed = IsEnding;
        _components.Add(component);
        return component;
    }

    /// <summary>Lookups skip it from now on.</summary>
    internal void Leave(Component component) => _components.Remove(component);

    /// <summary>An object has one transform: a plain one makes place for a rectangle, with all below it.</summary>
    private Transform GiveTransform(Type type)
    {
        if (type.IsInstanceOfType(Transform) || type != typeof(RectTransform))
            return Transform;
        var plain = Transform;
        Transform = new RectTransform { SceneObject = this };
        Transform.TakePlaceOf(plain);
        _components[_components.IndexOf(plain)] = Transform;
        plain.IsEnding = plain.IsDestroyed = true;
        return Transform;
    }

    private void Collect<T>(Type type, List<T> into) where T : class
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component))
                into.Add((T)(object)component);
    }

    private void CollectBelow<T>(Type type, List<T> into, bool inactive) where T : class
    {
        if (!Active && !inactive)
            return;
        Collect(type, into);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.CollectBelow(type, into, inactive);
    }

    private void CollectAbove<T>(Type type, List<T> into, bool inactive) where T : class
    {
        for (var place = Transform; place != null; place = place.Parent)
            if (place.SceneObject.Active || inactive)
                place.SceneObject.Collect(type, into);
    }
}
