/*
 * Owns the running quests and achievements and keeps their lists in step with the save.
 * AttemptToInitialize reads the config and starts LoadQuests, which waits for the save, the config
 * fetch and the ads service; BeginIfUnlocked then builds everything, or leaves it to a later
 * AttemptToInitialize if the condition does not hold yet. From there the quests count by
 * themselves, and their claim and cancel events lead to RemoveQuest, which takes them out of both
 * list and save. ResetState undoes all this when the manager is destroyed.
 */
using Questboard.Definitions.Achievements;
using Questboard.Definitions.Quests;
using Questboard.Events;
using Questboard.Remote;
using Tavu.Adverts;
using Tavu.Services;

namespace Questboard;

/// <summary>The badges of the quests have been counted anew.</summary>
public readonly record struct QuestboardViewNotificationUpdatedEvent : IEvent;

/// <summary>The quests of the day, the week and the month, and the achievements. The other file holds how their times change.</summary>
public sealed partial class QuestboardManager : AServiceManager<QuestboardManager>
{
    private const int DefaultQuestsPerRefresh = 6;

    /// <summary>
    /// The two sets live for different times: badge events from creation to destruction, quest
    /// events only from FinishInitialization to ResetState.
    /// </summary>
    private readonly EventSubscriptions _badgeEvents = new(), _questEvents = new();
    /// <summary>
    /// Null until LoadQuests starts. AttemptToInitialize takes a value here as the sign that
    /// reading has begun, and so does not start a second one.
    /// </summary>
    private JsonNetDataStorageDirty<QuestboardSO>? _saveData;

    [Authored] public WindowDefinition? QuestsWindow;
    [Authored] private QuestboardConfigTable? questboardConfigTable;
    // What waits: rewards, and quests that the player has not seen.
    [Authored] private GlobalNotificationHolder onlyDailyQuestsNotifications = null!;
    [Authored] private GlobalNotificationHolder onlyWeeklyQuestsNotifications = null!;
    [Authored] private GlobalNotificationHolder onlyMonthlyQuestsNotifications = null!;
    [Authored] private GlobalNotificationHolder onlyAchievementsNotifications = null!;
    [Authored] private List<ABaseIncrementalQuestDefinition> achievementsDefinitions = [];

    /// <summary>Whether events count. Not before the rules are known.</summary>
    public static bool CanIncrementQuests { get; private set; }
    public static bool CanIncrementAchievements { get; private set; }

    /// <summary>The save is read. Until the player is far enough, no more happens.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Quests and achievements count.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Quests have come or gone.</summary>
    public Signal SignalOnQuestboardChanged { get; } = new();

    public QuestboardConfigTable? ConfigTable => questboardConfigTable;
    public List<Quest> ActiveQuests { get; } = [];

    /// <summary>The goals of the day, the week and the month: to claim the other quests.</summary>
    public List<Quest> StandaloneCompleteActiveQuests { get; } = [];
    public List<IncrementalQuest> ActiveAchievements { get; } = [];

    private QuestboardConfigData? Config => questboardConfigTable?.config;
    /// <summary>
    /// Throws as long as there is no storage, so use it only after LoadQuests has created it.
    /// ResetState, which can run earlier, asks IsReady first.
    /// </summary>
    private QuestboardSO Saved => _saveData!.Data;

    /// <summary>
    /// Without a config or without a condition the board counts as locked.
    /// </summary>
    public bool IsQuestboardUnlocked() => Config?.questboardSystemCondition?.Evaluate() ?? false;

    public int GetAdClaimMultiplicator() => Config?.onClaimMultiplicator ?? 1;
    public bool RewardMultiplicationAvailable() => Config is not { } config || config is { allowMultiplicationOnClaim: true, onClaimMultiplicator: > 1 };

    /// <summary>Rewards grow with the number of finished worlds.</summary>
    public float GetWorldProgressRewardMultiplier() => Config?.worldProgressRewardMultiplicators is { Count: > 0 } factors
        ? factors[Math.Min(SaveData.WorldData.GetTotalWorldsCompleted(), factors.Count - 1)]
        : 1;

