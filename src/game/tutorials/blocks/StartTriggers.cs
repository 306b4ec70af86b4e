using Tavu.Tutorials.SceneObjectReferences;
using Tavu.View.Behaviour;

namespace Tavu.Tutorials;

/// <summary>Begins a lesson when its time has come. A view above it must know of it: it looks for none by itself.</summary>
public abstract class ATutorialStartTrigger : ATutorialReferencesAssigner
{
    [Authored] public ATutorialStepList TutorialPreset = null!;

    public override ViewBehaviourLinkType LinkType { get => ViewBehaviourLinkType.Manual; set { } }

    public void TryStartTutorial()
    {
        if (!TutorialPreset.Exists() || !TutorialPreset.IsReadyToStart())
            return;
        AssignReferences();
        AGame.Service<ITutorialsManager>().TryStartTutorialIfReady(TutorialPreset, null);
    }
}

public sealed class TriggerTutorialOnShow : ATutorialStartTrigger
{
    protected override void OnShow()
    {
        base.OnShow();
        StartRoutine(StartNextFrame());
    }

    private IEnumerator StartNextFrame()
    {
        yield return null;
        TryStartTutorial();
    }
}
