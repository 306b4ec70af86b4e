namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// Anything that stands on the map, with its saved record. Leaving the game deletes the record; being destroyed, as when
/// the scene changes, keeps it.
/// </summary>
public interface IMapEntity
{
    IMapEntityData PersistentData { get; }

    /// <summary>The cell, or the unit that carries it.</summary>
    IMapEntityContainerLocation? ContainerLocation { get; }

    IReadOnlyList<string>? Tags { get; }

    event Action<IMapEntity>? OnMapEntityRemoveFromMap;
    event Action<IMapEntity>? OnMapEntityDestroy;

    /// <summary>For good: its record leaves the saved match.</summary>
    void RemoveFromGameWorld();

    /// <summary>Its record stays.</summary>
    void Destroy();
}

public interface IVisualMapEntity : IMapEntity
{
    Vector3 GetPosition();
    bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic);
    bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic;
}

public interface IVisualMapEntity<TGraphic> : IVisualMapEntity where TGraphic : class, IMapEntityGraphic
{
    bool TryGetGraphic([NotNullWhen(true)] out TGraphic? graphic);
}

public interface IMapObject : IVisualMapEntity
{
    new IMapObjectData PersistentData { get; }
}

/// <summary>An entity that can change its place: a unit.</summary>
public interface IMovableMapEntity : IMapEntity
{
    event EntityLocationChangeDelegate? OnContainerLocationChanged;
    bool TransferToContainerLocation(IMapEntityContainerLocation newLocation);
    void SetContainerLocation(IMapEntityContainerLocation? newLocation);
    bool CanBeMovedToContainerLocation(IMapEntityContainerLocation newLocation);
}

public delegate void EntityLocationChangeDelegate(IMapEntityContainerLocation? newLocation, IMapEntityContainerLocation? previousLocation);

/// <summary>A place where units can be trained.</summary>
public interface IUnitSpawner
{
    bool CanSpawnUnit();
    bool CanSpawnUnit(BaseUnitPreset unitPreset);
}
