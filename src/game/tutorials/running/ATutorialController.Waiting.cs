/*
 * Starts and ends the waiting that belongs to each kind of step. BeginWaiting chooses by step type
 * between a tap, a forwarded click, a drag, a condition and a delay, and all of them lead to
 * FinishStep. That calls StopWaiting, which drops what is still pending, and then OnStepExit,
 * which hides the helpers through ClearHelpers. The click target and the running delay live in two
 * fields that StopWaiting empties, so they do not carry over into the next step. PrepareHelpers
 * has to run before the first step.
 */
using Engine.Animation;
using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>What the kinds of steps wait for, and the invisible helpers that lie over the screen meanwhile.</summary>
public abstract partial class ATutorialController<T>
{
    /// <summary>Lies over what is to be dragged.</summary>
    [Authored] public TutorialDragHelper DragHelper = null!;
    /// <summary>Lies over what is to be clicked, and passes the click on.</summary>
    [Authored] public Button ButtonHelper = null!;
    /// <summary>As large as the screen. Its image also keeps touches from what lies below.</summary>
    [Authored] public Button? TapToContinueButton;
    [Authored] public SceneObject? TapToContinueText;
    /// <summary>Fades the words in and out; without it they are switched on and off.</summary>
    [Authored] public CanvasGroup? TapToContinueCanvasGroup;
    [Authored] public float TapToContinueFadeDuration = 0.1f;

    /// <summary>
    /// Set only while a click step waits; EachLateFrame and ForwardClick do nothing when it is
    /// null.
    /// </summary>
    private SceneObject? _clickTarget;
    private Routine? _delay;

    /// <summary>Whether touches end at the lesson.</summary>
    public bool BlockRaycasts
    {
        // Without a button or an image on it this reads false, and setting it has no effect.
        get => TapToContinueButton.OrNull()?.Get<Graphic>()?.CatchesPointer == true;
        set
        {
            if (TapToContinueButton.OrNull()?.Get<Graphic>() is { } surface)
                surface.CatchesPointer = value;
        }
    }

    private void PrepareHelpers()
    {
        DragHelper.SceneObject.SetActive(false);
        ButtonHelper.SceneObject.SetActive(false);
        ButtonHelper.Clicked.Add(ForwardClick);
        if (!TapToContinueButton.Exists())
            return;
        TapToContinueButton.Clicked.Add(OnContinueClicked);
        // At once, so that the words are not seen fading out as the lesson opens.
        HideTapToContinue(true);
    }

    private void BeginWaiting(T step)
    {
        // Set before the step focuses, since the spotlight reads it whenever it updates its
        // shader.
        if (step.HasSpotlight && TutorialSpotlight.Exists())
            TutorialSpotlight.MaxCornerRadius = step.SpotlightMaxCornerRadius;
        switch (step.StepType)
        {
            case TutorialStepType.TapToContinue:
                InitializeStepTapToContinue(step);
                // Either the tap or the condition ends the step, whichever comes first.
                step.WaitUntil?.RegisterCallback(FinishStep);
                break;
            case TutorialStepType.ClickButton:
                InitializeStepClickButton(step);
                break;
            case TutorialStepType.ClickButtonWithExpiration:
                InitializeStepClickButton(step);
                // The step may have ended already because its target is missing. StopWaiting has
                // then run, and a condition registered now would stay alive and could end a later
                // step.
                if (!IsCurrentStepFinished)
                    step.WaitUntil?.RegisterCallback(FinishStep);
                break;
            case TutorialStepType.Drag:
                InitializeStepDrag(step);
                break;
            case TutorialStepType.WaitUntil:
                Focus(step);
                if (step.WaitUntil == null)
                    Debug.LogError($"Step {step.GetStepSummary()} is set to WaitUntil, but there is no wait-until condition selected.");
                step.WaitUntil?.RegisterCallback(FinishStep);
                break;
            // Zero or negative seconds fall through to the next case, which ends the step at once.
            case TutorialStepType.WaitForSeconds when step.SecondsToWait > 0:
                Focus(step);
                _delay = StartRoutine(After(step.SecondsToWait, FinishStep));
                break;
            case TutorialStepType.WaitForSeconds or TutorialStepType.None:
                FinishStep();
                break;
            default:
                // EnterStep catches this, logs it and skips the step.
                throw new ArgumentOutOfRangeException(nameof(step), step.StepType, "Unknown kind of step");
        }
    }

    /// <summary>Nothing that a step has waited for may end the next one.</summary>
    private void StopWaiting(T step)
    {
        // The delay may belong to a tap step that its condition ended early; left running, it
        // would make the button active after the step is over.
        _delay?.Stop();
        _delay = null;
        step.WaitUntil?.Cancel();
        DragHelper.OnDragSuccess.RemoveListener(FinishStep);
        _clickTarget = null;
    }

    private void ClearHelpers(T step)
    {
        switch (step.StepType)
        {
            case TutorialStepType.TapToContinue:
                HideTapToContinue(false);
                break;
            case TutorialStepType.Drag:
                FinalizeStepDrag(step);
                break;
            // Waiting steps share this ending because they can light the spotlight too; hiding a
            // button helper that is already hidden changes nothing.
            case TutorialStepType.ClickButton or TutorialStepType.ClickButtonWithExpiration or TutorialStepType.WaitUntil or TutorialStepType.WaitForSeconds:
                FinalizeStepClickButton(step);
                break;
        }
    }

    private void InitializeStepTapToContinue(T step)
    {
        Focus(step);
        // Until the delay is over the button stays as HideTapToContinue left it, and taps do not
        // continue the lesson.
        _delay = StartRoutine(After(step.TapToContinueDelay, ActivateTapToContinue));
    }

