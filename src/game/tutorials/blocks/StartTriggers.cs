using Tavu.Tutorials.SceneObjectReferences;

namespace Tavu.Tutorials;

/// <summary>Begins a lesson when its time has come. A view above it must know of it: it looks for none by itself.</summary>
public abstract class ATutorialStartTrigger : ATutorialReferencesAssigner
{
    [Authored] public ATutorialStepList TutorialPreset = null!;

    public override ViewBehaviourLinkType LinkType { get => ViewBehaviourLinkType.Manual; set { } }

    /// <summary>Not under a window: the player may come back another time.</summary>
    public void TryStartTutorial()
    {
        if (!VevIvaz.ScreenManager.IsPlayerFree || !TutorialPreset.Exists() || !TutorialPreset.IsReadyToStart())
            return;
        AssignReferences();
        AGame.Service<ITutorialsManager>().TryStartTutorialIfReady(TutorialPreset, null);
    }
}

public sealed class TriggerTutorialOnShow : ATutorialStartTrigger
{
    private Routine? _start;

    protected override void OnShow()
    {
        base.OnShow();
        _start = StartRoutine(StartWhenFree());
    }

    protected override void OnHide()
    {
        _start?.Stop();
        base.OnHide();
    }

    private IEnumerator StartWhenFree()
    {
        do
            yield return null;
        while (!VevIvaz.ScreenManager.IsPlayerFree);
        TryStartTutorial();
    }
}
