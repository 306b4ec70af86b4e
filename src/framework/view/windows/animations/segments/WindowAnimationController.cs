/*
 * Opens and closes a window by starting its segments together and counting those that have ended.
 * WhenCreated subscribes to both end signals of the segments, and each signal that fits the
 * current movement becomes a Report to the base class, which ends the movement when its count is
 * used up. A segment that refuses to start sends no signal, so Start reports in its place.
 */
namespace Tavu.View.Window.Animation;

/// <summary>Moves a window by segments, each of which has its own way.</summary>
public sealed class WindowAnimationController : AParallelAnimationController
{
    [Authored] public AWindowAnimationSegment?[]? AnimationSegments;

    /// <summary>
    /// Filtered anew at each use, so a segment destroyed meanwhile drops out.
    /// </summary>
    private IEnumerable<AWindowAnimationSegment> Segments => (AnimationSegments ?? []).Where(segment => segment.Exists())!;

    public override void SetToOpenedState()
    {
        foreach (var segment in Segments)
            segment.SetToOpenedState();
        JumpTo(WindowAnimationState.Opened);
    }

    public override void SetToClosedState()
    {
        foreach (var segment in Segments)
            segment.SetToClosedState();
        JumpTo(WindowAnimationState.Closed);
    }

    public override bool StartOpenAnimation(Action? openFinishedCallback)
    {
        // Segments can refuse to open when they are open, which is also their first state, so they
        // are closed beforehand.
        SetToClosedState();
        // With no segments the count is 1, and the Report in BeginOpening ends the opening at
        // once.
        BeginOpening(openFinishedCallback, Segments.Count(), () => Start(segment => segment.StartOpenAnimation()));
        return true;
    }

    public override bool StartCloseAnimation(Action? closeFinishedCallback)
    {
        // No jump beforehand: segments close from where they are, and one that refuses counts as
        // arrived.
        BeginClosing(closeFinishedCallback, Segments.Count(), () => Start(segment => segment.StartCloseAnimation()));
        return true;
    }

    public override void FinishAnimation()
    {
        if (!IsAnimating)
            return;
        foreach (var segment in Segments.ToArray())
            segment.FinishAnimation();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var segment in Segments)
        {
            segment.OnOpenAnimationFinishedSignal.AddListener(OnSegmentOpened);
            segment.OnCloseAnimationFinishedSignal.AddListener(OnSegmentClosed);
        }
    }

    protected override void WhenDestroyed()
    {
        // Goes over the array itself and not Segments, so that listeners are also removed from
        // segments which the engine has destroyed but which are not null here.
        foreach (var segment in AnimationSegments ?? [])
        {
            segment?.OnOpenAnimationFinishedSignal.RemoveListener(OnSegmentOpened);
            segment?.OnCloseAnimationFinishedSignal.RemoveListener(OnSegmentClosed);
        }
        base.WhenDestroyed();
    }

    private void Start(Func<AWindowAnimationSegment, bool> start)
    {
        foreach (var segment in Segments.ToArray())
            if (!start(segment))
                Report(); // The window must not wait for one that does not move.
    }

    private void OnSegmentOpened()
    {
        // A signal that comes outside an opening must not lower the count of another movement.
        if (WindowAnimationState == WindowAnimationState.Opening)
            Report();
    }

    private void OnSegmentClosed()
    {
        if (WindowAnimationState == WindowAnimationState.Closing)
            Report();
    }
}
