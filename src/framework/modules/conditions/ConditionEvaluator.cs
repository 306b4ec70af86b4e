namespace Tavu.Modules;

public delegate bool EvaluateCondition();

/// <summary>An authored condition to which code can add its own for a while. A failing one gives the default answer.</summary>
public sealed class ConditionEvaluator
{
    /// <summary>The answer without a condition.</summary>
    [Authored] private bool defaultValue;
    [Authored] private ICondition? condition;

    private readonly List<EvaluateCondition> _temporaryConditions = [];

    public void RegisterCondition(EvaluateCondition newCondition) => _temporaryConditions.Add(newCondition);
    public void UnregisterCondition(EvaluateCondition newCondition) => _temporaryConditions.Remove(newCondition);

    public bool Evaluate()
    {
        try
        {
            return _temporaryConditions.TrueForAll(temporary => temporary()) && (condition?.Evaluate() ?? defaultValue);
        }
        catch (Exception error)
        {
            Debug.LogError("Evaluation of condition failed, returning default value!");
            Debug.LogException(error);
            return defaultValue;
        }
    }
}
