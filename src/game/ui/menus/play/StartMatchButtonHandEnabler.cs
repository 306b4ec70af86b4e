using Levels;
using Tavu.Tutorials;

namespace UI.Menu;

/// <summary>A hand that points at the way into a match, for players who are new to it. Lessons have a hand of their own.</summary>
public sealed class StartMatchButtonHandEnabler : OnShowConditionEnabler
{
    /// <summary>Takes its place while a match waits: a new one would end that.</summary>
    [Authored] private SceneObject _handToWaitingMatch = null!;

    private LevelManager? _levelManager;

    protected override void OnShow()
    {
        base.OnShow();
        if (AGame.TryGetService(out _levelManager))
            _levelManager.OnLevelFinished.AddListener(OnMatchGivenUp);
        UpdateHand();
        if (AGame.TryGetService(out ITutorialsManager? lessons))
        {
            lessons.TutorialInitialized.AddListener(UpdateHand);
            lessons.TutorialDeactivated.AddListener(UpdateHand);
        }
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out ITutorialsManager? lessons))
        {
            lessons.TutorialInitialized.RemoveListener(UpdateHand);
            lessons.TutorialDeactivated.RemoveListener(UpdateHand);
        }
        _levelManager?.OnLevelFinished.RemoveListener(OnMatchGivenUp);
        base.OnHide();
    }

    private void OnMatchGivenUp(ILevelContext? match) => UpdateHand();

    private void UpdateHand()
    {
        var isShown = Condition?.Evaluate() == true && !(AGame.TryGetService(out ITutorialsManager? lessons) && lessons.IsTutorialActive);
        var isMatchWaiting = _levelManager is { HasSavedMap: true };
        ObjectToEnable?.SetActive(isShown && !isMatchWaiting);
        _handToWaitingMatch.SetActive(isShown && isMatchWaiting);
    }
}
