using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Behaviour or data on a scene object; the engine calls its hooks.</summary>
public abstract partial class Component : EngineObject
{
    internal ComponentState State = ComponentState.Enabled;

    protected Component() => Hooks = HookTable.Of(GetType());

    /// <summary>Not yet there in the constructor.</summary>
    public SceneObject SceneObject { get; internal set; } = null!;
    public Transform Transform => SceneObject.Transform;

    public bool IsEnabled
    {
        get => (State & ComponentState.Enabled) != 0;
        set
        {
            if (value == IsEnabled)
                return;
            State ^= ComponentState.Enabled;
            Activation.Refresh(this);
        }
    }

    /// <summary>Never in a template, where no hook has run.</summary>
    public bool IsActiveAndEnabled => IsEnabled && SceneObject.Active && !IsEnding && !SceneObject.Scene.IsForTemplates;

    /// <summary>
    /// Runs to its first wait inside the call, then goes on once per frame. It ends when the component is destroyed or
    /// its object becomes inactive, not when the component is switched off.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        if (!IsEnding && SceneObject.Active && !SceneObject.Scene.IsForTemplates)
            return RoutinesModule.Current.Start(this, steps);
        if (!IsEnding)
            EngineLog.Write(LogKind.Error, $"A routine of {this} cannot start: its object is inactive.", this);
        var never = new Routine(this, steps);
        never.Stop();
        return never;
    }

    public void StopAllRoutines()
    {
        if (Routines is { Count: > 0 })
            foreach (var routine in Routines.ToArray())
                routine.Stop();
    }

    public T? Get<T>() where T : class => SceneObject.Get<T>();
    public object? Get(Type type) => SceneObject.Get(type);
    public T Require<T>() where T : class => SceneObject.Require<T>();
    public T Add<T>() where T : Component => SceneObject.Add<T>();
    public T GetOrAdd<T>() where T : Component => SceneObject.GetOrAdd<T>();
    public void GetAll<T>(List<T> into) where T : class => SceneObject.GetAll(into);
    public T? GetBelow<T>(bool inactive = false) where T : class => SceneObject.GetBelow<T>(inactive);
    public T? GetAbove<T>(bool self = true, bool inactive = false) where T : class => SceneObject.GetAbove<T>(self, inactive);
    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class => SceneObject.GetAllBelow(into, inactive);
    public void GetAllAbove<T>(List<T> into, bool inactive = false) where T : class => SceneObject.GetAllAbove(into, inactive);

    internal List<Routine>? Routines { get; set; }

    public override string ToString() => SceneObject == null ? GetType().Name : $"{SceneObject.Name} ({GetType().Name})";
}
