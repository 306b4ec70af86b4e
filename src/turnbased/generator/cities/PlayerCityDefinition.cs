using Tavu.DataStructures.Amount;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>The cities that a player, or nature, gets on a new map.</summary>
public record struct PlayerCityDefinition
{
    [Authored] public CityGeneratorSettings? CityGeneratorSettings;
    [Authored] public CityPreset CityPreset;
    [Authored] public int PlayerNumber;
    [Authored] public int Level;
    /// <summary>A number of cities, or cities per cell of the map.</summary>
    [Authored] public Amount Amount;
    /// <summary>In pictures of the map.</summary>
    [Authored] public Color EditorColor;
    /// <summary>Of the ring of land around the city.</summary>
    [Authored] public int CityLandRadius;

    public PlayerCityDefinition(CityGeneratorSettings? cityGeneratorSettings, CityPreset cityPreset, int playerNumber, int level, int cityLandRadius, Amount amount, Color editorColor)
    {
        CityGeneratorSettings = cityGeneratorSettings;
        CityPreset = cityPreset;
        PlayerNumber = playerNumber;
        Level = level;
        CityLandRadius = cityLandRadius;
        Amount = amount;
        EditorColor = editorColor;
    }
}

/// <summary>How well each cell suits a city. Only cells above 0 can hold one.</summary>
public readonly record struct CityValueMap(PlayerCityDefinition PlayerCityDefinition, HexValueMap<float> ValueMap);
