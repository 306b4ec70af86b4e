/*
 * Fades an object between two alpha values, either through its CanvasGroup or through a single
 * Graphic. Animate is given only the end value: SetupAnimation in the base class calls
 * SetToStartState first, so the tween begins at StartAlpha. Closing plays the same tween
 * backwards.
 */
using Engine.Animation;
using Engine.Ui;

namespace Tavu.View.Window.Animation.Tween.Base;

using Tween = Engine.Animation.Tween;

/// <summary>Fades an object with all that is in it.</summary>
public sealed class TweenCanvasGroupAnimation : ATweenAnimation
{
    /// <summary>
    /// Left at its default of 0, it makes a new asset fade in from invisible to 1.
    /// </summary>
    [Authored] public float StartAlpha;
    [Authored] public float EndAlpha = 1;

    public override Tween Animate(SceneObject target, float duration) => target.Require<CanvasGroup>().TweenAlpha(EndAlpha, duration);
    public override void SetToStartState(SceneObject target) => target.Require<CanvasGroup>().Alpha = StartAlpha;
    public override void SetToEndState(SceneObject target) => target.Require<CanvasGroup>().Alpha = EndAlpha;
}

/// <summary>Fades one picture or text.</summary>
public sealed class TweenGraphicAlphaAnimation : ATweenAnimation
{
    [Authored] public float StartAlpha;
    [Authored] public float EndAlpha = 1;

    public override Tween Animate(SceneObject target, float duration) => target.Require<Graphic>().TweenAlpha(EndAlpha, duration);
    public override void SetToStartState(SceneObject target) => target.Require<Graphic>().Alpha = StartAlpha;
    public override void SetToEndState(SceneObject target) => target.Require<Graphic>().Alpha = EndAlpha;
}
