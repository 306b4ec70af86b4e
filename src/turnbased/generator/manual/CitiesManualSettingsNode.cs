/*
 * Turns authored city definitions into MapGeneratedCity objects. Generate first drops definitions
 * without a preset, then lets ManualEntries drop those off the map or on a cell already taken, and
 * adds land and colour to what remains. The position generator supplies only size and grid type;
 * without it there is no new result.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Cities whose places are chosen by hand. The last one comes first in the result.</summary>
public sealed class CitiesManualSettingsNode : StageNode<List<MapGeneratedCity>>
{
    /// <summary>
    /// As a record it prints its fields, which is what the error messages about a dropped city
    /// show.
    /// </summary>
    public record struct CityDefinitionManualSettings
    {
        [Authored] public CityPreset? preset;
        [Authored] public Position2D position;
        [Authored] public int playerNumber;
    }

    /// <summary>Gives the size of the map.</summary>
    [Input] public APositionGenerator? PositionGenerator;
    [Authored] public List<CityDefinitionManualSettings> Cities = [];
    /// <summary>For pictures of the map.</summary>
    [Authored] public PlayersColorScheme? ColorScheme;

    [Output] public List<MapGeneratedCity>? CitiesPort => Result;

    protected override List<MapGeneratedCity>? Generate()
    {
        if (!TryRead(nameof(PositionGenerator), out APositionGenerator? positions))
            return null;
        var (size, gridType) = (positions.Settings.Size, positions.Settings.HexGridType);
        // Incomplete cities go before the cells are shared out, so one without a preset cannot
        // push a complete city off its cell. It is also why preset can be taken as set here.
        return [.. ManualEntries.Fitting(Cities.FindAll(IsComplete), size, city => city.position, "City", "city").Select(city =>
            new MapGeneratedCity(city.preset!, city.position, city.playerNumber, 0, LandAround(city.position, gridType), ColorOf(city.playerNumber)))];
    }

    private static bool IsComplete(CityDefinitionManualSettings city)
    {
        if (city.preset.Exists())
            return true;
        Debug.LogError($"City removed because of invalid definition {city}");
        return false;
    }

    private static Position2D[] LandAround(Position2D city, HexGridType gridType) =>
        [.. CubeCoordinates.CircularOffsetIterator(city.ToCubeCoord(gridType), 1, gridType)];

    /// <summary>
    /// White when there is no colour scheme.
    /// </summary>
    private Color ColorOf(int playerNumber) => ColorScheme.OrNull()?.GetColor(playerNumber) ?? Color.White;
}
