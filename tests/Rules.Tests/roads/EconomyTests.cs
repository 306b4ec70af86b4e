/*
 * Plays the economy without playing matches: Win books a victory, takes everything it pays, and
 * lets Spend use it up before the next one. Every sixth victory starts a new day, whose gifts
 * LiveThroughDay takes first. All income goes through Take, which adds the gained gold to _earned,
 * while Spend counts bought levels in _levels. After each isle the test writes a line of figures
 * and checks that gold, levels and material stayed within bounds. Inventory, purse and the count
 * of victories carry over from isle to isle.
 */
using InventorySystem;
using ItemRewards;
using Larkmere.Tests.Levels;
using Questboard;
using Shop;
using TalentSystem;
using Tavu.Purchasing;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.TurnBasedGame.Research;
using Xunit;
using Xunit.Abstractions;

namespace Larkmere.Tests.Roads;

/// <summary>
/// A player goes from isle to isle with six victories a day, takes what each day brings, and spends it on his army: first levels, then talents, then stars and rarities.
/// The test writes down what came of it, for whoever changes prices or pay.
/// </summary>
public class EconomyTests(ITestOutputHelper output) : LevelFixture
{
    private const int LevelsPerIsle = 10, VictoriesPerDay = 6, QuestsPerDay = 3, GoldOfWheel = 140;

    private int _victories, _earned, _levels;

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
    private static TalentManager Talents => AGame.Service<TalentManager>();
    private static PlayerManager Player => AGame.Service<PlayerManager>();
    private static int Gold => Owned("CurrencyGold");
    private static List<ItemInstance> Army => [.. Inventory.GetAllEquipped().Select(pair => pair.Item)];

    [Fact]
    public void On_every_isle_gold_and_material_have_a_use_and_neither_runs_dry()
    {
        output.WriteLine("isle | gold for a victory | other gold | price of a level | levels bought | best five | material left for");
        foreach (var isle in Worlds.GetWorlds(WorldModeDiffType.Normal))
        {
            isle.WorldData.Unlocked = true;
            Host.Step();
            (_earned, _levels) = (0, 0);
            for (var number = 1; number <= LevelsPerIsle; number++)
                Win(isle, number);

            // The average pay of the isle's ten levels, in whole gold. It is also the bound for
            // what may be left in the purse below.
            var victory = Enumerable.Range(1, LevelsPerIsle).Sum(number => Player.GetCurrentAfterMatchMetaCurrReward(isle.UniqueID, number).Value) / LevelsPerIsle;
            Inventory.GetAverageTopLevelOfEquippedItems(5, out var best, out _);
            var (price, material) = PriceOfLevel(Army[0], best);
            // How many more levels the material in stock would pay for, averaged over the equipped
            // cards. One price serves for all of them: that of the first card at the average level
            // of the best five.
            var waiting = Army.Average(card => (float)Owned(card.Definition!.Type!.UpgradeMaterial!.AssetName) / material);
            output.WriteLine($"{isle.WorldNumber} | {victory} | {(_earned - victory * LevelsPerIsle) / LevelsPerIsle} | {price} | {_levels} | {best} | {waiting:0.0} levels");
            // At most one victory's gold may lie unused, between 5 and 50 levels must have been
            // bought on the isle, and material may wait for 5 levels at most.
            Assert.InRange(Gold, 0, victory);
            Assert.InRange(_levels, LevelsPerIsle / 2, 5 * LevelsPerIsle);
            Assert.InRange(waiting, 0, 5);
        }
    }

    private static (int Gold, int Material) PriceOfLevel(ItemInstance card, int level)
    {
        // The price is asked for the level to be reached, hence one above the present level.
        card.Definition!.Type!.GetPriceForUpgrade(level + 1, out var material, out var gold);
        return (gold.Value, material.Value);
    }

