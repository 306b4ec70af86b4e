using Tavu.Tutorials.CompletionFlags;

namespace Tavu.Tutorials;

/// <summary>A lesson has entered its first step.</summary>
public readonly record struct OnTutorialInitialize : IEvent;
/// <summary>A lesson is over.</summary>
public readonly record struct OnTutorialDeactivate : IEvent;

/// <summary>Gives lessons, one at a time, and knows which the player has had.</summary>
public interface ITutorialsManager
{
    bool IsTutorialActive { get; }
    Signal TutorialInitialized { get; }
    Signal TutorialDeactivated { get; }

    /// <summary>False when its time has not come, or another lesson runs.</summary>
    bool TryStartTutorialIfReady(ATutorialStepList? stepList, Action? onFinishedCallback);

    bool IsTutorialFlagCompleted(TutorialFlag flag);
    void SetTutorialFlagCompleted(TutorialFlag flag, bool completed);
}

public abstract class ATutorialsManager : AServiceManager<ITutorialsManager>, ITutorialsManager
{
    /// <summary>Copied for each lesson.</summary>
    [Authored] public ATutorialController? TutorialPrefab;

    private ATutorialController? _tutorialInstance;

    public ATutorialController? TutorialInstance => _tutorialInstance.OrNull();
    public bool IsTutorialActive => TutorialInstance != null;
    public Signal TutorialInitialized { get; } = new();
    public Signal TutorialDeactivated { get; } = new();

    public bool TryStartTutorialIfReady(ATutorialStepList? stepList, Action? onFinishedCallback)
    {
        if (!TutorialPrefab.Exists() || !stepList.Exists() || !stepList.IsReadyToStart() || IsTutorialActive)
            return false;
        _tutorialInstance = EngineObject.Copy(TutorialPrefab, VevIvaz.ScreenManager.WindowManager!.TopUI);
        _tutorialInstance.TutorialStepList = stepList;
        _tutorialInstance.Initialize(onFinishedCallback);
        return true;
    }

    public abstract bool IsTutorialFlagCompleted(TutorialFlag flag);
    public abstract void SetTutorialFlagCompleted(TutorialFlag flag, bool completed);
}
