/*
 * Turns what the player does outside matches (quests, achievements, season steps, rewards,
 * purchases, upgrades, ratings and cross promotion) into analytics events. Each handler takes one
 * game event, builds its parameter table and passes it to LogEvent under one of the names below.
 * RegisterListeners hooks the handlers up, so they run only after Initialize. A table may hold
 * null entries for what is not known, and CloudServicesAnalyticsImplementation leaves those out.
 */
using Questboard;
using Questboard.Events;
using Tavu.Analytics;

namespace Analytics;

public sealed partial class OrbitanneAnalyticsManager
{
    private const string EventQuestResultName = "questResult";
    private const string EventAchievementResultName = "achievementResult";
    /// <summary>
    /// This constant and several below share their name with an event struct. As a parameter type
    /// the name means the struct, but inside the class body as a value it means this string.
    /// </summary>
    private const string EventBattlePass = "battlePass";
    private const string EventRewardCollected = "rewardCollected";
    private const string EventPurchaseCompleted = "purchaseCompleted";
    private const string EventItemUpgraded = "itemUpgrade";
    private const string EventRatingInteraction = "ratingInteraction";
    private const string EventCrossPromoInteraction = "crossPromoInteraction";
    /// <summary>
    /// This name and the next are sent from handlers set up in WhenCreated, not in
    /// RegisterListeners, and carry only the time in game.
    /// </summary>
    private const string EventNewUserMigration = "newUserMigrationInteraction";
    private const string EventUploadMigration = "migrationUploadInteraction";

    /// <summary>
    /// The times are subtracted from Engagement.Time, so they must be seconds of play as well, not
    /// clock time. Received at 100, completed at 160 and claimed at 200 gives timeToResolve 60 and
    /// timeToClaim 40. If either end is null, ParamSpan yields null, while a span of 0 is still
    /// sent.
    /// </summary>
    private void OnQuestClaimed(EventQuestClaimed e)
    {
        var state = e.Quest.State;
        LogEvent(EventQuestResultName, [
            ParamSpan("timeToResolve", state.TimeReceived, state.TimeCompleted),
            ParamSpan("timeToClaim", state.TimeCompleted, Engagement.Time),
            Param("questDouble", e.IsMultipliedForAd ? 1 : 0),
            .. ParamsQuest(e.Quest, "questClaim"),
        ]);
    }

    /// <summary>Only what the player did himself.</summary>
    private void OnQuestCanceled(EventQuestCanceled e)
    {
        // Here timeToResolve runs up to the present moment instead of TimeCompleted, and there is
        // no timeToClaim.
        if (e.QuestCancelSource == QuestCancelSourceType.User)
            LogEvent(EventQuestResultName, [ParamSpan("timeToResolve", e.Quest.State.TimeReceived, Engagement.Time), .. ParamsQuest(e.Quest, "questCancel")]);
    }

    /// <summary>
    /// Claims and cancels go out under the same event name, so resolvedFrom is what tells them
    /// apart. The completion reward is read for a canceled quest too, so its amounts there do not
    /// show that anything was paid.
    /// </summary>
    private AnalyticsParameter?[] ParamsQuest(Quest quest, string resolvedFrom)
    {
        var reward = quest.GetCompletionReward();
        return [
            Param("questName", quest.Definition.ID),
            Param("resolvedFrom", resolvedFrom),
            ParamCurrencySingleReward(PremiumCurrency, reward),
            ParamCurrencySingleReward(SoftCurrency, reward),
            ParamTimeInGame,
        ];
    }

    /// <summary>
    /// The level is read from the state when this handler runs, so it depends on whether the event
    /// is raised before or after the state moves on.
    /// </summary>
    private void OnAchievementClaimed(EventAchievementClaimed e)
    {
        var (deed, state) = (e.IncrementalQuest, e.IncrementalQuest.State);
        var reward = deed.GetCompletionReward();
        LogEvent(EventAchievementResultName, [
            ParamSpan("timeToResolve", state.TimeReceived, state.TimeCompleted),
            ParamSpan("timeToClaim", state.TimeCompleted, Engagement.Time),
            Param("achievementDouble", e.IsMultipliedForAd ? 1 : 0),
            Param("achievementName", deed.Definition.ID),
            Param("resolvedFrom", "achievementClaim"),
            Param("level", state.CurrentLevel),
            ParamCurrencySingleReward(PremiumCurrency, reward),
            ParamCurrencySingleReward(SoftCurrency, reward),
            ParamTimeInGame,
        ]);
    }

