/*
 * Checks the active texts and controls of a window and yields one sentence for each flaw, led by
 * the path of the object. Texts are checked for size, fit, place and cover; controls for size,
 * place, whether a click in their middle reaches them, and whether a button has listeners. Inspect
 * is lazy, so the window has to stay open and unchanged until the enumeration is over. Whatever
 * stands in a scrolling list is excused from the checks of place, cover and clicks.
 */
using Engine.Ui;
using Tavu.View;
using UI;

namespace Larkmere.Tests.Pictures;

/// <summary>Looks at an open window as a player would, and tells what cannot be read, seen or pressed.</summary>
public static class WindowInspector
{
    // In canvas units.
    private const float SmallestText = 17;
    /// <summary>
    /// Measured on the shorter side: 200 x 30 is reported, 38 x 38 is not.
    /// </summary>
    private const float SmallestControl = 38;

    public static IEnumerable<string> Inspect(SceneObject window)
    {
        var texts = new List<Text>();
        window.GetAllBelow(texts);
        foreach (var text in texts.Where(text => text.IsActiveAndEnabled && text.Value != "" && text.Alpha > 0))
        {
            // The checks of size, fit and place are independent, so one text can be reported
            // several times. Cover is looked for only when the text is on the screen.
            if (text.Size < SmallestText)
                yield return $"{PathOf(text, window)}: '{text.Value}' is only {text.Size} high";
            if (IsCut(text))
                yield return $"{PathOf(text, window)}: '{text.Value}' is too long for its place";
            if (!IsOnScreen(text))
                yield return $"{PathOf(text, window)}: '{text.Value}' leaves the screen";
            else if (!IsScrolled(text) && FindCover(text) is { } cover)
                yield return $"{PathOf(text, window)}: '{text.Value}' lies below {cover.SceneObject.Name}";
        }

        var controls = new List<Control>();
        window.GetAllBelow(controls);
        foreach (var control in controls.Where(control => control.IsActiveAndEnabled))
        {
            var size = ((RectTransform)control.Transform).Rect.Size;
            if (Math.Min(size.X, size.Y) < SmallestControl)
                yield return $"{PathOf(control, window)} is only {size.X:0} x {size.Y:0} large";
            if (!IsOnScreen(control))
                yield return $"{PathOf(control, window)} leaves the screen";
            else if (!IsScrolled(control) && !IsHit(control))
                yield return $"{PathOf(control, window)} is dead: something else takes its clicks";
            // All is true for an empty sequence too, so a button without any listener is reported
            // like one that merely plays a sound.
            if (control is Button { Interactable: true } button && Listeners(button).All(target => target is SoundGroupPlayer))
                yield return $"{PathOf(control, window)} is dead: nobody listens to it";
        }
    }

    /// <summary>
    /// When a HoldButton sits on the same object, its quick click is asked instead of the button's
    /// own event.
    /// </summary>
    private static IEnumerable<object?> Listeners(Button button) =>
        button.Get<HoldButton>() is { } held ? held.OnQuickClick.GetTargets() : button.Clicked.GetTargets();

    /// <summary>Whether it does not even fit at the smallest size that it may shrink to.</summary>
    private static bool IsCut(Text text)
    {
        if (text.Overflow == TextOverflow.Visible)
            return false;
        // PreferredSize depends on the current size, so a shrinking text is measured at its
        // smallest: one of 30 is tried at 17, one of 14 stays at 14.
        var (size, room) = (text.Size, text.RectTransform.Rect.Size);
        if (text.Overflow == TextOverflow.Shrink)
            text.Size = Math.Min(size, SmallestText);
        var needed = text.PreferredSize;
        // Put back before returning, because this is the live text on show.
        text.Size = size;
        // One unit of excess is tolerated: in a room 20 high, 21 passes and 22 is cut. Width
        // counts only without wrapping, as wrapped words grow in height instead.
        return needed.Y > room.Y + 1 || !text.Wrap && needed.X > room.X + 1;
    }

