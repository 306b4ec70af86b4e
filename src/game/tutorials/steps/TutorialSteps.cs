using System.Text;
using Tavu.Tutorials.WaitUntil;

namespace Tavu.Tutorials;

/// <summary>What ends a step.</summary>
public enum TutorialStepType { TapToContinue, ClickButton, Drag, WaitUntil, WaitForSeconds, None, ClickButtonWithExpiration }

public enum TutorialOverlayType { None, DarkenBg, Spotlight }

/// <summary>One thing that a lesson asks of the player, with all that happens before and after it.</summary>
public abstract class ATutorialStep
{
    private static readonly StringBuilder _summary = new();

    [Authored] public string StepName = "";
    [Authored] public bool ShowBubble = true;
    [Authored] public List<ATutorialSceneObjectReference> HideOnEnter = [];
    [Authored] public List<ATutorialSceneObjectReference> ShowOnEnter = [];
    [Authored] public List<ATutorialAction> ExecuteOnEnter = [];
    [Authored] public List<ATutorialSceneObjectReference> HideOnExit = [];
    [Authored] public List<ATutorialSceneObjectReference> ShowOnExit = [];
    [Authored] public List<ATutorialAction> ExecuteOnExit = [];
    [Authored] public TutorialStepType StepType;
    /// <summary>Seconds before the player is told that a tap leads on.</summary>
    [Authored] public float TapToContinueDelay = 0.15f;
    /// <summary>What a waiting step waits for; for a tap that leads on and a click that can expire, what makes them needless.</summary>
    [Authored] public ATutorialWaitUntil? WaitUntil;
    [Authored] public float SecondsToWait = 0.3f;
    /// <summary>Whether only what the step asks for can be touched.</summary>
    [Authored] public bool BlockRaycasts = true;
    [Authored] public TutorialOverlayType OverlayType;
    /// <summary>Canvas units. Below 1 the lit place is round.</summary>
    [Authored] public float SpotlightMaxCornerRadius;
    [Authored] public ATutorialSceneObjectReference? DragFrom;
    [Authored] public ATutorialSceneObjectReference? DragTo;
    [Authored] public ATutorialSceneObjectReference? ClickTarget;
    /// <summary>Lit together with what is clicked or dragged.</summary>
    [Authored] public List<ATutorialSceneObjectReference>? AdditionalSpotlightTargets;
    /// <summary>Passed over only while everything before it was, at the beginning of the lesson.</summary>
    [Authored] public bool SkipOnlyIfPreviousSkipped;
    /// <summary>The step is done already when one of these holds.</summary>
    [Authored] public List<ICondition> SkipStepIfAnyTrue = [];

    public bool HasSpotlight => OverlayType == TutorialOverlayType.Spotlight;
    public bool DarkenBackground => OverlayType == TutorialOverlayType.DarkenBg;
    public bool IsTapToContinueStep => StepType == TutorialStepType.TapToContinue;
    public bool IsButtonClickStep => StepType == TutorialStepType.ClickButton;
    public bool IsDragStep => StepType == TutorialStepType.Drag;
    public bool IsWaitUntilStep => StepType == TutorialStepType.WaitUntil;
    public bool IsWaitForSecondsStep => StepType == TutorialStepType.WaitForSeconds;

    public abstract string? GetBubbleTerm();
    /// <summary>For the log.</summary>
    public abstract string? GetBubbleMessage();

    public bool CheckAlreadyCompleted() => SkipStepIfAnyTrue.Exists(condition => condition.Evaluate());

    /// <summary>What the player has to do, for the log.</summary>
    public string? GetTaskSummary() => StepType switch
    {
        TutorialStepType.TapToContinue => "Tap to continue",
        TutorialStepType.ClickButton => $"Click on {Name(ClickTarget)}",
        TutorialStepType.Drag => $"Drag from {Name(DragFrom)} to {Name(DragTo)}",
        TutorialStepType.WaitUntil => WaitUntil?.ToString() ?? "Wait until NULL",
        TutorialStepType.WaitForSeconds => $"Wait for {SecondsToWait:0.00}s",
        _ => null,
    };

    public string GetStepSummary()
    {
        var message = GetBubbleMessage();
        var task = GetTaskSummary();
        var isNamed = !string.IsNullOrWhiteSpace(StepName);
        _summary.Clear();
        if (!string.IsNullOrEmpty(task))
            _summary.Append(isNamed || ShowBubble ? $" ({task})" : task);
        if (ShowBubble)
            _summary.Insert(0, string.IsNullOrEmpty(message) ? "<empty bubble>" : $"\"{message}\"");
        if (isNamed)
            _summary.Insert(0, ShowBubble ? StepName + " " : StepName);
        return _summary.Length == 0 ? "Empty step" : _summary.ToString();
    }

    private static string Name(ATutorialSceneObjectReference? reference) => reference?.AssetName ?? "NULL";
}

/// <summary>Something a step does when it begins or ends.</summary>
public abstract class ATutorialAction
{
    public abstract void Execute();
}

/// <summary>Finds a thing on the screen that a step speaks of.</summary>
public abstract class ATutorialSceneObjectReference : DataAsset
{
    /// <summary>Null while it is not there.</summary>
    public abstract SceneObject? GetValue();
}

/// <summary>At which corner of the target a hand points.</summary>
public enum TutorialSpotlightHandType { None, TopLeft, TopRight, BottomLeft, BottomRight }
