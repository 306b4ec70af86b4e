/*
 * Ties one cell to the city land record that describes it, and to a graphic that may be missing.
 * It has to be initialized before its id or position is read, since both come from Data and
 * BaseCell. It ends in one of two ways: RemoveFromGameWorld reports leaving the map and then
 * disposes, while Destroy only disposes. Both finish through the MapEntityEnd that also holds the
 * event subscribers.
 */
using Tavu.TurnBasedGame.Map.Entities.Ownership;

namespace Tavu.TurnBasedGame.Map;

/// <summary>One cell of a city's land.</summary>
public sealed class OwnedLand : AOwnedEntity, IVisualMapEntity<OwnedLandGraphic>
{
    private readonly MapEntityEnd _end = new();

    public event Action<IMapEntity>? OnMapEntityRemoveFromMap { add => _end.RemoveFromMap += value; remove => _end.RemoveFromMap -= value; }
    public event Action<IMapEntity>? OnMapEntityDestroy { add => _end.Destroying += value; remove => _end.Destroying -= value; }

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

    /// <summary>
    /// Only stores the reference; a graphic that was set before is not disposed here.
    /// </summary>
    public void SetGraphic(OwnedLandGraphic? graphic) => Graphic = graphic;
    public bool TryGetGraphic([NotNullWhen(true)] out OwnedLandGraphic? graphic) => (graphic = Graphic) != null;
    public bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic) => (graphic = Graphic) != null;
    /// <summary>
    /// Gives false both when there is no graphic and when it is of another type.
    /// </summary>
    public bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic => (graphic = Graphic as T) != null;

    public void RemoveFromGameWorld()
    {
        // Has to come before Dispose, which clears the Data and BaseCell that listeners may read
        // through this entity.
        _end.Leave(this);
        Dispose();
    }

    public void Destroy() => Dispose();

    public override void Dispose()
    {
        // Runs while the graphic, cell and data are still set, because it is handed this entity
        // and its graphic and the next lines clear them.
        _end.Finish(this, Graphic);
        Graphic = null;
        BaseCell = null!;
        Data = null!;
        base.Dispose();
    }
}
