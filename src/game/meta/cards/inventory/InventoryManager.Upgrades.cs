using Analytics;
using ItemRewards;
using Questboard.Events;
using Tavu.Purchasing;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace InventorySystem;

/// <summary>Each way to better a card checks everything first; then it pays, changes the card and tells, in one frame: a kill keeps both or neither.</summary>
public sealed partial class InventoryManager
{
    /// <summary>So many cards are given for the next rarity of another one.</summary>
    public const int CardsForRarity = 2;

    public bool TryUpgrade(ItemInstance item)
    {
        item.Definition!.Type!.GetPriceForUpgrade(item.Level + 1, out var materials, out var coins);
        var before = item.GetCopy();
        if (!item.CanUpgrade || !Trade.TryBuy([coins, materials], item.Upgrade))
            return false;
        VevIvaz.Tell(new EventItemUpgraded("Upgrade", UpgradeType.LevelUp, before, item, 0, [coins, materials]));
        VevIvaz.Tell(new EventQuestboardUnitUpgrade());
        return true;
    }

    /// <summary>Heroes become rarer with fragments and gold.</summary>
    public bool TryRaiseHero(ItemInstance hero)
    {
        if (!hero.CanEnchantRarity || !TryGetFragmentsForItem(hero, out var owned, out var needed) || owned < needed)
            return false;
        return Trade.TryBuy(GetHeroPrice(hero), () =>
        {
            TrySpendItemFragments(hero, needed);
            hero.EnchantRarity();
        });
    }

    /// <summary>The gold for the next rarity of a hero.</summary>
    public CurrencyAmountInt GetHeroPrice(ItemInstance hero) => new(UpgradeRequiredCurrencyDefinition, TryGetRarityUpGoldCost(hero, out var gold) ? gold : 0);

    /// <summary>What tokens and cards are worth for the grades of another card.</summary>
    public static int GetTokenValue(IEnumerable<CurrencyAmountInt> tokens, IEnumerable<ItemInstance> cards) =>
        tokens.Sum(token => token.Value * ((TokenCurrencyDefinition)token.CurrencyDefinition!).TokenValue) + cards.Sum(card => card.GetTotalExpTokenValue());

    /// <summary>The gold for so many tokens. What the card has no use for is free.</summary>
    public CurrencyAmountInt GetEnchantPrice(ItemInstance item, int tokenValue) =>
        new(EnchantTokenRequiredCurrencyDefinition, Math.Min(item.GetNeededTokensForMaxUpgrade(), tokenValue) * CoinExpEnchantMultiplier);

    /// <summary>Brings a card nearer to its next grades.</summary>
    /// <param name="cards">They are gone afterwards.</param>
    /// <param name="payBack">What was too much, and the material that the cards had cost; it is paid, and waits to be shown.</param>
    public bool TryEnchant(ItemInstance item, IReadOnlyList<CurrencyAmountInt> tokens, IReadOnlyList<ItemInstance> cards, out MultiRewardInstance? payBack)
    {
        payBack = null;
        var value = GetTokenValue(tokens, cards);
        if (!item.CanEnchantGrade || value <= 0 || !CanBeGiven(cards, item))
            return false;
        if (!AGame.Service<ICurrencyManager>().HasEnoughCurrency(tokens))
        {
            Debug.LogError("Not enough tokens!");
            return false;
        }
        var state = new EnchantmentHelper(item) { SelectedTokens = value }.GetCurrentState();
        CurrencyAmountInt[] price = [GetEnchantPrice(item, value), .. tokens];
        var isFull = state.CurrentGrade == item.MaxGrade;
        var before = item.GetCopy();
        if (!Trade.TryBuy(price, () => item.Enchant(state.CurrentGrade, isFull || state.CurrentProgress >= state.NextNeededValue ? 0 : (int)state.CurrentProgress)))
            return false;
        payBack = GiveAway(cards, isFull ? (int)state.CurrentProgress - state.NextNeededValue : 0);
        VevIvaz.Tell(new EventItemUpgraded("Enhance", UpgradeType.Enhance, before, item, cards.Count, price));
        VevIvaz.Tell(new EventQuestboardUnitStarUp(item.Grade - before.Grade));
        return true;
    }

    /// <summary>The unused cards that can be given for the next rarity of a basic unit.</summary>
    public List<ItemInstance> GetCardsForRarityUp(ItemInstance item, out RarityUpType type)
    {
        type = TryGetRarityUpCost(item, out var cost) ? cost.Type : RarityUpType.fragments;
        if (type == RarityUpType.fragments)
        {
            Debug.LogError("Invalid rarity up type for unit");
            return [];
        }
        var needsSameUnit = type == RarityUpType.sameItems;
        return GetSortedInventoryToShow(other => other != item && other.Rarity == item.Rarity && (!needsSameUnit || other.Definition == item.Definition));
    }

    /// <summary>The next rarity of a basic unit, for two other cards.</summary>
    /// <inheritdoc cref="TryEnchant"/>
    public bool TryRaiseRarity(ItemInstance item, IReadOnlyList<ItemInstance> cards, out MultiRewardInstance? payBack)
    {
        payBack = null;
        if (!item.CanEnchantRarity)
        {
            Debug.LogError("Cannot enchant rarity!");
            return false;
        }
        if (cards.Count != CardsForRarity || !CanBeGiven(cards, item) || cards.Except(GetCardsForRarityUp(item, out _)).Any())
            return false;
        var before = item.GetCopy();
        item.EnchantRarity();
        payBack = GiveAway(cards, 0);
        VevIvaz.Tell(new EventItemUpgraded("RarityEnhance", UpgradeType.RarityEnhance, before, item, cards.Count));
        VevIvaz.Tell(new EventQuestboardUnitRarityUp());
        return true;
    }

    /// <summary>Each of them once, and none that is equipped.</summary>
    private static bool CanBeGiven(IReadOnlyList<ItemInstance> cards, ItemInstance item) =>
        !cards.Contains(item) && cards.Distinct().Count() == cards.Count && !cards.Except(Equipment.Inventory).Any();

    private MultiRewardInstance? GiveAway(IReadOnlyList<ItemInstance> cards, int surplusTokens)
    {
        var reward = GetTokenRewardsOfValue(surplusTokens);
        foreach (var card in cards)
        {
            reward.SimplifyAndAdd(new CurrencyIntRewardInstance(card.GetInvestedMaterials()));
            DestroyItem(card);
        }
        if (reward.Rewards.Count == 0)
            return null;
        if (AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(reward, claimAllCondition: true))
            return reward;
        Debug.LogError("[Enchanting] Unable to claim all rewards");
        return null;
    }
}
