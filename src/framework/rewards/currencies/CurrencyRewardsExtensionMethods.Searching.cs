/*
 * Finds currency rewards inside any reward. All searches go through Leaves, which opens joined
 * rewards at any depth and yields the single ones in order, and then filter by type and currency.
 * Methods that fill a list append to the one given, so several rewards can be gathered by passing
 * the result on to the next call.
 */
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>Searches enter joined rewards, but not offers and other holders.</summary>
public static partial class CurrencyRewardsExtensionMethods
{
    /// <summary>Appends the currency of each reward, also twice. The list is made for the first of them.</summary>
    public static List<ABaseCurrencyDefinition>? ExtractCurrencyDefinitions(this IRewardInstance? reward, List<ABaseCurrencyDefinition>? destination = null)
    {
        // A null reward is allowed, since Leaves turns it into an empty sequence. Rewards without
        // a currency are skipped.
        foreach (var found in reward.CurrencyRewards())
            if (found.CurrencyDefinition is { } currency)
                (destination ??= []).Add(currency);
        // Null if nothing was found and no list was given.
        return destination;
    }

    /// <summary>Appends the rewards of the currencies. The list is made for the first of them.</summary>
    public static List<ACurrencyRewardInstance>? ExtractSpecificCurrencyRewards(this IRewardInstance? reward, IReadOnlyList<ABaseCurrencyDefinition> currencies,
        List<ACurrencyRewardInstance>? destination = null)
    {
        // Results follow the order of the rewards, not of the currencies. A currency that is
        // listed twice adds its rewards twice.
        foreach (var found in reward.CurrencyRewards())
            foreach (var currency in currencies)
                if (EngineObject.Same(found.CurrencyDefinition, currency))
                    (destination ??= []).Add(found);
        return destination;
    }

    /// <summary>
    /// The first match in depth-first order, or null; later rewards of the same currency are not
    /// added to it.
    /// </summary>
    public static ACurrencyRewardInstance? ExtractCurrencyRewardInstance(this IRewardInstance? reward, ABaseCurrencyDefinition? currencyDefinition) =>
        reward.CurrencyRewards().FirstOrDefault(found => EngineObject.Same(found.CurrencyDefinition, currencyDefinition));

    /// <summary>
    /// Searches by the interface, so it also finds currency rewards that do not derive from
    /// ACurrencyRewardInstance.
    /// </summary>
    public static bool TryExtractCurrencyRewardInstance(this IRewardInstance? reward, ABaseCurrencyDefinition? currencyDefinition,
        [NotNullWhen(true)] out ICurrencyRewardInstance? currencyReward) =>
        (currencyReward = reward.Leaves().OfType<ICurrencyRewardInstance>().FirstOrDefault(found => EngineObject.Same(found.CurrencyDefinition, currencyDefinition))) != null;

    /// <summary>
    /// The cast is applied to the first match alone: if that is of another class the result is
    /// false, even when an int reward of the currency follows.
    /// </summary>
    public static bool TryExtractCurrencyRewardInstance(this IRewardInstance? reward, ACurrencyDefinition<int> currencyDefinition,
        [NotNullWhen(true)] out CurrencyIntRewardInstance? currencyReward) =>
        (currencyReward = reward.ExtractCurrencyRewardInstance(currencyDefinition) as CurrencyIntRewardInstance) != null;

    internal static IEnumerable<ACurrencyRewardInstance> CurrencyRewards(this IRewardInstance? reward) =>
        reward.Leaves().OfType<ACurrencyRewardInstance>();

    /// <summary>
    /// Evaluated lazily while the caller enumerates, so the joined rewards must not be added to or
    /// removed from during the loop. A joined reward is replaced by its entries and not yielded
    /// itself; null entries vanish.
    /// </summary>
    private static IEnumerable<IRewardInstance> Leaves(this IRewardInstance? reward) => reward switch
    {
        null => [],
        IMultiRewardInstance multi => multi.Rewards.SelectMany(Leaves),
        _ => [reward],
    };
}