    private void ActivateTapToContinue()
    {
        TapToContinueButton.OrNull()?.Interactable = true;
        if (!TapToContinueCanvasGroup.Exists())
        {
            TapToContinueText.OrNull()?.SetActive(true);
            return;
        }
        // A fade-out from the step before may still be running and would write the same alpha.
        Tweens.KillAll(TapToContinueCanvasGroup);
        TapToContinueCanvasGroup.TweenAlpha(1, TapToContinueFadeDuration).RealTime().OnComplete(OnTapToContinueActivated);
    }

    /// <summary>
    /// Called at the end of the fade-in, and so only where there is a canvas group.
    /// </summary>
    protected virtual void OnTapToContinueActivated() { }
    protected virtual void OnContinueClicked() => FinishStep();

    protected virtual void HideTapToContinue(bool immediately)
    {
        TapToContinueButton.OrNull()?.Interactable = false;
        if (!TapToContinueCanvasGroup.Exists())
        {
            TapToContinueText.OrNull()?.SetActive(false);
            return;
        }
        Tweens.KillAll(TapToContinueCanvasGroup);
        if (immediately)
            TapToContinueCanvasGroup.Alpha = 0;
        else
            TapToContinueCanvasGroup.TweenAlpha(0, TapToContinueFadeDuration).RealTime();
    }

    protected virtual void InitializeStepClickButton(T step)
    {
        // A target that is missing or inactive cannot be clicked, so the step ends at once and the
        // lesson does not get stuck.
        if (step.ClickTarget.OrNull()?.GetValue().OrNull() is not { Active: true } target)
        {
            FinishStep();
            return;
        }
        _clickTarget = target;
        ButtonHelper.SceneObject.SetActive(true);
        // The order counts: CoverTarget takes the hole of the spotlight as its measure once that
        // is focused.
        Focus(step, target);
        CoverTarget(target);
    }

    /// <summary>To the target it looks as if it had been clicked itself.</summary>
    private void ForwardClick()
    {
        // Clicks in the pause between two steps end here.
        if (IsCurrentStepFinished || !_clickTarget.Exists())
            return;
        // Kept in a local, because a handler of the target may end the step, and StopWaiting then
        // clears the field.
        var target = _clickTarget;
        Send<IPointerDown>(target);
        Send<IPointerUp>(target);
        Send<IPointerClick>(target);
        FinishStep();
    }

    private static void Send<THandler>(SceneObject target) where THandler : class
    {
        // Asked before each of the three events, since the one before may have destroyed the
        // target.
        if (!target.Exists())
            return;
        var place = target.Transform.Position;
        Pointers.SendUp<THandler>(target, new TutorialPointerEventData { PressTime = Clock.UnscaledTime, Position = new Vector2(place.X, place.Y), Hovered = [target] });
    }

    protected virtual void FinalizeStepClickButton(T step)
    {
        ButtonHelper.SceneObject.SetActive(false);
        if (step.HasSpotlight)
            TutorialSpotlight.OrNull()?.Unfocus();
    }

    protected virtual void InitializeStepDrag(T step)
    {
        var source = step.DragFrom.OrNull()?.GetValue();
        var target = step.DragTo.OrNull()?.GetValue();
        // The exception is caught in EnterStep, which skips the step.
        if (!source.Exists() || !target.Exists())
            throw new InvalidOperationException($"There is nothing to drag from {step.DragFrom?.AssetName} to {step.DragTo?.AssetName}.");
        DragHelper.SceneObject.SetActive(true);
        TutorialUtils.MatchPosition(DragHelper, source);
        Focus(step, source, target);
        DragHelper.AssignDragSubject(source, target);
        // Heard once. If the step ends in another way, StopWaiting removes the listener.
        DragHelper.OnDragSuccess.AddOnce(FinishStep);
    }

    protected virtual void FinalizeStepDrag(T step)
    {
        DragHelper.SceneObject.SetActive(false);
        if (step.HasSpotlight)
            TutorialSpotlight.OrNull()?.Unfocus();
    }

    /// <summary>The helper stays on what moves. Who has to click something that has gone gets on without it.</summary>
    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        // Only a null field counts as no target here. A target that has been destroyed passes on
        // to the test below and ends the step.
        if (IsCurrentStepFinished || _clickTarget is not { } target)
            return;
        if (target is { Active: true } && target.Exists())
            CoverTarget(target);
        else
            FinishStep();
    }

    /// <summary>All that is lit can be clicked.</summary>
    private void CoverTarget(SceneObject target) =>
        TutorialUtils.MatchPosition(ButtonHelper, TutorialSpotlight.OrNull() is { IsFocused: true } spotlight ? spotlight.HoleTransform.SceneObject : target);

    private void Focus(T step, params SceneObject[] targets)
    {
        // Steps without targets of their own light just the additional ones. References that lead
        // to nothing are filtered out, and if none are left FocusAt changes nothing.
        if (!step.HasSpotlight || !TutorialSpotlight.Exists())
            return;
        var listed = (step.AdditionalSpotlightTargets ?? []).Select(reference => reference.OrNull()?.GetValue());
        TutorialSpotlight.FocusAt([.. listed.Concat(targets).Where(target => target.Exists()).Select(target => target!.Transform)]);
    }

    private static IEnumerator After(float seconds, Action action)
    {
        // Counted in real time; the caller keeps the routine in a field so that StopWaiting can
        // stop it.
        yield return Wait.RealSeconds(seconds);
        action();
    }
}

/// <summary>Tells a click that a lesson has passed on from one of the player's own.</summary>
public sealed class TutorialPointerEventData : PointerEvent;
