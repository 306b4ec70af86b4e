/*
 * Holds the lookup tables of a running match and passes the turns on to what stands on the map. An
 * entity comes in through OnMapEntityAddedToMap, which files it by ID and by the turn interfaces
 * it has, and its destroy event leads to HandleMapEntityDestroy, which undoes those steps.
 * OnTurnStarted and OnTurnEnded call first what the current player owns and then the listeners for
 * every turn. Loading, saving and the making of units and cities are left to the derived world,
 * which must also set the sequencer and the event aggregator before they are used.
 */
using Engine.Hosting;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// The living match: its players, cells and entities, found by number, place and id. It tells them when turns begin and end;
/// how a match is loaded and what is made in it is up to the game.
/// </summary>
public abstract class AGameWorld<TCell, TPlayer> : Component, IGameWorld where TCell : ABaseCell where TPlayer : ABasePlayer
{
    /// <summary>
    /// Nothing in this class fills it; that falls to the derived world. Units reads the field at
    /// each call, so it also follows when the list is replaced.
    /// </summary>
    protected List<ABaseUnit> _units = [];
    private readonly ListenerList<IStartTurnListener> _startTurnListeners = new();
    private readonly ListenerList<IEndTurnListener> _endTurnListeners = new();

    /// <summary>
    /// Players and map entities share this table, so an ID must be unique across both. The 100 is
    /// only the starting capacity.
    /// </summary>
    protected Dictionary<int, IUniqueEntity> EntityDictionary { get; } = new(100);

    /// <summary>Made by the concrete world when it loads a match.</summary>
    protected Dictionary<Position2D, TCell> CellDictionary { get; set; } = [];

    public List<TPlayer> Players { get; protected set; } = [];
    public IReadOnlyList<ABaseUnit> Units => _units;
    public IMapEventAggregator MapEventAggregator { get; protected set; } = null!;
    public IMapSequencer MapSequencer { get; protected set; } = null!;

    public abstract IReadOnlyList<TCell> Cells { get; }
    public abstract AWorldGraphics Graphics { get; }
    public abstract IMapData MapData { get; }
    IReadOnlyList<ABasePlayer> IGameWorldState.Players => Players;
    IReadOnlyList<ABaseCell> IGameWorldState.Cells => Cells;

    public abstract int TurnNumber { get; set; }
    public abstract long WorldPlayTime { get; set; }
    public abstract int CurrentPlayerNumber { get; set; }
    public abstract ABasePlayer? CurrentPlayer { get; }
    public abstract int Observer { get; }

    public abstract int GetNewUniqueEntityID();
    public abstract ABasePlayer? GetPlayerByItsNumber(int playerNumber);
    public abstract int GetNumberOfActivePlayers();

    public IUniqueEntity? GetEntity(int entityID) => EntityDictionary.GetValueOrDefault(entityID).OrNull();
    /// <summary>
    /// Null means either that the ID is unknown or that the entity is of another kind; a caller
    /// cannot tell which.
    /// </summary>
    public T? GetEntity<T>(int entityID) where T : class => GetEntity(entityID) as T;

    public bool TryGetCell(Position2D offsetCoord, [NotNullWhen(true)] out TCell? cell) => CellDictionary.TryGetValue(offsetCoord, out cell);

    public bool TryGetCell(Position2D offsetCoord, [NotNullWhen(true)] out ABaseCell? cell)
    {
        // An out argument must have exactly the type of its parameter, so the cell goes through a
        // local of type TCell, which also picks the right overload.
        var isFound = TryGetCell(offsetCoord, out TCell? ownCell);
        cell = ownCell;
        return isFound;
    }

    /// <summary>True when there is a cell, even if it is none of the wanted kind.</summary>
    public bool TryGetCell<T>(Position2D offsetCoord, out T? cell) where T : class
    {
        var isFound = TryGetCell(offsetCoord, out TCell? ownCell);
        // For a cell of another kind this is null while the result stays true, so callers must
        // test the cell too.
        cell = ownCell as T;
        return isFound;
    }

    public abstract void LoadWorld(object[] args);
    public abstract void Reload();
    public abstract void SaveWorld();
    /// <summary>
    /// Only the cell lookup is emptied here; players, entities and turn listeners are not touched.
    /// </summary>
    public virtual void UnloadWorld() => CellDictionary.Clear();

    /// <summary>
    /// Call it once for each player: a second call would list the player twice in Players, though
    /// the dictionary keeps one entry. A missing player is ignored.
    /// </summary>
    public void AddPlayer(TPlayer? player)
    {
        if (!player.Exists())
            return;
        Players.Add(player);
        EntityDictionary[player.EntityID] = player;
    }

    /// <summary>
    /// A second cell at the same coordinate replaces the first in the lookup.
    /// </summary>
    public virtual void AddCell(TCell cell) => CellDictionary[cell.OffsetCoord] = cell;

