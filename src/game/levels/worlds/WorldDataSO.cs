/*
 * Holds the part of the save that concerns the worlds and the running match. WorldDataAdapter and
 * WorldManager read and write it, and progress goes through SetProgressForWorld, which stores it,
 * marks the data dirty and raises a signal. WriteDefaults fills a fresh state, and OnLoaded fits
 * loaded progress to the levels that the worlds have now.
 */
using Newtonsoft.Json;

namespace Levels;

/// <summary>What the player has reached in all worlds, and what goes on in the present match.</summary>
public sealed class WorldDataSO : AJsonNetSaveObjectDirty
{
    [JsonProperty("worldsData")] private Dictionary<string, WorldProgressData> _worldProgressData = [];
    /// <summary>
    /// A campaign has no entry until SetCurrentWorld is called for it; until then
    /// WorldManager.CurrentWorld falls back to its first world.
    /// </summary>
    [JsonProperty("currWorldInMode")] private Dictionary<WorldModeDiffType, string> _currentWorldInMode = [];
    [JsonProperty("currMode")] private WorldModeDiffType _currentModeDiff;
    [JsonProperty("levelRunStats")] private LevelRunAggregativeStats? _levelRunAggregativeStats;
    [JsonProperty("turn")] private TurnLedger _turnLedger = new();
    [JsonProperty("ownTurn")] private TurnLedger _ownMatchLedger = new();
    [JsonProperty("adaptDiffStats")] private AdaptiveDifficultyStats _adaptiveDifficultyStats = new();

    /// <summary>
    /// Setting it here raises no GameModeChanged; WorldManager.CurrentModeDiff does that after it
    /// has stored the value.
    /// </summary>
    public WorldModeDiffType CurrentModeDiff { get => _currentModeDiff; set => Change(ref _currentModeDiff, value); }
    /// <summary>Of the match that is being played.</summary>
    public LevelRunAggregativeStats? LevelRunAggregativeStats { get => _levelRunAggregativeStats; set => Change(ref _levelRunAggregativeStats, value); }
    /// <summary>Of that match, too.</summary>
    public TurnLedger TurnLedger { get => _turnLedger; set => Change(ref _turnLedger, value); }
    /// <summary>Of the match that the player has made himself. It waits beside the other.</summary>
    public TurnLedger OwnMatchLedger { get => _ownMatchLedger; set => Change(ref _ownMatchLedger, value); }
    public AdaptiveDifficultyStats AdaptiveDifficultyStats => _adaptiveDifficultyStats;

    public bool HasProgressForWorld(string worldId) => _worldProgressData.ContainsKey(worldId);
    public bool TryGetProgressForWorld(string worldId, out WorldProgressData progress) => _worldProgressData.TryGetValue(worldId, out progress);

    public void SetProgressForWorld(string worldId, WorldProgressData progress, DirtyFlag dirtyFlag)
    {
        _worldProgressData[worldId] = progress;
        SetDirty(dirtyFlag);
        // WorldManager listens to this and may open the first hard world, which comes back here
        // once more. It ends there, because that world is then unlocked.
        AGame.Service<WorldManager>().WorldDataChanged.DispatchOnEOF();
    }

    public bool TryGetCurrentWorld(WorldModeDiffType mode, [NotNullWhen(true)] out string? worldId) => _currentWorldInMode.TryGetValue(mode, out worldId);

    public void SetCurrentWorld(WorldModeDiffType mode, string worldId)
    {
        _currentWorldInMode[mode] = worldId;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>
    /// Sums over both campaigns: 3 levels in one world and 5 in another give 8.
    /// </summary>
    public int GetTotalLevelsCompletedAcrossWorlds() => _worldProgressData.Values.Sum(progress => progress.LevelsCompleted);
    public int GetTotalWorldsCompleted() => _worldProgressData.Values.Count(progress => progress.IsCompletedAll());

    public override void OnLoaded()
    {
        // A world saved with 10 levels that now has 12 gets its record replaced by WithLevels(12);
        // equal counts and worlds without an entry are left alone. The loop runs over the
        // definitions, so writing to the dictionary does not disturb it.
        foreach (var world in GlobalData.Get<WorldDefinitions>().Definitions)
            if (_worldProgressData.TryGetValue(world.UniqueID, out var progress) && progress.LevelStats.Count != world.Levels.Length)
                _worldProgressData[world.UniqueID] = progress.WithLevels(world.Levels.Length);
    }

    /// <summary>Only the first world is open. Worlds that are younger than a save file begin with this record too.</summary>
    public override void WriteDefaults()
    {
        var worlds = GlobalData.Get<WorldDefinitions>().Definitions;
        // Two worlds with the same UniqueID would make ToDictionary throw.
        _worldProgressData = worlds.ToDictionary(world => world.UniqueID, world => new WorldProgressData(world.Levels.Length) { Unlocked = world == worlds[0] });
        (_currentWorldInMode, _currentModeDiff, _levelRunAggregativeStats, _adaptiveDifficultyStats) = ([], WorldModeDiffType.Normal, null, new());
        (_turnLedger, _ownMatchLedger) = (new(), new());
    }
}
