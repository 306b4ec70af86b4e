using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

public delegate MultiRewardInstance MultiRewardInstanceFactory();

/// <summary>Makes rewards of lists of definitions, and looks into rewards that hold others.</summary>
public static class RewardUtils
{
    public static MultiRewardInstance DefaultMultiRewardInstanceFactory() => new();

    /// <inheritdoc cref="ToRewardInstance(IReadOnlyList{IRewardDefinition}, MultiRewardInstanceFactory, bool)"/>
    public static IRewardInstance? ToRewardInstance(this IReadOnlyList<IRewardDefinition>? definitions, bool returnNullIfNoneGenerated) =>
        definitions.ToRewardInstance(DefaultMultiRewardInstanceFactory, returnNullIfNoneGenerated);

    /// <summary>One reward out of all that the definitions give this time; null without definitions.</summary>
    /// <param name="returnNullIfNoneGenerated">Otherwise an empty reward tells that luck gave nothing.</param>
    public static IRewardInstance? ToRewardInstance(this IReadOnlyList<IRewardDefinition>? definitions, MultiRewardInstanceFactory factory, bool returnNullIfNoneGenerated)
    {
        if (definitions is not { Count: > 0 })
            return null;
        var rewards = definitions.ToRewardInstanceList();
        if (rewards == null)
            return returnNullIfNoneGenerated ? null : new EmptyRewardInstance();
        if (definitions.Count == 1)
            return rewards[0];
        var multi = factory();
        rewards.ForEach(reward => multi.AddReward(reward));
        return multi;
    }

    /// <summary>Appends what the definitions give. The list is made for the first of them.</summary>
    public static List<IRewardInstance>? ToRewardInstanceList(this IReadOnlyList<IRewardDefinition>? definitions, List<IRewardInstance>? destination = null)
    {
        foreach (var definition in definitions ?? [])
            if (definition?.TryCreateReward(out var reward) == true)
                (destination ??= []).Add(reward);
        return destination;
    }

    /// <summary>Lets a reward be claimed again.</summary>
    public static void ResetClaimedState(this IRewardInstance reward)
    {
        if (reward is IRewardInstanceHolder { RewardInstance: { } held })
            held.ResetClaimedState();
        if (reward is IMultiRewardInstance multi)
            multi.Rewards.ForEach(ResetClaimedState);
        reward.IsClaimed = false;
    }

    /// <summary>The single rewards in what holds or joins them; one of them alone as it is, several as one new reward.</summary>
    public static IRewardInstance FlattenRewardInstance(this IRewardInstance? reward) => reward.FlattenRewardInstanceToList() switch
    {
        [] => new EmptyRewardInstance(),
        [var only] => only,
        var several => new MultiRewardInstance(several),
    };

    public static List<IRewardInstance> FlattenRewardInstanceToList(this IRewardInstance? reward, List<IRewardInstance>? destination = null)
    {
        destination ??= [];
        while (reward is IRewardInstanceHolder holder)
            reward = holder.RewardInstance;
        if (reward is IMultiRewardInstance multi)
            foreach (var entry in multi.Rewards)
                entry.FlattenRewardInstanceToList(destination);
        else if (reward != null)
            destination.Add(reward);
        return destination;
    }

    /// <summary>Appends all rewards of a kind, inner ones first. The list is made for the first of them.</summary>
    public static List<T>? ExtractRewardInstanceType<T>(this IRewardInstance? reward, List<T>? destination = null) where T : class =>
        reward.ExtractRewardInstanceType(int.MaxValue, destination);

    /// <inheritdoc cref="ExtractRewardInstanceType{T}(IRewardInstance, List{T})"/>
    /// <param name="maxMultiRewardDepth">How many levels of joined rewards are entered.</param>
    public static List<T>? ExtractRewardInstanceType<T>(this IRewardInstance? reward, int maxMultiRewardDepth, List<T>? destination = null) where T : class =>
        Extract(reward, maxMultiRewardDepth, [], destination);

    /// <summary>Appends all rewards of a kind. Joined rewards of the given types are left out with all that they hold.</summary>
    public static List<T>? FilteredExtractRewardInstanceType<T>(this IRewardInstance? reward, List<T>? destination, params Type[] filterMultiRewardTypes) where T : class =>
        Extract(reward, int.MaxValue, filterMultiRewardTypes, destination);

    /// <summary>The definitions of a kind, level by level.</summary>
    /// <param name="maxDepth">0 for the definition alone, 1 for its entries too.</param>
    public static IEnumerable<T> RewardDefinitionType<T>(this IRewardDefinition? definition, int maxDepth) where T : class
    {
        List<IRewardDefinition?> level = [definition];
        for (var depth = 0; depth <= maxDepth && level.Count > 0; depth++)
        {
            foreach (var match in level.OfType<T>())
                yield return match;
            level = [.. level.OfType<MultiRewardDefinition>().SelectMany(multi => multi.RewardDefinitions)];
        }
    }

    private static List<T>? Extract<T>(IRewardInstance? reward, int depth, Type[] leftOut, List<T>? destination) where T : class
    {
        if (reward is IRewardInstanceHolder holder)
            destination = Extract(holder.RewardInstance, int.MaxValue, leftOut, destination);
        if (reward is IMultiRewardInstance multi)
        {
            if (Array.Exists(leftOut, type => type.IsInstanceOfType(reward)))
                return destination;
            for (var i = 0; depth > 0 && i < multi.Rewards.Count; i++)
                destination = Extract(multi.Rewards[i], depth - 1, leftOut, destination);
        }
        if (reward is T match)
            (destination ??= []).Add(match);
        return destination;
    }
}
