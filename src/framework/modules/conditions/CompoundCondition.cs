/*
 * Asks its child conditions in list order and stops at the first one that settles the answer.
 * Children can be compound themselves, which makes a tree.
 */
using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>Joins conditions. No more of them are asked than are needed.</summary>
[JsonTypeName("CompoundCondition"), JsonObject(MemberSerialization.OptIn)]
public sealed class CompoundCondition : ICondition
{
    public enum ConditionConjunction { All, Any }

    [Authored, JsonProperty] private ConditionConjunction @operator;
    [Authored, JsonProperty] private List<ICondition> conditions = [];

    /// <summary>
    /// An empty list is met under All and not met under Any.
    /// </summary>
    public bool Evaluate() => @operator switch
    {
        ConditionConjunction.All => conditions.TrueForAll(condition => condition.Evaluate()),
        ConditionConjunction.Any => conditions.Exists(condition => condition.Evaluate()),
        _ => true,
    };
}