    public abstract List<ABaseUnit>? GetUnits(int playerNumber, List<ABaseUnit>? destList);
    public abstract void SplitUnits(int playerNumber, List<ABaseUnit> ownedList, List<ABaseUnit> enemyList, bool onlyVisibleEnemies);
    public abstract void GetOwnedUnits(int playerNumber, List<ABaseUnit> ownedList);
    public abstract void GetEnemyUnits(int playerNumber, List<ABaseUnit> enemyList, bool onlyVisibleEnemies);

    public abstract ABaseUnit CreateNewUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, Direction direction);
    public abstract ITransporterUnit CreateNewTransportUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, int level,
        Direction direction, IBaseUnitData? transportedUnitData);
    public abstract ITransporterUnitData CreateTransportUnitData(BaseUnitPreset unitPreset, IOwnerEntity? owner, int level, Direction direction, IBaseUnitData? transportedUnitData);
    public abstract BaseCity CreateNewCity(CityPreset cityPreset, ABaseCell onCell, int level, IOwnerEntity? owner, Direction direction);
    public abstract IBuildableMapObject CreateNewBuildableMapObject(ABuildablePreset buildablePreset, AHexagonCell onCell, IEntityIDProvider entityIDProvider,
        IOwnerEntity? owner, Direction direction, object? creationParams);

    public abstract void SetObserver(int playerNumber);

    /// <summary>Called for every entity that is placed on the map.</summary>
    public void OnMapEntityAddedToMap(IMapEntity mapEntity)
    {
        // An entity must be added only once, or the handler would be subscribed twice and the
        // entity would stand twice among the listeners.
        mapEntity.OnMapEntityDestroy += HandleMapEntityDestroy;
        if (mapEntity is IUniqueEntity unique)
            EntityDictionary[unique.EntityID] = unique;
        if (mapEntity is IStartTurnListener startListener)
            _startTurnListeners.Add(startListener);
        if (mapEntity is IEndTurnListener endListener)
            _endTurnListeners.Add(endListener);
        // Comes last, so an override already finds the entity by its ID.
        RegisterMapEntity(mapEntity);
    }

    public virtual void OnTurnStarted()
    {
        // CurrentPlayer must already be the one whose turn begins. If that is player 2, the things
        // of player 2 hear OnStartMyTurn first, and then every registered listener hears
        // OnStartTurn, those of player 1 included.
        ForEachOwned<IStartMyTurnListener>(listener => listener.OnStartMyTurn(this));
        _startTurnListeners.ForEach(listener => listener.OnStartTurn(this));
    }

    public virtual void OnTurnEnded()
    {
        // Here CurrentPlayer must still be the one whose turn ends, so move on to the next player
        // only afterwards.
        ForEachOwned<IEndMyTurnListener>(listener => listener.OnEndMyTurn(this));
        _endTurnListeners.ForEach(listener => listener.OnEndTurn(this));
    }

    /// <summary>For the concrete world's own lists.</summary>
    protected virtual void RegisterMapEntity(IMapEntity mapEntity) { }
    protected virtual void UnregisterMapEntity(IMapEntity mapEntity) { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The event is static and outlives the world, so WhenDestroyed must unsubscribe; otherwise
        // the event would keep the world in memory and go on calling it.
        ABaseCell.OnSearchVersionOverflow += ResetSearchVersions;
    }

    protected override void WhenDestroyed()
    {
        ABaseCell.OnSearchVersionOverflow -= ResetSearchVersions;
        base.WhenDestroyed();
    }

    private void HandleMapEntityDestroy(IMapEntity mapEntity)
    {
        mapEntity.OnMapEntityDestroy -= HandleMapEntityDestroy;
        // A match that is built again has new entities under the old ids before the old ones end.
        if (mapEntity is IUniqueEntity unique && EntityDictionary.GetValueOrDefault(unique.EntityID) == unique)
            EntityDictionary.Remove(unique.EntityID);
        if (mapEntity is IStartTurnListener startListener)
            _startTurnListeners.Remove(startListener);
        if (mapEntity is IEndTurnListener endListener)
            _endTurnListeners.Remove(endListener);
        // By now the entity is gone from the lookup and the turn lists, so an override must work
        // with the reference it is given.
        UnregisterMapEntity(mapEntity);
    }

    /// <summary>
    /// Whatever the current player owns, from the top down. What dies or changes sides in a call is not called any more, and one that
    /// fails stops nobody else.
    /// </summary>
    private void ForEachOwned<T>(Action<T> call) where T : class
    {
        // Without a current player nobody is called here, but the listeners for every turn still
        // are.
        if (CurrentPlayer.OrNull() is not { } player)
            return;
        using var owned = TempList<IOwnedEntity>.GetList();
        player.GetOwnedEntitiesOfTypeAsEntities<T>(owned);
        // The list was filled before the first call, so each entry is tested again just before its
        // turn. If the call to A destroys B and hands C to another player, both are still listed
        // but neither is called.
        foreach (var entity in owned)
            if (entity.Exists() && ReferenceEquals(entity.GetRootOwner(), player))
                Guard.Tell((T)entity, call);
    }

    private void ResetSearchVersions() => ABaseCell.ResetSearchVersions(Cells);
}
