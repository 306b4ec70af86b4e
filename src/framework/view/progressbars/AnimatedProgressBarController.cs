/*
 * Moves the shown fill to the bar's value over time. ProgressChanged starts the movement, whose
 * steps write DisplayedProgress; each write fills the view and raises the change event.
 * JumpToProgress brings both numbers level without a movement, and the first display goes that way
 * too.
 */
using Engine.Animation;

namespace Tavu.View;

/// <summary>Fills and empties smoothly.</summary>
public class AnimatedProgressBarController : BasicProgressBarController
{
    [Authored] public float Duration = 1;
    [Authored] public float Delay;
    [Authored] public Ease Ease = Ease.OutQuad;

    private readonly ProgressMovement _movement = new();
    private float _displayedProgress;

    public override float DisplayedProgress
    {
        get => _displayedProgress;
        set
        {
            _displayedProgress = value;
            ProgressBarView.SetFill(value);
            RaiseChange();
        }
    }

    public virtual void JumpToProgress(float progress)
    {
        // Stopped first, so that no step of an older movement writes over the new value.
        _movement.Stop();
        SetProgress(progress);
        DisplayedProgress = Progress;
        // The base version writes the fill itself, where the override leaves that to the movement.
        base.ProgressChanged();
    }

    public override void ProgressChanged()
    {
        if (DisplayedProgress == Progress)
            _movement.Stop();
        else if (!_movement.Start(this, Duration, Ease, Delay))
            Debug.LogWarningFormat("[{0}] ISequencer is not registered in GameManager!", GetType().Name);
        RaiseChange();
    }

    protected override void ShowAtFirst() => JumpToProgress(Progress);

    protected override void WhenDestroyed()
    {
        _movement.Stop();
        base.WhenDestroyed();
    }
}
