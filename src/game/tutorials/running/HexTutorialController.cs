using Analytics;
using Tavu.Analytics;
using Engine.Ui;
using Tavu.Tutorials;
using Tavu.View;

namespace Tutorials;

/// <param name="Type">Names the lesson.</param>
public readonly record struct EventTutorialStepStarted(string Type, int StepIndex) : IEvent;

/// <summary>A lesson of this game: the lark says what to do, a hand shows where, and statistics hear how far the player came.</summary>
public sealed class HexTutorialController : ATutorialController<HexTutorialStep>, IBackKeyHandler
{
    /// <summary>In the order top left, top right, bottom left, bottom right.</summary>
    [Authored] public List<SceneObject> SpotlightHands = [];
    [Authored] public Button? _SkipTutorialsBtn;

    private HexTutorialStepList? Lesson => TutorialStepList as HexTutorialStepList;

    public override void Initialize(Action? onFinishedCallback)
    {
        _SkipTutorialsBtn.OrNull()?.SceneObject.SetActive(Lesson?.AllowTutorialSkip == true);
        _SkipTutorialsBtn.OrNull()?.Clicked.Add(SkipTutorialButtonClicked);
        base.Initialize(onFinishedCallback);
    }

    /// <summary>Ends the lesson. All its steps do what they do at their end, so that nothing stays hidden and it counts as learnt.</summary>
    public void SkipTutorial()
    {
        if (CurrentStep == null)
            return;
        foreach (var (index, step) in (Lesson?.Steps ?? []).Index())
            OnStepExit(step, index);
        FinishTutorial();
    }

    /// <summary>As the button does.</summary>
    public void HandleBackKeyPress() => SkipTutorialButtonClicked();

    protected override void EnterStep(HexTutorialStep step)
    {
        TakeBackKey(step);
        VevIvaz.Tell(new EventTutorialStepStarted(TutorialStepList!.AnalyticsID, CurrentStepIndex));
        ShowBubble();
        foreach (var (index, hand) in SpotlightHands.Index())
            hand.SetActive(index == (int)step.SpotlightHandType - 1);
        base.EnterStep(step);
    }

    protected override void OnStepExit(HexTutorialStep step, int stepIndex)
    {
        if (string.IsNullOrEmpty(TutorialStepList!.AnalyticsID))
            Debug.LogError($"Tutorial preset '{TutorialStepList.AssetName}' doesn't have an AnalyticsID defined! Tutorial steps will not be reported.");
        else if (Lesson is { } lesson && AGame.TryGetService(out IAnalytics? analytics) && analytics is OrbitanneAnalyticsManager statistics)
            statistics.LogFinishedTutorialStep($"[{lesson.SequenceAnalyticsID}]_{step.StepName}");
        base.OnStepExit(step, stepIndex);
    }

    /// <summary>It belongs to the lesson while nothing below can be touched.</summary>
    private void TakeBackKey(HexTutorialStep step)
    {
        var screens = VevIvaz.ScreenManager;
        if (Lesson?.AllowTutorialSkip == true && step.BlockRaycasts)
            screens.BackKeyOwner = this;
        else if (screens.BackKeyOwner == this)
            screens.BackKeyOwner = null;
    }

    private void SkipTutorialButtonClicked()
    {
        _SkipTutorialsBtn.OrNull()?.SceneObject.SetActive(false);
        SkipTutorial();
    }
}
