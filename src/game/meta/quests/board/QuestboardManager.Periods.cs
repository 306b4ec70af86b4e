/*
 * Lets timers decide when quests come and go. BeginPeriods ties four timers to their steps through
 * Follow, which looks at the timer's state at once and again at each signal, runs the step for a
 * first start or for an expiry, and starts the timer anew. The steps start quests with StartQuest
 * and drop them with End, both working on the manager's lists and the save. BeginPeriods must run
 * after the saved quests are in those lists, because the first-start steps ask what is already
 * there. EndPeriods unties the timers.
 */
using Questboard.Definitions.Quests;
using Tavu.Timer;

namespace Questboard;

/// <summary>Quests of the day are topped up twice a day; those of the week and the month all change at once.</summary>
public sealed partial class QuestboardManager
{
    /// <summary>
    /// Follow adds one action for each timer. Its listener is a local function that nothing outside
    /// can name, so only this action can remove it again.
    /// </summary>
    private readonly List<Action> _timerEnds = [];

    /// <summary>
    /// Each of the three goals needs the QuestTimeType of its field and StandaloneCompleteQuest
    /// set. Begin sorts by that flag and RestartGoal looks for the old goal by that time, so with
    /// other values the old goal would not be found and a second would join it.
    /// </summary>
    [Authored] private QuestCompleteQuestsDefinition dailyQuestsCompletedQuestDef = null!;
    [Authored] private QuestCompleteQuestsDefinition weeklyQuestsCompletedQuestDef = null!;
    [Authored] private QuestCompleteQuestsDefinition monthlyQuestsCompletedQuestDef = null!;
    /// <summary>What new quests are drawn from.</summary>
    [Authored] private List<AQuestDefinition> dailyQuestDefinitions = [];
    [Authored] private List<AQuestDefinition> weeklyQuestDefinitions = [];
    [Authored] private List<AQuestDefinition> monthlyQuestDefinitions = [];
    /// <summary>Until new quests of the day come.</summary>
    [Authored] private BaseTimerController dailyRefillTimer = null!;
    /// <summary>Until the goal of the day begins anew.</summary>
    [Authored] private BaseTimerController dailyRefreshTimer = null!;
    [Authored] private BaseTimerController weeklyRefreshTimer = null!;
    [Authored] private BaseTimerController monthlyRefreshTimer = null!;
    // In seconds.
    [Authored] private int dailyRefillDuration = 43_200;
    [Authored] private int dailyRefreshDuration = 86_400;
    [Authored] private int weeklyRefreshDuration = 604_800;
    /// <summary>
    /// 30 days of 86,400 seconds, so it does not keep step with the calendar month.
    /// </summary>
    [Authored] private int monthlyRefreshDuration = 2_592_000;
    /// <summary>What a new player gets.</summary>
    [Authored] private List<AQuestDefinition> firstTimeQuests = [];
    [Authored] private List<AQuestDefinition> firstTimeWeeklyQuests = [];
    [Authored] private List<AQuestDefinition> firstTimeMonthlyQuests = [];
    /// <summary>Quests of the day are topped up to this number.</summary>
    [Authored] private int maxActivDailyQuestCount = 5;

    public QuestCompleteQuestsDefinition GetActiveCompleteQuestDefinition(QuestTimeType timeType) => timeType switch
    {
        QuestTimeType.Monthly => monthlyQuestsCompletedQuestDef,
        QuestTimeType.Weekly => weeklyQuestsCompletedQuestDef,
        _ => dailyQuestsCompletedQuestDef,
    };

    /// <summary>How many quests of that time the player has when they are new.</summary>
    public int GetQuestsAmountPerRefresh(QuestTimeType timeType) => timeType switch
    {
        QuestTimeType.Monthly => Config?.maxMonthlyQuestsPerRefresh ?? DefaultQuestsPerRefresh,
        QuestTimeType.Weekly => Config?.maxWeeklyQuestsPerRefresh ?? DefaultQuestsPerRefresh,
        QuestTimeType.Daily => Config?.maxDailyQuestsPerRefill ?? maxActivDailyQuestCount,
        _ => maxActivDailyQuestCount,
    };

    // For testers.
    public void ExpireDailyRefillCheats() => dailyRefillTimer.ExpireTimer(expireImmediately: true);
    public void ExpireDailyRefreshCheats() => dailyRefreshTimer.ExpireTimer(expireImmediately: true);
    public void ExpireWeeklyRefreshCheats() => weeklyRefreshTimer.ExpireTimer(expireImmediately: true);
    public void ExpireMonthlyRefreshCheats() => monthlyRefreshTimer.ExpireTimer(expireImmediately: true);

    private void BeginPeriods()
    {
        // The duration is a function, asked again at each restart, so a changed config takes
        // effect from the next refill and not in the one that is running. A configured 0 falls
        // back to the authored value.
        Follow(dailyRefillTimer, () => Config is { dailyRefillDuration: > 0 } config ? config.dailyRefillDuration : dailyRefillDuration, SetupFirstTimeQuests, RefillQuests);
        Follow(dailyRefreshTimer, () => dailyRefreshDuration, () =>
        {
            // A goal that came from the save is kept with its count; only a missing one is
            // started.
            if (GetActiveCompleteQuestInstance(QuestTimeType.Daily) == null)
                RestartGoal(QuestTimeType.Daily);
        }, () => RestartGoal(QuestTimeType.Daily));
        Follow(weeklyRefreshTimer, () => weeklyRefreshDuration, () => SetupFirstTimeRefreshQuests(QuestTimeType.Weekly, firstTimeWeeklyQuests),
            () => RefreshQuests(QuestTimeType.Weekly, weeklyQuestDefinitions));
        Follow(monthlyRefreshTimer, () => monthlyRefreshDuration, () => SetupFirstTimeRefreshQuests(QuestTimeType.Monthly, firstTimeMonthlyQuests),
            () => RefreshQuests(QuestTimeType.Monthly, monthlyQuestDefinitions));
    }

