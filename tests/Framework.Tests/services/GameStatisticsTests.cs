/*
 * Sends game events and compares the lines that the analytics manager writes to its file. The
 * constructor fixes the run number and the played time before the manager is initialized, and both
 * numbers return in the expected lines. Tell sends an event, Lines reads the file afresh and Told
 * keeps only the named lines that the test itself caused. AssertTold joins these steps for events
 * that write exactly one line; AssertSame compares the parameters together with their order.
 */
using System.IO;
using Analytics;
using Analytics.AnalyticsEvent;
using Analytics.Events;
using InventorySystem;
using ItemRewards;
using Larkmere.Tests.Levels;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Questboard;
using Questboard.Events;
using TalentSystem;
using Tavu.Analytics;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>What those who look after the game read about it: names and numbers that their tables rely on.</summary>
public class GameStatisticsTests : LevelFixture
{
    public GameStatisticsTests()
    {
        // Expected below as runNumber 7, and the 200 seconds as timeInGame.
        SaveData.PlayerProfileData.RunStartCount = 7;
        SaveData.ApplicationData.EngagementTime.RecordedTimeSeconds = 200;
        ((OrbitanneAnalyticsManager)AGame.Service<IAnalytics>()).Initialize();
    }

    [Fact]
    public void A_run_begins_with_cards_and_talents()
    {
        // The hero CardRowan is told apart from the others, which keep their order in
        // unitsCheck_1. The second group is still written when nobody is left for it, as an empty
        // list.
        ItemInstance[] cards = [Card("CardSwordsman"), Card("CardRowan"), Card("CardBowman")];
        TalentDefinition[] talents = [Assets.Load<TalentDefinition>("TalentAttackPower")!, Assets.Load<TalentDefinition>("TalentLuckyWheel")!];
        talents[0].CurrentLevel = 2;
        // Read from the talent itself, so that the expected text follows the asset when its
        // numbers are changed.
        var value = ((AFloatTalentAttribute)talents[0].Attribute).GetValue(2);
        AssertTold(new EventRunStarted(World("World02"), 4, WorldModeDiffType.Normal, cards, talents), "runStarted", $$"""
            { "runNumber": 7, "unitsCheck_heroes": "[\"CardRowan:1:0:1\"]", "unitsCheck_1": "[\"CardSwordsman:1:0:1\",\"CardBowman:1:0:1\"]", "unitsCheck_2": "[]",
              "talentCheck_1": "[\"TalentAttackPower:2:{{value}}\",\"TalentLuckyWheel:0:True\"]", "talentCheck_2": "null", "timeInGame": 200, "stageWorld": 2, "level": 4, "gameMode": 0 }
            """);
    }

    [Fact]
    public void A_run_ends_with_what_everybody_did()
    {
        var run = new LevelRunAggregativeStats();
        run.CreateNewLocalPlayerAggStats(1);
        // Five enemies are told in pairs: 2 and 3, 4 and 5, then 6 alone in the third parameter.
        for (var enemy = 2; enemy <= 6; enemy++)
            run.AddEnemyPlayer(enemy);
        // One hero and five others. A group holds four, so the fifth, CardSpearman, opens
        // unitsRecruited_2.
        foreach (var card in new[] { "CardRowan", "CardSwordsman", "CardAxeman", "CardBowman", "CardCrossbowman", "CardSpearman" })
            run.AddEquippedCard(Assets.Load<UnitItemDefinition>(card)!);
        // Equipped cards are listed even if never recruited, with A at 0; only this one reaches 1.
        run.RegisterNewUnitRecruited(Assets.Load<UnitItemDefinition>("CardSpearman")!);
        // One turn out of the four given below makes the autoplay share 0.25.
        run.IncrementAutoplayTurns();
        run.SetLastUsedAutoplayBrain("steward");
        run.UpdateGameplayPlacementRecordTotalGemsSpend("PrisonAd", 5);
        // One event writes three lines. The calculated numbers arrive as 4 turns, 90 for the play
        // time, 1 town owned of at most 3, and research flags turned into "0,1,1". Surrender is
        // told as 2 and Hard as 1, so the numeric values of these enums are part of what is
        // checked.
        Tell(new EventRunFinished(WorldLevelResultType.Surrender, World("WorldH01"), 3, WorldModeDiffType.Hard, true, [new("PremCurr", 1), new("Gold", 30)],
            new OnEndGameCalculatedStats(4, 90, 1, 3, [false, true, true]), run));

        Assert.Equal(["gameplayPlacements", "luckyWheelInteractions", "runFinished"], Told.Select(line => (string)line["name"]!));
        Assert.Equal("plo:0|gem:0|ad:0|tgem:5", Told[0]["parameters"]!["PrisonAd"]);
        // Every place is listed in a fixed order, even though only PrisonAd was used. The first
        // parameter is passed over because it is not a place.
        Assert.Equal(["ReviveUnit", "RuinsAd", "LookoutTowerAd", "BlacksmithAd", "PrisonAd", "BarrelsAd"], ((JObject)Told[0]["parameters"]!).Properties().Skip(1).Select(one => one.Name));
        AssertSame("""{ "runNumber": 7, "baseWheel": "null", "bonusWheel": "null" }""", Told[1]);
        AssertSame("""
            { "runNumber": 7, "runResult": 2, "reward": "null", "GoldGained": 30, "double": "1|2", "timeInGame": 200, "turnsNumber": 4, "levelPlayTime": 90, "ownedTownsNumber": 1, "maxTownsNumber": 3,
              "researchTreeState": "0,1,1", "localPlayerAggStats": "[pn:1|bid:|sc:0|k:0|d:0|ua:1|bui:0]|", "compositeAdDataPerRun": "ad:0|sad:0|arpg:0|apj:0",
              "enemiesStats_1": "[pn:2|bid:|sc:0|k:0|d:0|ua:0|bui:0]|[pn:3|bid:|sc:0|k:0|d:0|ua:0|bui:0]|", "enemiesStats_2": "[pn:4|bid:|sc:0|k:0|d:0|ua:0|bui:0]|[pn:5|bid:|sc:0|k:0|d:0|ua:0|bui:0]|",
              "enemiesStats_3": "[pn:6|bid:|sc:0|k:0|d:0|ua:0|bui:0]|", "unitsRecruited_heroes": "[{\"ID\":\"CardRowan\",\"A\":0}]",
              "unitsRecruited_1": "[{\"ID\":\"CardSwordsman\",\"A\":0},{\"ID\":\"CardAxeman\",\"A\":0},{\"ID\":\"CardBowman\",\"A\":0},{\"ID\":\"CardCrossbowman\",\"A\":0}]",
              "unitsRecruited_2": "[{\"ID\":\"CardSpearman\",\"A\":1}]", "autoplayComp": "enabled:True|percent:0.25|br:steward", "stageWorld": 1, "level": 3, "gameMode": 1 }
            """, Told[2]);
    }

