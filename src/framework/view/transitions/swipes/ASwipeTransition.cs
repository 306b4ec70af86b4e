/*
 * Moves two screens together, each through its own ISwipeTransitionController. A subclass sets
 * Leaving while the old screen closes, the arriving side is looked up once the new screen is
 * loaded, and Animate then drives both with one eased share. Cleanup lets each side restore what
 * it changed.
 */
using Engine.Animation;
using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>The new screen pushes the old one out.</summary>
public abstract class ASwipeTransition : AScreenTransition
{
    [Authored] public SwipeDirection Direction;
    [Authored] public Ease Ease = Ease.InOutQuad;
    [Authored] public float Duration = 0.5f;

    private ISwipeTransitionController? _arriving;

    public override bool DisposeOldScreenBeforeAnimation => false;

    /// <summary>
    /// To be set in OnOldScreenClosing; left null, the swipe is skipped.
    /// </summary>
    protected ISwipeTransitionController? Leaving { get; set; }

    public override IEnumerator OnNewScreenLoaded(ScreenDetail newScreen)
    {
        _arriving = FindController(newScreen, "new");
        yield break;
    }

    public override IEnumerator Animate(bool deactivateOnComplete)
    {
        // If either side is missing the routine ends at once, and the screens change without
        // movement.
        if (Leaving.OrNull() is not { } leaving || _arriving is not { } arriving)
            yield break;
        (leaving.Mode, leaving.Direction) = (SwipeMode.Leaving, Direction);
        (arriving.Mode, arriving.Direction) = (SwipeMode.Arriving, Direction);
        // Mode and direction are set before this, and both sides are prepared before the first
        // frame moves either. A side prepared earlier, like the screenshot, ignores the second
        // call.
        leaving.PrepareAnimation();
        arriving.PrepareAnimation();
        yield return Play(Duration, Ease, share =>
        {
            // Both get the same share, so their edges stay together: at 0.3 the leaving screen
            // still fills 0.7 and the arriving one 0.3.
            leaving.Animate(share);
            arriving.Animate(share);
        });
    }

    public override void Cleanup()
    {
        Leaving.OrNull()?.CleanUpAfterAnimation();
        _arriving.OrNull()?.CleanUpAfterAnimation();
    }

    protected ISwipeTransitionController? FindController(ScreenDetail? screen, string which)
    {
        // A missing screen, a missing screen controller and a missing component all give null
        // here, which is logged but does not stop the change.
        var controller = screen?.ScreenController?.Get<ISwipeTransitionController>();
        if (controller == null)
            Debug.LogError($"{GetType().Name} Animate() - ISwipeTransitionController not found on {which} screen!");
        return controller;
    }
}