    private void EndPeriods()
    {
        // ResetState also comes here when no period was ever begun; the list is then empty and
        // nothing happens.
        foreach (var end in _timerEnds)
            end();
        _timerEnds.Clear();
    }

    /// <summary>A time that ended while the game was closed changes now, once, however long ago that was.</summary>
    private void Follow(BaseTimerController timer, Func<int> duration, Action begin, Action change)
    {
        timer.SignalOnTimerStateChange.AddListener(OnTimer);
        _timerEnds.Add(() => timer.SignalOnTimerStateChange.RemoveListener(OnTimer));
        // A timer that expired before the listener was there would not be noticed by the signal
        // alone, so its present state is handled by a direct call.
        OnTimer(timer.State);

        // What the signal says may be old: the timer is started anew in here, and some news come at the end of the frame.
        void OnTimer(TimerState _)
        {
            // Also ends the nested call when StartTimer below signals: the timer runs by then, so
            // no step is repeated. In Undefined nothing is decided yet, and a later signal has to
            // bring the answer.
            if (timer.State is TimerState.Running or TimerState.Undefined)
                return;
            if (timer.State == TimerState.Expired)
                change();
            else
                begin();
            timer.StartTimer((float)duration());
        }
    }

    private void SetupFirstTimeQuests()
    {
        // ActiveQuests already holds what the save had, so a player with quests of the day left
        // keeps them and gets no starting set.
        if (Ordinary(QuestTimeType.Daily).Any())
            return;
        if (firstTimeQuests.Count == 0)
            RefillQuests();
        else
            StartFirstQuests(firstTimeQuests);
    }

    private void SetupFirstTimeRefreshQuests(QuestTimeType timeType, List<AQuestDefinition> quests)
    {
        if (Ordinary(timeType).Any())
            return;
        // An empty list is not replaced by drawn quests as it is for the day: then only the goal
        // starts, and quests follow when the timer expires.
        RestartGoal(timeType);
        StartFirstQuests(quests);
    }

    private void StartFirstQuests(List<AQuestDefinition> quests)
    {
        quests.ForEach(StartQuest);
        // Must come before the signal, which makes the badges count again: a fresh state is marked
        // as new, and the starting quests would all show up there. It clears the mark on the whole
        // of ActiveQuests, not just on those started here.
        ActiveQuests.ForEach(quest => quest.State.IsNew = false);
        SignalOnQuestboardChanged.DispatchGuarded();
    }

    /// <summary>Never two quests of the day about the same.</summary>
    private void RefillQuests()
    {
        var candidates = dailyQuestDefinitions.Where(definition => definition.IsValid() && definition.IsViable() && !definition.StandaloneCompleteQuest
            && !ActiveQuests.Exists(quest => quest.Definition == definition)).ToList();
        // Each pass uses up one candidate, so the loop ends even if none can be started. With 3
        // quests held and a limit of 5, it stops after two successful starts or when the
        // candidates run out.
        while (candidates.Count > 0 && Ordinary(QuestTimeType.Daily).Count() < maxActivDailyQuestCount)
        {
            var picked = candidates[GlobalRandom.Range(0, candidates.Count)];
            candidates.Remove(picked);
            // Being about the same means having the same definition class. Such a pick takes no
            // place; the quest already held is marked as new instead, which puts it on the badge
            // again.
            if (Ordinary(QuestTimeType.Daily).FirstOrDefault(quest => quest.Definition.GetType() == picked.GetType()) is { } similar)
                similar.State.IsNew = true;
            else
                StartQuest(picked);
        }
        SignalOnQuestboardChanged.DispatchGuarded();
    }

    /// <summary>What was not claimed is lost.</summary>
    private void RefreshQuests(QuestTimeType timeType, List<AQuestDefinition> definitions)
    {
        RestartGoal(timeType);
        // The copy is needed because End removes from ActiveQuests, which Ordinary is still
        // walking through.
        foreach (var quest in Ordinary(timeType).ToArray())
            End(quest);
        // With 4 definitions and an amount of 6, only 4 are drawn. Fewer may start, since
        // StartQuest drops a quest whose Initialize fails.
        foreach (var definition in RandomHelper.RandomItems(definitions, Math.Min(GetQuestsAmountPerRefresh(timeType), definitions.Count)))
            StartQuest(definition);
        SignalOnQuestboardChanged.DispatchGuarded();
    }

    private void RestartGoal(QuestTimeType timeType)
    {
        // There is no old goal once the player has claimed it, since the claim removed it. One
        // that is still there goes with its count, and the new one begins from 0.
        if (GetActiveCompleteQuestInstance(timeType) is { } old)
            End(old);
        StartQuest(GetActiveCompleteQuestDefinition(timeType));
    }

    private void End(Quest quest)
    {
        // Terminate sends no event, so the quest has to be removed by hand. This also works while
        // BeginPeriods runs, when the manager does not yet listen to claims and cancellations.
        quest.Terminate();
        RemoveQuest(quest);
    }

    /// <summary>
    /// Goals are not among these, since Begin puts them into the other list. The result is
    /// evaluated lazily, so copy it before changing ActiveQuests in a loop.
    /// </summary>
    private IEnumerable<Quest> Ordinary(QuestTimeType timeType) => ActiveQuests.Where(quest => quest.Definition.QuestTimeType == timeType);
}
