namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>Where cities of a people like to stand.</summary>
public sealed class CityGeneratorSettings : DataAsset
{
    [Authored] public CityGeneratorSettingsData Data = new();
}

public enum PlayerCityPreferences { None, Center }

public sealed class CityGeneratorSettingsData
{
    /// <summary>Terrain and objects on which no city stands.</summary>
    [Authored] public List<AMapObjectPreset> CanNotSpawnOn = [];
    /// <summary>What things within two cells are worth to a city.</summary>
    [Authored] public List<MapObjectValue> MapObjectValues = [];
    /// <summary>Cells between a city and each edge of the map.</summary>
    [Authored] public int MinDistanceFromBorder = 2;
    /// <summary>Of the 18 cells within two of a city, so many must be land on which one could stand: nobody begins shut in or alone on a rock.</summary>
    [Authored] public int MinOpenSurroundings;
    [Authored] public PlayerCityPreferences CityPreference;
}

public record struct MapObjectValue
{
    [Authored] public AMapObjectPreset? MapObject;
    [Authored] public float Value;
}
