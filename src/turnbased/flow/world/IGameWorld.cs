using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>The match as the rules change it. What is created is registered, placed and given to its owner.</summary>
public interface IGameWorld : IGameWorldState
{
    new int TurnNumber { get; set; }
    new long WorldPlayTime { get; set; }
    int CurrentPlayerNumber { get; set; }
    AWorldGraphics Graphics { get; }
    void SetObserver(int playerNumber);

    /// <param name="args">The match data, the event bus and the sequencer.</param>
    void LoadWorld(object[] args);
    void Reload();

    /// <summary>Between two turns. A match that is resumed begins the turn of its player once more, with all that this brings.</summary>
    void SaveWorld();
    void UnloadWorld();

    ABaseUnit CreateNewUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, Direction direction);

    /// <summary>A transport made for the given unit, still empty.</summary>
    ITransporterUnit CreateNewTransportUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, int level,
        Direction direction, IBaseUnitData? transportedUnitData);

    /// <summary>A transport for a plan: it is neither placed nor registered, and takes none of the ids of the match.</summary>
    ITransporterUnitData CreateTransportUnitData(BaseUnitPreset unitPreset, IOwnerEntity? owner, int level, Direction direction, IBaseUnitData? transportedUnitData);
    BaseCity CreateNewCity(CityPreset cityPreset, ABaseCell onCell, int level, IOwnerEntity? owner, Direction direction);
    IBuildableMapObject CreateNewBuildableMapObject(ABuildablePreset buildablePreset, AHexagonCell onCell, IEntityIDProvider entityIDProvider,
        IOwnerEntity? owner, Direction direction, object? creationParams);

    /// <summary>These three add to the lists.</summary>
    void SplitUnits(int playerNumber, List<ABaseUnit> ownedList, List<ABaseUnit> enemyList, bool onlyVisibleEnemies);
    void GetOwnedUnits(int playerNumber, List<ABaseUnit> ownedList);
    void GetEnemyUnits(int playerNumber, List<ABaseUnit> enemyList, bool onlyVisibleEnemies);
}

/// <summary>A match in which people found cities.</summary>
public interface IGameWorldWithCities
{
    IReadOnlyList<BaseCity> Cities { get; }
}
