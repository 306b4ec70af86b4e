/*
 * Moves, turns or scales an object between two authored vectors. The base class turns both resting
 * looks into one call of Set, and each subclass adds the tween to EndState, which begins at
 * StartState because SetupAnimation sets that first. Relative movements of interface elements go
 * through PlaceShift, which remembers how much of the current position is movement.
 */
using Engine.Animation;
using Engine.Ui;

namespace Tavu.View.Window.Animation.Tween.Base;

using Tween = Engine.Animation.Tween;

public abstract class ATweenTransformAnimation : ATweenAnimation
{
    /// <summary>
    /// The defaults lead from (1, 1, 1) to (0, 0, 0), which for a scale means from full size to
    /// nothing.
    /// </summary>
    [Authored] public Vector3 StartState = Vector3.One;
    [Authored] public Vector3 EndState;

    public override void SetToStartState(SceneObject target) => Set(target, StartState);
    public override void SetToEndState(SceneObject target) => Set(target, EndState);

    protected abstract void Set(SceneObject target, Vector3 state);
}

/// <summary>Moves an element of the interface from where its anchors put it.</summary>
public sealed class TweenAnchoredPos3DAnimation : ATweenTransformAnimation
{
    /// <summary>The states count from the place that the element has without the movement.</summary>
    [Authored] public bool IsRelative;

    public override Tween? Animate(SceneObject target, float duration)
    {
        // Null makes the callers in the base class raise their callback at once, so an object
        // without a RectTransform holds nothing up.
        if (target.Get<RectTransform>() is not { } rect)
            return null;
        if (!IsRelative)
            return rect.TweenAnchoredPosition3D(EndState, duration);
        var shift = target.GetOrAdd<PlaceShift>();
        return Tweens.To(() => shift.Amount, amount => shift.Amount = amount, EndState, duration).On(target);
    }

    protected override void Set(SceneObject target, Vector3 state)
    {
        if (target.Get<RectTransform>() is not { } rect)
            return;
        // Replaces the shift instead of adding to it, so repeated starts do not drift.
        if (IsRelative)
            target.GetOrAdd<PlaceShift>().Amount = state;
        else
            rect.AnchoredPosition3D = state;
    }
}

/// <summary>How far movements have taken an element from its place, so that they all start from the same one, also after code has moved it.</summary>
[Requires(typeof(RectTransform))]
internal sealed class PlaceShift : Component
{
    /// <summary>
    /// The part of AnchoredPosition3D that comes from movement; zero on a new component, whose
    /// present position thus counts as its place.
    /// </summary>
    private Vector3 _amount;

    public Vector3 Amount
    {
        get => _amount;
        // Only the difference is added, which keeps changes made by other code. At x = 100 an
        // amount of 50 gives 150; if code then moves the element by 10 to 160, going back to 0
        // gives 110.
        set
        {
            ((RectTransform)Transform).AnchoredPosition3D += value - _amount;
            _amount = value;
        }
    }
}

/// <summary>Turns, in degrees.</summary>
public sealed class TweenRotateAnimation : ATweenTransformAnimation
{
    /// <summary>
    /// Matters to the tween only; Set writes the angles directly.
    /// </summary>
    [Authored] public RotateMode RotateMode;

    public override Tween Animate(SceneObject target, float duration) => target.Transform.TweenLocalRotation(EndState, duration, RotateMode);
    protected override void Set(SceneObject target, Vector3 state) => target.Transform.LocalEulerAngles = state;
}

public sealed class TweenScaleAnimation : ATweenTransformAnimation
{
    public override Tween Animate(SceneObject target, float duration) => target.Transform.TweenScale(EndState, duration);
    protected override void Set(SceneObject target, Vector3 state) => target.Transform.LocalScale = state;
}

/// <summary>
/// Works on the position relative to the parent and, unlike TweenAnchoredPos3DAnimation, needs no
/// RectTransform.
/// </summary>
public sealed class TweenTranslateAnimation : ATweenTransformAnimation
{
    public override Tween Animate(SceneObject target, float duration) => target.Transform.TweenLocalPosition(EndState, duration);
    protected override void Set(SceneObject target, Vector3 state) => target.Transform.LocalPosition = state;
}
