/*
 * Applies the attributes of an object, include or set element to the scene object itself, not to
 * its components. TreeBuilder calls Apply after it has added the components. Set picks the
 * property by the attribute's name and reads the value through ValueReader, except for the
 * rectangle shorthand, which SetRect takes apart. Attributes run in the order of the element, so
 * where two touch the same property the later one wins: a pivot after rect replaces the pivot that
 * rect set.
 */
using System;
using System.Numerics;
using Engine.Ui;

namespace Engine;

/// <summary>The attributes of an object itself: its switch, layer, tag, place and rectangle.</summary>
internal static class Placement
{
    public static void Apply(ContentElement element, SceneObject target, TreeScope scope)
    {
        foreach (var value in element.Attributes)
        {
            // Caught per attribute, so one mistake is reported and the others still apply.
            try
            {
                Set(target, value.Name, value, scope);
            }
            catch (ContentError error)
            {
                scope.Report(error, $"'{value.Name}'");
            }
        }
    }

    private static void Set(SceneObject target, string name, ContentValue value, TreeScope scope)
    {
        switch (name)
        {
            // TreeBuilder reads these itself; they are let through so that they do not count as
            // unknown.
            case "name" or "template" or "path":
                break;
            case "active":
                target.SetActive(Read<bool>(value, scope));
                break;
            case "layer":
                target.Layer = Read<int>(value, scope);
                break;
            case "tag":
                target.Tag = value.Text;
                break;
            case "position":
                target.Transform.LocalPosition = Read<Vector3>(value, scope);
                break;
            case "rotation":
                target.Transform.LocalRotation = Read<Quaternion>(value, scope);
                break;
            case "scale":
                // One number scales evenly, "2" giving (2, 2, 2); a blank in the text means that
                // three are expected.
                target.Transform.LocalScale = value.Text.Contains(' ') ? Read<Vector3>(value, scope) : new Vector3(Read<float>(value, scope));
                break;
            case "rect":
                SetRect(RectOf(target), value, scope);
                break;
            case "anchors":
                // The order is left, bottom, right, top, as fractions of the parent.
                var anchors = Read<Vector4>(value, scope);
                (RectOf(target).AnchorMin, RectOf(target).AnchorMax) = (new Vector2(anchors.X, anchors.Y), new Vector2(anchors.Z, anchors.W));
                break;
            case "pivot":
                RectOf(target).Pivot = Read<Vector2>(value, scope);
                break;
            case "offset":
                RectOf(target).AnchoredPosition = Read<Vector2>(value, scope);
                break;
            case "size":
                RectOf(target).SizeDelta = Read<Vector2>(value, scope);
                break;
            default:
                throw new ContentError(value.Place, $"objects have no such attribute{Spelling.Hint(name, ["name", "active", "layer", "tag", "position", "rotation", "scale", "rect", "anchors", "pivot", "offset", "size"])}");
        }
    }

    /// <summary>
    /// The cast can unbox because ValueReader throws for null when the type is a value type, as
    /// those used here are.
    /// </summary>
    private static T Read<T>(ContentValue value, ContentScope scope) => (T)ValueReader.Read(value, typeof(T), scope)!;

    private static RectTransform RectOf(SceneObject target) => (RectTransform)target.Add(typeof(RectTransform));

    /// <summary>"top 0 -20 500 140", "fill 10 10 10 10", "wide-top 0 0 -20 60" and the like.</summary>
    private static void SetRect(RectTransform rect, ContentValue value, ContentScope scope)
    {
        // A place may stand alone, but once a blank follows it, exactly four numbers must come.
        var blank = value.Text.IndexOf(' ');
        var place = blank < 0 ? value.Text : value.Text[..blank];
        Span<float> n = stackalloc float[4];
        // The rest is wrapped as a loose value, which makes ReadNumbers split it at blanks.
        if (blank >= 0 && SimpleValues.ReadNumbers(new ContentValue(value.Place, ContentKind.Text, value.Text[blank..]) { IsLoose = true }, n) != 4)
            throw value.Expected("a place and four numbers");
        if (place == "fill")
        {
            // The numbers are margins: left, bottom, right, top. The last two are negated because
            // OffsetMax counts from the upper right corner: "fill 10 20 30 40" gives the offsets
            // (10, 20) and (-30, -40).
            Anchor(rect, Vector2.Zero, Vector2.One, new Vector2(0.5f));
            (rect.OffsetMin, rect.OffsetMax) = (new Vector2(n[0], n[1]), new Vector2(-n[2], -n[3]));
        }
        else if (place.StartsWith("wide-", StringComparison.Ordinal))
        {
            // Stretches across the parent's width; the numbers are left margin, right margin,
            // vertical offset and height. "wide-top 10 30 -20 60" gives the size (-40, 60), so 40
            // narrower than the parent, and the position (-10, -20), as the unequal margins move
            // the middle to the left.
            var at = PointOf(place[5..], value);
            Anchor(rect, at with { X = 0 }, at with { X = 1 }, at with { X = 0.5f });
            rect.SizeDelta = new Vector2(-n[0] - n[1], n[3]);
            rect.AnchoredPosition = new Vector2((n[0] - n[1]) / 2, n[2]);
        }
        else if (place.StartsWith("tall-", StringComparison.Ordinal))
        {
            // The same turned upright: bottom margin, top margin, horizontal offset and width.
            // "tall-left 10 30 5 200" gives the size (200, -40) and the position (5, -10).
            var at = PointOf(place[5..], value);
            Anchor(rect, at with { Y = 0 }, at with { Y = 1 }, at with { Y = 0.5f });
            rect.SizeDelta = new Vector2(n[3], -n[0] - n[1]);
            rect.AnchoredPosition = new Vector2(n[2], (n[0] - n[1]) / 2);
        }
        else
        {
            var at = PointOf(place, value);
            // The pivot equals the anchor, so the offset runs from a corner or side of the parent
            // to the same one of the rectangle.
            Anchor(rect, at, at, at);
            rect.AnchoredPosition = new Vector2(n[0], n[1]);
            if (blank >= 0)
                rect.SizeDelta = new Vector2(n[2], n[3]);
        }
    }

    private static void Anchor(RectTransform rect, Vector2 min, Vector2 max, Vector2 pivot) =>
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (min, max, pivot);

    /// <summary>
    /// Y grows upwards, so the top is 1. The wide and tall forms replace one coordinate, which
    /// makes "wide-left" the same as "wide-center".
    /// </summary>
    private static Vector2 PointOf(string place, ContentValue value) => place switch
    {
        "center" => new Vector2(0.5f, 0.5f),
        "left" => new Vector2(0, 0.5f),
        "right" => new Vector2(1, 0.5f),
        "top" => new Vector2(0.5f, 1),
        "bottom" => new Vector2(0.5f, 0),
        "topleft" => new Vector2(0, 1),
        "topright" => new Vector2(1, 1),
        "bottomleft" => new Vector2(0, 0),
        "bottomright" => new Vector2(1, 0),
        _ => throw value.Expected("center, a side, a corner, fill, wide-top, tall-left or the like"),
    };
}