    [Fact]
    public void Money_is_summed_up_wherever_it_lies_in_a_reward()
    {
        // Gold is added up through the nesting, 50 and 20 making 70. The 3 medium tokens take the
        // second of three positions, and the card goes into the list of items. Kinds that are
        // absent count as zero here, because there is a reward to look through.
        var reward = new MultiRewardInstance([Pay("Gold", 50), new MultiRewardInstance([Pay("Gold", 20), Pay("TokenMedium", 3)]), new ItemRewardInstance(Card("CardBowman"))]);
        AssertTold(new EventRewardCollected(RewardType.DailyReward, reward, "Day1", IsClaimedWithMultiplier: true, Multiplier: 2), "rewardCollected", """
            { "rewardType": "DailyReward", "timeInGame": 200, "rewardName": "Day1", "double": "1|2", "GoldGained": 70, "PremCurrGained": 0, "EnergyRegenGained": 0,
              "xpTokensGained": "[\"0\",\"3\",\"0\"]", "MaterialsGained": "[\"0\",\"0\",\"0\",\"0\",\"0\",\"0\",\"0\",\"0\",\"0\"]", "KeysGained": "[\"0\",\"0\"]", "reward": "[\"CardBowman:1:0:1\"]" }
            """);
        // Summing must not write into the reward, so its first part still holds 50 and not 70.
        Assert.Equal(50, ((CurrencyIntRewardInstance)reward.Rewards[0]).Value);
    }

    /// <summary>
    /// A purchase carries no reward, so the grouped amounts are the text "null" and not lists of
    /// zeros, while the single currencies are 0. The multiplier pair reads "0|1", against "1|2" for
    /// a doubled reward. The price is told separately, as GoldSpent.
    /// </summary>
    [Fact]
    public void Without_a_reward_nothing_is_gained() => AssertTold(new EventPurchaseCompleted("1_AttackPower", PurchaseType.Talents, new CurrencyAmountInt("Gold", 300)), "purchaseCompleted", """
        { "purchaseName": "1_AttackPower", "purchaseType": "Talents", "double": "0|1", "DiamondSpent": 0, "GoldSpent": 300, "xpTokensGained": "null", "MaterialsGained": "null", "KeysGained": "null",
          "GoldGained": 0, "PremCurrGained": 0, "EnergyRegenGained": 0, "timeInGame": 200 }
        """);

    /// <summary>
    /// The missing reward leaves no parameters behind at all, unlike in a purchase; only the price
    /// of 50 is added, under DiamondSpent.
    /// </summary>
    [Fact]
    public void A_skipped_step_of_the_season_tells_its_price() =>
        AssertTold(new EventBattlePass("Tides", PremiumRewardType.Free, null, Analytics.Events.EventType.Skip, "3", new CurrencyAmountInt("PremCurr", 50)), "battlePass",
            """{ "rewardType": "Tides", "BPType": "Free", "eventType": "Skip", "timeInGame": 200, "tier": "3", "DiamondSpent": 50 }""");

