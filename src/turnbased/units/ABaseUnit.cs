namespace Tavu.TurnBasedGame.Units;

/// <summary>A unit of the map, which may carry others.</summary>
public abstract partial class ABaseUnit : AOwnedOwnerObject, IMovableMapEntity, ICellMovable
{
    public abstract event Action<IMapEntity>? OnMapEntityRemoveFromMap;
    public abstract event Action<IMapEntity>? OnMapEntityDestroy;
    public abstract event EntityLocationChangeDelegate? OnContainerLocationChanged;

    public abstract IBaseUnitData BaseData { get; }
    public abstract IMapEntityData PersistentData { get; }
    public abstract IMapEntityContainerLocation? ContainerLocation { get; }
    public abstract IReadOnlyList<string>? Tags { get; }

    /// <summary>Whether it may end its way there.</summary>
    public virtual bool IsCellMovableTo(ABaseCell cell) => !cell.IsTaken;

    /// <summary>Whether its terrain lets it go there at all.</summary>
    public abstract bool IsCellAccessible(ABaseCell cell);

    public abstract bool CanBeMovedToContainerLocation(IMapEntityContainerLocation newLocation);
    public abstract void SetContainerLocation(IMapEntityContainerLocation? newLocation);
    public abstract bool TransferToContainerLocation(IMapEntityContainerLocation newLocation);
    public abstract void RemoveFromGameWorld();
    public abstract void Destroy();

    protected override void WhenDestroyed()
    {
        UnregisterAllOwnedEntities(includingPersistentLayer: false, silently: true);
        UnregisterFromOwner(includingPersistentLayer: false, silently: true);
        base.WhenDestroyed();
    }
}
