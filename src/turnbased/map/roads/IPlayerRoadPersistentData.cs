namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved record of a player who is told about each connected city once.</summary>
public interface IPlayerRoadPersistentData
{
    List<int>? ConnectedCities { get; set; }
    List<int>? ConnectedCitiesToCapital { get; set; }
}
