/*
 * Keeps two numbers: the value, and the displayed progress that follows it. ProgressChanged lays
 * out both layers of the view from them and starts the movement if animation is on. The movement
 * writes DisplayedProgress, which moves the lagging layer and raises the change event.
 */
using Engine.Animation;

namespace Tavu.View;

/// <summary>Shows what was just won or lost in a colour of its own, and then lets the bar catch up.</summary>
public class DeltaProgressBarController : AProgressBarController
{
    [Authored] private bool _animate = true;
    [Authored] public ABaseDeltaProgressBarView ProgressBarView = null!;
    [Authored] public float Duration = 1;
    /// <summary>Seconds for which the change stands still.</summary>
    [Authored] public float Delay = 0.2f;
    /// <summary>Smaller changes are not worth a movement.</summary>
    [Authored] public float MinimumDeltaAnimation = 0.01f;
    [Authored] public Ease Ease = Ease.OutQuad;

    private readonly ProgressMovement _movement = new();
    private float _displayedProgress;

    public override float DisplayedProgress
    {
        get => _displayedProgress;
        set
        {
            // An unchanged number ends here, so listeners hear nothing of it.
            if (value == _displayedProgress)
                return;
            SetDisplayedProgress(value);
            ProgressBarView.SetDeltaProgress(_displayedProgress);
            RaiseChange();
        }
    }

    /// <summary>The value without a movement.</summary>
    public virtual float StaticProgress
    {
        get => Progress;
        set => SetProgressFromTo(value, value);
    }

    public bool Animate
    {
        get => _animate;
        set
        {
            if (_animate == value)
                return;
            _animate = value;
            if (value)
                StartAnimation();
            else
                EndAnimation();
        }
    }

    public override Color FIllColor { set => ProgressBarView.SetMainFillColor(value); }
    public Color DeltaFIllColor { set => ProgressBarView.SetDeltaFillColor(value); }

    public virtual void SetDisplayedProgress(float value) => _displayedProgress = Limit(value);

    public void JumpToProgress(float progress)
    {
        EndAnimation();
        SetProgress(progress);
        DisplayedProgress = Progress;
        // The setter moves one layer at most, and none if the number was already shown. With both
        // arguments equal, this puts both layers at the value.
        ProgressBarView.Setup(Progress, DisplayedProgress);
    }

    public void SetProgressFromTo(float from, float to)
    {
        SetProgress(to);
        // By the method and not the property, which would move a layer and raise the event before
        // ProgressChanged has laid out both.
        SetDisplayedProgress(from);
        ProgressChanged();
    }

    public void SetProgressFromToDelta(float from, float delta) => SetProgressFromTo(from, from + delta);
    public void SetProgressChange(float current, float newValue) => SetProgressFromTo(current, newValue);
    public void SetProgressDelta(float current, float delta) => SetProgressFromTo(current, current + delta);

    public void EndAnimation() => _movement.Stop();

    public override void ProgressChanged()
    {
        // Comes before the movement, as it fixes which layer the steps will move. From 0.2 to 0.7
        // the delta layer stands at 0.7 at once, and the main one grows from 0.2.
        ProgressBarView.Setup(Progress, DisplayedProgress);
        if (_animate)
            StartAnimation();
        else
            EndAnimation();
        base.ProgressChanged();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        JumpToProgress(Progress);
    }

    protected override void WhenDestroyed()
    {
        EndAnimation();
        base.WhenDestroyed();
    }

    private void StartAnimation()
    {
        // A difference below the minimum, or a movement that can't start, falls through to a jump.
        // With the default of 0.01, going from 0.5 to 0.505 jumps, and an older movement is
        // stopped first so that it can't write again.
        if (Math.Abs(Progress - DisplayedProgress) >= MinimumDeltaAnimation && _movement.Start(this, Duration, Ease, Delay))
            return;
        EndAnimation();
        DisplayedProgress = Progress;
    }
}
