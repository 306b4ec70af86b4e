/*
 * Builds the records of units, cities, city land and map objects, and puts units, cities and land
 * on their tiles. CreateUnit sends each generated unit through CreateLandUnit or
 * CreateTransportUnit; both take a basic record from CreateUnitData and then lay the player's own
 * stats over it. The match record serves as id provider and holds the random generator, so the
 * order of calls decides which ids and headings come out. Players and tiles are looked up in that
 * same record and must be there before units and cities are made.
 */
namespace Map.World;

/// <summary>The records of units, cities and all that lies on a cell.</summary>
public abstract partial class AMapDataFactory
{
    /// <summary>As strong as the record is made, a unit still needs the numbers that its player gives it.</summary>
    public static IBaseUnitPersistentData CreateUnitData(BaseUnitPreset unitPreset, IEntityIDProvider entityIDProvider, int level, Direction direction)
    {
        // The stats of the preset at this level fill the points for the first turn. Hit points are
        // not set here; for hex units they come with SetUnitStats.
        var stats = unitPreset.GetStats(level);
        var record = unitPreset.CreatePersistentData(entityIDProvider.GetNewUniqueEntityID());
        record.Direction = direction;
        record.MovementPoints = (Fixed64)stats.MaxMovementPoints;
        record.ActionPoints = stats.ActionPoints;
        record.RetaliatePoints = stats.RetaliatePoints;
        record.Level = level;
        return record;
    }

    public static CityPersistentData CreateCityData(CityPreset cityPreset, IEntityIDProvider entityIDProvider, int level, Direction direction)
    {
        var record = cityPreset.CreatePersistentData(entityIDProvider.GetNewUniqueEntityID());
        record.Level = level;
        record.Direction = direction;
        return record;
    }

    public static OwnedLandPersistentData CreateCityLandData(IEntityIDProvider entityIDProvider) => new(entityIDProvider.GetNewUniqueEntityID());

    /// <summary>Gives a new unit the numbers of its player's card, or those of its kind when it has neither.</summary>
    internal static void SetUnitStats(IBaseUnitPersistentData record, BaseUnitPreset unitPreset, HexPlayerUnitsData? playerUnits)
    {
        // Records of another kind keep what CreateUnitData wrote. A missing set of player units is
        // replaced by an empty one, so the lookup still yields stats.
        if (record is not HexUnitPersistentData hexRecord)
            return;
        (playerUnits ?? new HexPlayerUnitsData()).GetStatsForUnit(unitPreset, out var stats);
        hexRecord.SetLeveledStats(ref stats);
    }

    /// <summary>
    /// When no player has this number, nothing is registered and no error is raised.
    /// </summary>
    public void SetUnitPlayerOwner(IMapGamePersistentData game, IBaseUnitPersistentData unitData, int ownerPlayerNumber) =>
        GetPlayerData(game, ownerPlayerNumber)?.RegisterOwnedObject(unitData);

    /// <summary>One record for each unit of the map, in its order. Adds to the given list, or to a new one.</summary>
    protected virtual List<IBaseUnitPersistentData> CreateUnits(MapGenerationResult mapGenerationResult, IMapSetupPersistentData setup, IMapGamePersistentData game,
        IRevealedAreaPersistentData fog, List<IBaseUnitPersistentData>? destList)
    {
        destList ??= new(mapGenerationResult.Units.Count);
        // The order matters beyond this loop: GiveUnitsToCapitals pairs the unit at index i with
        // the generated unit at index i, which holds only if the list was empty at the start.
        foreach (var unit in mapGenerationResult.Units)
            destList.Add(CreateUnit(unit, setup, game, fog));
        return destList;
    }

    /// <summary>Places the unit, in its ship if it begins at sea, and lets its player see what it sees.</summary>
    protected virtual IBaseUnitPersistentData CreateUnit(MapGeneratedUnit mapGeneratedUnit, IMapSetupPersistentData setup, IMapGamePersistentData game, IRevealedAreaPersistentData fog)
    {
        var record = mapGeneratedUnit.IsTransportUnit
            ? CreateTransportUnit(mapGeneratedUnit, game)
            : CreateLandUnit(mapGeneratedUnit.UnitPreset!, mapGeneratedUnit.PlayerNumber, mapGeneratedUnit.Level, game);
        // A unit at sea sees as far as its ship does, not as far as the crew inside.
        var seenFrom = mapGeneratedUnit.IsTransportUnit ? mapGeneratedUnit.TransportUnitPreset! : mapGeneratedUnit.UnitPreset!;
        // The tile must exist already, so the cells have to be made before the units. For a
        // transport only the ship is put on the tile; its crew lies in the ship's container.
        game.GetTileData(mapGeneratedUnit.OffsetPosition, setup.Size)!.Add(record);
        RevealAreaAround(fog, mapGeneratedUnit.OffsetPosition, GetViewDistance(seenFrom, mapGeneratedUnit.Level), mapGeneratedUnit.PlayerNumber, setup.GridType);
        return record;
    }

    /// <summary>Wild animals look wherever they like.</summary>
    protected virtual IBaseUnitPersistentData CreateLandUnit(BaseUnitPreset unitPreset, int playerNumber, int level, IMapGamePersistentData mapGamePersistentData)
    {
        // Units of player 0 draw their heading from the match's generator, which moves it on for
        // whatever draws next. Those of other players face S and draw nothing.
        var direction = playerNumber == 0 ? RandomHeading.Get(mapGamePersistentData.Rng) : Direction.S;
        var record = CreateUnitData(unitPreset, mapGamePersistentData, level, direction);
        SetUnitStats(record, unitPreset, GetUnitsOf(mapGamePersistentData, playerNumber));
        return record;
    }

