/*
 * Gives map objects outside the scene their life cycle: Initialize binds place and record, Destroy
 * lets go of both and of the graphic. The two public events pass their handlers on to one shared
 * MapEntityEnd, which both ways of ending go through. RemoveFromGameWorld adds the step of leaving
 * the match before it calls Destroy; Destroy alone skips it. Data is null before Initialize and
 * after Destroy, so Tags may be read only in between.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>An object of the map that is no component of the scene and stays where it is.</summary>
public abstract class AMapObject<TData> : IMapObject where TData : class, IMapObjectData
{
    private readonly MapEntityEnd _end = new();

    public event Action<IMapEntity>? OnMapEntityRemoveFromMap { add => _end.RemoveFromMap += value; remove => _end.RemoveFromMap -= value; }
    public event Action<IMapEntity>? OnMapEntityDestroy { add => _end.Destroying += value; remove => _end.Destroying -= value; }

    /// <summary>Null after its end.</summary>
    public TData Data { get; private set; } = null!;

    public virtual IMapObjectData PersistentData => Data;
    IMapEntityData IMapEntity.PersistentData => Data;

    public abstract IMapEntityContainerLocation? ContainerLocation { get; set; }
    public virtual IReadOnlyList<string>? Tags => Data.MapObjectPreset.OrNull()?.Tags;

    protected IMapEntityGraphic? Graphic { get; private set; }

    /// <param name="creationParams">Whatever the caller passes on to a new object of its kind.</param>
    public virtual void Initialize(IMapEntityContainerLocation location, TData data, object? creationParams)
    {
        ContainerLocation = location;
        Data = data;
    }

    public abstract Vector3 GetPosition();

    public virtual bool TryGetParentContainerPosition(out Vector3 position) => MapEntityExtensions.TryGetParentContainerPosition(this, out position);

    public void SetGraphic(IMapEntityGraphic? graphic) => Graphic = graphic;
    public virtual bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic) => (graphic = Graphic) != null;
    /// <summary>
    /// False both when there is no graphic and when it is of another type.
    /// </summary>
    public virtual bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic => (graphic = Graphic as T) != null;

    /// <summary>
    /// This and the check below refuse every location; the place is set by Initialize and cleared
    /// by Destroy.
    /// </summary>
    public bool SetContainerLocation(IMapEntityContainerLocation? location) => false;
    public bool CanBeMovedToContainerLocation(IMapEntityContainerLocation? location) => false;

    public virtual void RemoveFromGameWorld()
    {
        // Must come before Destroy, which clears Data and ContainerLocation: afterwards the object
        // could no longer tell which record is leaving, or from where.
        _end.Leave(this);
        Destroy();
    }

    public virtual void Destroy()
    {
        // Gets the object while its record, place and graphic are still there; clearing the fields
        // first would hand over an emptied object.
        _end.Finish(this, Graphic);
        Graphic = null;
        ContainerLocation = null;
        Data = null!;
    }
}
