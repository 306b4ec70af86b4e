/*
 * Holds the saved records of the city buildings, which differ only in preset type and JSON type
 * name. The shared base class stores the preset and answers both abstract views of it.
 */
using Newtonsoft.Json;

namespace Map.World;

/// <summary>The saved record of a building that lets its city grow.</summary>
public abstract class ACityBuildingPersistentData<TPreset>(int entityID) : ABuildableCityDevelopmentPersistentData(entityID)
    where TPreset : ABuildablePreset, ICityDevelopmentSourcePreset
{
    /// <summary>
    /// Saved under "Pr", so the property can be renamed freely, but another key would no longer
    /// find the preset in existing saves. Both overrides below are null until it is set.
    /// </summary>
    [JsonProperty("Pr")] public TPreset? Preset { get; set; }
    public override ICityDevelopmentSourcePreset? CityDevelopmentSourcePreset => Preset;
    public override ABuildablePreset? BuildablePreset => Preset;
}

[JsonTypeName("_CDevMO")]
public sealed class BuildableCityDevelopmentPersistenData(int entityID) : ACityBuildingPersistentData<BuildableCityDevelopmentPreset>(entityID);

[JsonTypeName("_Port")]
public sealed class PortPersistentData(int entityID) : ACityBuildingPersistentData<PortPreset>(entityID);

[JsonTypeName("_AggdMO")]
public sealed class GenericAggregatedMOPersistentData(int entityID) : ACityBuildingPersistentData<GenericAggregatedMOPreset>(entityID);

[JsonTypeName("_AggnMO")]
public sealed class GenericAggregationBMOPersistentData(int entityID) : ACityBuildingPersistentData<GenericAggregationBMOPreset>(entityID);
