using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A named place in a scene that carries components.</summary>
public sealed class SceneObject : EngineObject
{
    public SceneObject(string name = "Object", Transform? parent = null, bool rect = false) => throw new System.NotImplementedException();

    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Scene Scene => throw new System.NotImplementedException();
    public Transform Transform => throw new System.NotImplementedException();
    public bool ActiveSelf => throw new System.NotImplementedException();
    public bool Active => throw new System.NotImplementedException();
    public void SetActive(bool on) => throw new System.NotImplementedException();

    public T? Get<T>() where T : class => throw new System.NotImplementedException();
    public object? Get(Type type) => throw new System.NotImplementedException();
    public T Require<T>() where T : class => throw new System.NotImplementedException();
    public object Require(Type type) => throw new System.NotImplementedException();
    public T Add<T>() where T : Component => throw new System.NotImplementedException();
    public Component Add(Type type) => throw new System.NotImplementedException();
    public T GetOrAdd<T>() where T : Component => throw new System.NotImplementedException();
    public Component GetOrAdd(Type type) => throw new System.NotImplementedException();
    public void GetAll<T>(List<T> into) where T : class => throw new System.NotImplementedException();
    public void GetAll(Type type, List<Component> into) => throw new System.NotImplementedException();
    public T? GetBelow<T>(bool inactive = false) where T : class => throw new System.NotImplementedException();
    public object? GetBelow(Type type, bool inactive = false) => throw new System.NotImplementedException();
    public T? GetAbove<T>(bool self = true, bool inactive = false) where T : class => throw new System.NotImplementedException();
    public object? GetAbove(Type type, bool self = true, bool inactive = false) => throw new System.NotImplementedException();
    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class => throw new System.NotImplementedException();
    public void GetAllBelow(Type type, List<Component> into, bool inactive = false) => throw new System.NotImplementedException();
    public void GetAllAbove<T>(List<T> into, bool inactive = false) where T : class => throw new System.NotImplementedException();
    public void GetAllAbove(Type type, List<Component> into, bool inactive = false) => throw new System.NotImplementedException();
}
