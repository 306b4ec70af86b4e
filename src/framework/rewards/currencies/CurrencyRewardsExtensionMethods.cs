using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>Makes currency rewards, and finds, adds up and multiplies those inside any reward.</summary>
public static partial class CurrencyRewardsExtensionMethods
{
    public static CurrencyIntRewardInstance ToRewardInstance(this CurrencyAmount<int> amount) => new(amount);
    public static CurrencyDoubleRewardInstance ToRewardInstance(this CurrencyAmount<double> amount) => new(amount);

    /// <summary>Null for no amount.</summary>
    public static ACurrencyRewardInstance? ToRewardInstance(this ICurrencyAmount? amount) => amount switch
    {
        CurrencyAmount<int> whole => new CurrencyIntRewardInstance(whole),
        CurrencyAmount<double> real => new CurrencyDoubleRewardInstance(real),
        _ => null,
    };

    public static IRewardInstance ToRewardInstance(this ICurrencyRewardDefinition definition) => definition.CreateReward();

    /// <summary>Null without definitions. What luck did not give is an empty reward among the others.</summary>
    public static IRewardInstance? ToRewardInstance(this IReadOnlyList<ICurrencyRewardDefinition>? definitions) =>
        definitions is [var only] ? only.CreateReward() : definitions.ToRewardInstanceAppend(null);

    /// <summary>Appends to the reward, or makes one. Null without definitions.</summary>
    public static MultiRewardInstance? ToRewardInstanceAppend(this IReadOnlyList<ICurrencyRewardDefinition>? definitions, MultiRewardInstance? multiReward)
    {
        if (definitions is not { Count: > 0 })
            return null;
        multiReward ??= new MultiRewardInstance();
        foreach (var definition in definitions)
            multiReward.AddReward(definition.CreateReward());
        return multiReward;
    }

    /// <summary>Null for no currency.</summary>
    public static ACurrencyRewardInstance? CreateCurrencyRewardInstance(ABaseCurrencyDefinition? currencyDefinition, long amount) => currencyDefinition switch
    {
        ACurrencyDefinition<int> => new CurrencyIntRewardInstance(currencyDefinition, (int)amount),
        ACurrencyDefinition<double> => new CurrencyDoubleRewardInstance(currencyDefinition, amount),
        _ => null,
    };

    /// <summary>Lets the screen catch up with all that was claimed silently: the amounts fly in from a place in the world.</summary>
    public static void AnimateClaimedCurrencies(this IRewardInstance? reward, Vector3 fromPosition)
    {
        foreach (var currencyReward in reward.FlattenRewardInstanceToList().OfType<ICurrencyRewardInstance>())
            if (currencyReward.IsClaimed)
                currencyReward.UpdateCurrencyDisplayValue?.Animate(fromPosition, 0);
    }
}
