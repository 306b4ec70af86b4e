using Newtonsoft.Json;
using Tavu.Rewards;

namespace Levels;

/// <summary>What chests that are free from time to time show.</summary>
public enum FreeChestState { READY_TO_CLAIM, TIMER_RUNNING, UNDEFINED }

/// <summary>What the player earns while he is away.</summary>
public sealed class TimeRewardSO : AJsonNetSaveObjectDirty
{
    [JsonProperty("_startTimeReward")] private DateTime _startTimeReward;
    [JsonProperty("_currentOfflineReward")] private MultiRewardInstance _currentOfflineReward = new();

    /// <summary>Since then he earns.</summary>
    public DateTime StartTimeReward { get => _startTimeReward; set => Change(ref _startTimeReward, value); }
    public MultiRewardInstance CurrentOfflineReward { get => _currentOfflineReward; set => Change(ref _currentOfflineReward, value); }
    /// <summary>By the ids of the chests. Not saved.</summary>
    public Dictionary<string, FreeChestState> ChestStates { get; set; } = [];

    public override void WriteDefaults() => (_startTimeReward, _currentOfflineReward, ChestStates) = (DateTime.MinValue, new(), []);
}
