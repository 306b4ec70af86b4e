/*
 * Runs a list of steps one after another and destroys its object at the end. Initialize passes
 * over completed steps and enters the first open one. From then on FinishStep, called by whatever
 * the step waits for, does the exit work and starts a routine that pauses, moves the index on and
 * enters the next step or finishes the lesson. CurrentStepIndex and IsCurrentStepFinished hold the
 * state; during the pause the flag is up, and FinishStep and ShowBubble do nothing. The step list
 * must be set before Initialize.
 */
using Engine.Animation;
using Engine.Hosting;
using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>Leads through one lesson and is gone afterwards.</summary>
public abstract class ATutorialController : Component
{
    protected ITutorialsManager _tutorialsManager = null!;

    public ATutorialStepList? TutorialStepList { get; set; }

    public abstract void Initialize(Action? onFinishedCallback);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Initialize and FinishTutorial use this service, so the component has to be created
        // before either is called.
        _tutorialsManager = AGame.Service<ITutorialsManager>();
    }
}

/// <summary>
/// Goes from step to step. Here stands the way through the list and what a step does when it begins and ends;
/// what the kinds of steps wait for stands in the other file.
/// </summary>
public abstract partial class ATutorialController<T> : ATutorialController where T : ATutorialStep
{
    private const float SecondsBetweenSteps = 0.2f, DarkenSeconds = 0.3f;

    [Authored] public CanvasGroup? BackgroundDarkener;
    [Authored] public TutorialBubbleController BubbleController = null!;
    [Authored] public TutorialSpotlightController? TutorialSpotlight;

    private Action? _onFinishCallback;

    /// <summary>With the step and its place in the list.</summary>
    public Signal<T, int> SignalOnStepEntered { get; } = new();
    /// <summary>Before what the step does at its end.</summary>
    public Signal<T, int> SignalOnWillExitStep { get; } = new();
    public int CurrentStepIndex { get; private set; }
    /// <summary>From the end of a step to the beginning of the next.</summary>
    public bool IsCurrentStepFinished { get; private set; }
    public T? CurrentStep => GetStep(CurrentStepIndex);

    /// <summary>
    /// No list, or one for another type of step, counts as empty, and Initialize then finishes the
    /// lesson straight away.
    /// </summary>
    private List<T> Steps => (TutorialStepList as ATutorialStepList<T>)?.Steps ?? [];

    public T? GetStep(int index) => index >= 0 && index < Steps.Count ? Steps[index] : null;

    public override void Initialize(Action? onFinishedCallback)
    {
        _onFinishCallback = onFinishedCallback;
        // Comes before the first step is entered, because it hides the helpers that step may open.
        PrepareHelpers();
        VevIvaz.ScreenManager.OnScreenWillChangeSignal.AddListener(FinishTutorial);
        CurrentStepIndex = 0;
        // With steps 0 and 1 completed the lesson begins at 2. If all are completed, CurrentStep
        // becomes null and the lesson ends without being announced as initialized.
        while (CurrentStep?.CheckAlreadyCompleted() == true)
            CurrentStepIndex++;
        if (CurrentStep == null)
        {
            FinishTutorial();
            return;
        }
        EnterStep(CurrentStep);
        VevIvaz.Tell(new OnTutorialInitialize());
        _tutorialsManager.TutorialInitialized.DispatchGuarded();
    }

    protected virtual void EnterStep(T step)
    {
        // Objects are switched before the waiting begins: a click step ends at once if its target
        // is inactive, and ShowOnEnter may be what activates it.
        SetAllActive(step.HideOnEnter, false);
        SetAllActive(step.ShowOnEnter, true);
        ExecuteAll(step.ExecuteOnEnter);
        BlockRaycasts = step.BlockRaycasts;
        SetBackgroundDarkenerActive(step.DarkenBackground);
        // Covers the start of the waiting and the listeners of the signal. A drag without source
        // or target, for example, lands in the catch and costs one step, not the lesson.
        try
        {
            BeginWaiting(step);
            SignalOnStepEntered.Dispatch(step, CurrentStepIndex);
        }
        catch (Exception error)
        {
            Debug.LogError($"Tutorial step '{step.GetStepSummary()}' failed to start, exception below. Step will be skipped");
            Debug.LogException(error);
            FinishStep();
        }
    }

