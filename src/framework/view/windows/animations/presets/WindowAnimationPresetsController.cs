/*
 * Plays the authored animations of a preset on up to three objects of a window and tells the
 * caller when they have ended. StartOpenAnimation first puts the window into its closed look, then
 * hands BeginOpening the number of animations and a delegate that runs Play; each animation calls
 * Report at its end. StartCloseAnimation goes the same way without that jump, using the closing
 * preset or the opening one reversed. The tweens are kept in _currentTweeners so that a jump or
 * FinishAnimation can reach them.
 */
using Tavu.View.Window.Animation.Tween.Base;

namespace Tavu.View.Window.Animation.Tween;

using Tween = Engine.Animation.Tween;

/// <summary>Moves a window as a preset says, which many windows share.</summary>
public sealed class WindowAnimationPresetsController : AParallelAnimationController
{
    // The three parts of the window; each may be missing.
    [Authored] public SceneObject? Content;
    [Authored] public SceneObject? Background;
    [Authored] public SceneObject? Foreground;

    [Authored] public TweenWindowAnimationPreset? OpenAnimationPreset;
    /// <summary>Opens with the animations played backwards.</summary>
    [Authored] public bool FlipOpenAnimation;
    /// <summary>Without it the window closes as it opens, the other way round.</summary>
    [Authored] public TweenWindowAnimationPreset? CloseAnimationPreset;
    [Authored] public bool FlipCloseAnimation;
    /// <summary>More than 1 is slower.</summary>
    [Authored] public float TimeScale = 1;

    private readonly List<Tween> _currentTweeners = [];

    public override void SetToOpenedState()
    {
        if (!HasOpenPreset())
            return;
        // Running tweens go first, or they would write over the look that Show sets.
        StopTweens();
        Show(OpenAnimationPreset, atEnd: !FlipOpenAnimation);
        JumpTo(WindowAnimationState.Opened);
    }

    public override void SetToClosedState()
    {
        if (!HasOpenPreset())
            return;
        StopTweens();
        // The opening preset is shown last: where both presets touch the same property its look
        // wins, and the next opening starts from there.
        Show(CloseAnimationPreset, atEnd: FlipCloseAnimation);
        Show(OpenAnimationPreset, atEnd: FlipOpenAnimation);
        JumpTo(WindowAnimationState.Closed);
    }

    public override bool StartOpenAnimation(Action? openFinishedCallback)
    {
        if (!HasOpenPreset())
        {
            // Nothing will move, but the caller is still told, before this returns. The state
            // stays as it was and no signal is dispatched.
            openFinishedCallback?.Invoke();
            return false;
        }
        SetToClosedState();
        // The count has to match the reports that Play brings. Three animations set the counter to
        // 4; their three reports and the one from BeginOpening itself take it to 0.
        BeginOpening(openFinishedCallback, AnimationsOf(OpenAnimationPreset).Count(), () => Play(OpenAnimationPreset, backwards: FlipOpenAnimation));
        return true;
    }

    public override bool StartCloseAnimation(Action? closeFinishedCallback)
    {
        if (CloseAnimationPreset == null && !HasOpenPreset())
        {
            closeFinishedCallback?.Invoke();
            return false;
        }
        var preset = CloseAnimationPreset ?? OpenAnimationPreset;
        // A closing preset plays forwards unless flipped. The borrowed opening preset runs against
        // its opening direction: backwards when FlipOpenAnimation is false, forwards when it is
        // true.
        var isBackwards = CloseAnimationPreset != null ? FlipCloseAnimation : !FlipOpenAnimation;
        BeginClosing(closeFinishedCallback, AnimationsOf(preset).Count(), () => Play(preset, isBackwards));
        return true;
    }

    public override void FinishAnimation()
    {
        if (!IsAnimating)
            return;
        // Copied and cleared first, because completing a tween can raise the finished callback,
        // and that may start another animation which fills the list again.
        var running = _currentTweeners.ToArray();
        _currentTweeners.Clear();
        foreach (var tween in running)
            tween.Kill(complete: true);
    }

    protected override void WhenDestroyed()
    {
        FinishAnimation();
        base.WhenDestroyed();
    }

    private bool HasOpenPreset()
    {
        if (OpenAnimationPreset == null)
            Debug.LogWarning("[WindowAnimationPresetsController] AnimationPreset is null!", this);
        return OpenAnimationPreset != null;
    }

    private void Play(TweenWindowAnimationPreset? preset, bool backwards)
    {
        _currentTweeners.Clear();
        // An animation that cannot move gives no tween but has already called Report, so it is
        // counted without being listed.
        foreach (var (part, animation) in AnimationsOf(preset).ToArray())
            if ((backwards ? animation.AnimateBack(part, Report, TimeScale) : animation.Animate(part, Report, TimeScale)) is { } tween)
                _currentTweeners.Add(tween);
    }

    private void Show(TweenWindowAnimationPreset? preset, bool atEnd)
    {
        foreach (var (part, animation) in AnimationsOf(preset))
            if (atEnd)
                animation.SetToEndState(part);
            else
                animation.SetToStartState(part);
    }

    private void StopTweens()
    {
        foreach (var tween in _currentTweeners)
            tween.Kill();
        _currentTweeners.Clear();
    }

    /// <summary>
    /// Evaluated anew at each enumeration. A null preset, a missing part and an empty slot add
    /// nothing: two animations for Content and three for a missing Background give two pairs.
    /// </summary>
    private IEnumerable<(SceneObject Part, ATweenAnimation Animation)> AnimationsOf(TweenWindowAnimationPreset? preset) =>
        from part in new[] { (Content, preset?.Content), (Background, preset?.Background), (Foreground, preset?.Foreground) }
        where part.Item1.Exists()
        from animation in part.Item2 ?? []
        where animation != null
        select (part.Item1!, animation);
}
