/*
 * Turns a record into an object on a cell, either a plain object or a component of the cell's
 * scene object. Both factories test the type of the record first and give null if it does not fit.
 * For plain objects loading is creating without parameters. For components only creating registers
 * the building with the owner of the land; loading leaves the owner alone.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>Makes objects out of saved records of one kind. Given another kind it makes none.</summary>
public interface IBuildableMapObjectFactory<TData> where TData : class, IBuildableMapObjectData
{
    IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IMapObjectData data, object? creationParams);
    IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData data);
    bool CanInitializeFromData(IMapObjectData mapObjectData) => mapObjectData is TData;
}

internal sealed class BuildableMapObjectFactory<TData, TObject> : IBuildableMapObjectFactory<TData>
    where TData : class, IBuildableMapObjectData where TObject : BuildableMapObjectTemplate<TData>, new()
{
    public IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData data) => CreateNewMapObject(onCell, data, null);

    public IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IMapObjectData data, object? creationParams)
    {
        // A null record fails this test too.
        if (data is not TData ownData)
            return null;
        var mapObject = new TObject();
        // The type is made without arguments, so cell and record reach it only here.
        mapObject.Initialize(onCell, ownData, creationParams);
        return mapObject;
    }
}

/// <summary>Puts the objects onto the scene object of their cell.</summary>
internal sealed class UniqueBuildableMapObjectFactory<TData, TObject> : IBuildableMapObjectFactory<TData>
    where TData : AUniqueBuildablePersistentData where TObject : UniqueBuildableMapObjectTemplate<TData>
{
    public IBuildableMapObject? LoadMapObject(ABaseCell onCell, IMapObjectData data) => Load(onCell, data, null);

    public IBuildableMapObject? CreateNewMapObject(ABaseCell onCell, IMapObjectData data, object? creationParams)
    {
        var mapObject = Load(onCell, data, creationParams);
        // On a cell without owned land, or on land without an owner, the new building is still
        // returned, but not registered.
        if (mapObject != null && onCell.GetMapEntityOnCell<OwnedLand>()?.Owner is { } landOwner)
            landOwner.RegisterOwnedEntity(mapObject, includingPersistentLayer: true, silently: false);
        return mapObject;
    }

    private static TObject? Load(ABaseCell onCell, IMapObjectData data, object? creationParams)
    {
        if (data is not TData ownData)
            return null;
        var mapObject = onCell.SceneObject.Add<TObject>();
        // The record goes in before the object is handed out, since its preset, id and tags are
        // read from it.
        mapObject.Data = ownData;
        mapObject.Initialize(onCell, creationParams);
        return mapObject;
    }
}