    /// <summary>Each step ends once.</summary>
    public void FinishStep()
    {
        if (IsCurrentStepFinished || CurrentStep is not { } step)
            return;
        // Listeners are told while the step is still the current one and not yet marked as
        // finished.
        SignalOnWillExitStep.DispatchGuarded(step, CurrentStepIndex);
        IsCurrentStepFinished = true;
        // Before the exit work and the pause, so that no delay or condition of this step can fire
        // into the next.
        StopWaiting(step);
        BubbleController.HideBubble();
        OnStepExit(step, CurrentStepIndex);
        StartRoutine(DoProceedToNextStep());
    }

    /// <summary>
    /// SkipTutorial calls this for every step of the lesson, entered or not, so whatever it does
    /// must bear being done twice or without a beginning.
    /// </summary>
    protected virtual void OnStepExit(T step, int stepIndex)
    {
        SetAllActive(step.HideOnExit, false);
        SetAllActive(step.ShowOnExit, true);
        ExecuteAll(step.ExecuteOnExit);
        var next = GetStep(GetFollowingStepIndex(stepIndex));
        // The darkness stays if the next step wants it as well, and so does not flicker in
        // between.
        if (next?.DarkenBackground != true)
            SetBackgroundDarkenerActive(false);
        // Tap steps depend on this, as ClearHelpers does not touch the spotlight for them. If it
        // stays lit, the hole can glide on to the next target.
        if (step.HasSpotlight && next?.HasSpotlight != true)
            TutorialSpotlight.OrNull()?.Unfocus();
        ClearHelpers(step);
    }

    /// <summary>Also when the player leaves the screen that it speaks of. What he has not learnt then comes again.</summary>
    protected virtual void FinishTutorial()
    {
        // The exit work of steps still open is not done here; SkipTutorial does it before it calls
        // this.
        Guard.Raise(_onFinishCallback);
        DeactivateTutorial();
        VevIvaz.Tell(new OnTutorialDeactivate());
        _tutorialsManager.TutorialDeactivated.DispatchGuarded();
    }

    protected virtual void DeactivateTutorial()
    {
        // Null once the list has run out; otherwise the lesson ends in the middle of a step, whose
        // callbacks must not outlive it.
        if (CurrentStep is { } step)
            StopWaiting(step);
        VevIvaz.ScreenManager.OnScreenWillChangeSignal.RemoveListener(FinishTutorial);
        Destroy(SceneObject);
    }

    public void ShowBubble()
    {
        if (CurrentStep is { ShowBubble: true } step && !string.IsNullOrEmpty(step.GetBubbleTerm()) && !IsCurrentStepFinished)
            BubbleController.ShowBubble(step);
    }

    private int GetFollowingStepIndex(int index)
    {
        var next = index + 1;
        // After step 2, with 3 completed and 4 open, the result is 4. It may lie past the end of
        // the list, where GetStep gives null and the caller finishes the lesson.
        while (GetStep(next) is { SkipOnlyIfPreviousSkipped: false } step && step.CheckAlreadyCompleted())
            next++;
        return next;
    }

    /// <summary>Between two steps nothing can be touched.</summary>
    private IEnumerator DoProceedToNextStep()
    {
        var blocks = BlockRaycasts;
        BlockRaycasts = true;
        var next = GetFollowingStepIndex(CurrentStepIndex);
        // After the last step there is nothing to pause for.
        if (GetStep(next) != null)
            yield return Wait.RealSeconds(SecondsBetweenSteps);
        BlockRaycasts = blocks;
        // Must be down before EnterStep, because a step can end while it is being entered, and
        // FinishStep would ignore that with the flag still up.
        IsCurrentStepFinished = false;
        CurrentStepIndex = next;
        if (CurrentStep is { } step)
            EnterStep(step);
        else
            FinishTutorial();
    }

    private void SetBackgroundDarkenerActive(bool active)
    {
        if (!BackgroundDarkener.Exists())
            return;
        // Two fades at once would write the same alpha.
        Tweens.KillAll(BackgroundDarkener);
        BackgroundDarkener.TweenAlpha(active ? 1 : 0, DarkenSeconds).RealTime();
    }

    private static void SetAllActive(List<ATutorialSceneObjectReference> references, bool active)
    {
        foreach (var reference in references)
            reference.OrNull()?.GetValue().OrNull()?.SetActive(active);
    }

    /// <summary>One that fails holds up nothing else: the player must get on.</summary>
    private static void ExecuteAll(List<ATutorialAction> actions)
    {
        foreach (var action in actions)
            Guard.Tell(action, a => a?.Execute());
    }
}
