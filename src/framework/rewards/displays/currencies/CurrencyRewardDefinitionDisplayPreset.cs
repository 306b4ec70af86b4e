/*
 * Narrows a preset to certain currencies: the filter is checked first, and only what passes it
 * goes on to the base class, which asks the display in the template.
 */
using Tavu.Currency;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>A way to show rewards of the listed currencies alone, or of all but these.</summary>
public sealed class CurrencyRewardDefinitionDisplayPreset : RewardDefinitionDisplayPreset
{
    public enum CurrencyFilterMode { NoFilter, Whitelist, Blacklist }

    [Authored] public CurrencyFilterMode FilterMode;
    [Authored] public List<ABaseCurrencyDefinition> Currencies = [];

    public override bool CanDisplayRewardDefinition(IRewardDefinition? rewardDefinition)
    {
        // A reward that is no currency counts as not listed, so Whitelist refuses it and Blacklist
        // lets it pass. An empty list therefore refuses everything under Whitelist and nothing
        // under Blacklist.
        var isListed = rewardDefinition is ACurrencyRewardDefinition reward && Currencies.Exists(currency => EngineObject.Same(currency, reward.CurrencyDefinition));
        var isLeftOut = FilterMode == CurrencyFilterMode.Whitelist && !isListed || FilterMode == CurrencyFilterMode.Blacklist && isListed;
        return !isLeftOut && base.CanDisplayRewardDefinition(rewardDefinition);
    }
}
