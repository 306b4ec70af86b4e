using Engine.Ui;
using Tavu.I2Utils;
using Tavu.Tutorials;

namespace Tutorials;

/// <summary>How the target of a click is marked.</summary>
public enum TargetHighlightType { RectangularCorners, CircularBorder, None }

/// <summary>A step of a lesson, with its place among the goals of a match.</summary>
public sealed class HexTutorialStep : ATutorialStep
{
    private const string English = "English (United States)";

    /// <summary>Counts as one of the goals that the player sees.</summary>
    [Authored] public bool IsKeyObjective;
    /// <summary>Names the goal while the step is the present one.</summary>
    [Authored] public I2TermSelector ObjectiveTitleTerm = new();
    [Authored, Term] public string BubbleTerm = "";
    [Authored] public TargetHighlightType TargetHighlightType;
    [Authored] public TutorialSpotlightHandType SpotlightHandType;

    public override string GetBubbleTerm() => BubbleTerm;

    public override string? GetBubbleMessage() =>
        string.IsNullOrEmpty(BubbleTerm) ? null : Localization.Translate(BubbleTerm, new TranslateOptions { Language = English, ApplyParameters = false });
}

public sealed class HexTutorialStepList : ATutorialStepList<HexTutorialStep>
{
    /// <summary>Stands before the names of its steps in statistics.</summary>
    [Authored] public string SequenceAnalyticsID = "";
    [Authored] public bool AllowTutorialSkip;
}

/// <summary>The steps that lead through a scripted match. Some of them are goals that the player sees.</summary>
public sealed class LevelObjectiveData
{
    [Authored] private HexTutorialStepList tutSubSteps = null!;

    public LevelObjectiveData() { }
    public LevelObjectiveData(HexTutorialStepList steps) => tutSubSteps = steps;

    public HexTutorialStepList TutSubSteps => tutSubSteps;

    private List<HexTutorialStep> Steps => tutSubSteps.Steps;

    public HexTutorialStep? GetHexTutorialStep(int index) => index >= 0 && index < Steps.Count ? Steps[index] : null;

    public int GetKeyObjectivesCount() => Steps.Count(step => step.IsKeyObjective);

    /// <summary>Which of the goals a step is; -1 if it is none.</summary>
    public int GetKeyObjectiveIndex(int overallIndex) => Steps[overallIndex].IsKeyObjective ? GetFinishedKeyObjectivesCount(overallIndex) : -1;

    /// <summary>Those before the given step.</summary>
    public int GetFinishedKeyObjectivesCount(int currentActiveIndex) => Steps.Take(currentActiveIndex).Count(step => step.IsKeyObjective);
}
