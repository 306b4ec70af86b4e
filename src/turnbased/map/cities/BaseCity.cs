using Engine.Hosting;
using Tavu.TurnBasedGame.Map.Entities.Structures;
using Tavu.TurnBasedGame.Map.Graphics;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// A city on its cell. It owns its land, its units and the buildings around it; all that changes stands in its saved
/// record. What it does when it grows, is besieged or taken is up to the rules of the match.
/// </summary>
public abstract partial class BaseCity : AOwnedOwnerObject, IMapObject, ICityData, IUnitSpawner, IStartMyTurnListener, IIncomePerTurnProvider
{
    private readonly MapEntityEnd _end = new();

    public event Action<BaseCity, bool>? OnCityLandSelectionChanged;
    /// <summary>Something that the interface shows may have changed.</summary>
    public event Action<BaseCity>? OnDataChanged;
    public event Action<IMapEntity>? OnMapEntityRemoveFromMap { add => _end.RemoveFromMap += value; remove => _end.RemoveFromMap -= value; }
    public event Action<IMapEntity>? OnMapEntityDestroy { add => _end.Destroying += value; remove => _end.Destroying -= value; }

    public ABaseCell BaseCell { get; private set; } = null!;
    public CityPersistentData PersistentData { get; private set; } = null!;
    public IBaseCityGraphic? Graphic { get; private set; }
    public bool IsCityLandSelected { get; private set; }

    public ICityData Data => this;
    public override int EntityID => PersistentData.EntityID;
    public virtual IReadOnlyList<string>? Tags => CityPreset.Tags;
    public virtual IMapEntityContainerLocation? ContainerLocation => BaseCell;
    IMapObjectData IMapObject.PersistentData => PersistentData;
    IMapEntityData IMapEntity.PersistentData => PersistentData;
    protected override IOwnerEntityData OwnerEntityData => PersistentData;

    /// <summary>A player, and not nature.</summary>
    public bool HasPlayerOwner => this.TryGetOwnerPlayer(out var player) && player.PlayerNumber > 0;
    public bool IsCapital => CapitalData is { } data && data.CapitalCityEID == EntityID;
    private IPlayerCapitalCityPersistentData? CapitalData => this.GetOwnerPlayer()?.BaseData as IPlayerCapitalCityPersistentData;