    /// <summary>
    /// A skip reports what was spent, and any other event type reports what was gained, so a new
    /// EventType value would fall into the second branch. The cast gives the conditional its array
    /// type, which collection expressions alone do not have.
    /// </summary>
    private void OnBattlePass(EventBattlePass e) => LogEvent(EventBattlePass, [
        Param("rewardType", e.SeasonID),
        Param("BPType", e.BpType.ToString()),
        Param("eventType", e.EType.ToString()),
        ParamTimeInGame,
        Param("tier", e.Tier),
        .. e.EType == Events.EventType.Skip
            ? [ParamCurrencySpent("DiamondSpent", PremiumCurrency, e.CurrencySpent)]
            : (AnalyticsParameter[])[ParamItemReward(e.RewardAmount), .. ParamsGained(e.RewardAmount), .. ParamsGroupsGained(e.RewardAmount)],
    ]);

    /// <summary>
    /// The waiting time comes ready in seconds with the event and is not measured by ParamSpan.
    /// Null leaves the parameter out, whereas 0 is sent.
    /// </summary>
    private void OnRewardCollected(EventRewardCollected e) => LogEvent(EventRewardCollected, [
        Param("rewardType", e.Type.ToString()),
        ParamTimeInGame,
        Param("rewardName", e.RewardName),
        e.TimeToClaim is { } seconds ? Param("timeToClaim", seconds) : null,
        ParamRewardMultiplication(e.IsClaimedWithMultiplier, e.Multiplier),
        .. ParamsGained(e.Rewards),
        .. ParamsGroupsGained(e.Rewards),
        ParamItemReward(e.Rewards),
    ]);

    /// <summary>
    /// CurrencySpent holds one amount at most, and it is offered to both currency parameters. It is
    /// null when the payment was of another kind.
    /// </summary>
    private void OnPurchaseCompleted(EventPurchaseCompleted e) => LogEvent(EventPurchaseCompleted, [
        Param("purchaseName", e.PurchaseName),
        Param("purchaseType", e.Type.ToString()),
        ParamRewardMultiplication(e.IsClaimedWithMultiplier, e.Multiplier),
        ParamCurrencySpent("DiamondSpent", PremiumCurrency, e.CurrencySpent),
        ParamCurrencySpent("GoldSpent", SoftCurrency, e.CurrencySpent),
        .. ParamsGroupsGained(e.RewardAmount),
        .. ParamsGained(e.RewardAmount),
        ParamTimeInGame,
    ]);

    /// <summary>
    /// ItemFrom must still describe the card before the change, because both texts are made only
    /// now. CurrenciesSpend may be empty, as the shorter constructor of the event makes it.
    /// </summary>
    private void OnItemUpgrade(EventItemUpgraded e) => LogEvent(EventItemUpgraded, [
        Param("upgradeName", e.EventName),
        Param("upgradeType", e.Type.ToString()),
        Param("upgradeFrom", CreateItemDescFromInstance(e.ItemFrom)),
        Param("upgradeTo", CreateItemDescFromInstance(e.ItemTo)),
        ParamCurrencySpentMultAsSingle("GoldSpent", SoftCurrency, e.CurrenciesSpend),
        ParamCurrencySpentMult("MaterialSpent", MaterialCurrencies, e.CurrenciesSpend),
        ParamCurrencySpentMult("TokenSpent", TokenCurrencies, e.CurrenciesSpend),
        Param("ItemScrapped", e.ItemsScrapped),
    ]);

    /// <summary>
    /// The enum names themselves are sent, so renaming a member changes the reported values.
    /// </summary>
    private void OnRatingInteraction(EventRatingInteraction e) => LogEvent(EventRatingInteraction, [
        ParamTimeInGame,
        Param("ratingType", e.Type.ToString()),
        Param("ratingResult", e.Result.ToString()),
    ]);

    /// <summary>
    /// The counts are turned into text first, unlike ItemScrapped above, so sending them as numbers
    /// would change the type of the collected values.
    /// </summary>
    private void OnCrossPromotionInteraction(EventCrossPromotionInteraction e) => LogEvent(EventCrossPromoInteraction, [
        ParamTimeInGame,
        Param("appPackage", e.AppPackage),
        Param("appImpressions", e.AppImpressions.ToString()),
        Param("overallImpressions", e.OverallImpressions.ToString()),
        Param("interactionsCount", e.InteractionsCount.ToString()),
    ]);

    /// <summary>Seconds of play between two moments; left out where one of them is not known.</summary>
    private AnalyticsParameter? ParamSpan(string name, long? from, long? to) => to - from is { } seconds ? Param(name, seconds) : null;
}
