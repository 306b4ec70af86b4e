namespace Tavu.Core.ExtensionMethods;

/// <summary>Works on whole branches of the tree, and finds objects by their path.</summary>
public static class SceneObjectExtensions
{
    private static readonly char[] Splitters = ['/', '\\'];

    public static void SetActive(this IReadOnlyList<SceneObject>? sceneObjects, bool active)
    {
        if (sceneObjects == null)
            return;
        for (var i = 0; i < sceneObjects.Count; i++)
            sceneObjects[i].SetActive(active);
    }

    public static void SetLayer(this SceneObject parent, int layer, bool includeChildren = false)
    {
        if (includeChildren)
            parent.RunOnChildrenRecursive(o => o.Layer = layer);
        else
            parent.Layer = layer;
    }

    /// <summary>Calls the action with the object itself and everything below it.</summary>
    public static void RunOnChildrenRecursive(this SceneObject? go, Action<SceneObject> action, bool includeInactive = true)
    {
        if (!go.Exists())
            return;
        action(go);
        foreach (var child in go.Transform.Children)
            if (includeInactive || child.SceneObject.Active)
                child.SceneObject.RunOnChildrenRecursive(action, includeInactive);
    }

    public static Transform? FindIncludingInactiveInAnyOpenedScene(string? path)
    {
        foreach (var scene in SceneManager.Loaded)
            if (FindIncludingInactiveInScene(path, scene) is { } found)
                return found;
        return null;
    }

    public static Transform? FindIncludingInactiveInScene(string? path, string? scenePath) =>
        scenePath == null ? null : FindIncludingInactiveInScene(path, SceneManager.Find(scenePath));

    /// <summary>The object at a path such as "/Canvas/Menu/Title", inactive ones included.</summary>
    public static Transform? FindIncludingInactiveInScene(string? path, Scene? scene)
    {
        if (string.IsNullOrEmpty(path) || scene is not { IsLoaded: true })
            return null;
        if (Splitters.AsSpan().Contains(path[0]))
            path = path[1..];
        var names = path.Split(Splitters);

        using var roots = TempList<SceneObject>.GetList();
        scene.GetRoots(roots);
        foreach (var root in roots)
            if (root.Transform.FindAnywhereWithPath(names) is { } found)
                return found;
        return null;
    }

    /// <summary>Follows the names from the object itself downwards.</summary>
    public static Transform? FindAnywhereWithPath(this Transform current, string[] path, int currentDepth = 0)
    {
        if (current.SceneObject.Name != path[currentDepth])
            return null;
        if (currentDepth == path.Length - 1)
            return current;
        for (var i = 0; i < current.ChildCount; i++)
            if (current.Child(i).FindAnywhereWithPath(path, currentDepth + 1) is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest one on the object or above it.</summary>
    public static T? GetComponentInParent<T>(this SceneObject go, bool includeInactive) where T : class => go.GetAbove<T>(inactive: includeInactive);
    public static T? GetComponentInParent<T>(this Component component, bool includeInactive) where T : class => component.SceneObject.GetComponentInParent<T>(includeInactive);
    public static T? GetComponentInParentExclusive<T>(this Component component, bool includeInactive) where T : class => component.GetAbove<T>(self: false, includeInactive);

    /// <summary>The nearest one on the object or above it, active or not.</summary>
    public static T? GetComponentInParents<T>(this SceneObject self) where T : class => self.GetAbove<T>(inactive: true);
    public static T? GetComponentInParents<T>(this Component self) where T : class => self.SceneObject.GetComponentInParents<T>();
    public static T? GetComponentInParentsExclusive<T>(this Component component) where T : class => component.GetAbove<T>(self: false, inactive: true);

    public static bool TryGetComponentInParent<T>(this SceneObject go, [NotNullWhen(true)] out T? result) where T : class =>
        (result = go.GetAbove<T>()) != null;
    public static bool TryGetComponentInParent<T>(this Component self, [NotNullWhen(true)] out T? result) where T : class =>
        self.SceneObject.TryGetComponentInParent(out result);

    /// <summary>Looks into each branch only down to the first find.</summary>
    public static List<T> GetTopComponentsInChildren<T>(this SceneObject self, List<T>? destList = null) where T : class
    {
        destList ??= [];
        if (self.Get<T>() is { } found)
        {
            destList.Add(found);
            return destList;
        }
        for (var i = 0; i < self.Transform.ChildCount; i++)
            self.Transform.Child(i).SceneObject.GetTopComponentsInChildren(destList);
        return destList;
    }

    public static List<T> GetTopComponentsInChildren<T>(this Component self, List<T>? destList = null) where T : class =>
        self.SceneObject.GetTopComponentsInChildren(destList);

    public static T GetOrAddComponent<T>(this SceneObject gameObj) where T : Component => gameObj.GetOrAdd<T>();
    public static T GetOrAddComponent<T>(this Component child) where T : Component => child.GetOrAdd<T>();
    public static Component GetOrAddComponent(this SceneObject gameObj, Type type) => gameObj.GetOrAdd(type);
    public static Component GetOrAddComponent(this Component child, Type type) => child.SceneObject.GetOrAdd(type);

    public static T GetOrAddComponent<T>(this SceneObject gameObj, out bool newlyAdded) where T : Component
    {
        var found = gameObj.Get<T>();
        newlyAdded = found == null;
        return found ?? gameObj.Add<T>();
    }

    public static T GetOrAddComponent<T>(this Component child, out bool newlyAdded) where T : Component =>
        child.SceneObject.GetOrAddComponent<T>(out newlyAdded);

    /// <summary>Any component of the base type will do; only without one the exact type is added.</summary>
    public static TBase GetOrAddComponent<TBase, T>(this SceneObject gameObj) where TBase : class where T : Component, TBase =>
        gameObj.Get<TBase>() ?? gameObj.Add<T>();
    public static TBase GetOrAddComponent<TBase, T>(this Component child) where TBase : class where T : Component, TBase =>
        child.SceneObject.GetOrAddComponent<TBase, T>();
}
