using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>
/// Keeps the bubble beside what is lit, on the side with most room, and lets its pointer look there. While nothing is lit it stands where the
/// template puts it. It grows with its words.
/// </summary>
public sealed class TutorialBubblePlace : Component
{
    [Authored] private TutorialSpotlightController Spotlight = null!;
    [Authored] private RectTransform Pointer = null!;
    [Authored] private Text Words = null!;
    /// <summary>Stands on the side that does not face what is lit.</summary>
    [Authored] private RectTransform TapHint = null!;
    /// <summary>It never covers them.</summary>
    [Authored] private List<TutorialHand> Hands = [];
    /// <summary>Canvas units between the bubble and what is lit.</summary>
    [Authored] private float Gap = 44;
    /// <summary>Canvas units that stay free at the edge of the screen.</summary>
    [Authored] private float Edge = 24;
    [Authored] private float LeastHeight = 150;

    private Vector2 _anchorMin, _anchorMax, _pivot, _position;

    private RectTransform Own => (RectTransform)Transform;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        (_anchorMin, _anchorMax, _pivot, _position) = (Own.AnchorMin, Own.AnchorMax, Own.Pivot, Own.AnchoredPosition);
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var words = (RectTransform)Words.Transform;
        Own.SizeDelta = Own.SizeDelta with { Y = MathF.Max(LeastHeight, Words.PreferredSize.Y + Own.Rect.Height - words.Rect.Height) };
        Pointer.SceneObject.SetActive(Spotlight.IsFocused);
        PutHint(above: false);
        if (Spotlight.IsFocused)
            StandBeside(Spotlight.HoleTransform);
        else
            (Own.AnchorMin, Own.AnchorMax, Own.Pivot, Own.AnchoredPosition) = (_anchorMin, _anchorMax, _pivot, _position);
    }

    private void StandBeside(RectTransform hole)
    {
        var screen = ((RectTransform)Own.Parent!).Rect.Size / 2;
        var size = Own.Rect.Size / 2;
        var (middle, half) = (hole.AnchoredPosition, hole.Rect.Size / 2);
        var (min, max) = (middle - half, middle + half);
        foreach (var hand in Hands.Where(hand => hand.SceneObject.Active))
            (min, max) = (Vector2.Min(min, middle + hand.Reach.Min), Vector2.Max(max, middle + hand.Reach.Max));

        // How much would be left free on each side.
        var right = screen.X - max.X - 2 * size.X;
        var left = min.X + screen.X - 2 * size.X;
        var above = screen.Y - max.Y - 2 * size.Y;
        var below = min.Y + screen.Y - 2 * size.Y;
        var best = MathF.Max(MathF.Max(right, left), MathF.Max(above, below));
        var side = best == right ? Vector2.UnitX : best == left ? -Vector2.UnitX : best == above ? Vector2.UnitY : -Vector2.UnitY;

        var nearest = new Vector2(side.X > 0 ? max.X : min.X, side.Y > 0 ? max.Y : min.Y);
        var place = side.X != 0 ? new Vector2(nearest.X + side.X * (Gap + size.X), middle.Y) : new Vector2(middle.X, nearest.Y + side.Y * (Gap + size.Y));
        var free = Vector2.Max(screen - size - new Vector2(Edge), Vector2.Zero);
        place = Vector2.Clamp(place, -free, free);
        Own.AnchorMin = Own.AnchorMax = Own.Pivot = new Vector2(0.5f);
        Own.AnchoredPosition = place;

        PutHint(above: side.Y > 0);
        // On the edge that faces the lit place, away from the round corners.
        var inner = size - new Vector2(50);
        var towards = Vector2.Clamp(middle - place, -inner, inner);
        Pointer.AnchoredPosition = side.X != 0 ? new Vector2(-side.X * (size.X - 4), towards.Y) : new Vector2(towards.X, -side.Y * (size.Y - 4));
    }

    private void PutHint(bool above)
    {
        TapHint.AnchorMin = TapHint.AnchorMax = new Vector2(0.5f, above ? 1 : 0);
        TapHint.AnchoredPosition = new Vector2(0, above ? TapHint.Rect.Height + 10 : -10);
        TapHint.Pivot = new Vector2(0.5f, 1);
    }
}
