using UI.Menu;

namespace Tavu.Tutorials;

/// <summary>A lesson that takes its turn with windows that greet the player. They wait until he has gone through it.</summary>
public sealed class TutorialStartTriggerTask : AQueueableTask
{
    [Authored] private ATutorialStepList tutorialPreset = null!;

    public override void Execute() => AGame.Instance!.InvokeNextFrame(() =>
    {
        if (!VevIvaz.ScreenManager.IsPlayerFree || !AGame.Service<ITutorialsManager>().TryStartTutorialIfReady(tutorialPreset, TaskFinished.Dispatch))
            TaskFinished.Dispatch();
    });
}
