namespace Engine.Ui;

/// <summary>Runs the layouts above everything that changed, and no others.</summary>
public static class Layouts
{
    /// <summary>Lays out a rectangle and all below it now instead of in the layout stage.</summary>
    public static void RebuildNow(RectTransform rect)
    {
        MarkAll(rect);
        Run(rect);
    }

    /// <summary>The element changed what it asks for, or what it does with its children.</summary>
    internal static void Mark(Component part)
    {
        if (part.Transform is RectTransform rect)
            Mark(rect);
    }

    internal static void Mark(RectTransform rect)
    {
        RectTransform? top = null;
        for (var at = rect; at != null; at = at.Parent as RectTransform)
        {
            if (at.IsLaidOut)
                (top = at).LayoutChanged = true;
            else if (at != rect)
                break;
            // What the layout above leaves alone is laid out by itself.
            if (top != null && at.LayoutElement is { Ignore: true })
            {
                CanvasModule.Current.AddLayout(top);
                top = null;
            }
        }
        if (top != null)
            CanvasModule.Current.AddLayout(top);
    }

    /// <summary>First all widths, then all heights, since texts grow taller when they get narrower.</summary>
    internal static void Run(RectTransform top)
    {
        for (var axis = 0; axis < 2; axis++)
        {
            Measure(top, axis);
            Place(top, axis);
        }
        Finish(top);
    }

    private static void Measure(RectTransform rect, int axis)
    {
        if (!rect.LayoutChanged)
            return;
        if (rect.Group is { } group)
        {
            if (axis == 0)
                group.CollectChildren();
            foreach (var child in group.Placed)
                Measure(child, axis);
            group.Measure(axis);
        }
        if (rect.Fit is { } fit && fit.Fits(axis))
            rect.SetSize(axis, LayoutSize.Of(rect, axis).Preferred);
    }

    private static void Place(RectTransform rect, int axis)
    {
        if (!rect.LayoutChanged || rect.Group is not { } group)
            return;
        group.PlaceChildren(axis);
        foreach (var child in group.Placed)
            Place(child, axis);
    }

    private static void Finish(RectTransform rect)
    {
        if (!rect.LayoutChanged)
            return;
        rect.LayoutChanged = false;
        if (rect.Group is not { } group)
            return;
        foreach (var child in group.Placed)
            Finish(child);
    }

    private static void MarkAll(RectTransform rect)
    {
        if (rect.IsLaidOut)
            rect.LayoutChanged = true;
        for (var i = 0; i < rect.ChildCount; i++)
            if (rect.Child(i) is RectTransform child)
                MarkAll(child);
    }
}
