using System;
using System.Collections.Generic;

namespace Engine;

public enum LoadPriority { Low, BelowNormal, Normal, High = 4 }

/// <summary>Loads and unloads scenes and finds what is in them.</summary>
public static class SceneManager
{
    public static IReadOnlyList<Scene> Loaded => SceneModule.Current.Loaded;

    /// <summary>New objects without a parent go there.</summary>
    public static Scene Active
    {
        get => SceneModule.Current.Active;
        set => SceneModule.Current.Active = value.IsLoaded ? value : throw new ArgumentException($"Scene '{value.Name}' is not loaded.");
    }

    /// <summary>Loading is quick enough to need no priority; the value is only kept.</summary>
    public static LoadPriority LoadingPriority { get => SceneModule.Current.LoadingPriority; set => SceneModule.Current.LoadingPriority = value; }

    /// <summary>The scene is there at the start of a later frame. Without <paramref name="additive"/> all others go first.</summary>
    public static SceneOperation Load(string name, bool additive = true) => SceneModule.Current.Load(name, additive);

    /// <summary>The scene goes at the end of this frame.</summary>
    public static SceneOperation Unload(Scene scene) => SceneModule.Current.Unload(scene);
    public static SceneOperation Unload(string name) => SceneModule.Current.Unload(name);

    /// <summary>The first loaded scene of that name or path.</summary>
    public static Scene? Find(string nameOrPath) => SceneModule.Current.Find(nameOrPath);

    /// <summary>All objects of one scene move to another, and the empty one is gone.</summary>
    public static void Merge(Scene from, Scene into) => SceneModule.Current.Merge(from, into);

    public static void MoveTo(SceneObject root, Scene scene)
    {
        if (root.Transform.Parent != null)
            throw new ArgumentException($"'{root.Name}' is no root: only roots can move to another scene.", nameof(root));
        root.Transform.MoveTo(scene);
    }

    /// <summary>Detaches the object from its parent; it lives on until the game quits.</summary>
    public static void KeepAcrossScenes(SceneObject target)
    {
        target.Transform.SetParent(null);
        target.Transform.MoveTo(SceneModule.Current.Kept);
    }

    public static T? FindFirst<T>(bool inactive = false) where T : class
    {
        foreach (var scene in SceneModule.Current.Inhabited)
            foreach (var root in scene.Roots)
                if (root.SceneObject.GetBelow<T>(inactive) is { } found)
                    return found;
        return null;
    }

    /// <summary>Adds all matches to the list.</summary>
    public static void FindAll<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var scene in SceneModule.Current.Inhabited)
            foreach (var root in scene.Roots)
                root.SceneObject.GetAllBelow(into, inactive);
    }

    /// <summary>Adds all active objects with the tag to the list.</summary>
    public static void FindTagged(string tag, List<SceneObject> into)
    {
        foreach (var scene in SceneModule.Current.Inhabited)
            foreach (var root in scene.Roots)
                root.SceneObject.CollectTagged(tag, into);
    }
}
