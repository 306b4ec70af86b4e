/*
 * Frames the click target of a button step with corner marks. The tutorial controller drives it
 * through two signals: when a fitting step is entered the marks are sized and grow in, and just
 * before a step ends they vanish. Hide is the shared reset, so it runs at creation, before each
 * showing and at destruction.
 */
using Engine.Animation;
using Engine.Ui;

namespace Tutorials;

/// <summary>Four corners close in on what the player has to click. They lie in the helper that covers it.</summary>
public sealed class TutorialHighlightCornersController : Component
{
    [Authored] private CanvasGroup CanvasGroup = null!;
    [Authored] private HexTutorialController TutorialController = null!;
    [Authored] private RectTransform[] CornerTransforms = [];
    /// <summary>Canvas units; less around small things.</summary>
    [Authored] private float StandardCornerSize = 49;
    [Authored] private float FadeInDuration = 0.3f;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Hide();
        TutorialController.SignalOnStepEntered.AddListener(HandleStepEntered);
        TutorialController.SignalOnWillExitStep.AddListener(HandleWillExitStep);
    }

    protected override void WhenDestroyed()
    {
        TutorialController.SignalOnStepEntered.RemoveListener(HandleStepEntered);
        TutorialController.SignalOnWillExitStep.RemoveListener(HandleWillExitStep);
        Hide();
        base.WhenDestroyed();
    }

    private void HandleStepEntered(HexTutorialStep step, int index)
    {
        if (!step.IsButtonClickStep || step.TargetHighlightType != TargetHighlightType.RectangularCorners)
            return;
        Hide();
        Transform.TweenScale(1, FadeInDuration).Eased(Ease.OutBack).RealTime();
        CanvasGroup.TweenAlpha(1, FadeInDuration).Eased(Ease.InOutCubic).RealTime();
        var room = ((RectTransform)Transform).Rect.Size;
        // The shorter edge of the helper is the upper limit: with 49 set, a helper of 120 by 30
        // gets corners of 30. The controller lays the helper over the target before it sends the
        // signal.
        var side = MathF.Min(StandardCornerSize, MathF.Min(room.X, room.Y));
        foreach (var corner in CornerTransforms)
            corner.SizeDelta = new Vector2(side);
    }

    private void HandleWillExitStep(HexTutorialStep step, int index) => Hide();

    private void Hide()
    {
        // Stopped first, since a fade still running would overwrite the zeros below.
        Tweens.KillAll(Transform);
        Tweens.KillAll(CanvasGroup);
        Transform.LocalScale = Vector3.Zero;
        CanvasGroup.Alpha = 0;
    }
}
