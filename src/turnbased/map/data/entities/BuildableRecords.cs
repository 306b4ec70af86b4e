/*
 * Saved records of things built on the map. Each sealed record stores a preset of its own type and
 * passes it up as BuildablePreset, from which the base class answers MapObjectPreset. The short
 * JSON names are the keys in saved data, so a property can be renamed freely but its key can't
 * without losing the stored value.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public abstract class ABuildableMOPersistentData : AMapObjectPersistentData, IBuildableMapObjectData
{
    /// <summary>
    /// Null as long as the record has no preset, and MapObjectPreset is then null too.
    /// </summary>
    public abstract ABuildablePreset? BuildablePreset { get; }
    public override AMapObjectPreset? MapObjectPreset => BuildablePreset;
}

[JsonTypeName("_BBld")]
public sealed class BaseBuildableMOPersistentData : ABuildableMOPersistentData
{
    [JsonProperty("Pr")] public BaseBuildableMapObjectPreset? Preset { get; set; }
    public override ABuildablePreset? BuildablePreset => Preset;
}

[JsonTypeName("_Frst")]
public sealed class ForestPersistentData : ABuildableMOPersistentData
{
    [JsonProperty("Pr")] public ForestPreset? Preset { get; set; }
    [JsonProperty("TtFG")] public int TurnsToFullyGrow { get; set; }
    /// <summary>
    /// The initial 1 also stands when the loaded JSON has no "C".
    /// </summary>
    [JsonProperty("C")] public byte Count { get; set; } = 1;
    public override ABuildablePreset? BuildablePreset => Preset;
}

[JsonTypeName("_Road")]
public sealed class RoadPersistentData : ABuildableMOPersistentData
{
    [JsonProperty("Pr")] public RoadPreset? Preset { get; set; }
    public override ABuildablePreset? BuildablePreset => Preset;
}

[JsonTypeName("prTerrD")]
public sealed class SinglePrefabTerrainMOPersistentData : ABuildableMOPersistentData
{
    [JsonProperty("Pr")] public SinglePrefabTerrainMOPreset? Preset { get; set; }
    public override ABuildablePreset? BuildablePreset => Preset;
}
