/*
 * Builds tweens for interface elements from a getter and a setter, which the shared To helper
 * wraps in a ValueTween. Anchored positions are read without the offset of running punches and
 * written with it, so a move and a punch can work on one element together. The end values are thus
 * places without a punch.
 */
using System.Numerics;
using Engine.Ui;

namespace Engine.Animation;

/// <summary>Short forms for elements of the interface.</summary>
public static partial class TweenExtensions
{
    public static Tween TweenAnchoredPosition(this RectTransform t, Vector2 end, float seconds) => To(t, Anchored, SetAnchored, end, seconds);
    /// <summary>
    /// The setter reads the other axis afresh at each write, so tweens of X and Y can run side by
    /// side without undoing each other.
    /// </summary>
    public static Tween TweenAnchoredPositionX(this RectTransform t, float end, float seconds) =>
        To(t, static t => Anchored(t).X, static (t, x) => SetAnchored(t, Anchored(t) with { X = x }), end, seconds);
    public static Tween TweenAnchoredPositionY(this RectTransform t, float end, float seconds) =>
        To(t, static t => Anchored(t).Y, static (t, y) => SetAnchored(t, Anchored(t) with { Y = y }), end, seconds);
    /// <summary>
    /// Uses the whole offset, while the flat forms leave out its Z.
    /// </summary>
    public static Tween TweenAnchoredPosition3D(this RectTransform t, Vector3 end, float seconds) =>
        To(t, static t => t.AnchoredPosition3D - Nudges.PositionOf(t), static (t, p) => t.AnchoredPosition3D = p + Nudges.PositionOf(t), end, seconds);

    /// <summary>As <see cref="TweenJump"/>, in the units of the canvas.</summary>
    public static Tween TweenJumpAnchored(this RectTransform t, Vector2 end, float power, int count, float seconds)
    {
        // Filled by OnStart, which is raised before the first value is shown. The jump thus leaves
        // from where the element is once the delay is over, not from where it was at this call.
        var start = Vector2.Zero;
        return To(t, static _ => 0f, (t, way) => SetAnchored(t, Vector2.Lerp(start, end, way) + new Vector2(0, power * Bow(way, count))), 1f, seconds)
            .Eased(Ease.Linear).OnStart(() => start = Anchored(t));
    }

    public static Tween TweenSizeDelta(this RectTransform t, Vector2 end, float seconds) =>
        To(t, static t => t.SizeDelta, static (t, size) => t.SizeDelta = size, end, seconds);
    /// <summary>
    /// Both corners travel in one vector, the minimum in X and Y and the maximum in Z and W, so
    /// they keep the same pace and ease.
    /// </summary>
    public static Tween TweenAnchors(this RectTransform t, Vector2 min, Vector2 max, float seconds) =>
        To(t, static t => new Vector4(t.AnchorMin, t.AnchorMax.X, t.AnchorMax.Y),
            static (t, v) => (t.AnchorMin, t.AnchorMax) = (new(v.X, v.Y), new(v.Z, v.W)), new Vector4(min, max.X, max.Y), seconds);

    /// <summary>
    /// Width and height are blended as one pair and written back one after the other.
    /// </summary>
    public static Tween TweenPreferredSize(this LayoutElement e, Vector2 end, float seconds) =>
        To(e, static e => new Vector2(e.PreferredWidth, e.PreferredHeight),
            static (e, size) => (e.PreferredWidth, e.PreferredHeight) = (size.X, size.Y), end, seconds);

    /// <summary>
    /// Only X is replaced in the position read at that moment, so a scroll along Y meanwhile is
    /// kept.
    /// </summary>
    public static Tween TweenNormalizedPositionX(this ScrollView s, float end, float seconds) =>
        To(s, static s => s.NormalizedPosition.X, static (s, x) => s.NormalizedPosition = s.NormalizedPosition with { X = x }, end, seconds);
    public static Tween TweenNormalizedPositionY(this ScrollView s, float end, float seconds) =>
        To(s, static s => s.NormalizedPosition.Y, static (s, y) => s.NormalizedPosition = s.NormalizedPosition with { Y = y }, end, seconds);

    public static Tween TweenColor(this Graphic g, Color end, float seconds) => To(g, static g => g.Color, static (g, c) => g.Color = c, end, seconds);
    public static Tween TweenAlpha(this Graphic g, float end, float seconds) => To(g, static g => g.Alpha, static (g, a) => g.Alpha = a, end, seconds);
    public static Tween TweenAlpha(this CanvasGroup g, float end, float seconds) => To(g, static g => g.Alpha, static (g, a) => g.Alpha = a, end, seconds);
    public static Tween TweenFillAmount(this Image i, float end, float seconds) => To(i, static i => i.FillAmount, static (i, f) => i.FillAmount = f, end, seconds);

    /// <summary>
    /// At an anchored X of 110 with a punch of 10 this gives 100. A tween that started from 110
    /// would keep the punch in its path for good.
    /// </summary>
    private static Vector2 Anchored(RectTransform t) => t.AnchoredPosition - Flat(Nudges.PositionOf(t));
    /// <summary>
    /// Adds the offset of this moment, which may differ from the one at reading. The Nudge later
    /// takes the same sum off again to find the rest.
    /// </summary>
    private static void SetAnchored(RectTransform t, Vector2 position) => t.AnchoredPosition = position + Flat(Nudges.PositionOf(t));
    private static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}
