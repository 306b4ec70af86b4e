/*
 * Defines a lesson as an asset with typed steps and decides whether it may start, which
 * TryStartTutorialIfReady asks first.
 */
namespace Tavu.Tutorials;

/// <summary>A lesson.</summary>
public abstract class ATutorialStepList : DataAsset
{
    /// <summary>Names the lesson in statistics.</summary>
    [Authored] public string AnalyticsID = "";

    public abstract bool IsReadyToStart();
}

public abstract class ATutorialStepList<T> : ATutorialStepList where T : ATutorialStep
{
    [Authored] private List<T> _steps = [];
    /// <summary>The lesson waits until all of them hold.</summary>
    [Authored] public List<ICondition?>? StartConditions;

    public List<T> Steps => _steps;

    public override bool IsReadyToStart()
    {
        // A missing or empty list means ready at once.
        foreach (var condition in StartConditions ?? [])
        {
            if (condition == null)
                Debug.LogError($"Tutorial step => {AnalyticsID} start condition null!");
            // A null entry counts as not holding, so it is logged and keeps the lesson from
            // starting.
            if (condition?.Evaluate() != true)
                return false;
        }
        return true;
    }
}
