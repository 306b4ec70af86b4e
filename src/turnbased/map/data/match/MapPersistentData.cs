/*
 * Stores the setup and the progress of a match for Json.NET. MapPersistentData inherits the setup
 * and adds the progress, while MapGameOnlyPersistentData holds the same progress members alone,
 * under the same names in the file. Both take their progress defaults from WriteGameDefaults.
 * TeamRelationsManager and Rng are null on a new object, so WriteDefaults or loading must come
 * before their use.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public class MapSetupPersistentData : AJsonNetSaveObjectDirty, IMapSetupPersistentData
{
    [JsonProperty("Mode")] public GameMode? GameMode { get; set; }
    [JsonProperty(MatchStores.SettingsName)] public MapSettingsPreset? MapSettingsPreset { get; set; }
    [JsonProperty] public Size Size { get; set; }
    [JsonProperty("GrT")] public HexGridType GridType { get; set; }
    [JsonProperty("MTrnsLimEnab")] public bool MaxTurnsLimitEnabled { get; set; }
    [JsonProperty("MTrnsLim")] public int MaxTurnsLimit { get; set; }

    /// <summary>
    /// Looked up on each read, so it follows a change of MapSettingsPreset at once; null without a
    /// preset.
    /// </summary>
    public MapSettings? MapSettings => MapSettingsPreset.OrNull()?.Settings;

    public override void WriteDefaults()
    {
        GameMode = null;
        MapSettingsPreset = null;
        Size = default;
        GridType = default;
        MaxTurnsLimitEnabled = false;
        // Kept ready while the limit is off: switching on MaxTurnsLimitEnabled alone gives 30
        // turns.
        MaxTurnsLimit = 30;
    }
}

/// <summary>The whole saved match but for the fog.</summary>
public class MapPersistentData : MapSetupPersistentData, IMapPersistentData
{
    [JsonProperty("Ver")] public string? Version { get; set; }
    [JsonProperty("IDC")] public int IDCounter { get; set; }
    [JsonProperty("CellData")] public List<BaseCellPersistentData> CellDataList { get; set; } = [];
    [JsonProperty("Pls")] public List<IPlayerPersistentData> Players { get; set; } = [];
    [JsonProperty("TRM")] public TeamRelationsManager TeamRelationsManager { get; set; } = null!;
    [JsonProperty] public IRandom Rng { get; set; } = null!;
    [JsonProperty("APl")] public int ActivePlayer { get; set; }
    [JsonProperty("TrnN")] public int TurnNumber { get; set; }
    [JsonProperty("WPT")] public long WorldPlayTime { get; set; }

    /// <summary>
    /// Returns the counter, then raises it: after WriteDefaults the first id is 1 and IDCounter
    /// stands at 2. Setting the counter back would give out ids twice.
    /// </summary>
    public int GetNewUniqueEntityID() => IDCounter++;

    public override void WriteDefaults()
    {
        base.WriteDefaults();
        // The base call resets the setup only. A new progress member needs its default in this
        // shared extension and its property in both progress classes.
        this.WriteGameDefaults();
    }
}

/// <summary>The progress of a match without its setup.</summary>
public class MapGameOnlyPersistentData : AJsonNetSaveObjectDirty, IMapGamePersistentData
{
    [JsonProperty("Ver")] public string? Version { get; set; }
    [JsonProperty("IDC")] public int IDCounter { get; set; }
    [JsonProperty("CellData")] public List<BaseCellPersistentData> CellDataList { get; set; } = [];
    [JsonProperty("Pls")] public List<IPlayerPersistentData> Players { get; set; } = [];
    [JsonProperty("TRM")] public TeamRelationsManager TeamRelationsManager { get; set; } = null!;
    [JsonProperty] public IRandom Rng { get; set; } = null!;
    [JsonProperty("APl")] public int ActivePlayer { get; set; }
    [JsonProperty("TrnN")] public int TurnNumber { get; set; }
    [JsonProperty("WPT")] public long WorldPlayTime { get; set; }

    public int GetNewUniqueEntityID() => IDCounter++;
    public override void WriteDefaults() => this.WriteGameDefaults();
}
