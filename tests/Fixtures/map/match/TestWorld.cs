/*
 * Turns the saved records of a match into players, cells and entities in a scene, and creates new
 * ones while a test plays. LoadWorld comes first and keeps a fixed order, since owners, neighbours
 * and listeners need entities that already exist. Loading and creating share LoadUnit and
 * LoadCity, which build an entity and announce it to the base class; creating then also adds it to
 * its cell and to its owner's record. Turn number, play time and current player live in the match
 * data, so SaveWorld covers them.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Larkmere.Tests.Map;

/// <summary>Builds a match out of its saved records, with units and cities of the tests.</summary>
public sealed class TestWorld : AGameWorld<TestCell, TestPlayer>
{
    /// <summary>
    /// In the order of CellDataList, which is row by row for a match made by NewMatch.
    /// </summary>
    private readonly List<TestCell> _cells = [];
    private AMapData _mapData = null!;

    public override IReadOnlyList<TestCell> Cells => _cells;
    /// <summary>
    /// Added to the world's scene object at first use and found there afterwards, so tests can read
    /// the particles from the same instance.
    /// </summary>
    public override AWorldGraphics Graphics => SceneObject.GetOrAdd<TestGraphics>();
    public override IMapData MapData => _mapData;
    public override int TurnNumber { get => _mapData.TurnNumber; set => _mapData.TurnNumber = value; }
    public override long WorldPlayTime { get => _mapData.WorldPlayTime; set => _mapData.WorldPlayTime = value; }
    public override int CurrentPlayerNumber { get => _mapData.CurrentPlayerNumber; set => _mapData.CurrentPlayerNumber = value; }
    public override ABasePlayer? CurrentPlayer => GetPlayerByItsNumber(CurrentPlayerNumber);
    public override int Observer => 1;

    /// <summary>For tests with boats.</summary>
    public Func<BaseUnitPreset, TestCell, IOwnerEntity?, Direction, ITransporterUnit> MakeShip { get; set; } = (_, _, _, _) => throw new NotSupportedException();

    public override int GetNewUniqueEntityID() => _mapData.GamePersistentData.GetNewUniqueEntityID();
    /// <summary>
    /// Searches by player number, not by place in the list, and gives null when nobody has it.
    /// </summary>
    public override ABasePlayer? GetPlayerByItsNumber(int playerNumber) => Players.Find(player => player.PlayerNumber == playerNumber);
    public override int GetNumberOfActivePlayers() => Players.Count(player => !player.Data.IsDefeated);

    public override void LoadWorld(object[] args)
    {
        // The order of the arguments is fixed by these casts; MapFixture.Load passes them the same
        // way.
        _mapData = (AMapData)args[0];
        MapEventAggregator = (IMapEventAggregator)args[1];
        MapSequencer = (IMapSequencer)args[2];
        _mapData.GamePersistentData.Players.ForEach(LoadPlayer);
        _mapData.GamePersistentData.CellDataList.ForEach(LoadCell);
        // Turns saved ids into live links, which works only after the cells are loaded, as an
        // owned entity may stand in any of them. The copy keeps the loop steady should registering
        // touch the dictionary. The ids are already in the records, so the persistent layer is
        // left out.
        foreach (var owner in EntityDictionary.Values.OfType<IOwnerEntity>().ToList())
            foreach (var id in owner.OwnedEntityIDs ?? [])
                owner.RegisterOwnedEntity(GetEntity<IOwnedEntity>(id)!, includingPersistentLayer: false, silently: false);
        // Needs the full list of cells, so it cannot be done while they are loaded one by one.
        AHexagonCell.FindAllNeighbors(Cells);
        // Comes last, so that a listener finds owners and neighbours in place.
        foreach (var listener in EntityDictionary.Values.OfType<IAddedToMapListener>())
            listener.OnAddedToMap(this);
    }

    /// <summary>
    /// Meant for entities that are not announced yet. Those from LoadUnit and LoadCity already are,
    /// and would be announced twice.
    /// </summary>
    public T Place<T>(T entity, TestCell cell) where T : class, IMapEntity
    {
        OnMapEntityAddedToMap(entity);
        cell.AddMapEntity(entity);
        return entity;
    }

    /// <summary>
    /// The new record gets a preset and a direction; hit points and the other numbers start at the
    /// record's defaults. LoadUnit has already announced the unit and set its location, which
    /// leaves the container and the owner. The location must have a container.
    /// </summary>
    public override ABaseUnit CreateNewUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, Direction direction)
    {
        var unit = LoadUnit(new BaseUnitPersistentData(GetNewUniqueEntityID()) { UnitPreset = unitPreset, Direction = direction }, containerLocation);
        containerLocation.MapEntityContainer!.Add(unit);
        owner?.RegisterOwnedEntity(unit, includingPersistentLayer: true, silently: false);
        return unit;
    }

    public override IBuildableMapObject CreateNewBuildableMapObject(ABuildablePreset buildablePreset, AHexagonCell onCell, IEntityIDProvider entityIDProvider,
        IOwnerEntity? owner, Direction direction, object? creationParams)
    {
        var mapObject = buildablePreset.CreateNewMapObject(onCell, entityIDProvider, direction, creationParams)!;
        mapObject.CreateGraphic(Graphics);
        Place(mapObject, (TestCell)onCell);
        if (owner != null)
            owner.RegisterOwnedEntity((IOwnedEntity)mapObject, includingPersistentLayer: true, silently: false);
        // The loop in LoadWorld does not reach buildings made in play, so the listener is told
        // here, once the building has its graphic, cell and owner.
        if (mapObject is IAddedToMapListener listener)
        {
            listener.OnAddedToMap(this);
            listener.OnAddedToMapNewlyCreated(this);
        }
        return mapObject;
    }

    /// <summary>
    /// The level is set without notice and the owner registered before the city enters its cell.
    /// AddMapEntity is called directly because LoadCity has already announced the city. The
    /// direction is not used.
    /// </summary>
    public override BaseCity CreateNewCity(CityPreset cityPreset, ABaseCell onCell, int level, IOwnerEntity? owner, Direction direction)
    {
        var city = LoadCity(cityPreset.CreatePersistentData(GetNewUniqueEntityID()), onCell);
        city.SetLevel(level, notify: false);
        owner?.RegisterOwnedEntity(city, includingPersistentLayer: true, silently: false);
        onCell.AddMapEntity(city);
        return city;
    }

    /// <summary>
    /// The land belongs to the city, not directly to the player, and is registered there before
    /// Place makes it known to the world and the cell.
    /// </summary>
    public OwnedLand AddLand(BaseCity city, TestCell cell)
    {
        var land = new OwnedLand();
        land.InitializeNew(new OwnedLandPersistentData(GetNewUniqueEntityID()), cell);
        city.RegisterOwnedEntity(land, includingPersistentLayer: true, silently: false);
        return Place(land, cell);
    }

    public override void SaveWorld() => _mapData.Save();
    public override void Reload() => throw new NotSupportedException();
    public override void SetObserver(int playerNumber) => throw new NotSupportedException();
    public override List<ABaseUnit>? GetUnits(int playerNumber, List<ABaseUnit>? destList) => throw new NotSupportedException();
    public override void SplitUnits(int playerNumber, List<ABaseUnit> ownedList, List<ABaseUnit> enemyList, bool onlyVisibleEnemies) => throw new NotSupportedException();
    public override void GetOwnedUnits(int playerNumber, List<ABaseUnit> ownedList) => throw new NotSupportedException();
    public override void GetEnemyUnits(int playerNumber, List<ABaseUnit> enemyList, bool onlyVisibleEnemies) => throw new NotSupportedException();
    /// <summary>
    /// Leaves the making to the test through MakeShip, without level and passenger. The location
    /// has to be a TestCell.
    /// </summary>
    public override ITransporterUnit CreateNewTransportUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, int level, Direction direction, IBaseUnitData? transportedUnitData) => MakeShip(unitPreset, (TestCell)containerLocation, owner, direction);
    /// <summary>
    /// The record gets -1 for its id, so none is drawn from the match. Owner, level, direction and
    /// passenger are ignored.
    /// </summary>
    public override ITransporterUnitData CreateTransportUnitData(BaseUnitPreset unitPreset, IOwnerEntity? owner, int level, Direction direction, IBaseUnitData? transportedUnitData) =>
        new TestShipData(new BaseUnitPersistentData(-1) { UnitPreset = unitPreset });

    /// <summary>
    /// Adds units to _units, and UnregisterMapEntity takes them out again; other entities are
    /// passed over in both.
    /// </summary>
    protected override void RegisterMapEntity(IMapEntity mapEntity)
    {
        if (mapEntity is ABaseUnit unit)
            _units.Add(unit);
    }

    protected override void UnregisterMapEntity(IMapEntity mapEntity)
    {
        if (mapEntity is ABaseUnit unit)
            _units.Remove(unit);
    }

    private void LoadPlayer(IPlayerPersistentData record)
    {
        var player = new SceneObject("Player_" + record.PlayerNumber, Transform).Add<TestPlayer>();
        // Set before Initialize, because the player reads its record through Data.
        player.Data = (TechPlayerPersistentData)record;
        player.Initialize(_mapData.SaveObjectDirty, _mapData.MapCurrencies, _mapData.TeamRelationsManager);
        AddPlayer(player);
    }

    private void LoadCell(BaseCellPersistentData record)
    {
        var cell = new SceneObject("Cell", Transform).Add<TestCell>();
        record.RevealedAreaPersistentData = _mapData.RevealedAreaPersistentData;
        cell.InitializeData(record);
        cell.HexGridType = _mapData.HexGridType;
        // An empty cell gets null instead of an empty list. Otherwise the entities keep the order
        // of the records, so the same index means the same thing in both.
        List<IMapEntity>? entities = record.Count > 0 ? [] : null;
        for (var i = 0; i < record.Count; i++)
            entities!.Add(LoadEntity(record[i], cell));
        // The cell receives its entities only now, after each was loaded and announced, so nothing
        // in LoadEntity may count on finding them in the cell.
        cell.InitializeMapEntities(new MapEntityContainer(record, entities));
        _cells.Add(cell);
        AddCell(cell);
    }

    private IMapEntity LoadEntity(IMapEntityData record, TestCell cell)
    {
        switch (record)
        {
            case BaseUnitPersistentData data:
                return LoadUnit(data, cell);
            case CityPersistentData data:
                return LoadCity(data, cell);
            case OwnedLandPersistentData data:
                var land = new OwnedLand();
                land.InitializeFromData(data, cell);
                return Announce(land);
            case HiddenResourcePersistentData data:
                var resource = new HiddenMapResource();
                resource.Initialize(cell, data, null);
                return Announce(resource);
            // Stands after the concrete types because an interface can match records of many
            // kinds. The preset builds the object, so the record must have one, and the graphic is
            // made before the object is announced.
            case IBuildableMapObjectData data:
                var mapObject = data.BuildablePreset!.LoadMapObject(cell, data)!;
                mapObject.CreateGraphic(Graphics);
                return Announce(mapObject);
            default:
                // Stops the load and names the type, where skipping the record would leave the
                // entities out of step with it.
                throw new NotSupportedException(record.GetType().Name);
        }
    }

    private TestUnit LoadUnit(BaseUnitPersistentData record, IMapEntityContainerLocation location)
    {
        var unit = new SceneObject("Unit", Transform).Add<TestUnit>();
        // The record comes first, as the unit's data is null without it, and the announcement
        // last, when the unit already knows its location.
        unit.Data = record;
        unit.SetContainerLocation(location);
        return Announce(unit);
    }

    private TestCity LoadCity(CityPersistentData record, ABaseCell cell)
    {
        var city = new SceneObject("City", Transform).Add<TestCity>();
        city.InitializeFromData(record, cell);
        city.SetGraphic(new TestCityGraphic());
        return Announce(city);
    }

    /// <summary>
    /// Hands the entity back with its own type, so the loaders can announce and return in one step.
    /// </summary>
    private T Announce<T>(T entity) where T : IMapEntity
    {
        OnMapEntityAddedToMap(entity);
        return entity;
    }
}
