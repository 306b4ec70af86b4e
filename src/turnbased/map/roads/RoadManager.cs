/*
 * Keeps a graph of joined cells up to date and raises events when it finds cities of the current
 * player connected. Cell changes reach HandleCellChangeEvent, which adds the cell to the graph or
 * takes it out; a merge in the graph then leads to CheckNewConnectedCities. The start of a turn
 * runs the same check over all groups, which covers links that arose while somebody else was
 * playing. What has been told is kept in the player's saved data.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// Watches in a match which cities are joined by roads and ports, and tells of each of a player's cities once when it is
/// joined to another one and once when it is joined to the capital.
/// </summary>
public sealed class RoadManager : Component
{
    /// <summary>Terrain over which ports are joined.</summary>
    [Authored] public List<TerrainTilePreset> WaterTiles = [];

    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController _gameStateController = null!;
    private RoadConnectionValidator? _roadConnectionValidator;
    private RoadConnectionGraph? _connectionGraph;

    private IGameWorld World => _gameStateController.World;

    /// <summary>
    /// The validator keeps the list it gets at the first call, so putting another list into
    /// WaterTiles later does not reach it.
    /// </summary>
    public RoadConnectionValidator GetRoadConnectionValidator() => _roadConnectionValidator ??= new(WaterTiles);

    /// <summary>Made when it is first needed, for then all of the map is there.</summary>
    public RoadConnectionGraph GetOrCreateConnectionGraph()
    {
        if (_connectionGraph == null)
        {
            _connectionGraph = new();
            // Growth starts at player cities only, so a road that leads to none of them is in no
            // group until a later change joins it.
            _connectionGraph.Initialize(World.Cells.Where(cell => cell.HasPlayerCity()), GetRoadConnectionValidator());
            _connectionGraph.OnGraphMerge += group => CheckNewConnectedCities(group, World.CurrentPlayerNumber);
        }
        return _connectionGraph;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _gameStateController = SceneObject.Require<AGameStateController>();
        _gameStateController.OnNextTurnStarted += HandleNextTurnStarted;
        if (AGame.TryGetService(out IMapEventAggregator? events))
            _subscriptions.Add<CellChangeEvent>(events, HandleCellChangeEvent);
        else
            Debug.LogError("[RoadManager] MapEventAggregator service not found");
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        if (_gameStateController.Exists())
            _gameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
        _connectionGraph?.Dispose();
        base.WhenDestroyed();
    }

    private void HandleCellChangeEvent(CellChangeEvent change)
    {
        // A city without a player owner carries no way, so its coming and going leaves the graph
        // alone.
        if (change.MapEntity is not (Road or IWaterwayBuilding or BaseCity { HasPlayerOwner: true }))
            return;
        // Every change but an addition counts as a removal. That suits a cell that loses its road
        // but keeps a player city, since RemoveConnection regrows the group from the cells that
        // still carry a way.
        if (change.Change == ChangeType.EntityAdded)
            GetOrCreateConnectionGraph().AddNewConnection(change.Cell, GetRoadConnectionValidator());
        else
            GetOrCreateConnectionGraph().RemoveConnection(change.Cell, GetRoadConnectionValidator());
        if (change.MapEntity is not Road)
            RoadGraphic.UpdateRoadsOnNeighborCells(change.Cell);
    }

    private void HandleNextTurnStarted(int playerNumber)
    {
        using var groups = TempList<CityGroup>.GetList();
        // The groups are copied first because a listener to the events raised below may change the
        // graph, and changing its list during the loop would throw.
        groups.AddRange(GetOrCreateConnectionGraph().Groups);
        foreach (var group in groups)
            CheckNewConnectedCities(group, World.CurrentPlayerNumber);
    }

    /// <summary>A single city counts as connected when it is joined to one of a friend, but then nothing can join it to the capital.</summary>
    private void CheckNewConnectedCities(CityGroup mergedGroup, int targetPlayerNumber)
    {
        if (World.GetPlayerByItsNumber(targetPlayerNumber) is not { } player)
            return;
        var cities = mergedGroup.Cities.Where(city => city.GetOwnerPlayer() != null).ToList();
        var ownCities = cities.FindAll(city => city.GetOwnerPlayer() == player);
        var hasFriend = cities.Exists(city => player.GetRelationTo(city) == EntityRelation.Friendly);
        if (ownCities.Count == 0 || ownCities.Count == 1 && !hasFriend)
            return;

        // Without a capital in the group, capital is null, so all own cities count as others and
        // only the first kind of event can follow.
        var capitalID = (player.BaseData as IPlayerCapitalCityPersistentData)?.CapitalCityEID ?? -1;
        var capital = cities.Find(city => city.EntityID == capitalID);
        var others = ownCities.FindAll(city => city != capital);
        var record = player.BaseData as IPlayerRoadPersistentData;
        // With own cities A, B and C, of which A is the capital, B and C are told here and again
        // in the loop below, while A is only named as the capital. A player without a record is
        // told at every check.
        foreach (var city in others)
            if (record == null || AddUnlessKnown(record.ConnectedCities ??= [], city))
                MapEvents.Raise(new CityConnectedToOtherCitiesEvent(city));
        if (ownCities.Count == 1 || capital == null)
            return;
        foreach (var city in others)
            if (record == null || AddUnlessKnown(record.ConnectedCitiesToCapital ??= [], city))
                MapEvents.Raise(new CapitalCityConnectedToCityEvent(capital, city));
    }

    /// <summary>
    /// The ID is stored before the caller raises its event, so a check set off by a listener does
    /// not tell of the city again. Nothing here takes an ID out, so a city that is cut off and
    /// joined again stays silent.
    /// </summary>
    private static bool AddUnlessKnown(List<int> entityIDs, BaseCity city)
    {
        if (entityIDs.Contains(city.EntityID))
            return false;
        entityIDs.Add(city.EntityID);
        return true;
    }
}
