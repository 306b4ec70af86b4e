/*
 * Answers yes or no about a reward through a tree of tests. MultiRewardFilter joins several tests,
 * and RewardFilterDefinitionHolder lets a shared RewardFilterDefinition stand as one of them. A
 * definition must not lead back to itself through its holders, or Evaluate would recurse without
 * end.
 */
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.Filters;

public interface IRewardFilter
{
    bool Evaluate(IRewardInstance reward);
}

/// <summary>A test of rewards that several places share.</summary>
public sealed class RewardFilterDefinition : DataAsset, IRewardFilter
{
    [Authored] private IRewardFilter? filter;

    /// <summary>The answer as long as there is no test.</summary>
    [Authored] private bool defaultValue;

    public bool Evaluate(IRewardInstance reward) => filter?.Evaluate(reward) ?? defaultValue;
}

/// <summary>Uses a shared test inside another one.</summary>
public sealed class RewardFilterDefinitionHolder : IRewardFilter
{
    [Authored] private RewardFilterDefinition? definition;

    public RewardFilterDefinitionHolder() { }
    public RewardFilterDefinitionHolder(RewardFilterDefinition definition) => this.definition = definition;

    /// <summary>
    /// Needs a definition; the default value belongs to the definition and cannot help when there
    /// is none.
    /// </summary>
    public bool Evaluate(IRewardInstance reward) => definition!.Evaluate(reward);
}

public sealed class MultiRewardFilter : IRewardFilter
{
    public enum Operation { And, Or }

    [Authored] private Operation operation;
    [Authored] private List<IRewardFilter> filters = [];

    public MultiRewardFilter() { }

    public MultiRewardFilter(Operation operation, params List<IRewardFilter> filters)
    {
        this.operation = operation;
        // Keeps a list that is passed in as it is, so later changes to it change the test.
        this.filters = filters;
    }

    public bool Evaluate(IRewardInstance reward) => Evaluate(operation, reward);

    /// <summary>
    /// Stops at the first entry that decides. With no entries And gives true and Or gives false.
    /// </summary>
    private bool Evaluate(Operation operation, IRewardInstance reward) => operation switch
    {
        Operation.And => filters.TrueForAll(filter => filter.Evaluate(reward)),
        Operation.Or => filters.Exists(filter => filter.Evaluate(reward)),
        _ => throw new ArgumentOutOfRangeException(nameof(operation), operation, null),
    };
}
