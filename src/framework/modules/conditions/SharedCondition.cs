namespace Tavu.Modules;

/// <summary>A condition with a name, for all places that must agree.</summary>
public sealed class SharedConditionSO : DataAsset
{
    [Authored] public ICondition? Condition;
}

public sealed class SharedCondition : ICondition
{
    [Authored] private SharedConditionSO? sharedCondition;

    public bool Evaluate()
    {
        if (sharedCondition?.Condition is { } condition)
            return condition.Evaluate();
        Debug.LogError("Condition missing!");
        return false;
    }
}
