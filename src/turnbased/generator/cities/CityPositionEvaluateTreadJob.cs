/*
 * Rates each cell of the map as a city site, once per definition. For each definition it works out
 * what the things on every cell are worth and which open land hangs together, then gives each
 * permitted cell 1 plus the worth of the 18 cells around it. Forbidden cells get float.MinValue,
 * which keeps them below the limit of 0 that a site must exceed. Terrain and objects must share
 * size and cell order, because one index is used for both.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

public sealed class CityPositionEvaluateTreadJob(HexValueMap<AMapObjectPreset?> terrain, ObjectMap objects, PlayerCityDefinition[] definitions, bool normalize)
    : NodeThreadJob<CityValueMap[]>
{
    /// <summary>
    /// Stands in when a definition has no settings: nothing is forbidden or worth anything, and
    /// only the default border of 2 restricts the cells.
    /// </summary>
    private static readonly CityGeneratorSettingsData NoWishes = new();

    protected override CityValueMap[] Compute() => Array.ConvertAll(definitions, EvaluateCityPositions);

    private CityValueMap EvaluateCityPositions(PlayerCityDefinition definition)
    {
        var settings = definition.CityGeneratorSettings.OrNull()?.Data ?? NoWishes;
        // Computed once per cell, since the same cell is counted by up to 18 neighbours.
        var worths = Array.ConvertAll(objects.Values, cell => WorthOf(cell, settings));
        var openLand = new MapRegions(terrain.Size, terrain.HexGridType, i => IsAllowed(terrain.Values[i], settings));
        var map = new HexValueMap<float>(terrain.Size, terrain.HexGridType);
        var best = 0f;
        for (var i = 0; i < map.Values.Length; i++)
        {
            var cell = map.IndexToPosition(i);
            // The 1 lets a cell with nothing of worth nearby still hold a city. Things worth 0.5,
            // 0.5 and -0.25 give 1.75, while a sum of -1 or less rules the cell out.
            map.Values[i] = CanBeSpawnedHere(cell, i, settings) && HasRoom(cell, i, openLand, settings) ? 1 + SumAround(cell, i => worths[i]) : float.MinValue;
            best = Math.Max(best, map.Values[i]);
        }

        // Dividing by a positive best keeps every sign, so the same cells stay usable: 1.75
        // becomes 1. When no cell is usable, best is still 0 and the division is skipped.
        if (normalize && best > 0)
            for (var i = 0; i < map.Values.Length; i++)
                map.Values[i] /= best;
        return new CityValueMap(definition, map);
    }

    private bool CanBeSpawnedHere(Position2D cell, int index, CityGeneratorSettingsData settings)
    {
        var border = settings.MinDistanceFromBorder;
        // A border of 2 on a width of 10 leaves columns 2 to 7. A cell without an object list
        // passes the last test.
        return cell.x >= border && cell.x < terrain.Size.Width - border && cell.y >= border && cell.y < terrain.Size.Height - border
            && IsAllowed(terrain.Values[index], settings)
            && objects.Values[index]?.Exists(thing => settings.CanNotSpawnOn.Contains(thing)) != true;
    }

    private bool HasRoom(Position2D cell, int index, MapRegions openLand, CityGeneratorSettingsData settings)
    {
        var own = openLand.RegionOf(index);
        // Neighbours count only if they belong to the cell's own region, so open land across water
        // or rock does not help. Cells beyond the map add nothing, which makes the demand harder
        // to meet at the edge.
        return openLand.SizeOf(own) >= settings.MinOpenLand
            && SumAround(cell, i => openLand.RegionOf(i) == own ? 1 : 0) >= settings.MinOpenSurroundings;
    }

    /// <summary>
    /// Only a TerrainTilePreset can be ruled out; an empty cell counts as allowed.
    /// </summary>
    private static bool IsAllowed(AMapObjectPreset? tile, CityGeneratorSettingsData settings) =>
        tile is not TerrainTilePreset || !settings.CanNotSpawnOn.Contains(tile);

    /// <summary>
    /// Adds up every match: two equal things count twice, and so does a thing listed twice in the
    /// settings.
    /// </summary>
    private static float WorthOf(List<AMapObjectPreset>? cell, CityGeneratorSettingsData settings)
    {
        var sum = 0f;
        foreach (var thing in cell ?? [])
            foreach (var value in settings.MapObjectValues)
                if (value.MapObject == thing)
                    sum += value.Value;
        return sum;
    }

    /// <summary>Of the cells at distance one and two.</summary>
    private float SumAround(Position2D cell, Func<int, float> valueAt)
    {
        var center = cell.ToCubeCoord(terrain.HexGridType);
        return SumAt(center, CubeCoordinates.BaseDirectionVectors, valueAt) + SumAt(center, CubeCoordinates.LengthTwoDirectionVectors, valueAt);
    }

    private float SumAt(CubeCoordinates center, CubeCoordinates[] steps, Func<int, float> valueAt)
    {
        var sum = 0f;
        foreach (var step in steps)
        {
            var cell = (center + step).ToOffsetCoord(terrain.HexGridType);
            // Steps over the edge are left out before the index is formed; cell 3, 2 on a width of
            // 10 is index 23.
            if (terrain.IsPositionValid(cell.x, cell.y))
                sum += valueAt(cell.x + cell.y * terrain.Size.Width);
        }
        return sum;
    }
}
