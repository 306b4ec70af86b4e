/*
 * Ties an owned building to one cell from Initialize until WhenDestroyed clears its references.
 * The template adds the typed record, from which preset, id and tags are read, so that record must
 * be set before they are asked for. RemoveFromGameWorld first lets the building leave and then
 * destroys it, while Destroy alone skips the leaving. The extension method finds such a building
 * on a cell by its preset.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A building with an owner, as a component on the scene object of its cell. It never moves.</summary>
public abstract class AUniqueBuildableMapObject : AOwnedObject, IBuildableMapObject, ISelectableMapObject
{
    /// <summary>
    /// Keeps the subscribers of both events below, whose accessors only pass them on.
    /// </summary>
    private readonly MapEntityEnd _end = new();

    public event Action<IMapEntity>? OnMapEntityRemoveFromMap { add => _end.RemoveFromMap += value; remove => _end.RemoveFromMap -= value; }
    public event Action<IMapEntity>? OnMapEntityDestroy { add => _end.Destroying += value; remove => _end.Destroying -= value; }

    public abstract IMapObjectData PersistentData { get; }
    public abstract ABuildablePreset BuildablePreset { get; }
    public virtual bool IsSelectable => true;
    public abstract IReadOnlyList<string>? Tags { get; }

    public ABaseCell BaseCell { get; private set; } = null!;
    public IMapEntityGraphic? Graphic { get; private set; }
    public IMapEntityContainerLocation? ContainerLocation => BaseCell;
    public ISelectableMapObjectPreset SelectablePreset => BuildablePreset;
    IMapEntityData IMapEntity.PersistentData => PersistentData;

    /// <param name="creationParams">For kinds that need more than their record.</param>
    public void Initialize(ABaseCell onCell, object? creationParams) => BaseCell = onCell;

    public abstract IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics);
    public void SetGraphic(IMapEntityGraphic? graphic) => Graphic = graphic;
    /// <summary>
    /// Assigns and tests in one step: the graphic is null exactly when the answer is false.
    /// </summary>
    public bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic) => (graphic = Graphic) != null;
    /// <summary>
    /// False also when there is a graphic but of another type.
    /// </summary>
    public bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic => (graphic = Graphic as T) != null;

    /// <summary>
    /// Needs a cell, so it can be asked only between Initialize and the end of the building.
    /// </summary>
    public Vector3 GetPosition() => BaseCell.Transform.LocalPosition;
    /// <summary>
    /// Refuses even its own cell and changes nothing, so BaseCell stays as Initialize set it.
    /// </summary>
    public bool SetContainerLocation(IMapEntityContainerLocation? location) => false;
    public bool CanBeMovedToContainerLocation(IMapEntityContainerLocation? location) => false;

    public override void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        base.OnParentOwnerChanged(newOwner, previousOwner);
        this.UpdateGraphic();
    }

    public virtual void RemoveFromGameWorld()
    {
        // Leaving comes before destroying, because WhenDestroyed takes away the cell and the
        // graphic that a listener may want to read.
        _end.Leave(this);
        Destroy();
    }

    /// <summary>Only itself: the cell stays.</summary>
    public virtual void Destroy() => Destroy(this);

    protected override void WhenDestroyed()
    {
        // Finish is given the graphic, so it has to run before the references are cleared.
        _end.Finish(this, Graphic);
        Graphic = null;
        BaseCell = null!;
        base.WhenDestroyed();
    }
}

public abstract class UniqueBuildableMapObjectTemplate<TData> : AUniqueBuildableMapObject where TData : AUniqueBuildablePersistentData
{
    /// <summary>Null after its end.</summary>
    public TData Data { get; internal set; } = null!;
    public override IMapObjectData PersistentData => Data;
    public override ABuildablePreset BuildablePreset => Data.BuildablePreset!;
    public override int EntityID => Data.EntityID;
    /// <summary>
    /// Null when the record has no preset, but the record itself must be there.
    /// </summary>
    public override IReadOnlyList<string>? Tags => Data.MapObjectPreset.OrNull()?.Tags;

    protected override void WhenDestroyed()
    {
        // The base goes first: it passes this building to Finish, and PersistentData and EntityID
        // can be read there only while the record is set.
        base.WhenDestroyed();
        Data = null!;
    }
}

public static class BuildableMapObjectExtensionMethods
{
    /// <summary>Whether a building of the kind stands there. Objects without an owner do not count.</summary>
    public static bool GetBuildableMOWithPreset(this ABaseCell cell, ABuildablePreset buildablePreset)
    {
        // Without a container the count is null, the comparison is false and the loop does not
        // start.
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is AUniqueBuildableMapObject building && building.BuildablePreset == buildablePreset)
                return true;
        return false;
    }
}
