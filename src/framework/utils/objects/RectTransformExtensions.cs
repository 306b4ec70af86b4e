using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Core.ExtensionMethods;

public static class RectTransformExtensions
{
    public static void ResetOffset(this RectTransform element)
    {
        element.OffsetMin = Vector2.Zero;
        element.OffsetMax = Vector2.Zero;
    }

    public static void SetAnchor(this RectTransform element, AnchorPresets allign, int offsetX = 0, int offsetY = 0)
    {
        element.AnchoredPosition = new Vector2(offsetX, offsetY);
        (element.AnchorMin, element.AnchorMax) = allign switch
        {
            >= AnchorPresets.TopLeft and <= AnchorPresets.BottomRight => (GridPoint((int)allign), GridPoint((int)allign)),
            AnchorPresets.VertStretchLeft => (new Vector2(0, 0), new Vector2(0, 1)),
            AnchorPresets.VertStretchRight => (new Vector2(1, 0), new Vector2(1, 1)),
            AnchorPresets.VertStretchCenter => (new Vector2(0.5f, 0), new Vector2(0.5f, 1)),
            AnchorPresets.HorStretchTop => (new Vector2(0, 1), new Vector2(1, 1)),
            AnchorPresets.HorStretchMiddle => (new Vector2(0, 0.5f), new Vector2(1, 0.5f)),
            AnchorPresets.HorStretchBottom => (new Vector2(0, 0), new Vector2(1, 0)),
            AnchorPresets.StretchAll => (new Vector2(0, 0), new Vector2(1, 1)),
            _ => (element.AnchorMin, element.AnchorMax),
        };
    }

    public static void SetPivot(this RectTransform element, PivotPresets preset)
    {
        if (preset is >= PivotPresets.TopLeft and <= PivotPresets.BottomRight)
            element.Pivot = GridPoint((int)preset);
    }

    /// <summary>Both kinds of presets count nine places row by row from the top left.</summary>
    private static Vector2 GridPoint(int place) => new(place % 3 / 2f, 1 - place / 3 / 2f);

    /// <summary>The element on the screen, in pixels from the lower left.</summary>
    public static Rect GetScreenRect(this RectTransform element)
    {
        var rect = element.Rect;
        var min = element.ToScreen(rect.Min);
        return new Rect(min, element.ToScreen(rect.Max) - min);
    }

    /// <summary>The element on the screen, in pixels from the top left.</summary>
    public static Rect ToScreenSpaceRect(this RectTransform element)
    {
        var rect = element.GetScreenRect();
        return rect with { Y = Device.ScreenHeight - rect.Max.Y };
    }

    public static Rect RectTransformToScreenSpace(this RectTransform element) => element.ToScreenSpaceRect();

    /// <summary>Takes a point counted from the element's upper left corner downwards to pixels from the top left of the screen.</summary>
    public static Vector2 PointLocalToScreenSpace(this RectTransform element, Vector2 point)
    {
        var rect = element.Rect;
        var pixel = element.ToScreen(new Vector2(rect.X + point.X, rect.Max.Y - point.Y));
        return pixel with { Y = Device.ScreenHeight - pixel.Y };
    }

    /// <summary>Takes a point given as shares of the element's size, from its lower left corner, to the world.</summary>
    public static Vector3 PointRelativeLocalToWorldSpace(this RectTransform element, Vector3 point) =>
        element.PointLocalToWorldSpace(point * new Vector3(element.Rect.Size, 1));

    /// <summary>Takes a point counted from the element's lower left corner to the world.</summary>
    public static Vector3 PointLocalToWorldSpace(this RectTransform element, Vector3 point) =>
        element.ToWorld(point + new Vector3(element.Rect.Min, 0));

    private static Vector2 ToScreen(this RectTransform element, Vector2 local)
    {
        if (!element.TryGetCanvasCamera(out var camera))
            camera = Camera.Main ?? Camera.All[0];
        return camera.WorldToScreen(element.ToWorld(new Vector3(local, 0))).xy();
    }
}