    /// <summary>Starts to read the quests, or begins them if the player has got far enough since.</summary>
    public void AttemptToInitialize()
    {
        if (Config is not { } config)
            return;
        (CanIncrementQuests, CanIncrementAchievements) = (config.questsAllowed, config.achievementsAllowed);
        if (!config.questsAllowed && !config.achievementsAllowed)
            return;
        // The third case, storage there but not yet loaded, needs nothing: LoadQuests is still
        // waiting and calls BeginIfUnlocked itself at its end.
        if (IsLoaded)
            BeginIfUnlocked();
        else if (_saveData == null)
            StartRoutine(LoadQuests());
    }
    /// <summary>The one that asks for the other quests of that time.</summary>
    public Quest? GetActiveCompleteQuestInstance(QuestTimeType timeType) =>
        StandaloneCompleteActiveQuests.Find(quest => quest.Definition is QuestCompleteQuestsDefinition && quest.Definition.QuestTimeType == timeType);

    /// <summary>A turn of the match begins once more. What was claimed meanwhile stays.</summary>
    public void TakeBack(TurnLedger turn)
    {
        // The goals are left out, so their count stays. For the others the count only goes down:
        // one that stood at 3 before the turn and is at 5 now returns to 3, while one claimed
        // meanwhile and now at 0 remains at 0.
        foreach (var quest in ActiveQuests.Concat(ActiveAchievements))
            if (turn.TryTakeCount(quest.Definition.ID, out var count))
                quest.TakeBack(count);
        UpdateNotifications();
    }

    /// <summary>Counts anew what waits for the player.</summary>
    public void UpdateNotifications()
    {
        onlyDailyQuestsNotifications.OwnNotificationsCount = CountWaiting(QuestTimeType.Daily);
        onlyWeeklyQuestsNotifications.OwnNotificationsCount = CountWaiting(QuestTimeType.Weekly);
        onlyMonthlyQuestsNotifications.OwnNotificationsCount = CountWaiting(QuestTimeType.Monthly);
        // Achievements have no part for being new: their state is created with that mark off.
        onlyAchievementsNotifications.OwnNotificationsCount = ActiveAchievements.Count(achievement => achievement.IsClaimable);
        VevIvaz.Tell(new QuestboardViewNotificationUpdatedEvent());

        // A quest that is both claimable and new counts once. Goals are not counted, as Ordinary
        // looks only at ActiveQuests.
        int CountWaiting(QuestTimeType timeType) => Ordinary(timeType).Count(quest => quest.IsClaimable || quest.State.IsNew);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SignalOnQuestboardChanged.AddListener(UpdateNotifications);
        // Completing a quest or raising a level does not dispatch SignalOnQuestboardChanged, so
        // the badges need these events as well. For achievements they wait for the level-up, the
        // last step of a claim.
        if (VevIvaz.EventAggregator is { } events)
        {
            _badgeEvents.Add<EventQuestCompleted>(events, _ => UpdateNotifications());
            _badgeEvents.Add<EventAchievementCompleted>(events, _ => UpdateNotifications());
            _badgeEvents.Add<EventQuestClaimed>(events, _ => UpdateNotifications());
            _badgeEvents.Add<EventAchievementLevelUp>(events, _ => UpdateNotifications());
        }
        AttemptToInitialize();
    }

    protected override void WhenDestroyed()
    {
        _badgeEvents.End();
        SignalOnQuestboardChanged.RemoveListener(UpdateNotifications);
        // Must come before the storage is disposed of, because it still reaches into the saved
        // states to untie them.
        ResetState();
        _saveData?.Dispose();
        base.WhenDestroyed();
    }

    private IEnumerator LoadQuests()
    {
        _saveData = new JsonNetDataStorageDirty<QuestboardSO>("quests", SaveKeys.Of("quests"), autoLoad: false);
        LoadingUtility.Load(_saveData);
        var isFetched = false;
        RemoteConfigFetcher.DoWhenFetchFinished(() => isFetched = true);
        // All three must hold in the same check: no load running anywhere, not just this one, the
        // fetch finished, and an ads service present. While one is missing, IsLoaded stays false
        // and no quest begins.
        yield return Wait.Until(() => LoadingUtility.NumProcessesRunning == 0 && isFetched && AGame.TryGetService<IAds>(out _));
        IsLoaded = true;
        BeginIfUnlocked();
    }

    private void BeginIfUnlocked()
    {
        // Without the look at IsReady, a second AttemptToInitialize would begin each saved quest
        // again and list it twice.
        if (!IsReady && IsQuestboardUnlocked())
            FinishInitialization();
    }

