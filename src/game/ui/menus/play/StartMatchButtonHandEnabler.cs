using Tavu.Tutorials;

namespace UI.Menu;

/// <summary>A hand that points at the way into a match, for players who are new to it. Lessons have a hand of their own.</summary>
public sealed class StartMatchButtonHandEnabler : OnShowConditionEnabler
{
    protected override void OnShow()
    {
        base.OnShow();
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
        base.OnHide();
    }

    private void UpdateHand() =>
        ObjectToEnable?.SetActive(Condition?.Evaluate() == true && !(AGame.TryGetService(out ITutorialsManager? lessons) && lessons.IsTutorialActive));
}
