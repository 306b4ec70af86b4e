using Tavu.TurnBasedGame.Map.Entities.Ownership;

namespace Tavu.TurnBasedGame.Map;

/// <summary>One cell of a city's land.</summary>
public sealed class OwnedLand : AOwnedEntity, IVisualMapEntity<OwnedLandGraphic>
{
    public event Action<IMapEntity>? OnMapEntityRemoveFromMap;
    public event Action<IMapEntity>? OnMapEntityDestroy;

    public OwnedLandPersistentData Data { get; private set; } = null!;
    public ABaseCell BaseCell { get; private set; } = null!;
    public OwnedLandGraphic? Graphic { get; private set; }

    public IMapEntityData PersistentData => Data;
    public override int EntityID => Data.EntityID;
    public IMapEntityContainerLocation? ContainerLocation => BaseCell;
    public IReadOnlyList<string>? Tags => null;

    public void InitializeNew(OwnedLandPersistentData data, ABaseCell cell) => InitializeFromData(data, cell);
    public void InitializeFromData(OwnedLandPersistentData data, ABaseCell cell) => (Data, BaseCell) = (data, cell);

    public Vector3 GetPosition() => BaseCell.Transform.LocalPosition;

    public void SetGraphic(OwnedLandGraphic? graphic) => Graphic = graphic;
    public bool TryGetGraphic([NotNullWhen(true)] out OwnedLandGraphic? graphic) => (graphic = Graphic) != null;
    public bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic) => (graphic = Graphic) != null;
    public bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic => (graphic = Graphic as T) != null;

    public void RemoveFromGameWorld()
    {
        OnMapEntityRemoveFromMap?.Invoke(this);
        OnMapEntityRemoveFromMap = null;
        UnregisterFromOwner(includingPersistentLayer: true, silently: false);
        Dispose();
    }

    public void Destroy() => Dispose();

    public override void Dispose()
    {
        OnMapEntityDestroy?.Invoke(this);
        OnMapEntityDestroy = null;
        UnregisterFromOwner(includingPersistentLayer: false, silently: true);
        Graphic?.Destroy();
        Graphic = null;
        BaseCell = null!;
        Data = null!;
        OnMapEntityRemoveFromMap = null;
        base.Dispose();
    }
}
