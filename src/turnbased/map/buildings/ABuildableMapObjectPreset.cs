namespace Tavu.TurnBasedGame.Map;

/// <summary>Leaves the making of its objects to a factory.</summary>
public abstract class AFactoryBuildablePreset<TData>(IBuildableMapObjectFactory<TData> mapObjectFactory) : ABuildablePreset
    where TData : class, IBuildableMapObjectData
{
    public override IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IEntityIDProvider entityIDProvider, Direction direction, object? creationParams) =>
        mapObjectFactory.CreateNewMapObject(onCell, GetPersistentData(entityIDProvider, direction), creationParams);

    public override IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData mapObjectData) => mapObjectFactory.LoadMapObject(onCell, mapObjectData);
    public override bool CanInitializeFromData(IMapObjectData mapObjectData) => mapObjectFactory.CanInitializeFromData(mapObjectData);
    public override IBuildableMapObjectData GetNewPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        GetPersistentData(entityIDProvider, direction);

    public abstract TData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction);
}

/// <summary>Makes objects that are no components of the scene and belong to nobody.</summary>
public abstract class ABuildableMapObjectPreset<TData, TObject>() : AFactoryBuildablePreset<TData>(new BuildableMapObjectFactory<TData, TObject>())
    where TData : class, IBuildableMapObjectData where TObject : BuildableMapObjectTemplate<TData>, new();

/// <summary>Makes objects that belong to the city on whose land they stand.</summary>
public abstract class AUniqueBuildableMapObjectPreset<TData, TObject>() : AFactoryBuildablePreset<TData>(new UniqueBuildableMapObjectFactory<TData, TObject>())
    where TData : AUniqueBuildablePersistentData where TObject : UniqueBuildableMapObjectTemplate<TData>;
