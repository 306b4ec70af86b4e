/*
 * Decides whether a reward passes by looking up its currency in a list, which is read as allowed
 * or as barred currencies depending on the filter type.
 */
using Tavu.Currency;
using Tavu.Rewards.Filters;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

/// <summary>Passes rewards of the listed currencies, or of all currencies but these. No other reward passes.</summary>
public sealed class CurrencyRewardFilter : IRewardFilter
{
    [Authored] private ListFilterType filterType;
    [Authored] private List<ABaseCurrencyDefinition> currencyDefinitions = [];

    public CurrencyRewardFilter() { }

    public CurrencyRewardFilter(ListFilterType filterType, params List<ABaseCurrencyDefinition> currencyDefinitions)
    {
        this.filterType = filterType;
        this.currencyDefinitions = currencyDefinitions;
    }

    /// <summary>
    /// The type is tested first, so a reward without a currency fails under either filter type.
    /// With an empty list, Blacklist passes any currency reward and Whitelist none.
    /// </summary>
    public bool Evaluate(IRewardInstance reward) =>
        reward is ICurrencyRewardInstance currencyReward
            && Passes(filterType, currencyDefinitions.Exists(currency => EngineObject.Same(currency, currencyReward.CurrencyDefinition)));

    /// <summary>
    /// A filter type without a case throws rather than letting rewards through unnoticed.
    /// </summary>
    private static bool Passes(ListFilterType filterType, bool isListed) => filterType switch
    {
        ListFilterType.Blacklist => !isListed,
        ListFilterType.Whitelist => isListed,
        _ => throw new ArgumentOutOfRangeException(nameof(filterType), filterType, null),
    };
}
