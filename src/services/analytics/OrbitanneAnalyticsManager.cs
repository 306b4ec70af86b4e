using Tavu.Adverts;
using Tavu.Analytics;

namespace Analytics;

/// <summary>
/// Tells those who look after the game how it is played. What happens becomes an event with a table of parameters: that of a match in the part
/// "Matches", all else in "Progress"; "Formats" says how cards, talents and money are written.
/// </summary>
public sealed partial class OrbitanneAnalyticsManager : BaseAnalyticsManager
{
    private const string EventNewUser = "new_user";
    private const string EventVideoAdWatchName = "video_ad_watched";
    private const string EventVideoAdCancelName = "video_ad_cancel";
    private const string EventVideoAdPaidSkip = "video_ad_paid_skip";
    private const string EventTutorialListsName = "tut_list_step_finished";
    private const string EventSpecialPopupOfferName = "special_popup_offer_result";

    private const string UserPropRewAdsWatched = "ads_watched_rew";
    private const string UserPropInventoryCoins = "inv_coins";
    private const string UserPropInventoryGems = "inv_gems";
    private const string UserPropInventoryBread = "inv_bread";
    private const string UserPropMaxWorld = "maxWorld";
    private const string UserPropMaxWorldLevel = "maxWorldLevel";

    [Authored] private CurrencyDefinitionInt PremiumCurrency = null!;
    [Authored] private CurrencyDefinitionInt SoftCurrency = null!;
    [Authored] private CurrencyDefinitionInt EnergyCurrency = null!;
    /// <summary>Whether the first match will come: then its steps are counted from the loading on.</summary>
    [Authored] private ICondition InitialMatchStartCondition = null!;

    /// <summary>From now on it listens to the game.</summary>
    public void Initialize()
    {
        RegisterListeners();
        if (InitialMatchStartCondition.Evaluate())
            LogFinishedTutorialStep("Loading_Started");
    }

    public void LogFinishedTutorialStep(string stepIdentifier) => LogEvent(EventTutorialListsName, "stepEnd", stepIdentifier);

    /// <summary>The player has paid to get there what a song would have brought.</summary>
    public void RewardedVideoPaidSkip(string locationSkipID) => LogEvent(EventVideoAdPaidSkip, "paidcontext", locationSkipID);

    /// <param name="result">Whether the player has bought what was offered.</param>
    public void LogSpecialPopupOfferResult(SpecialPopupOfferType offerType, bool result) => LogEvent(EventSpecialPopupOfferName, "popupOffer", $"{offerType}_{result}");

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The login runs while the game loads, and may be over before anything can be told.
        RegisterEventHandler<EventNewUserMigrationInteraction>(_ => LogLogin(EventNewUserMigration));
        RegisterEventHandler<EventMigrationUploadInteraction>(_ => LogLogin(EventUploadMigration));

        void LogLogin(string eventName) => AGame.WhenService<IAnalytics>().Then(_ => LogEvent(eventName, [ParamTimeInGame]));
    }

    private void RegisterListeners()
    {
        if (AGame.TryGetService(out IAds? ads))
            RegisterSignalListener(ads.OnRewardedVideoResultSignal, OnRewardedVideoResult);
        RegisterInventory(SoftCurrency, UserPropInventoryCoins);
        RegisterInventory(PremiumCurrency, UserPropInventoryGems);
        RegisterInventory(EnergyCurrency, UserPropInventoryBread);

        RegisterEventHandler<EventRunStarted>(OnRunStarted);
        RegisterEventHandler<EventRunFinished>(OnRunFinished);
        RegisterEventHandler<EventEventFinished>(OnEventFinished);
        RegisterEventHandler<Questboard.Events.EventQuestClaimed>(OnQuestClaimed);
        RegisterEventHandler<Questboard.Events.EventAchievementClaimed>(OnAchievementClaimed);
        RegisterEventHandler<Questboard.Events.EventQuestCanceled>(OnQuestCanceled);
        RegisterEventHandler<EventBattlePass>(OnBattlePass);
        RegisterEventHandler<EventNewPlayer>(_ => LogEvent(EventNewUser));
        RegisterEventHandler<EventRewardCollected>(OnRewardCollected);
        RegisterEventHandler<EventRatingInteraction>(OnRatingInteraction);
        RegisterEventHandler<EventCrossPromotionInteraction>(OnCrossPromotionInteraction);
        RegisterEventHandler<EventPurchaseCompleted>(OnPurchaseCompleted);
        RegisterEventHandler<EventItemUpgraded>(OnItemUpgrade);

        if (AGame.TryGetService(out WorldManager? worlds))
            RegisterSignalListener(worlds.WorldDataChanged, () => UpdateWorldData(worlds));
    }

    private void RegisterInventory(CurrencyDefinitionInt currency, string property)
    {
        if (AGame.TryGetService(out ICurrencyManager? currencies) && currencies.TryGetCurrencyPocket<int>(currency, out var pocket))
            RegisterSignalListener(pocket.SignalOnCurrencyChange, (_, change) => SetUserProperty(property, change.CurrentValue.ToString()));
    }

    private void OnRewardedVideoResult(string locationID, bool finished)
    {
        if (finished)
            SetUserProperty(UserPropRewAdsWatched, (++SaveData.ApplicationData.NumRewardedAdsWatched).ToString());
        LogEvent(finished ? EventVideoAdWatchName : EventVideoAdCancelName, "context", locationID);
    }

    private void UpdateWorldData(WorldManager worlds)
    {
        if (worlds.GetHighestReachedWorld(WorldModeDiffType.Normal) is not { } world)
            return;
        SetUserProperty(UserPropMaxWorld, world.WorldNumber.ToString());
        SetUserProperty(UserPropMaxWorldLevel, world.WorldData.LevelsCompleted.ToString());
    }
}