    private void Win(WorldDefinition isle, int number)
    {
        // The count is raised before the day is worked out: the first victory gives 1 / 6 = day 0,
        // the seventh 7 / 6 = day 1.
        if (_victories++ % VictoriesPerDay == 0)
            LiveThroughDay(_victories / VictoriesPerDay);
        isle.WorldData.AddLevelData(number - 1, 10, won: true);
        isle.WorldData.LevelsCompleted = number;
        Player.AddExperience(Player.GetCurrentAfterMatchXPReward(isle.UniqueID, number));
        Take(new CurrencyIntRewardInstance(Player.GetCurrentAfterMatchMetaCurrReward(isle.UniqueID, number)));
        if (AGame.Service<PlayerAttributesManager>().LocalLuckyWheel.CurrentValue)
            Take(new CurrencyIntRewardInstance(Player.KeepWorth(new(Assets.Load<CurrencyDefinitionInt>("CurrencyGold"), GoldOfWheel))));
        // The chest is noted as opened and its reward taken at once, without a slot or a waiting
        // time.
        var chests = AGame.Service<TimedChestsManager>();
        var chest = chests.GetChestOfferByID(chests.GetChestIDByCondition())!;
        SaveData.ApplicationData.TimedChestsSO.RegisterChestOffer("opened", chest);
        Take(chest.RewardDefinition.CreateReward());
        foreach (var stage in isle.Rewards.Definitions.Where(stage => stage.LevelsCompletedNeeded == number))
            Take(stage.Reward.CreateReward());
        Spend();
    }

    private void LiveThroughDay(int day)
    {
        Host.Step();
        Take(AGame.Service<DailyRewardManager>().GetRewardForDay(day).CreateReward());
        Take(Assets.Load<ChestDefinition>("ChestRare")!.GetChestRewardInstance());
        for (var quest = 0; quest < QuestsPerDay; quest++)
            TakeForQuest("PayQuestDaily");
        // Weekly pay comes on days 1, 3, 5 and so on, thus every other day.
        if (day % 2 == 1)
            TakeForQuest("PayQuestWeekly");
    }

    private void TakeForQuest(string pay)
    {
        var reward = Assets.Load<SharedReward>(pay)!.CreateReward();
        // Multiplied before it is claimed, including currencies nested in other rewards, because
        // Take pays out what it is given.
        reward.MultiplyCurrencies(AGame.Service<QuestboardManager>().GetWorldProgressRewardMultiplier(), includeNestedCurrencies: true);
        Take(reward);
    }

    private void Take(IRewardInstance reward)
    {
        // The difference in the purse also catches gold that comes out of chests and nested
        // rewards. Nothing is spent in between, so it is pure income.
        var before = Gold;
        Assert.True(AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(reward, claimAllCondition: false));
        _earned += Gold - before;
    }

    private void Spend()
    {
        // The best card of a type is the one with the highest rarity, then grade, then level. It
        // is put on only if it is not worn already.
        foreach (var type in Inventory.GetEquipableItemTypes(ItemType.all))
            if (Inventory.GetItemsOfType(type, includeEquipped: true).MaxBy(card => (card.Rarity!.CompareValue, card.Grade, card.Level)) is { } best && !Inventory.IsItemEquipped(best))
                Inventory.SetItemEquipped(type.AllowedSlots[0], best);
        // Any stops at the first success, so each round buys one level for the lowest card that
        // can be upgraded, and the next round sorts anew. It ends when no card can be upgraded.
        while (Army.OrderBy(card => card.Level).Any(Inventory.TryUpgrade))
            _levels++;
        // The loop has no body: the condition itself buys one talent after another until none is
        // left to upgrade or the price cannot be paid.
        while (Talents.CanUpgradeTalents && Trade.TryBuy(Talents.GetCurrentPrice(), () => Talents.UpgradeTalent(Talents.GetTalentForUpgrade()!))) { }
        foreach (var card in Army.Where(card => card.CanEnchantGrade).OrderBy(card => card.Grade))
        {
            // Feeds spare cards of lower rarity one at a time, from the end of the sorted list,
            // until none is left or the enchantment is refused.
            while (Inventory.GetSortedInventoryToShow(spare => spare.Rarity!.CompareValue < card.Rarity!.CompareValue).LastOrDefault() is { } spare && Inventory.TryEnchant(card, [], [spare], out _)) { }
            // Uses as many tokens as are owned and can be paid for. With 1000 gold, a multiplier
            // of 2 and a token value of 100, that would be 1000 / 2 / 100 = 5 at most; zero skips
            // the token.
            foreach (var token in Inventory.AllTokenCurrencies)
                if (Math.Min(Owned(token.AssetName), Gold / InventoryManager.CoinExpEnchantMultiplier / token.TokenValue) is > 0 and var count)
                    Inventory.TryEnchant(card, [new(token, count)], [], out _);
            if (card.CanEnchantRarity && Inventory.GetCardsForRarityUp(card, out _) is { Count: >= InventoryManager.CardsForRarity } same)
                Inventory.TryRaiseRarity(card, same[^InventoryManager.CardsForRarity..], out _);
        }
    }
}
