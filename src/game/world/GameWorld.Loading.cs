/*
 * Builds a match in the scene from saved records, takes it down, and builds it again. LoadWorld
 * checks and keeps its three arguments, then BuildWorld makes the players, the cells with their
 * entities and the links between them before it lets the entities wake up. Reload runs UnloadWorld
 * and BuildWorld on the same records, so a build step must bear being done twice. Several later
 * steps go through ForEachRegistered, which reads EntityDictionary and so depends on the loading
 * before it.
 */
using Engine.Hosting;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>From saved records to a living match and back to nothing. The order has reasons: see docs/match.md.</summary>
public sealed partial class GameWorld
{
    /// <summary>Around the map, in cells: more than the camera sees.</summary>
    private const int SeaWidth = 20;

    public override void LoadWorld(object[] args)
    {
        if (args.Length < 3)
            throw new ArgumentException("LoadWorld() - missing data in argument");
        _mapData = args[0] as AMapData ?? throw new ArgumentException("LoadWorld() - missing MapData in argument");
        MapEventAggregator = args[1] as IMapEventAggregator ?? throw new ArgumentException("LoadWorld() - missing IMapEventAggregator in argument");
        MapSequencer = args[2] as IMapSequencer ?? throw new ArgumentException("LoadWorld() - missing IMapSequencer in argument");
        WorldGraphics.Initialize(MapEventAggregator, MapSequencer);
        BuildWorld();
    }

    /// <summary>Builds the match once more from its present records.</summary>
    public override void Reload()
    {
        if (_mapData == null)
            throw new ArgumentException("Reload() - MapData not defined");
        UnloadWorld();
        BuildWorld();
    }

    /// <summary>Leaves nothing of the match in the scene; its records stay.</summary>
    public override void UnloadWorld()
    {
        WorldGraphics.RemoveAllHexCellGraphics();
        // The loop goes over a copy, so entities can leave the dictionary while they are being
        // destroyed.
        foreach (var entity in EntityDictionary.Values.ToList())
            if (entity is ABaseUnit or BaseCity)
                DestroyNow(((Component)entity).SceneObject);
        // Cells take along all that is left on them.
        foreach (var cell in _cells)
            DestroyNow(cell.SceneObject);
        foreach (var player in Players)
            DestroyNow(player.SceneObject);
        _cells.Clear();
        Players.Clear();
        _units.Clear();
        _cities.Clear();
        EntityDictionary.Clear();
        base.UnloadWorld();
        WorldGraphics.SetObserver(0, apply: true);
    }

    private void BuildWorld()
    {
        // A reload may come in the middle of a turn. The new build counts as before the turn, so
        // SaveWorld works again until OnTurnStarted.
        _hasTurnBegun = false;
        var game = MapData.GamePersistentData;
        game.Players.ForEach(LoadPlayer);
        PrepareGraphics(game.CellDataList.Count);
        game.CellDataList.ForEach(LoadCell);
        LinkOwners();
        AHexagonCell.FindAllNeighbors(_cells);
        if (!WorldGraphics.IsOnlySeen)
            WorldGraphics.LaySea(SeaWidth, isKnown: false);
        // Two passes, so that no entity hears OnAddedToMap before the others have had their
        // OnWorldAwake.
        ForEachRegistered<IOnWorldAwake>(entity => entity.OnWorldAwake(this));
        ForEachRegistered<IAddedToMapListener>(entity => entity.OnAddedToMap(this));
        PointCamerasAtCities();
        // Technologies are handed the player and this world, so cells, owners and entities must be
        // in place by now. Costs follow in a pass of their own, after the research of all players
        // is loaded.
        Players.ForEach(LoadResearch);
        Players.ForEach(player => player.UpdateResearchCostIncrement());
        // Last of all, so the saved points are put back after waking and research have had their
        // turn with the units.
        ForEachRegistered<BaseHexUnit>(unit => unit.HexData.RestoreSavedPoints());
    }

