/*
 * Holds the state of a unit in the save, from its preset and points to its kills and level, on top
 * of the id, direction and owned ids of its base class. A transporter adds a container of records,
 * so the units it carries are saved inside the record of their carrier.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public interface IBaseUnitPersistentData : IMapObjectData, IUniqueEntity, IOwnerEntityData
{
    BaseUnitPreset? UnitPreset { get; }
    int HitPoints { get; set; }
    Fixed64 MovementPoints { get; set; }
    int MovementActionPoints { get; set; }
    int ActionPoints { get; set; }
    int RetaliatePoints { get; set; }
    int KillCount { get; set; }
    int TotalKillCount { get; set; }
    int Level { get; set; }
    bool DefensiveStanceActive { get; set; }
}

[JsonTypeName("_BUn")]
public class BaseUnitPersistentData(int entityID) : AOwnerEntityPersistentData(entityID), IBaseUnitPersistentData
{
    [JsonProperty("Pr")] public BaseUnitPreset? UnitPreset { get; set; }
    [JsonProperty("HP")] public int HitPoints { get; set; }
    [JsonProperty("MP")] public Fixed64 MovementPoints { get; set; }
    [JsonProperty("MAP")] public int MovementActionPoints { get; set; }
    [JsonProperty("AP")] public int ActionPoints { get; set; }
    [JsonProperty("RP")] public int RetaliatePoints { get; set; }

    /// <summary>Since its last level.</summary>
    [JsonProperty("KC")] public int KillCount { get; set; }
    /// <summary>
    /// Plain storage like its neighbours: raising KillCount changes neither this total nor Level,
    /// so the caller has to keep them in step.
    /// </summary>
    [JsonProperty("TKC")] public int TotalKillCount { get; set; }
    [JsonProperty("Lvl")] public int Level { get; set; }
    [JsonProperty("DS")] public bool DefensiveStanceActive { get; set; }

    /// <summary>
    /// Passes on UnitPreset, so the preset is saved once, under "Pr", and code that knows only
    /// IMapObjectData still reaches it.
    /// </summary>
    public override AMapObjectPreset? MapObjectPreset => UnitPreset;
}

public interface ITransporterUnitPersistentData : IBaseUnitPersistentData
{
    /// <summary>The records of the units that it carries.</summary>
    MapEntityDataContainer MapEntityDataContainer { get; }
}

[JsonTypeName("_TUn")]
public class TransporterUnitPersistentData(int entityID) : BaseUnitPersistentData(entityID), ITransporterUnitPersistentData
{
    /// <summary>
    /// A new transporter starts with an empty container, not null. The serializer of MatchStores
    /// replaces objects instead of filling them, so loading needs the private setter.
    /// </summary>
    [JsonProperty("MEDC")] public MapEntityDataContainer MapEntityDataContainer { get; private set; } = new();
}
