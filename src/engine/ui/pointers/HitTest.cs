using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Finds what lies under a point of the screen, in the reverse of the drawing order.</summary>
internal static class HitTest
{
    public static Graphic? Front(Vector2 point)
    {
        using var found = TempList<Graphic>.GetList();
        Collect(point, found, true);
        return found.Count > 0 ? found[0] : null;
    }

    public static void Collect(Vector2 point, List<Graphic> into, bool onlyFirst)
    {
        for (var i = Camera.All.Count - 1; i >= 0; i--)
        {
            var camera = Camera.All[i];
            if (camera.Target.Exists() || !camera.PixelRect.Contains(point))
                continue;
            var canvases = CanvasModule.Current.GetCanvases(camera);
            for (var k = canvases.Count - 1; k >= 0; k--)
                if (Collect(canvases[k], camera.PointerRay(point), into, onlyFirst))
                    return;
        }
    }

    private static bool Collect(Canvas canvas, Ray ray, List<Graphic> into, bool onlyFirst)
    {
        if (OnPlane(canvas.Transform, ray) is not { } place)
            return false;
        using var graphics = TempList<Graphic>.GetList();
        canvas.Drawing.GetGraphics(graphics);
        for (var i = graphics.Count - 1; i >= 0; i--)
        {
            var graphic = graphics[i];
            if (!graphic.CatchesPointer || !graphic.Exists() || !IsHit(graphic, canvas, place, ray) || !MayBeHit(graphic.RectTransform))
                continue;
            into.Add(graphic);
            if (onlyFirst)
                return true;
        }
        return false;
    }

    private static bool IsHit(Graphic graphic, Canvas canvas, Vector2 place, Ray ray)
    {
        for (var clip = graphic.Geometry.Clip; clip != null; clip = clip.Above)
            if (!clip.Rect.Contains(place))
                return false;
        // In the world an element may stand far off the plane of its canvas, such as a plate over a map.
        return (canvas.Mode == CanvasMode.World || graphic.Geometry.GetArea(graphic.RectTransform, canvas.Transform).Contains(place))
            && OnPlane(graphic.Transform, ray) is { } local && graphic.RectTransform.Rect.Contains(local);
    }

    /// <summary>Groups may let the pointer through, and raycasters that are off keep it away.</summary>
    private static bool MayBeHit(RectTransform? rect)
    {
        for (; rect != null; rect = rect.Parent as RectTransform)
            if (rect.CanvasGroup is { BlocksPointer: false } || rect.Raycaster.Exists() && !rect.Raycaster.IsEnabled)
                return false;
        return true;
    }

    /// <summary>Where a ray meets the plane of a transform, in its own space.</summary>
    public static Vector2? OnPlane(Transform transform, Ray ray)
    {
        Vector3 start = transform.ToLocal(ray.Origin), along = transform.VectorToLocal(ray.Direction);
        if (along.Z == 0)
            return null;
        var hit = start - along * (start.Z / along.Z);
        return new Vector2(hit.X, hit.Y);
    }
}
