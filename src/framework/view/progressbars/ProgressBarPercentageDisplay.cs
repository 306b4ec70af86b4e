/*
 * Listens to a bar while its view is shown and writes the value as text. OnChange lets Count run a
 * tween for an animated delta bar and has other bars written at once. Both ways end in Display,
 * which remembers the number so that the next count starts from it. Hiding or destroying the view
 * kills the count and detaches the listener.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.View;

/// <summary>Writes the value of a bar as a percentage, and counts while the bar moves.</summary>
public sealed class ProgressBarPercentageDisplay : AViewBehaviour
{
    [Authored] public AProgressBarController? ProgressBarController;
    [Authored] public Text ValueText = null!;

    private Tween? _counting;
    private float _currentTweenTarget;
    private float _lastShownValue;

    public override void OnShowView(BaseParentViewBehaviour? parentView = null)
    {
        if (!ProgressBarController.Exists())
            return;
        // Removed before it is added, so that showing the view twice leaves one subscription.
        ProgressBarController.OnChangeEvent -= OnChange;
        ProgressBarController.OnChangeEvent += OnChange;
        Display(ProgressBarController.Progress);
    }

    public override void OnHideView(BaseParentViewBehaviour? parentView = null)
    {
        _counting?.Kill();
        if (ProgressBarController != null)
            ProgressBarController.OnChangeEvent -= OnChange;
    }

    protected override void WhenDestroyed()
    {
        OnHideView();
        base.WhenDestroyed();
    }

    private void OnChange(AProgressBarController bar)
    {
        // A bar tells of each step that it moves: the number counts at its own pace.
        var isAnimated = bar is DeltaProgressBarController { Animate: true };
        // Without this return, the bar's next step would kill the count and jump to the final
        // number, as the target is already the same.
        if (isAnimated && bar.Progress == _currentTweenTarget && _counting is { IsActive: true })
            return;
        _counting?.Kill();
        if (isAnimated && bar.Progress != _currentTweenTarget)
            Count((DeltaProgressBarController)bar);
        else
            Display(bar.Progress);
    }

    private void Count(DeltaProgressBarController bar)
    {
        _currentTweenTarget = bar.Progress;
        _counting = Tweens.To(() => _lastShownValue, Display, bar.Progress, bar.Duration).Eased(Ease.OutCubic).On(this);
    }

    private void Display(float value)
    {
        _lastShownValue = value;
        // Rounded to whole numbers: 0.456 shows as 46%.
        ValueText.Value = $"{value * 100:0}%";
    }
}
