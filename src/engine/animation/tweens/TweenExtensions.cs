using System.Numerics;
using Engine.Ui;

namespace Engine.Animation;

public enum RotateMode { Shortest, FullTurns }

/// <summary>Short forms for what is animated most.</summary>
public static class TweenExtensions
{
    public static Tween TweenPosition(this Transform t, Vector3 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenPositionX(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenPositionY(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenPositionZ(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenLocalPosition(this Transform t, Vector3 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenLocalPositionX(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenLocalPositionY(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenLocalPositionZ(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenRotation(this Transform t, Vector3 end, float seconds, RotateMode mode = RotateMode.Shortest) => throw new System.NotImplementedException();
    public static Tween TweenRotation(this Transform t, Quaternion end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenLocalRotation(this Transform t, Vector3 end, float seconds, RotateMode mode = RotateMode.Shortest) => throw new System.NotImplementedException();
    public static Tween TweenLocalRotation(this Transform t, Quaternion end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenScale(this Transform t, Vector3 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenScale(this Transform t, float end, float seconds) => throw new System.NotImplementedException();
    public static TweenSequence TweenJump(this Transform t, Vector3 end, float power, int count, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenPunchPosition(this Transform t, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) => throw new System.NotImplementedException();
    public static Tween TweenPunchRotation(this Transform t, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) => throw new System.NotImplementedException();
    public static Tween TweenPunchScale(this Transform t, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) => throw new System.NotImplementedException();
    public static Tween TweenShake(this Transform t, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool snapping = false, bool fadeOut = true) => throw new System.NotImplementedException();
    public static Tween TweenAnchoredPosition(this RectTransform t, Vector2 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenAnchoredPositionX(this RectTransform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenAnchoredPositionY(this RectTransform t, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenAnchoredPosition3D(this RectTransform t, Vector3 end, float seconds) => throw new System.NotImplementedException();
    public static TweenSequence TweenJumpAnchored(this RectTransform t, Vector2 end, float power, int count, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenSizeDelta(this RectTransform t, Vector2 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenAnchors(this RectTransform t, Vector2 min, Vector2 max, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenPreferredSize(this LayoutElement e, Vector2 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenNormalizedPosition(this ScrollView s, Vector2 end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenNormalizedPositionX(this ScrollView s, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenNormalizedPositionY(this ScrollView s, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenColor(this Graphic g, Color end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenAlpha(this Graphic g, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenAlpha(this CanvasGroup g, float end, float seconds) => throw new System.NotImplementedException();
    public static Tween TweenFillAmount(this Image i, float end, float seconds) => throw new System.NotImplementedException();
}