    /// <summary>What those units own themselves is not counted.</summary>
    public int TotalOwnedUnits => this.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: false);

    public virtual void InitializeNew(CityPersistentData data, ABaseCell cell) => InitializeFromData(data, cell);
    public virtual void InitializeFromData(CityPersistentData data, ABaseCell cell) => (PersistentData, BaseCell) = (data, cell);

    /// <summary>The caller gives it to the city.</summary>
    public virtual IBaseCityGraphic CreateCityGraphic(AWorldGraphics worldGraphics) => new BaseCityGraphic(worldGraphics);
    public void SetGraphic(IBaseCityGraphic? graphic) => Graphic = graphic;
    public bool TryGetGraphic([NotNullWhen(true)] out IBaseCityGraphic? graphic) => (graphic = Graphic) != null;
    public virtual bool TryGetGraphic([NotNullWhen(true)] out IMapEntityGraphic? graphic) => (graphic = Graphic) != null;
    public virtual bool TryCastGraphic<T>([NotNullWhen(true)] out T? graphic) where T : class, IMapEntityGraphic => (graphic = Graphic as T) != null;
    public virtual Vector3 GetPosition() => BaseCell.Transform.LocalPosition;

    /// <summary>Makes it the capital of its player.</summary>
    public void SetAsCapital()
    {
        if (CapitalData is not { } data)
            return;
        data.CapitalCityEID = EntityID;
        ForceUpdateData();
    }

    /// <summary>A display that fails does not spoil the rules.</summary>
    public void ForceUpdateData() => Guard.Raise(OnDataChanged, this);

    /// <summary>Adds to the given list, or to a new one.</summary>
    public List<T> GetCityLandCells<T>(List<T>? destList = null) where T : ABaseCell
    {
        destList ??= [];
        foreach (var land in OwnedEntities?.OfType<OwnedLand>() ?? [])
            destList.Add((T)land.BaseCell);
        return destList;
    }

    /// <param name="unit">The land was selected through a unit on it.</param>
    public void OnCityLandSelected(bool unit) => SelectLand(true, unit);
    public void OnCityLandDeselected() => SelectLand(false, false);

    /// <summary>The city becomes one of its new player's people.</summary>
    public override void OnParentOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        base.OnParentOwnerChanged(newOwner, previousOwner);
        if (newOwner is ABasePlayer { BaseData.PlayerPreset.CityPreset: { } preset })
            PersistentData.CityPreset = preset;
        this.UpdateGraphic();
        ForceUpdateData();
    }

    public virtual void RemoveFromGameWorld()
    {
        _end.Leave(this);
        Destroy();
    }

    public virtual void Destroy() => Destroy(SceneObject);
    public int GetUnitCap() => CityPreset.GetCurrentBasePopulation(Level) + BonusUnitCap + (IsCapital ? 1 : 0);

    /// <summary>Below 0 when the city has more than it can keep.</summary>
    public int RemainingUnitCap() => GetUnitCap() - TotalOwnedUnits;

    /// <summary>If only there were room on the cell.</summary>
    public virtual bool CanSpawnUnitOnFreeCell() => TotalOwnedUnits < GetUnitCap();
    public virtual bool CanSpawnUnit() => !BaseCell.IsTaken && CanSpawnUnitOnFreeCell();
    public virtual bool CanSpawnUnit(BaseUnitPreset unitPreset) => CanSpawnUnit() && CanSpawnSpecificUnit(unitPreset);
    public bool CanSpawnUnit(AvailableTechnology availableTechnology) => CanSpawnUnit() && CanSpawnSpecificUnit(availableTechnology);

    /// <summary>The city is large enough for it.</summary>
    public virtual bool CanSpawnSpecificUnit(BaseUnitPreset unitPreset) => Level >= unitPreset.BuildingLevelRequirement;
    public bool CanSpawnSpecificUnit(AvailableTechnology availableTechnology) =>
        availableTechnology.GetUnitPreset() is { } unitPreset && CanSpawnSpecificUnit(unitPreset);

    /// <summary>What its player can train and could research. Adds to the given list.</summary>
    public List<AvailableTechnology>? GetUnitTechnologies<T>(ResearchScope researchScope, List<AvailableTechnology>? destList = null) where T : BaseUnitPreset =>
        this.TryCastOwnerPlayer(out ATechPlayer? player) ? player.GetUnitTechnologies<T>(researchScope, destList) : destList;

    /// <summary>Adds to the given list, or to a new one.</summary>
    public virtual List<SpawnableUnit> GetSpawnableUnits(IReadOnlyList<AvailableTechnology> availableTechnologies, List<SpawnableUnit>? spawnableUnits = null)
    {
        spawnableUnits ??= new(availableTechnologies.Count);
        var canSpawn = CanSpawnUnit();
        foreach (var technology in availableTechnologies)
            spawnableUnits.Add(new(technology, canSpawn && CanSpawnSpecificUnit(technology)));
        return spawnableUnits;
    }

    protected override void OnOwnedEntityRegistered(IOwnedEntity entity) => ForceUpdateData();
    protected override void OnOwnedEntityUnregistered(IOwnedEntity entity) => ForceUpdateData();

    protected override void WhenDestroyed()
    {
        _end.Finish(this, Graphic);
        Graphic = null;
        BaseCell = null!;
        PersistentData = null!;
        OnDataChanged = null;
        OnCityLandSelectionChanged = null;
        base.WhenDestroyed();
    }

    private void SelectLand(bool selected, bool unit)
    {
        IsCityLandSelected = selected;
        Graphic?.OnSelectionChange(this, selected, unit);
        OnCityLandSelectionChanged?.Invoke(this, selected);
    }
}
