namespace Tavu.TurnBasedGame.Map;

/// <summary>How a match stands.</summary>
public interface IMapGamePersistentData : IEntityIDProvider
{
    /// <summary>Of the generator that made the map.</summary>
    string? Version { get; set; }

    /// <summary>The next id for an entity.</summary>
    int IDCounter { get; set; }

    /// <summary>Row by row.</summary>
    List<BaseCellPersistentData> CellDataList { get; set; }
    List<IPlayerPersistentData> Players { get; set; }
    TeamRelationsManager TeamRelationsManager { get; set; }
    IRandom Rng { get; set; }

    /// <summary>The number of the player whose turn it is.</summary>
    int ActivePlayer { get; set; }

    /// <summary>From 1 on.</summary>
    int TurnNumber { get; set; }

    /// <summary>In seconds.</summary>
    long WorldPlayTime { get; set; }
}

public interface IMapPersistentData : IMapSetupPersistentData, IMapGamePersistentData;

public static class MapGamePersistentDataExtensions
{
    /// <summary>Null beyond the right and upper edge. Numbers below 0 are the caller's mistake and throw.</summary>
    public static BaseCellPersistentData? GetTileData(this IMapGamePersistentData data, int x, int y, Size mapSize) =>
        x >= mapSize.Width || y >= mapSize.Height ? null : data.CellDataList[x + y * mapSize.Width];

    public static BaseCellPersistentData? GetTileData(this IMapGamePersistentData data, Position2D offsetPosition, Size mapSize) =>
        data.GetTileData(offsetPosition.x, offsetPosition.y, mapSize);

    public static IPlayerPersistentData? GetPlayerDataFromNumber(this IMapGamePersistentData data, int playerNumber) =>
        data.Players.Find(player => player.PlayerNumber == playerNumber);

    public static IPlayerPersistentData? GetPlayerDataFromEntityID(this IMapGamePersistentData data, int entityID) =>
        data.Players.Find(player => player.EntityID == entityID);

    internal static void WriteGameDefaults(this IMapGamePersistentData data)
    {
        data.Version = null;
        data.IDCounter = 1;
        data.CellDataList = [];
        data.Players = [];
        data.TeamRelationsManager = new();
        data.Rng = RandomXS.GetNewWithDefaultSeed();
        data.ActivePlayer = 0;
        data.TurnNumber = 1;
        data.WorldPlayTime = 0;
    }
}
