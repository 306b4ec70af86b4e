using Engine.Animation;
using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.Utils.FrameRateSetting;

/// <summary>The switch between 60 and 30 frames a second.</summary>
public sealed class FrameRateAnimatedToggleDisplay : AViewBehaviour
{
    private const int High = 60;
    private const int Low = 30;

    [Authored] public Animator Animator = null!;
    [Authored] public Button Button = null!;
    /// <summary>Moves to 60, and stands there.</summary>
    [Authored] public string ToggleAnimation1ID = "";
    [Authored] public string ToggleAnimation1EndID = "";
    /// <summary>Moves to 30, and stands there.</summary>
    [Authored] public string ToggleAnimation2ID = "";
    [Authored] public string ToggleAnimation2EndID = "";

    protected override void OnShow()
    {
        base.OnShow();
        Button.Clicked.Add(OnClick);
        UpdateDisplayState(false);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Button.Clicked.Remove(OnClick);
    }

    private void OnClick()
    {
        FrameRateSetter.SetTargetFps(FrameRateSetter.GetTargetFps() == High ? Low : High);
        UpdateDisplayState(true);
    }

    private void UpdateDisplayState(bool animate) => Animator.Play(FrameRateSetter.GetTargetFps() == High
        ? animate ? ToggleAnimation1ID : ToggleAnimation1EndID
        : animate ? ToggleAnimation2ID : ToggleAnimation2EndID);
}
