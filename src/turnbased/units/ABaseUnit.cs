using Engine.Hosting;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Units;

/// <summary>
/// A unit of the map: it belongs to somebody, owns things itself and may carry others. Its numbers are in its data. This
/// side is about its life: where it is, whose it is, its turns and its end; the others are about fighting and finding ways.
/// </summary>
public abstract partial class ABaseUnit : AOwnedOwnerObject, IBaseUnit, ICellCombatant, IOnWorldAwake, IStartMyTurnListener, IEndMyTurnListener, IStartTurnListener
{
    private readonly MapEntityEnd _end = new();
    private UnitState? _unitState;
    private IMapEntityContainerLocation? _containerLocation;
    private bool _isMoving;
    private ABaseCell? _shownOnCell;

    public event Action<ABaseUnit>? OnStateChanged;

    /// <summary>The unit, whether it is marked now, and what it is to the one who looks.</summary>
    public event Action<ABaseUnit, bool, EntityRelation>? OnUnitHighlightChange;
    public event Action<bool>? OnUnitMovingChange;
    public event EntityLocationChangeDelegate? OnContainerLocationChanged;
    public event Action<IMapEntity>? OnMapEntityRemoveFromMap { add => _end.RemoveFromMap += value; remove => _end.RemoveFromMap -= value; }
    public event Action<IMapEntity>? OnMapEntityDestroy { add => _end.Destroying += value; remove => _end.Destroying -= value; }

    public abstract IBaseUnitData BaseData { get; }
    public virtual IMapObjectData PersistentData => BaseData.BaseUnitPersistentData;
    IMapEntityData IMapEntity.PersistentData => PersistentData;
    public override int EntityID => BaseData.EntityID;
    public virtual IReadOnlyList<string>? Tags => BaseData.Tags;
    public ISelectableMapObjectPreset SelectablePreset => BaseData;
    public bool IsSelectable => true;
    public string? PresetName => BaseData.BaseUnitPersistentData.UnitPreset.OrNull()?.AssetName;

    /// <summary>The cell, or the room in the unit that carries it.</summary>
    public virtual IMapEntityContainerLocation? ContainerLocation => _containerLocation;
    public IMapEntityGraphic? Graphic { get; private set; }

    /// <summary>What strengthens it where it stands.</summary>
    public List<IUnitBonusStatsProvider> Bonuses { get; set; } = [];

    public UnitState UnitState
    {
        get => _unitState ??= new UnitStateNormal(this, EntityRelation.Undefined);
        set
        {
            _unitState = value;
            OnUnitStateChanged();
            Guard.Raise(OnStateChanged, this);
        }
    }

    /// <summary>While it is shown walking.</summary>
    public bool IsMoving
    {
        get => _isMoving;
        set
        {
            if (_isMoving == value)
                return;
            _isMoving = value;
            Guard.Raise(OnUnitMovingChange, value);
            OnMovingChanged(value);
        }
    }

    protected override IOwnerEntityData OwnerEntityData => BaseData;
    public Fixed64 MovementPoints => BaseData.MovementPoints;
    public int MovementActionPoints => BaseData.MovementActionPoints;

    /// <summary>
    /// Where its picture finds out whether it can be seen: the cell on which it stands, or the one that it is just entering from
    /// the fog or leaving for it. It holds until the unit has changed its place.
    /// </summary>
    public ABaseCell? ShownOnCell { get => _shownOnCell ?? ContainerLocation as ABaseCell; set => _shownOnCell = value; }

    /// <summary>The world puts it into the container of its place by itself.</summary>
    public virtual void Initialize(IMapEntityContainerLocation? containerLocation)
    {
        Bonuses = [];
        UnitState = new UnitStateNormal(this, EntityRelation.Undefined);
        _containerLocation = containerLocation;
    }

    public virtual void OnWorldAwake(IGameWorld gameWorld) => UpdateUnitStatBonuses(gameWorld);

    /// <summary>Looks anew at what its player's researches give it where it stands.</summary>
    public virtual void UpdateUnitStatBonuses(IGameWorld gameWorld)
    {
        Bonuses.Clear();
        if (this.CastOwnerPlayer<ATechPlayer>() is not { } player)
            return;
        using var technologies = TempList<IUnitBonusStatsProvider>.GetList();
        player.ResearchTree.GetUnlockedTechnologyPresets(technologies);
        foreach (var technology in technologies)
            if (technology is IOnUnitTechnology known && known.IsValidFor(gameWorld, this))
                Bonuses.Add(technology);
    }

