namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <param name="CityLand">The cells that belong to the city.</param>
/// <param name="EditorColor">In pictures of the map.</param>
public record struct MapGeneratedCity(CityPreset CityPreset, Position2D OffsetPosition, int PlayerNumber, int Level, Position2D[] CityLand, Color EditorColor);
