namespace Tavu.TurnBasedGame.Map;

/// <summary>Makes objects that are no components of the scene.</summary>
public abstract class ABuildableMapObjectPreset<TData, TObject> : ABuildablePreset
    where TData : class, IBuildableMapObjectData where TObject : BuildableMapObjectTemplate<TData>, new()
{
    public override IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IEntityIDProvider entityIDProvider, Direction direction, object? creationParams) =>
        Create(onCell, GetPersistentData(entityIDProvider, direction), creationParams);

    public override IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData mapObjectData) => Create(onCell, mapObjectData, null);
    public override bool CanInitializeFromData(IMapObjectData mapObjectData) => mapObjectData is TData;
    public override IBuildableMapObjectData GetNewPersistentData(IEntityIDProvider entityIDProvider, Direction direction) => GetPersistentData(entityIDProvider, direction);

    public abstract TData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction);

    private static TObject? Create(ABaseCell onCell, IMapObjectData data, object? creationParams)
    {
        if (data is not TData ownData)
            return null;
        var mapObject = new TObject();
        mapObject.Initialize(onCell, ownData, creationParams);
        return mapObject;
    }
}
