using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Behaviour or data on a scene object; the engine calls its hooks.</summary>
public abstract class Component : EngineObject
{
    public SceneObject SceneObject => throw new System.NotImplementedException();
    public Transform Transform => throw new System.NotImplementedException();
    public bool IsEnabled { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public bool IsActiveAndEnabled => throw new System.NotImplementedException();

    protected virtual void WhenAdded() { }
    protected virtual void WhenCreated() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenStarted() { }
    protected virtual void EachFixedStep() { }
    protected virtual void EachFrame() { }
    protected virtual void EachLateFrame() { }
    protected virtual void WhenParentChanged() { }
    protected virtual void WhenRectChanged() { }
    protected virtual void WhenPaused(bool paused) { }
    protected virtual void WhenQuitting() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }

    public Routine StartRoutine(IEnumerator steps) => throw new System.NotImplementedException();
    public void StopAllRoutines() => throw new System.NotImplementedException();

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
}
