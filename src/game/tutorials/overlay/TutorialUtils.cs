/*
 * Measures one interface element in the coordinates of another and lays elements over each other
 * with the result. GetPlaceOn takes the corners through the element's own camera to the screen,
 * and from there into the other element. MatchPosition writes that rectangle into the anchors,
 * pivot, size and position of an element within its parent.
 */
using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>Lays an interface element exactly over another, on whatever canvas that is.</summary>
public static class TutorialUtils
{
    public static void MatchPosition(Component? obj, Component? template) => MatchPosition(obj.OrNull()?.SceneObject, template.OrNull()?.SceneObject);
    public static void MatchPosition(Component? obj, SceneObject? template) => MatchPosition(obj.OrNull()?.SceneObject, template);
    public static void MatchPosition(SceneObject? obj, Component? template) => MatchPosition(obj, template.OrNull()?.SceneObject);

    public static void MatchPosition(SceneObject? obj, SceneObject? template)
    {
        if (!obj.Exists())
            Debug.LogError("obj may not be null");
        // A missing template throws, while a missing element is only logged and then left alone.
        if (!template.Exists())
        {
            Debug.LogError("template may not be null");
            throw new ArgumentNullException(nameof(template));
        }
        if (!obj.Exists() || obj.Transform is not RectTransform { Parent: RectTransform parent } element)
            return;
        var place = GetPlaceOn(parent, template.Transform);
        element.AnchorMin = element.AnchorMax = new Vector2(0.5f);
        element.Pivot = (template.Transform as RectTransform)?.Pivot ?? new Vector2(0.5f);
        // With both anchors in one point, SizeDelta is the size itself.
        element.SizeDelta = place.Size;
        // The pivot is what gets positioned: a place from 10 with a width of 100 and a pivot of
        // 0.5 puts it at 60, less the middle of the parent.
        element.AnchoredPosition = place.Min + place.Size * element.Pivot - parent.Rect.Center;
    }

    /// <summary>The rectangle that covers an element, measured on another element. Both may lie on canvases with cameras and units of their own.</summary>
    public static Rect GetPlaceOn(RectTransform into, Transform element)
    {
        // Without a rectangle or a camera only the position is known, so the result has no size.
        if (element is not RectTransform { Rect: var rect } || element.GetAbove<Canvas>(inactive: true)?.RootCanvas.Camera is not { } camera)
            return new Rect(into.ToLocal(element.Position).xy(), default);
        var first = into.ScreenToLocal(camera.WorldToScreen(element.ToWorld(new Vector3(rect.Min, 0))).xy());
        var (min, max) = (first, first);
        // All four corners are needed, because in a turned element any of them may lie outermost.
        foreach (var corner in (ReadOnlySpan<Vector2>)[rect.Max, new(rect.Min.X, rect.Max.Y), new(rect.Max.X, rect.Min.Y)])
        {
            var place = into.ScreenToLocal(camera.WorldToScreen(element.ToWorld(new Vector3(corner, 0))).xy());
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }
        return new Rect(min, max - min);
    }
}