    [Fact]
    public void A_better_card_tells_what_it_has_cost()
    {
        // A second instance of the same card, so that raising its level leaves the one passed as
        // the state before at level 1. The level is the last number of the card's text.
        var better = Card("CardBowman");
        better.Level = 2;
        // The costs are sorted by kind: gold as a text of its own, the material into a list, and
        // an empty list for the tokens, of which none were spent.
        AssertTold(new EventItemUpgraded("Upgrade", UpgradeType.LevelUp, Card("CardBowman"), better, 0, [new CurrencyAmountInt("Gold", 80), new CurrencyAmountInt("MaterialArcher", 4)]), "itemUpgrade", """
            { "upgradeName": "Upgrade", "upgradeType": "LevelUp", "upgradeFrom": "CardBowman:1:0:1", "upgradeTo": "CardBowman:1:0:2", "GoldSpent": "80", "MaterialSpent": "[\"MaterialArcher:4\"]",
              "TokenSpent": "[]", "ItemScrapped": 0 }
            """);
    }

    /// <summary>
    /// Completed at 160 and claimed at 200, which gives 40 to claim; received at 100, which gives
    /// 60 to resolve. Without a time of receipt timeToResolve is left out and not told as zero.
    /// </summary>
    [Theory]
    [InlineData(100L, """{ "timeToResolve": 60, "timeToClaim": 40, "questDouble": 1, "questName": "QuestEnemyKilledDaily", "resolvedFrom": "questClaim" }""")]
    [InlineData(null, """{ "timeToClaim": 40, "questDouble": 1, "questName": "QuestEnemyKilledDaily", "resolvedFrom": "questClaim" }""")]
    public void A_quest_tells_how_long_it_took_where_that_is_known(long? received, string parameters)
    {
        var quest = new Quest(Assets.Load<AQuestDefinition>("QuestEnemyKilledDaily")!);
        (quest.State.TimeReceived, quest.State.TimeCompleted) = (received, 160);
        Tell(new EventQuestClaimed(quest, IsMultipliedForAd: true));
        var told = (JObject)Told.Single()["parameters"]!;
        // Only the names and places of these last three are checked. They are then removed, so
        // that the comparison below covers just what the case spells out.
        Assert.Equal(["PremCurrGained", "GoldGained", "timeInGame"], told.Properties().TakeLast(3).Select(one => one.Name));
        // The list is completed first, since every Remove changes the object that is being read.
        foreach (var last in told.Properties().TakeLast(3).ToList())
            last.Remove();
        Assert.Equal(JObject.Parse(parameters).ToString(), told.ToString());
    }

    [Fact]
    public void Only_quests_that_the_player_gives_up_himself_are_told()
    {
        var quest = new Quest(Assets.Load<AQuestDefinition>("QuestEnemyKilledDaily")!);
        // A quest dropped because its definition is not valid writes nothing. Single further down
        // relies on that too: a line from this event would be a second one.
        Tell(new EventQuestCanceled(quest, QuestCancelSourceType.DefinitionNotValid));
        Assert.Empty(Told);
        Tell(new EventQuestCanceled(quest, QuestCancelSourceType.User));
        Assert.Equal("questCancel", Told.Single()["parameters"]!["resolvedFrom"]);
    }

    [Fact]
    public void The_purse_is_a_property_of_the_player()
    {
        AGame.Service<ICurrencyManager>().SetCurrency(new CurrencyAmountInt("Gold", 123), DirtyFlag.OnEndOfFrame);
        // A property line has no name and would be filtered out of Told, so the last raw line is
        // taken. The amount is written as text.
        var line = Lines[^1];
        Assert.Equal(("inv_coins", "123"), ((string)line["property"]!, (string)line["value"]!));
    }

    /// <summary>
    /// Reads the whole file at each access, so a result kept in a variable does not see later
    /// lines.
    /// </summary>
    private List<JObject> Lines => [.. File.ReadLines(Path.Combine(DataFolder, AnalyticsFile.FileName)).Select(JObject.Parse)];

    /// <summary>Since the game was loaded.</summary>
    private List<JObject> Told => Lines.FindAll(line => (string?)line["name"] is not (null or "new_user" or "tut_list_step_finished"));

    private static void Tell<T>(T news) where T : IEvent => VevIvaz.Tell(news);

    /// <summary>
    /// For news that write a single line; both uses of Single fail on none or on several. An event
    /// with more lines needs Tell and a look at Told by index.
    /// </summary>
    private void AssertTold<T>(T news, string name, string parameters) where T : IEvent
    {
        Tell(news);
        Assert.Equal(name, Told.Single()["name"]);
        AssertSame(parameters, Told.Single());
    }

    /// <summary>Also the order, which people read.</summary>
    private static void AssertSame(string parameters, JObject line) => Assert.Equal(JObject.Parse(parameters).ToString(Formatting.Indented), line["parameters"]!.ToString(Formatting.Indented));

    /// <summary>
    /// Makes a new instance at each call, but all of them share the loaded definition. Its lowest
    /// rarity and the two numbers appear in the expected texts as "1:0:1".
    /// </summary>
    private static ItemInstance Card(string name)
    {
        var card = Assets.Load<UnitItemDefinition>(name)!;
        return new ItemInstance(card, card.GetLowestAvailableRarity(), 1, 0);
    }

    private static IRewardInstance Pay(string currency, int amount) => new CurrencyIntRewardInstance(currency, amount);
}