    private void FinishInitialization()
    {
        // The fetch may have brought other rules.
        var (questsAllowed, achievementsAllowed) = (CanIncrementQuests, CanIncrementAchievements) = (Config!.questsAllowed, Config.achievementsAllowed);
        // Has to be first: it throws out states whose definition is missing or no longer valid,
        // and the code below relies on QuestType being there. From here on, changes to the
        // remaining states also ask for a save.
        Saved.InitializeLinks(questsAllowed, achievementsAllowed);
        if (achievementsAllowed)
            InitializeAchievements();
        if (questsAllowed)
        {
            // Comes before BeginPeriods, whose first-start steps would otherwise find no quests
            // and hand out the starting set again. With isNew false, OnActivated is not called for
            // them.
            foreach (var state in Saved.Quests.ToArray())
                Begin(new Quest(state.QuestType!, state), isNew: false);
            BeginPeriods();
        }
        if (VevIvaz.EventAggregator is { } events)
        {
            // A claim or a cancellation terminates the quest but leaves it in the lists; it is
            // taken out here. Achievements send events of their own when claimed, and so they
            // stay.
            _questEvents.Add<EventQuestClaimed>(events, claimed => RemoveQuest(claimed.Quest));
            _questEvents.Add<EventQuestCanceled>(events, canceled => RemoveQuest(canceled.Quest));
        }
        IsReady = true;
        // A quick player is back in his match by now.
        if (VevIvaz.Map.EventAggregator != null)
            TakeBack(TurnLedger.Current);
        SignalOnQuestboardChanged.DispatchGuarded();
    }

    /// <summary>Those that the player has, then all that have become possible since.</summary>
    private void InitializeAchievements()
    {
        foreach (var state in Saved.Achievements)
            Begin(new IncrementalQuest((ABaseIncrementalQuestDefinition)state.QuestType!, state));
        foreach (var definition in achievementsDefinitions.Where(definition => definition.IsValid() && definition.IsViable()))
        {
            // Compared by ID, so an achievement that the player already has keeps its level and
            // count. A missing one starts at level 1 and is saved at once, which makes the loop
            // above find it next time.
            if (Saved.Achievements.Any(state => state.QuestType!.ID == definition.ID))
                continue;
            var achievement = new IncrementalQuest(definition, new AchievementsStateSO(definition));
            Begin(achievement);
            Saved.AddAchievement(achievement.State);
        }
    }

    private void Begin(IncrementalQuest achievement)
    {
        if (achievement.Initialize(isNewQuest: false))
            ActiveAchievements.Add(achievement);
    }

    private void StartQuest(AQuestDefinition definition)
    {
        var quest = new Quest(definition);
        // Only a quest that has begun is saved. One with an invalid definition is cancelled inside
        // Initialize and ends up in neither the lists nor the save.
        if (Begin(quest, isNew: true))
            Saved.AddQuest(quest.State);
    }

    private bool Begin(Quest quest, bool isNew)
    {
        if (!quest.Initialize(isNew))
            return false;
        (quest.Definition.StandaloneCompleteQuest ? StandaloneCompleteActiveQuests : ActiveQuests).Add(quest);
        return true;
    }

    private void RemoveQuest(Quest quest)
    {
        // A quest may be in neither list: one cancelled inside Initialize sends its event before
        // Begin could add it. Then there is nothing to save or signal.
        if (!ActiveQuests.Remove(quest) && !StandaloneCompleteActiveQuests.Remove(quest))
            return;
        Saved.RemoveQuest(quest.State);
        SignalOnQuestboardChanged.DispatchGuarded();
    }

    private void ResetState()
    {
        // Events and timers end first, so that nothing can add or remove a quest while the lists
        // are walked and cleared below.
        _questEvents.End();
        EndPeriods();
        if (IsReady)
            Saved.TerminateLinks();
        foreach (var quest in ActiveQuests.Concat(StandaloneCompleteActiveQuests).Concat(ActiveAchievements))
            quest.Terminate();
        ActiveQuests.Clear();
        StandaloneCompleteActiveQuests.Clear();
        ActiveAchievements.Clear();
        IsReady = false;
    }

    /// <summary>
    /// The flags are static and outlive the manager, and ResetState does not touch them.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics() => (CanIncrementQuests, CanIncrementAchievements) = (false, false);
}