    /// <summary>Null for what leaves no trace in a match.</summary>
    protected IMapObjectData? CreateMapObject(AMapObjectPreset? mapObjectPreset, IBaseCellPersistentData cellPersistentData, IMapGamePersistentData game,
        IMapSetupPersistentData setup, IRevealedAreaPersistentData fog, IRandom rng) => mapObjectPreset switch
        {
            BaseUnitPreset preset => CreateAnimal(preset, cellPersistentData.OffsetPosition, game, setup, fog),
            ABuildablePreset preset => preset.GetNewPersistentData(game, Direction.N),
            HiddenResourcePreset preset => new HiddenResourcePersistentData { Preset = preset },
            MovementModifierObjectPreset preset => new MovementModifierMOData { Preset = preset },
            MapObjectPreset { Prefab: not null } preset => new MapObjectPersistentData { Preset = preset, Direction = RandomHeading.Get(rng) },
            _ => null,
        };

    protected CityPersistentData AddCityData(IMapGamePersistentData game, IMapSetupPersistentData setup, CityPreset cityPreset, Position2D position,
        int ownerPlayerNumber, int level, IRandom rng)
    {
        var record = CreateCityData(cityPreset, game, level, Direction.N);
        game.GetTileData(position, setup.Size)!.Add(record);
        // A negative number means that nobody owns the city. Player 0 is looked up like the
        // others.
        if (ownerPlayerNumber >= 0)
            GetPlayerData(game, ownerPlayerNumber)?.RegisterOwnedObject(record);
        return record;
    }

    /// <summary>The land around the city, without the cells that belong to another one already.</summary>
    protected void AddCityLand(IMapSetupPersistentData setup, IMapGamePersistentData game, CityPersistentData cityData, Position2D position)
    {
        // The offsets of the base land are added in cube coordinates, then turned back into offset
        // coordinates to find the cell.
        var center = position.ToCubeCoord(setup.GridType);
        foreach (var offset in cityData.CityPreset!.BaseLand)
        {
            var cellPosition = (center + offset).ToOffsetCoord(setup.GridType);
            // The bounds are tested first, because the tile lookup after them counts on a cell
            // inside the map. Land is never taken over: where two cities overlap, the one added
            // first keeps the cell.
            if (!setup.Size.Contains(cellPosition.x, cellPosition.y) || game.GetTileData(cellPosition, setup.Size)!.GetMapEntityOfType<OwnedLandPersistentData>() != null)
                continue;
            var land = CreateCityLandData(game);
            game.GetTileData(cellPosition, setup.Size)!.Add(land);
            cityData.RegisterOwnedObject(land);
        }
    }

    /// <summary>
    /// Makes two records, the crew first and so with the earlier id, and returns the ship alone.
    /// Both are registered with the player here; GiveUnitsToCapitals later registers the ship
    /// again, with the capital if there is one, but not the crew.
    /// </summary>
    private IBaseUnitPersistentData CreateTransportUnit(MapGeneratedUnit unit, IMapGamePersistentData game)
    {
        var units = GetUnitsOf(game, unit.PlayerNumber) ?? new HexPlayerUnitsData();
        var crew = CreateUnitData(unit.UnitPreset!, game, unit.Level, Direction.S);
        SetUnitStats(crew, unit.UnitPreset!, units);
        SetUnitPlayerOwner(game, crew, unit.PlayerNumber);

        var ship = CreateUnitData(unit.TransportUnitPreset!, game, unit.Level, Direction.S);
        SetUnitPlayerOwner(game, ship, unit.PlayerNumber);
        (ship as ITransporterUnitPersistentData)?.MapEntityDataContainer.Add(crew);
        // Another kind of ship record cannot take leveled stats and keeps the basic numbers.
        if (ship is not HexUnitPersistentData shipRecord)
            return ship;
        units.GetStatsForShip(unit.UnitPreset, unit.TransportUnitPreset!, out var stats);
        // The ship is as tough as its crew: if the crew has 15 maximum hit points, the ship gets
        // 15, whatever GetStatsForShip gave. This needs the crew's stats set above, and must come
        // before the ship's stats are stored.
        if (crew is HexUnitPersistentData crewRecord)
            stats.MaxHitPoints = crewRecord.LeveledStats.MaxHitPoints;
        shipRecord.SetLeveledStats(ref stats);
        return ship;
    }

    /// <summary>
    /// Animals belong to player 0 at level 0. The record is not put on a tile here: it goes back
    /// through CreateMapObject to AddCell, which adds it to the cell. Adding it here too would
    /// place it twice.
    /// </summary>
    private IBaseUnitPersistentData CreateAnimal(BaseUnitPreset preset, Position2D position, IMapGamePersistentData game, IMapSetupPersistentData setup, IRevealedAreaPersistentData fog)
    {
        var record = CreateLandUnit(preset, 0, 0, game);
        SetUnitPlayerOwner(game, record, 0);
        RevealAreaAround(fog, position, GetViewDistance(preset, 0), 0, setup.GridType);
        return record;
    }

    /// <summary>
    /// Null when the player is missing, is of another kind or has no units data; callers then fall
    /// back to an empty set.
    /// </summary>
    private HexPlayerUnitsData? GetUnitsOf(IMapGamePersistentData game, int playerNumber) => (GetPlayerData(game, playerNumber) as HexPlayerPersistentData)?.UnitsData;

    /// <summary>
    /// At least 1, so a preset with view distance 0 still reveals its neighbours, while one with 3
    /// keeps 3.
    /// </summary>
    private static int GetViewDistance(BaseUnitPreset preset, int level) => Math.Max(1, preset.GetStats(level).ViewDistance);
}
