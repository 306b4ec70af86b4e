using Newtonsoft.Json;

namespace Questboard;

/// <summary>Which special matches are on offer, and what the player has made of them.</summary>
public sealed class EventsDataSO : AJsonNetSaveObjectDirty
{
    [JsonProperty] private bool _systemUnlocked;
    [JsonProperty] private Dictionary<TimedTaskGroup, string> _currentTimedTasksData = [];
    [JsonProperty] private Dictionary<string, DailyTaskSaveData> _dailyTasksData = [];

    /// <summary>The player has got far enough for special matches.</summary>
    public bool SystemUnlocked { get => _systemUnlocked; set => Change(ref _systemUnlocked, value); }

    public override void WriteDefaults() => (_systemUnlocked, _currentTimedTasksData, _dailyTasksData) = (false, [], []);

    /// <summary>None before the first one, or when it has left the game.</summary>
    public DailyTaskDefinition? GetCurrentTimedTask(TimedTaskGroup group) =>
        _currentTimedTasksData.TryGetValue(group, out var id) && GlobalData.Get<EventDefinitionsTranslator>().TryGetDefinition(id, out DailyTaskDefinition? task) ? task : null;

    /// <summary>Reaches the file with the next change.</summary>
    public void SetCurrentTimedTask(TimedTaskGroup group, DailyTaskDefinition definition) => _currentTimedTasksData[group] = definition.SaveID;

    public bool IsTaskActive(DailyTaskDefinition definition) => _currentTimedTasksData.ContainsValue(definition.SaveID);

    public DailyTaskSaveData GetDailyTaskData(DailyTaskDefinition definition)
    {
        if (!_dailyTasksData.TryGetValue(definition.SaveID, out var data))
            SetDailyTaskData(definition, data);
        return data;
    }

    public void SetDailyTaskData(DailyTaskDefinition definition, DailyTaskSaveData data)
    {
        _dailyTasksData[definition.SaveID] = data;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }
}

/// <summary>What the player has made of a task since it was offered.</summary>
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct DailyTaskSaveData(
    [property: JsonProperty("startCount")] int StartCount,
    [property: JsonProperty("haveSeen")] bool HaveSeen);
