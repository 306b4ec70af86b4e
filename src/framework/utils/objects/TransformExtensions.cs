using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Core.ExtensionMethods;

/// <summary>Children, paths and the canvas above an object.</summary>
public static class TransformExtensions
{
    /// <summary>They go at the end of the frame.</summary>
    public static void DestroyChildren(this Transform t, List<Transform>? excludedObjects = null)
    {
        foreach (var child in t.Children)
            if (excludedObjects?.Contains(child) != true)
                EngineObject.Destroy(child.SceneObject);
    }

    public static void DestroyChildrenImmediate(this Transform t, List<Transform>? excludedObjects = null)
    {
        foreach (var child in t.Children)
            if (excludedObjects?.Contains(child) != true)
                EngineObject.DestroyNow(child.SceneObject);
    }

    /// <summary>Moves all children, in their order, under a parent that lies outside this object.</summary>
    public static void ReParentChildren(this Transform t, Transform newTransform, bool worldPositionStays)
    {
        if (newTransform.IsBelow(t))
            return;
        foreach (var child in t.Children)
            child.SetParent(newTransform, worldPositionStays);
    }

    /// <summary>Follows changes that are made while it is walked.</summary>
    public static IEnumerable<Transform> GetChildren(this Transform t)
    {
        for (var i = 0; i < t.ChildCount; i++)
            yield return t.Child(i);
    }

    /// <summary>The names from the root down: "/Canvas/Menu".</summary>
    public static string GetFullPath(this Transform transform) => transform.Parent?.GetFullPath() + "/" + transform.SceneObject.Name;
    public static string GetFullPath(this Component component) => component.GetPath() + "/" + component.GetType().FullName;
    public static string GetPath(this Component component) => component.Transform.GetFullPath();

    /// <summary>The position in the space of the nearest canvas above; zero without one.</summary>
    public static Vector3 GetCanvasPosition(this Transform transform) =>
        transform.GetComponentInParents<Canvas>()?.Transform.ToLocal(transform.Position) ?? Vector3.Zero;

    public static bool TryGetCanvasCamera(this RectTransform transform, [NotNullWhen(true)] out Camera? camera) =>
        (camera = transform.GetComponentInParents<Canvas>()?.Camera).Exists();
}