    /// <summary>What can be pressed and hides an end of the words, or their middle.</summary>
    private static Control? FindCover(Text text)
    {
        var (room, needed) = (text.RectTransform.Rect, text.PreferredSize);
        var size = Vector2.Min(room.Size, needed);
        // Reads the alignment as a cell of a 3 x 3 grid, to find where the words lie in their
        // room. Value 5 is column 2, row 1: words of 60 x 20 in a room of 100 x 40 start at an
        // offset of (40, 10).
        var (column, row) = ((int)text.Align % 3, (int)text.Align / 3);
        var corner = room.Min + (room.Size - size) * new Vector2(column / 2f, 1 - row / 2f);
        var hits = new List<Graphic>();
        // Probes at half height near both ends and in the middle; for words 60 wide that is at 3,
        // 30 and 57.
        foreach (var share in (float[])[0.05f, 0.5f, 0.95f])
        {
            var point = text.GetAbove<Canvas>()!.RootCanvas.Camera!.WorldToScreen(text.Transform.ToWorld(new(corner + size * new Vector2(share, 0.5f), 0)));
            // The first visible hit counts as a cover only if it belongs to a control, the text is
            // not part of that control, as a button's label is, and it is drawn later than the
            // text.
            Pointers.HitAll(new Vector2(point.X, point.Y), hits);
            // What catches taps unseen hides nothing.
            if (hits.Find(hit => hit.Alpha > 0) is { } front && front.GetAbove<Control>() is { } control && !text.Transform.IsBelow(control.Transform) && IsDrawnAfter(front.Transform, text.Transform))
                return control;
        }
        return null;
    }

    /// <summary>
    /// Lifts both transforms until they are siblings under their nearest common ancestor, then
    /// compares their order there. For Root/A/x and Root/B/y, with A at index 0 and B at 1, y
    /// climbs to B and x to A, so y is drawn after x.
    /// </summary>
    private static bool IsDrawnAfter(Transform one, Transform other)
    {
        while (one.Parent != null && !other.IsBelow(one.Parent))
            one = one.Parent;
        while (other.Parent != null && other.Parent != one.Parent)
            other = other.Parent;
        return one.Parent == other.Parent && one.SiblingIndex > other.SiblingIndex;
    }

    /// <summary>
    /// Allows less than one pixel beyond each edge, so that rounding is not reported.
    /// </summary>
    private static bool IsOnScreen(Component part)
    {
        var place = ((RectTransform)part.Transform).GetScreenRect();
        return IsScrolled(part) || place.X > -1 && place.Y > -1 && place.Max.X < Device.ScreenWidth + 1 && place.Max.Y < Device.ScreenHeight + 1;
    }

    /// <summary>What stands in a list may be out of sight.</summary>
    private static bool IsScrolled(Component part) => part.GetAbove<ScrollView>() != null || part.GetAbove<RecyclingList>() != null;

    /// <summary>
    /// Tests the centre alone. A front graphic inside the control, such as its label, counts as the
    /// control itself; no hit at all counts as a miss.
    /// </summary>
    private static bool IsHit(Control control)
    {
        var place = ((RectTransform)control.Transform).GetScreenRect();
        var hits = new List<Graphic>();
        Pointers.HitAll(place.Min + place.Size / 2, hits);
        return hits.Count > 0 && hits[0].GetAbove<Control>() == control;
    }

    /// <summary>
    /// Climbs from the part up to the window and puts each name in front, as in Window/Panel/Label.
    /// For the window itself the loop is skipped and its bare name remains.
    /// </summary>
    private static string PathOf(Component part, SceneObject window)
    {
        var path = part.SceneObject.Name;
        for (var at = part.Transform.Parent; at != null && part.SceneObject != window; at = at.Parent)
        {
            path = $"{at.SceneObject.Name}/{path}";
            if (at.SceneObject == window)
                break;
        }
        return path;
    }
}
