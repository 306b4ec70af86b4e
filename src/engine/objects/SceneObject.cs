using System.Collections.Generic;
using Engine.Ui;

namespace Engine;

/// <summary>A named place in a scene that carries components.</summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> _components = new(4);
    private bool _isAsleep;

    /// <summary>It gets a <see cref="RectTransform"/> when asked for or when the parent has one.</summary>
    public SceneObject(string name = "Object", Transform? parent = null, bool rect = false)
        : this(name, parent, rect, SceneModule.Current.Active) { }

    /// <summary>
    /// The scene counts for roots; others belong to that of their parent. Asleep, it counts as inactive until all below
    /// it is put together and <see cref="WakeUp"/> runs the hooks.
    /// </summary>
    internal SceneObject(string name, Transform? parent, bool rect, Scene scene, bool isAsleep = false)
    {
        Name = name;
        _isAsleep = isAsleep;
        Scene = parent?.SceneObject.Scene ?? scene;
        Transform = rect || parent is RectTransform ? new RectTransform() : new Transform();
        Attach(Transform);
        Transform.StartUnder(parent);
        // Code that goes on in a destroyed object may still add to it: that belongs to the dead tree.
        IsEnding = IsDestroyed = Transform.IsEnding = Transform.IsDestroyed = parent?.SceneObject.IsEnding == true;
        Active = ShouldBeActive;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>Not inherited by children. 0 is the map, 5 the interface, 27 windows.</summary>
    public int Layer { get; set; }
    public Scene Scene { get; private set; }
    public Transform Transform { get; private set; }

    /// <summary>Its own switch.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Switched on, as is everything above it.</summary>
    public bool Active { get; private set; }

    internal IReadOnlyList<Component> Components => _components;

    private bool ShouldBeActive => ActiveSelf && !IsEnding && !_isAsleep && (Transform.Parent?.SceneObject.Active ?? Scene.IsAwake);

    public void SetActive(bool on)
    {
        if (ActiveSelf == on)
            return;
        ActiveSelf = on;
        Transform.NoteSwitched();
        RefreshActive();
    }

    public override string ToString() => Name;

    internal void WakeUp()
    {
        _isAsleep = false;
        RefreshActive();
    }

    /// <summary>Runs the hooks if its switch, its place in the tree or its scene have made it active or inactive.</summary>
    internal void RefreshActive()
    {
        var active = ShouldBeActive;
        if (active == Active || IsEnding)
            return;
        using var changed = TempList<Component>.GetList();
        SpreadActive(active, changed);
        if (Scene.IsForTemplates)
            return;
        if (active)
            Activation.Begin(changed);
        else
            Activation.End(changed);
    }

    /// <summary>Gives all below the new state before any hook runs, and lists whose hooks to call.</summary>
    internal void SpreadActive(bool active, List<Component> changed)
    {
        Active = active;
        AddHooked(changed);
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).SceneObject is { ActiveSelf: true, _isAsleep: false } child)
                child.SpreadActive(active, changed);
    }

    /// <summary>The components of all objects here and below, parents before children.</summary>
    internal void CollectAll(List<Component> into)
    {
        AddHooked(into);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.CollectAll(into);
    }

    /// <summary>It reads as missing from now on, with all below it.</summary>
    internal void MarkEnding(List<Component> into)
    {
        IsEnding = IsDestroyed = true;
        Active = false;
        foreach (var component in _components)
        {
            component.IsEnding = component.IsDestroyed = true;
            into.Add(component);
        }
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.MarkEnding(into);
    }

    internal void SetScene(Scene scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.SetScene(scene);
    }

    internal void TellParentChanged()
    {
        using var components = TempList<Component>.GetList();
        CollectAll(components);
        foreach (var component in components)
            if ((component.State & ComponentState.Created) != 0 && !component.IsEnding)
                component.Call(Hooks.ParentChanged);
    }

    internal void CollectTagged(string tag, List<SceneObject> into)
    {
        if (!Active)
            return;
        if (Tag == tag)
            into.Add(this);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.CollectTagged(tag, into);
    }

    /// <summary>Components without hooks and routines need no part in batches.</summary>
    private void AddHooked(List<Component> into)
    {
        foreach (var component in _components)
            if (component.Hooks != Hooks.None || component.Routines != null)
                into.Add(component);
    }
}
