using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>An authored question: is the player far enough, is the offer still there? Conditions can be put together into trees.</summary>
public interface ICondition
{
    bool Evaluate();
}

public enum BoolActivationRule { IsTrue, IsFalse }

/// <summary>Joins conditions. No more of them are asked than are needed.</summary>
[JsonTypeName("CompoundCondition"), JsonObject(MemberSerialization.OptIn)]
public sealed class CompoundCondition : ICondition
{
    public enum ConditionConjunction { All, Any }

    [Authored, JsonProperty] private ConditionConjunction @operator;
    [Authored, JsonProperty] private List<ICondition> conditions = [];

    public bool Evaluate() => @operator switch
    {
        ConditionConjunction.All => conditions.TrueForAll(condition => condition.Evaluate()),
        ConditionConjunction.Any => conditions.Exists(condition => condition.Evaluate()),
        _ => true,
    };
}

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
