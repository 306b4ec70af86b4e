namespace Tavu.TurnBasedGame.Flow;

/// <summary>The match as everybody may read it.</summary>
public interface IGameWorldState : IEntityIDProvider
{
    IReadOnlyList<ABaseCell> Cells { get; }
    IReadOnlyList<ABasePlayer> Players { get; }

    /// <summary>Carried ones included.</summary>
    IReadOnlyList<ABaseUnit> Units { get; }
    IMapData MapData { get; }
    IMapEventAggregator MapEventAggregator { get; }
    IMapSequencer MapSequencer { get; }

    IUniqueEntity? GetEntity(int entityID);
    T? GetEntity<T>(int entityID) where T : class;
    bool TryGetCell(Position2D offsetCoord, [NotNullWhen(true)] out ABaseCell? cell);

    /// <summary>True when there is a cell, even if it is none of the wanted kind.</summary>
    bool TryGetCell<T>(Position2D offsetCoord, out T? cell) where T : class;

    /// <summary>From 1 on.</summary>
    int TurnNumber { get; }

    /// <summary>In seconds.</summary>
    long WorldPlayTime { get; }
    ABasePlayer? CurrentPlayer { get; }
    ABasePlayer? GetPlayerByItsNumber(int playerNumber);

    /// <summary>Those who are not defeated.</summary>
    int GetNumberOfActivePlayers();

    /// <summary>The number of the player through whose eyes the map is shown.</summary>
    int Observer { get; }
}
