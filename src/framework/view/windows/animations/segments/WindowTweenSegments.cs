/*
 * Runs one or several authored animations on a single target and reports one common end. Opening
 * plays them forwards and closing plays them backwards, both through Animate, which counts the
 * callbacks still to come in _remainingCallbacks. The callback that brings the count to zero
 * clears the tween list and calls Finish, which sets the resting state and dispatches the signal.
 * The two sealed classes differ only in whether they supply one animation or an array.
 */
using Tavu.View.Window.Animation.Tween.Base;

namespace Tavu.View.Window.Animation.Tween;

using Tween = Engine.Animation.Tween;

/// <summary>Moves one object of a window by authored animations.</summary>
public abstract class ATweenSegment : AWindowAnimationSegment
{
    [Authored] public SceneObject? AnimationTarget;

    private readonly List<Tween> _currentTweeners = [];
    /// <summary>
    /// Callbacks still awaited, plus one that Animate holds for itself while it is starting the
    /// animations.
    /// </summary>
    private int _remainingCallbacks;

    /// <summary>Null when nothing was authored.</summary>
    protected abstract IReadOnlyList<ATweenAnimation?>? Animations { get; }

    protected abstract string AnimationsName { get; }

    public override bool StartOpenAnimation()
    {
        if (IsAnimating)
            return Refuse("StartOpenAnimation(): Window is already being animated!");
        if (AnimationState == WindowAnimationState.Opened)
            return Refuse("StartOpenAnimation(): Window is already opened!");
        Animate(WindowAnimationState.Opening, (animation, target) => animation.Animate(target, Report, 1));
        return true;
    }

    public override bool StartCloseAnimation()
    {
        if (IsAnimating)
            return Refuse("StartCloseAnimation(): Window is already being animated!");
        if (AnimationState == WindowAnimationState.Closed)
            return Refuse("StartCloseAnimation(): Window is already closed!");
        Animate(WindowAnimationState.Closing, (animation, target) => animation.AnimateBack(target, Report, 1));
        return true;
    }

    public override void SetToOpenedState() => JumpTo(WindowAnimationState.Opened, (animation, target) => animation.SetToEndState(target));
    public override void SetToClosedState() => JumpTo(WindowAnimationState.Closed, (animation, target) => animation.SetToStartState(target));

    public override void FinishAnimation()
    {
        // Works on a copy, because a completed tween can call Report, which clears the list during
        // the loop.
        foreach (var tween in _currentTweeners.ToArray())
            tween.Kill(complete: true);
    }

    private bool Refuse(string why)
    {
        Debug.LogWarning("[WindowTweenSegment] " + why, this);
        return false;
    }

    private void Animate(WindowAnimationState state, Func<ATweenAnimation, SceneObject, Tween?> animate)
    {
        // A null list or a missing target ends the movement at once with its signal, so that the
        // window does not wait. An empty array is no error: the count is then 1 and the Report
        // below finishes it.
        if (!AnimationTarget.Exists() || Animations is not { } animations)
        {
            Debug.LogError($"[WindowTweenSegment] in '{SceneObject.Name}' AnimationTarget or {AnimationsName} is null! Skipping animation!", this);
            Finish(state);
            return;
        }
        AnimationState = state;
        // The extra 1 keeps the movement open while the loop runs. With two animations of which
        // one cannot move, the count goes 3, 2 by the immediate callback, 1 by the Report below,
        // and 0 when the tween ends.
        _remainingCallbacks = 1 + animations.Count(animation => animation != null);
        foreach (var animation in animations)
            if (animation != null && animate(animation, AnimationTarget) is { } tween)
                _currentTweeners.Add(tween);
        Report();
    }

    private void Report()
    {
        if (--_remainingCallbacks > 0)
            return;
        // Cleared before Finish, as a listener may start the next movement at once and its tweens
        // must stay in the list.
        _currentTweeners.Clear();
        Finish(AnimationState);
    }

    private void JumpTo(WindowAnimationState state, Action<ATweenAnimation, SceneObject> show)
    {
        // Tweens are stopped even if the target is missing, but in that case AnimationState is
        // left unchanged.
        foreach (var tween in _currentTweeners)
            tween.Kill();
        _currentTweeners.Clear();
        if (!AnimationTarget.Exists() || Animations is not { } animations)
            return;
        AnimationState = state;
        // Shown in authored order, so where two animations set the same property the later one
        // wins.
        foreach (var animation in animations)
            if (animation != null)
                show(animation, AnimationTarget);
    }
}

public sealed class WindowTweenSegment : ATweenSegment
{
    [Authored] public ATweenAnimation? TweenAnimation;

    /// <summary>
    /// Null rather than a list with an empty slot, so that a missing animation is logged by
    /// Animate.
    /// </summary>
    protected override IReadOnlyList<ATweenAnimation?>? Animations => TweenAnimation == null ? null : [TweenAnimation];
    protected override string AnimationsName => nameof(TweenAnimation);
}

/// <summary>Several animations of one object.</summary>
public sealed class WindowTweenSegments : ATweenSegment
{
    [Authored] public ATweenAnimation?[]? TweenAnimations;

    protected override IReadOnlyList<ATweenAnimation?>? Animations => TweenAnimations;
    protected override string AnimationsName => nameof(TweenAnimations);
}