    private void LoadPlayer(IPlayerPersistentData record)
    {
        var data = (HexPlayerPersistentData)record;
        var player = WorldGraphics.CreatePlayer<HexPlayer>(data.PlayerNumber);
        player.Initialize(data, MapData.SaveObjectDirty, MapData.MapSettings.Currencies, MapData.TeamRelationsManager);
        player.Wallet.AddCurrency(MapData.MainCurrency, data.BonusStartingCoins, DirtyFlag.Manual);
        // The bonus is paid once: with 50 in the record the first build adds 50, and a Reload from
        // the same record adds 0.
        data.BonusStartingCoins = 0;
        AddPlayer(player);
    }

    /// <summary>
    /// Must run before the first LoadCell, because it replaces CellDictionary and would drop cells
    /// entered earlier. The count lets _cells and the dictionary take their full size at once.
    /// </summary>
    private void PrepareGraphics(int cellCount)
    {
        WorldGraphics.SetCellCapacity(cellCount);
        WorldGraphics.SetHexSize(MapData.MapSettings.HexSize);
        WorldGraphics.SetBiomeSettings(MapData.MapSettings.BiomeTextureSettings);
        _cells.EnsureCapacity(cellCount);
        CellDictionary = new(cellCount);
    }

    private void LoadCell(BaseCellPersistentData record)
    {
        record.RevealedAreaPersistentData = MapData.RevealedAreaPersistentData;
        var cell = WorldGraphics.CreateHexCell(record.OffsetPosition, record.TerrainTilePreset!.HeightLevel);
        cell.HexGridType = MapData.HexGridType;
        cell.InitializeData(record);
        cell.InitializeMapEntities(new MapEntityContainer(record, LoadEntities(record, cell)));
        AddCell(cell);
    }

    /// <summary>Players first, then the entities cell by cell.</summary>
    private void LinkOwners() => ForEachRegistered<IOwnerEntity>(owner =>
    {
        for (var i = 0; i < owner.OwnedEntityIDs?.Count; i++)
            if (GetEntity<IOwnedEntity>(owner.OwnedEntityIDs[i]) is { } owned)
                owner.RegisterOwnedEntity(owned, includingPersistentLayer: false, silently: false);
    });

    /// <summary>A player without a city keeps looking where it did.</summary>
    private void PointCamerasAtCities()
    {
        if (!AGame.TryGetService(out CameraController? camera))
            return;
        foreach (var player in Players)
            if (player.IsLocalPlayer && player.GetFirstOwnedEntityOfType<BaseCity>() is { } city)
                player.LastCameraPreset = camera.GetLookAtCameraPreset(city.GetPosition());
    }

    private void LoadResearch(HexPlayer player)
    {
        // Technologies unlocked by default get OnUnlockTechnology on each build, while the
        // unlocked ones of the next call get OnLoadUnlockedTechnology, so a listener can treat a
        // restored technology differently.
        player.ResearchTree.ExecuteDefaultUnlockedResearches<IOnUnlockTechnologyListener>((technology, _) => Guard.Tell(technology, known => known.OnUnlockTechnology(player, this)));
        player.ResearchTree.ExecuteOnUnlockedTechnologyOfType<IOnUnlockTechnologyListener>((technology, _) =>
            Guard.Tell(technology, known => known.OnLoadUnlockedTechnology(player, this)));
    }

    /// <summary>An entity that fails is logged, and the match goes on without what it wanted to do.</summary>
    private void ForEachRegistered<T>(Action<T> call) where T : class
    {
        // A call may add or remove entities, so the loop runs over a temporary copy. What is added
        // meanwhile is not called in this pass, and what was destroyed meanwhile is skipped by
        // Exists.
        using var entities = TempList<T>.GetList();
        entities.AddRange(EntityDictionary.Values.OfType<T>());
        foreach (var entity in entities)
            if (entity.Exists())
                Guard.Tell(entity, call);
    }
}
