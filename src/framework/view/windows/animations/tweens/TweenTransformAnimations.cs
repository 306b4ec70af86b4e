using Engine.Animation;
using Engine.Ui;

namespace Tavu.View.Window.Animation.Tween.Base;

using Tween = Engine.Animation.Tween;

public abstract class ATweenTransformAnimation : ATweenAnimation
{
    [Authored] public Vector3 StartState = Vector3.One;
    [Authored] public Vector3 EndState;

    public override void SetToStartState(SceneObject target) => Set(target, StartState);
    public override void SetToEndState(SceneObject target) => Set(target, EndState);

    protected abstract void Set(SceneObject target, Vector3 state);
}

/// <summary>Moves an element of the interface from where its anchors put it.</summary>
public sealed class TweenAnchoredPos3DAnimation : ATweenTransformAnimation
{
    public override Tween? Animate(SceneObject target, float duration) => target.Get<RectTransform>()?.TweenAnchoredPosition3D(EndState, duration);

    protected override void Set(SceneObject target, Vector3 state)
    {
        if (target.Get<RectTransform>() is { } rect)
            rect.AnchoredPosition3D = state;
    }
}

/// <summary>Turns, in degrees.</summary>
public sealed class TweenRotateAnimation : ATweenTransformAnimation
{
    [Authored] public RotateMode RotateMode;

    public override Tween Animate(SceneObject target, float duration) => target.Transform.TweenLocalRotation(EndState, duration, RotateMode);
    protected override void Set(SceneObject target, Vector3 state) => target.Transform.LocalEulerAngles = state;
}

public sealed class TweenScaleAnimation : ATweenTransformAnimation
{
    public override Tween Animate(SceneObject target, float duration) => target.Transform.TweenScale(EndState, duration);
    protected override void Set(SceneObject target, Vector3 state) => target.Transform.LocalScale = state;
}

public sealed class TweenTranslateAnimation : ATweenTransformAnimation
{
    public override Tween Animate(SceneObject target, float duration) => target.Transform.TweenLocalPosition(EndState, duration);
    protected override void Set(SceneObject target, Vector3 state) => target.Transform.LocalPosition = state;
}
