using InventorySystem.ZN_Loot.Equipment;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace InventorySystem;

public sealed partial class InventoryManager
{
    /// <summary>Pieces of a hero, which make the owned one rarer.</summary>
    public int GetItemFragments(ItemInstance forItem) => forItem.Definition == null ? 0 : GetItemFragments(forItem.Definition);
    /// <inheritdoc cref="GetItemFragments(ItemInstance)"/>
    public int GetItemFragments(ItemDefinition forItemDefinition) => Equipment.GetHeroFragment(forItemDefinition);

    /// <summary>False when the next rarity is not paid in fragments, or there is none.</summary>
    public bool TryGetFragmentsForItem(ItemInstance item, out int currentFragments, out int requiredFragments)
    {
        var isPaidInFragments = TryGetRarityUpCost(item, out var cost) && cost.Type == RarityUpType.fragments;
        (currentFragments, requiredFragments) = isPaidInFragments ? (GetItemFragments(item), cost.NumberOfFragmentsNeeded) : (0, 0);
        return isPaidInFragments;
    }

    public bool TrySpendItemFragments(ItemInstance item, int fragmentsToSpend)
    {
        if (item.Definition == null || !Equipment.TrySpendHeroFragments(item.Definition, fragmentsToSpend))
            return false;
        InvokeEquipmentChanged();
        return true;
    }

    /// <summary>What the owned hero still lacks to become as rare; false when the player does not have that hero.</summary>
    public bool TryGetFragmentsNeededForRarityUp(ItemDefinition heroItem, ItemRarityDefinition targetRarity, out int requiredFragments)
    {
        requiredFragments = 0;
        if (!HasUnlockedHero(heroItem) || GetOwnedHeroOfType(heroItem)?.Rarity is not { } owned)
            return false;
        for (var next = GetNextRarity(owned); next != null && next.CompareValue <= targetRarity.CompareValue; next = GetNextRarity(next))
            if (heroItem.RarityUpCost.OrNull()?.TryGetCostForRarityUp(next, out var cost) == true && cost.Type == RarityUpType.fragments)
                requiredFragments += cost.NumberOfFragmentsNeeded;
        requiredFragments = Math.Max(0, requiredFragments - GetItemFragments(heroItem));
        return true;
    }

    public bool HasEnoughHeroFragmentsForRarity(ItemDefinition heroItem, ItemRarityDefinition targetRarity) =>
        TryGetFragmentsNeededForRarityUp(heroItem, targetRarity, out var required) && required == 0;

    /// <summary>Gold for the next rarity, beside fragments or cards.</summary>
    public bool TryGetRarityUpGoldCost(ItemInstance item, out int goldCost)
    {
        var hasCost = TryGetRarityUpCost(item, out var cost);
        goldCost = cost.AdditionalGoldCost;
        return hasCost;
    }

    /// <param name="enchantTokenPrice">In tokens.</param>
    public bool HasEnoughCurrencyForEnchant(int enchantTokenPrice) => AGame.TryGetService(out ICurrencyManager? currencies)
        && currencies.HasEnoughCurrency(new CurrencyAmountInt(EnchantTokenRequiredCurrencyDefinition, enchantTokenPrice * CoinExpEnchantMultiplier));

    /// <summary>Changes tokens into as few units of the token currencies as possible. What is less than the smallest is lost.</summary>
    public MultiRewardInstance GetTokenRewardsOfValue(int value)
    {
        var reward = new MultiRewardInstance();
        foreach (var currency in tokenCurrencies.OrderByDescending(currency => currency.TokenValue))
        {
            reward.SimplifyAndAdd(new CurrencyIntRewardInstance(currency, value / currency.TokenValue));
            value %= currency.TokenValue;
        }
        return reward;
    }

    private int GetFragmentsForSecondHero(ItemInstance heroItem) =>
        !IsPremiumUnit(heroItem.Definition!) ? 1 : TryGetFragmentsNeededForRarityUp(heroItem.Definition!, heroItem.Rarity!, out var lacking) ? lacking : 0;

    private static bool TryGetRarityUpCost(ItemInstance item, out RarityUpCost cost)
    {
        cost = default;
        return item.GetNextRarity is { } next && item.Definition!.RarityUpCost.OrNull()?.TryGetCostForRarityUp(next, out cost) == true;
    }
}
