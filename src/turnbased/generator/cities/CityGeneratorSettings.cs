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
    /// <summary>Land on which cities could stand counts as open. So many of the 18 cells within two of a city must be open, and reached over open land.</summary>
    [Authored] public int MinOpenSurroundings;
    /// <summary>So many open cells must hang together with it: nobody begins shut in by rocks or alone on a small isle.</summary>
    [Authored] public int MinOpenLand;
    [Authored] public PlayerCityPreferences CityPreference;
}

public record struct MapObjectValue
{
    [Authored] public AMapObjectPreset? MapObject;
    [Authored] public float Value;
}
