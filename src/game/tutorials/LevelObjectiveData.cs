using Engine.Ui;

namespace Tutorials;

/// <summary>A step of a lesson.</summary>
public class HexTutorialStep
{
    /// <summary>Counts as one of the goals that the player sees.</summary>
    [Authored] public bool IsKeyObjective;
    /// <summary>Names the goal while the step is the present one.</summary>
    [Authored, Term] public string ObjectiveTitleTerm = "";
}

/// <summary>The steps that lead through a scripted match.</summary>
public sealed class LevelObjectiveData
{
    [Authored] private List<HexTutorialStep> tutSubSteps = [];

    public LevelObjectiveData() { }
    public LevelObjectiveData(IEnumerable<HexTutorialStep> steps) => tutSubSteps = [.. steps];

    public IReadOnlyList<HexTutorialStep> TutSubSteps => tutSubSteps;

    public int GetKeyObjectivesCount() => tutSubSteps.Count(step => step.IsKeyObjective);

    /// <summary>Those before the given step.</summary>
    public int GetFinishedKeyObjectivesCount(int index) => tutSubSteps.Take(index).Count(step => step.IsKeyObjective);

    public HexTutorialStep? GetHexTutorialStep(int index) => index >= 0 && index < tutSubSteps.Count ? tutSubSteps[index] : null;
}
