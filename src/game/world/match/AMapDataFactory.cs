/*
 * Drives the making of a match from start to end. CreateMapPersistentData writes size, grid type,
 * generator and fog size, which the steps in PopulateNewMap then read. Players must exist before
 * the cells, since animals on a cell are registered with player 0, and the cells before units and
 * cities, which look up their tiles. Ownership of units is settled last, when the capitals are
 * known.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Map.World;

/// <summary>
/// Turns a generated map into the saved records of a new match. Players come first, then the cells with what lies on them, the
/// units and the cities: entities get their ids in this order. This side knows the order; the others make the records.
/// </summary>
public abstract partial class AMapDataFactory
{
    /// <summary>
    /// The same for all cities, whatever their level.
    /// </summary>
    private const int CityViewDistance = 2;

    /// <summary>Fills the three records of the match.</summary>
    public void CreateMapPersistentData(MapSettingsPreset mapSettingsPreset, MapGenerationResult mapGenerationResult,
        IMapSetupPersistentData mapSetupPersistentData, IMapGamePersistentData mapGamePersistentData, IRevealedAreaPersistentData revealedAreaPersistentData)
    {
        var terrain = mapGenerationResult.TerrainObjectMap!;
        mapSetupPersistentData.GameMode = mapGenerationResult.GameMode;
        mapSetupPersistentData.MapSettingsPreset = mapSettingsPreset;
        mapSetupPersistentData.Size = terrain.Size;
        mapSetupPersistentData.GridType = terrain.HexGridType;

        mapGamePersistentData.Version = mapGenerationResult.MapVersion.ToBaseString();
        mapGamePersistentData.CellDataList = new(terrain.Size.Length);
        // Must be set before PopulateNewMap, where terrain models and headings are drawn from it.
        mapGamePersistentData.Rng = RandomXS.GetNewWithDefaultSeed();
        mapGamePersistentData.TeamRelationsManager = mapGenerationResult.TeamRelationsManager ?? new();

        revealedAreaPersistentData.Version = mapGamePersistentData.Version;
        // The fog needs its size before the first cell is revealed, which can happen as early as
        // the first animal.
        revealedAreaPersistentData.SetSize(terrain.Size);

        PopulateNewMap(mapGenerationResult, mapSetupPersistentData, mapGamePersistentData, revealedAreaPersistentData);
    }

    protected virtual void PopulateNewMap(MapGenerationResult mapGenerationResult, IMapSetupPersistentData setup, IMapGamePersistentData game, IRevealedAreaPersistentData fog)
    {
        game.Players = CreatePlayers(mapGenerationResult, game, game.Players);
        // Cells are appended in index order, so the place of a cell in the list equals its index
        // in the generated maps.
        for (var i = 0; i < setup.Size.Length; i++)
            AddCell(mapGenerationResult, i, setup, game, fog);
        var units = mapGenerationResult.Units.Count > 0 ? CreateUnits(mapGenerationResult, setup, game, fog, null) : [];
        // ConvertAll keeps the order, so cities[i] is the record of the generated city i.
        // GiveUnitsToCapitals relies on this.
        var cities = mapGenerationResult.Cities.ConvertAll(city => AddCity(city, setup, game, fog));
        GiveUnitsToCapitals(mapGenerationResult, units, cities, game);
    }

    public IPlayerPersistentData? GetPlayerData(IMapGamePersistentData game, int playerNumber) => game.GetPlayerDataFromNumber(playerNumber);

    /// <summary>Lets the player see what lies within the radius.</summary>
    public void RevealAreaAround(IRevealedAreaPersistentData fog, Position2D position, int radius, int playerNumber, HexGridType hexGridType)
    {
        // The spiral may run over the edge of the map near a border; such cells are left to
        // SetStateAtIfValid.
        foreach (var cell in CubeCoordinates.SpiralOffsetIterator(position.ToCubeCoord(hexGridType), radius, hexGridType))
            fog.SetStateAtIfValid(cell.x, cell.y, playerNumber, true);
    }

    private void AddCell(MapGenerationResult map, int index, IMapSetupPersistentData setup, IMapGamePersistentData game, IRevealedAreaPersistentData fog)
    {
        var terrain = (TerrainTilePreset?)map.TerrainObjectMap!.Values[index];
        // The index runs row by row: with a width of 10, index 23 gives x = 23 % 10 = 3 and y = 23
        // / 10 = 2.
        var cell = new BaseCellPersistentData
        {
            OffsetPosition = new Position2D(index % setup.Size.Width, index / setup.Size.Width),
            Terrain = MapDataUtils.PickRandomPrefabs(terrain!, map.BiomeObjectMap!.Values[index], game.Rng),
        };
        game.CellDataList.Add(cell);
        // Objects are added map by map, in the order of ObjectMaps. An empty entry counts as no
        // objects, and CreateMapObject may return null, which is passed on to the cell.
        foreach (var objects in map.ObjectMaps)
            foreach (var preset in objects.Values[index] ?? [])
                cell.Add(CreateMapObject(preset, cell, game, setup, fog, game.Rng));
    }

    /// <summary>The first city of a player becomes its capital.</summary>
    private CityPersistentData AddCity(MapGeneratedCity city, IMapSetupPersistentData setup, IMapGamePersistentData game, IRevealedAreaPersistentData fog)
    {
        var record = AddCityData(game, setup, city.CityPreset, city.OffsetPosition, city.PlayerNumber, city.Level, game.Rng);
        AddCityLand(setup, game, record, city.OffsetPosition);
        // -1 marks a player without a capital. Once the first city has written its id, later
        // cities no longer match the pattern and leave it alone. Player 0 gets no capital.
        if (city.PlayerNumber > 0 && GetPlayerData(game, city.PlayerNumber) is HexPlayerPersistentData { CapitalCityEID: -1 } player)
            player.CapitalCityEID = record.EntityID;
        if (city.PlayerNumber >= 0)
            RevealAreaAround(fog, city.OffsetPosition, CityViewDistance, city.PlayerNumber, setup.GridType);
        return record;
    }

    /// <summary>A player without a city keeps its units itself.</summary>
    private void GiveUnitsToCapitals(MapGenerationResult map, List<IBaseUnitPersistentData> units, List<CityPersistentData> cities, IMapGamePersistentData game)
    {
        // Both lists run in step with the generated ones: unit i belongs to the player of
        // map.Units[i], and the index found in map.Cities also fits cities.
        for (var i = 0; i < units.Count; i++)
        {
            var playerNumber = map.Units[i].PlayerNumber;
            // Animals and unowned units have no capital to go to.
            if (playerNumber <= 0)
                continue;
            // Finds the player's first city in the list, the same that AddCity made the capital.
            // The result is -1 when there is none, and the player itself becomes the owner.
            var capital = map.Cities.FindIndex(city => city.PlayerNumber == playerNumber);
            var owner = capital >= 0 ? cities[capital] : (IOwnerEntityData?)GetPlayerData(game, playerNumber);
            owner?.RegisterOwnedObject(units[i]);
        }
    }
}
