using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// The living match: its players, cells and entities, found by number, place and id. It tells them when turns begin and end;
/// how a match is loaded and what is made in it is up to the game.
/// </summary>
public abstract partial class AGameWorld<TCell, TPlayer> : Component, IGameWorld where TCell : ABaseCell where TPlayer : ABasePlayer
{
    protected List<ABaseUnit> _units = [];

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
    public T? GetEntity<T>(int entityID) where T : class => GetEntity(entityID) as T;

    public bool TryGetCell(Position2D offsetCoord, [NotNullWhen(true)] out TCell? cell) => CellDictionary.TryGetValue(offsetCoord, out cell);

    public bool TryGetCell(Position2D offsetCoord, [NotNullWhen(true)] out ABaseCell? cell)
    {
        var isFound = TryGetCell(offsetCoord, out TCell? ownCell);
        cell = ownCell;
        return isFound;
    }

    /// <summary>True when there is a cell, even if it is none of the wanted kind.</summary>
    public bool TryGetCell<T>(Position2D offsetCoord, out T? cell) where T : class
    {
        var isFound = TryGetCell(offsetCoord, out TCell? ownCell);
        cell = ownCell as T;
        return isFound;
    }

    public abstract void LoadWorld(object[] args);
    public abstract void Reload();
    public abstract void SaveWorld();
    public virtual void UnloadWorld() => CellDictionary.Clear();

    public void AddPlayer(TPlayer? player)
    {
        if (!player.Exists())
            return;
        Players.Add(player);
        EntityDictionary[player.EntityID] = player;
    }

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
}
