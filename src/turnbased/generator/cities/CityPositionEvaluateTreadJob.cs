using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

public sealed class CityPositionEvaluateTreadJob(HexValueMap<AMapObjectPreset?> terrain, ObjectMap objects, PlayerCityDefinition[] definitions, bool normalize)
    : NodeThreadJob<CityValueMap[]>
{
    private static readonly CityGeneratorSettingsData NoWishes = new();

    protected override CityValueMap[] Compute() => Array.ConvertAll(definitions, EvaluateCityPositions);

    private CityValueMap EvaluateCityPositions(PlayerCityDefinition definition)
    {
        var settings = definition.CityGeneratorSettings.OrNull()?.Data ?? NoWishes;
        var worths = Array.ConvertAll(objects.Values, cell => WorthOf(cell, settings));
        var map = new HexValueMap<float>(terrain.Size, terrain.HexGridType);
        var best = 0f;
        for (var i = 0; i < map.Values.Length; i++)
        {
            var cell = map.IndexToPosition(i);
            map.Values[i] = CanBeSpawnedHere(cell, i, settings) ? 1 + WorthAround(cell, worths) : float.MinValue;
            best = Math.Max(best, map.Values[i]);
        }

        if (normalize && best > 0)
            for (var i = 0; i < map.Values.Length; i++)
                map.Values[i] /= best;
        return new CityValueMap(definition, map);
    }

    private bool CanBeSpawnedHere(Position2D cell, int index, CityGeneratorSettingsData settings)
    {
        var border = settings.MinDistanceFromBorder;
        if (cell.x < border || cell.x >= terrain.Size.Width - border || cell.y < border || cell.y >= terrain.Size.Height - border)
            return false;
        if (terrain.Values[index] is TerrainTilePreset tile && settings.CanNotSpawnOn.Contains(tile))
            return false;
        foreach (var thing in objects.Values[index] ?? [])
            if (settings.CanNotSpawnOn.Contains(thing))
                return false;
        return true;
    }

    /// <summary>Of all things within two cells.</summary>
    private float WorthAround(Position2D cell, float[] worths)
    {
        var center = cell.ToCubeCoord(terrain.HexGridType);
        return WorthAt(center, CubeCoordinates.BaseDirectionVectors, worths) + WorthAt(center, CubeCoordinates.LengthTwoDirectionVectors, worths);
    }

    private float WorthAt(CubeCoordinates center, CubeCoordinates[] steps, float[] worths)
    {
        var sum = 0f;
        foreach (var step in steps)
        {
            var cell = (center + step).ToOffsetCoord(terrain.HexGridType);
            if (terrain.IsPositionValid(cell.x, cell.y))
                sum += worths[cell.x + cell.y * terrain.Size.Width];
        }
        return sum;
    }

    private static float WorthOf(List<AMapObjectPreset>? cell, CityGeneratorSettingsData settings)
    {
        var sum = 0f;
        foreach (var thing in cell ?? [])
            foreach (var value in settings.MapObjectValues)
                if (value.MapObject == thing)
                    sum += value.Value;
        return sum;
    }
}