    public virtual void OnStartMyTurn(IGameWorldState gameWorldState)
    {
        ResetMovementPoints();
        ResetActionPoints();
        SetState(new UnitStateNormal(this, EntityRelation.Owned));
    }

    public virtual void OnEndMyTurn(IGameWorldState gameWorldState)
    {
        ReleaseCachedPaths();
        SetState(new UnitStateNormal(this, EntityRelation.Undefined));
    }

    public virtual void OnStartTurn(IGameWorldState gameWorldState) => ResetRetaliatePoints();

    public void SetState(UnitState state) => UnitState.MakeTransition(state);
    public virtual void MarkAsReachableEnemy(ABaseUnit attacker) => SetState(new UnitStateMarkedAsReachableEnemy(this, attacker));

    public virtual void UnitSelectedHandler(EntityRelation relation)
    {
        SetState(new UnitStateMarkedAsSelected(this, relation));
        OnUnitHighlightChange?.Invoke(this, true, relation);
    }

    public virtual void UnitDeselectedHandler() => OnUnitHighlightChange?.Invoke(this, false, EntityRelation.Undefined);
    public virtual void OnClicked() => MapEvents.Raise(new UnitClickedEvent(this));

    public virtual bool CanBeMovedToContainerLocation(IMapEntityContainerLocation? newLocation) => newLocation is ABaseCell or EntityContainerBehaviourInUnit;

    public virtual bool TransferToContainerLocation(IMapEntityContainerLocation newLocation)
    {
        if (!newLocation.AddMapEntity(this))
            return false;
        SetContainerLocation(newLocation);
        return true;
    }

    public virtual void SetContainerLocation(IMapEntityContainerLocation? newLocation)
    {
        var previous = _containerLocation;
        _containerLocation = newLocation;
        _shownOnCell = null;
        OnContainerLocationChanged?.Invoke(newLocation, previous);
    }

    public Vector3 GetPosition() => this.TryGetParentContainerPosition(out var position) ? position : Vector3.Zero;

    public void SetGraphic(IMapEntityGraphic? graphic) => Graphic = graphic;
    public bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic) => (graphic = Graphic) != null;
    public bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic => (graphic = Graphic as T) != null;

    public override void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        base.OnParentOwnerChanged(newOwner, previousOwner);
        if (newOwner != null)
            Graphic?.UpdateState(this);
    }

    public virtual void RemoveFromGameWorld()
    {
        _end.Leave(this);
        _containerLocation = null;
        Destroy();
    }

    public virtual void Destroy() => Destroy(SceneObject);
    public virtual bool IsCellVisible(ABaseCell cell) => this.GetOwnerPlayer() is { } player && cell.IsRevealedForPlayer(player.PlayerNumber);

    /// <summary>Whether its terrain lets it go there at all.</summary>
    public virtual bool IsCellAccessible(ABaseCell cell) => BaseUnitMovementLogic.IsTerrainOpen(cell, BaseData, this.GetOwnerPlayer());

    /// <summary>Whether it may end its way there.</summary>
    public virtual bool IsCellMovableTo(ABaseCell cell) => !cell.IsTaken;

    /// <summary>Whether its way may lead over the cell.</summary>
    public virtual bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell) => BaseUnitMovementLogic.IsLetPast(targetCell, BaseData, this);

    /// <summary>Mind that some kinds of unit count what the way has cost so far.</summary>
    public virtual Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, Fixed64 currentCost) =>
        BaseUnitMovementLogic.GetStepCost(GetMovementCost(fromCell), GetMovementCost(toCell));

    public virtual Fixed64 GetMovementCost(ABaseCell cell) => BaseUnitMovementLogic.GetMovementCost(cell);

    public virtual bool HasEnoughMovePointFor(CellPath cellPath) => MovementPoints >= cellPath.MovementCost;

    protected virtual void OnUnitStateChanged() { }
    protected virtual void OnMovingChanged(bool state) { }

    protected override void WhenDestroyed()
    {
        _end.Finish(this, Graphic);
        Graphic = null;
        OnStateChanged = null;
        OnUnitHighlightChange = null;
        OnUnitMovingChange = null;
        OnContainerLocationChanged = null;
        _containerLocation = null;
        Bonuses = [];
        base.WhenDestroyed();
    }
}
