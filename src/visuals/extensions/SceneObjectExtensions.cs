/*
 * Offers small helpers for interface rectangles, images, transforms and components, none of which
 * keeps state between calls. The rectangle methods write pivots, sizes and positions directly,
 * except SwitchToRectangle, which only works out a position and leaves it to the caller to assign.
 * Two searches ask the scene manager and return new lists in ordinal order of name, while the
 * others start from a given object and give null when nothing matches. Execute runs a delayed
 * callback as a routine of the given component.
 */
using System.Collections;
using Engine.Ui;

namespace Wendamar.Framework.Core.Extensions;

/// <summary>Places of interface elements, and ways to find objects.</summary>
public static class SceneObjectExtensions
{
    /// <summary>The rectangle stays where it is.</summary>
    public static void SetPivot(this RectTransform rectangle, Vector2 pivot)
    {
        // Worked out while the old pivot can still be read. Going from (0, 0) to (0.5, 0.5) on a
        // rectangle of 100 by 40 gives (50, 20), by which the local position then moves.
        var shift = (pivot - rectangle.Pivot) * rectangle.Rect.Size;
        rectangle.Pivot = pivot;
        rectangle.LocalPosition += new Vector3(shift, 0);
    }

    public static void CopyFrom(this RectTransform rectangle, RectTransform other)
    {
        (rectangle.AnchorMin, rectangle.AnchorMax) = (other.AnchorMin, other.AnchorMax);
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (other.SizeDelta, other.AnchoredPosition);
    }

    public static void CopySize(this RectTransform rectangle, RectTransform other)
    {
        rectangle.LocalScale = other.LocalScale;
        // Takes the measured size, where CopyFrom takes the other's SizeDelta; the anchors of this
        // rectangle are left alone.
        rectangle.SizeDelta = other.Rect.Size;
        rectangle.AnchoredPosition = other.AnchoredPosition;
        rectangle.Pivot = other.Pivot;
    }

    public static void CopyFrom(this Image image, Image other)
    {
        (image.Sprite, image.Mode, image.Color) = (other.Sprite, other.Mode, other.Color);
        (image.FillAmount, image.FillKind, image.KeepAspect) = (other.FillAmount, other.FillKind, other.KeepAspect);
    }

    /// <summary>Where the second rectangle must be anchored to stand on the first.</summary>
    public static Vector2 SwitchToRectangle(this RectTransform from, RectTransform to)
    {
        // A target without a parent is measured in its own space. If the first stands at (30, 10)
        // and the target at (10, 10) in the parent, and the target is anchored at (5, 0), the
        // result is (25, 0).
        var parent = to.Parent ?? to;
        var way = parent.ToLocal(from.Position) - parent.ToLocal(to.Position);
        return to.AnchoredPosition + new Vector2(way.X, way.Y);
    }

    public static void EnableChildern(this Transform parent) => SetChildrenActive(parent, true);
    public static void DisableChildern(this Transform parent) => SetChildrenActive(parent, false);

    public static Transform? FindChildByTag(this Transform parent, string tag) =>
        tag.Length > 0 ? parent.Children.FirstOrDefault(child => child.SceneObject.Tag == tag) : null;

    /// <summary>By name.</summary>
    public static List<SceneObject> FindObjectsOfTag(string tag)
    {
        var found = new List<SceneObject>();
        SceneManager.FindTagged(tag, found);
        return [.. found.OrderBy(item => item.Name, StringComparer.Ordinal)];
    }

    /// <summary>By name.</summary>
    public static List<SceneObject> FindObjectsWithComponent<T>() where T : Component
    {
        var found = new List<T>();
        SceneManager.FindAll(found);
        // There is one entry for each component found, so an object with two of them can be listed
        // twice.
        return [.. found.Select(component => component.SceneObject).OrderBy(item => item.Name, StringComparer.Ordinal)];
    }

    /// <summary>The first component of a kind on an object of that name, from this one down.</summary>
    public static T? GetComponentInChildrenByName<T>(this SceneObject root, string name) where T : Component
    {
        // The borrowed list is disposed when the method ends, so only the component picked from it
        // may leave.
        using var found = TempList<T>.GetList();
        root.GetAllBelow(found);
        return found.Find(component => component.SceneObject.Name == name);
    }

    /// <summary>Calls back after some scaled seconds, unless the component is gone by then.</summary>
    public static Routine Execute(this Component behaviour, Action callback, float delay)
    {
        return behaviour.StartRoutine(ExecuteAfterTime());

        IEnumerator ExecuteAfterTime()
        {
            yield return Wait.Seconds(delay);
            callback();
        }
    }

    private static void SetChildrenActive(Transform parent, bool isActive)
    {
        foreach (var child in parent.Children)
            child.SceneObject.SetActive(isActive);
    }
}
