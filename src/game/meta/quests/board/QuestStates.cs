using Newtonsoft.Json;
using Questboard.Definitions.Achievements;
using Tavu.Analytics;

namespace Questboard;

public enum QuestTimeType { Daily, Weekly, Monthly }

/// <summary>How the required count grows from level to level.</summary>
public enum IncrementalQuestGrowthType { Increment, Multiply }

/// <summary>How far the player is with a quest.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class QuestStateSO
{
    [JsonProperty("val")] private int _currentCount;
    [JsonProperty("new")] private bool _isNew = true;
    [JsonProperty("t_rec")] private long? _timeReceived;
    [JsonProperty("t_com")] private long? _timeCompleted;

    public QuestStateSO(AQuestDefinition questType) => (QuestType, _timeReceived) = (questType, Engagement.Time);

    [JsonConstructor]
    protected QuestStateSO() { }

    /// <summary>None when a damaged file named none.</summary>
    [JsonProperty("q")] public AQuestDefinition? QuestType { get; private set; }

    public int CurrentCount { get => _currentCount; set => Change(ref _currentCount, value); }

    /// <summary>The player has not seen it yet.</summary>
    public bool IsNew { get => _isNew; set => Change(ref _isNew, value); }

    /// <summary>Seconds that the player had spent in the game by then. None where nobody counts them.</summary>
    public long? TimeReceived { get => _timeReceived; set => Change(ref _timeReceived, value); }
    public long? TimeCompleted { get => _timeCompleted; set => Change(ref _timeCompleted, value); }

    /// <summary>After every change.</summary>
    public Signal SignalRequestSave { get; } = new();

    protected void Change<T>(ref T member, T value)
    {
        member = value;
        SignalRequestSave.Dispatch();
    }
}

/// <summary>An achievement also remembers how often it was reached.</summary>
public sealed class AchievementsStateSO : QuestStateSO
{
    [JsonProperty("lvl")] private int _currentLevel = 1;

    public AchievementsStateSO(ABaseIncrementalQuestDefinition achievementType) : base(achievementType) => IsNew = false;

    [JsonConstructor]
    private AchievementsStateSO() { }

    /// <summary>From 1.</summary>
    public int CurrentLevel { get => _currentLevel; set => Change(ref _currentLevel, value); }
}
