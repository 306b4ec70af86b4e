/*
 * Builds the records of entities with an id in layers: map object, owner, buildable, city
 * development. The base class opts in to serialization, so a property without JsonProperty, such
 * as the abstract presets, stays out of the save unless a subclass stores it.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved record of an entity that others name by its id.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AUniqueEntityPersistentData(int entityID) : IUniqueEntity
{
    /// <summary>
    /// JsonProperty opens the private setter to Json.NET, which writes the id of a loaded record;
    /// other code has to pass it to the constructor.
    /// </summary>
    [JsonProperty("EID")] public int EntityID { get; private set; } = entityID;
}

public abstract class AUniqueMapObjectPersistentData(int entityID) : AUniqueEntityPersistentData(entityID), IMapObjectData
{
    [JsonProperty("D")] public Direction Direction { get; set; }
    public abstract AMapObjectPreset? MapObjectPreset { get; }
}

public abstract class AOwnerEntityPersistentData(int entityID) : AUniqueMapObjectPersistentData(entityID), IOwnerEntityData
{
    /// <summary>
    /// RegisterOwnedObject makes the list with the first id and UnregisterOwnedObject drops it with
    /// the last, so an empty list is not left behind.
    /// </summary>
    [JsonProperty("Own")] public List<int>? OwnedEntities { get; set; }
}

public abstract class AUniqueBuildablePersistentData(int entityID) : AUniqueMapObjectPersistentData(entityID), IBuildableMapObjectData
{
    public abstract ABuildablePreset? BuildablePreset { get; }
    public override AMapObjectPreset? MapObjectPreset => BuildablePreset;
}

public abstract class ABuildableCityDevelopmentPersistentData(int entityID) : AUniqueBuildablePersistentData(entityID), ICityDevelopmentStructure
{
    public abstract ICityDevelopmentSourcePreset? CityDevelopmentSourcePreset { get; }
}

/// <summary>One cell of a city's land.</summary>
[JsonTypeName("_CtLnd")]
public sealed class OwnedLandPersistentData(int entityID) : AUniqueEntityPersistentData(entityID), IMapEntityData;
