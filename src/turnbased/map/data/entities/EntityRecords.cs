namespace Tavu.TurnBasedGame.Map;

/// <summary>Marks the saved records of entities.</summary>
public interface IMapEntityData;

public interface IMapObjectData : IMapEntityData
{
    /// <summary>What the entity was made from.</summary>
    AMapObjectPreset? MapObjectPreset { get; }
    Direction Direction { get; set; }
}

/// <summary>Has a number that no other entity of the match has, now or later.</summary>
public interface IUniqueEntity
{
    int EntityID { get; }
}

public interface IEntityIDProvider
{
    int GetNewUniqueEntityID();
}

public interface IBuildableMapObjectData : IMapObjectData
{
    ABuildablePreset? BuildablePreset { get; }
}

/// <summary>A building from which its city grows.</summary>
public interface ICityDevelopmentStructure
{
    ICityDevelopmentSourcePreset? CityDevelopmentSourcePreset { get; }
}
