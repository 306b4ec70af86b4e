/*
 * Holds the saved states of quests and achievements and turns their changes into save requests.
 * The link is each state's SignalRequestSave: InitializeLinks ties it for states read from the
 * file and Add for new ones, while RemoveQuest and TerminateLinks untie it. A change to a state
 * that is not linked asks for no save.
 */
using Newtonsoft.Json;

namespace Questboard;

/// <summary>How far the player is with all of his quests and achievements.</summary>
public sealed class QuestboardSO : AJsonNetSaveObjectDirty
{
    [JsonProperty("_quests")] private List<QuestStateSO> _quests = [];
    [JsonProperty("_achievements")] private List<AchievementsStateSO> _achievements = [];

    public IReadOnlyList<QuestStateSO> Quests => _quests;
    public IReadOnlyList<AchievementsStateSO> Achievements => _achievements;

    public override void WriteDefaults() => (_quests, _achievements) = ([], []);

    public void AddQuest(QuestStateSO quest) => Add(_quests, quest);
    public void AddAchievement(AchievementsStateSO achievement) => Add(_achievements, achievement);

    public void RemoveQuest(QuestStateSO quest)
    {
        if (!_quests.Remove(quest))
            return;
        quest.SignalRequestSave.RemoveListener(RequestSave);
        RequestSave();
    }

    /// <summary>From now on changes reach the file. Goals that have left the game are forgotten.</summary>
    public void InitializeLinks(bool questsAllowed, bool achievementsAllowed)
    {
        // A kind that is switched off is left as it was read, neither cleaned up nor linked.
        if (questsAllowed)
            Link(_quests);
        if (achievementsAllowed)
            Link(_achievements);
    }

    public void TerminateLinks()
    {
        foreach (var state in _quests.Concat(_achievements))
            state.SignalRequestSave.RemoveListener(RequestSave);
    }

    private void Add<T>(List<T> states, T state) where T : QuestStateSO
    {
        states.Add(state);
        state.SignalRequestSave.AddListener(RequestSave);
        RequestSave();
    }

    private void Link<T>(List<T> states) where T : QuestStateSO
    {
        // A null entry or a missing type yields null, which is not true either, so both go
        // together with invalid definitions. The loop below relies on no null being left.
        if (states.RemoveAll(state => state?.QuestType?.IsValid() != true) > 0)
            RequestSave();
        foreach (var state in states)
            state.SignalRequestSave.AddListener(RequestSave);
    }

    /// <summary>
    /// Each setter of a state leads here, even with an unchanged value: a level-up asks three
    /// times.
    /// </summary>
    private void RequestSave() => SetDirty(DirtyFlag.OnEndOfFrame);
}
