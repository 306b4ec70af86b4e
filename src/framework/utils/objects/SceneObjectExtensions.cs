/*
 * Switches or relayers whole groups of objects and finds objects by path. A search narrows in
 * stages: the loaded scenes, the roots of one scene, then name by name down the tree. Null means
 * no match at each stage, and the loop above it then goes on to the next candidate.
 */
namespace Tavu.Core.ExtensionMethods;

/// <summary>Works on whole branches of the tree, and finds objects by their path.</summary>
public static partial class SceneObjectExtensions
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
        // RunOnChildrenRecursive includes inactive objects by default, so they change layer too.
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
        // With includeInactive false, an inactive child is skipped together with its whole branch,
        // while the starting object gets the action whatever its state.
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
        // Drops one leading separator, so that "/Canvas/Menu" splits into "Canvas" and "Menu".
        // Otherwise the first name would be empty and the search would look for a root without a
        // name.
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
        // Path must hold at least one name. The length check below ends the descent before
        // currentDepth can run past the last one.
        if (current.SceneObject.Name != path[currentDepth])
            return null;
        if (currentDepth == path.Length - 1)
            return current;
        // Siblings may share a name. If one lacks the rest of the path the next is tried, so the
        // first full match in child order wins.
        for (var i = 0; i < current.ChildCount; i++)
            if (current.Child(i).FindAnywhereWithPath(path, currentDepth + 1) is { } found)
                return found;
        return null;
    }
}
