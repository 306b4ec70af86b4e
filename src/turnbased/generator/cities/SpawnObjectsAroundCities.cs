/*
 * Replaces what lies around each city with random amounts of things that suit the biome, on a copy
 * of the object map. For each city the surroundings are moved and emptied, the city's own cell is
 * cleared, and the near ring, the far ring and then both together are filled from the settings.
 * Cities without a positive player number count as villages, for which the kept things are neither
 * removed nor added. The generator is shared with the surroundings, so the order of calls shapes
 * the result for a given seed.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Gives all cities much the same to live from, by the biome in which they stand.</summary>
public sealed class SpawnObjectsAroundCities : StageNode<ObjectMap>
{
    [Input] public ObjectMap? ObjectMap;
    [Input] public TerrainMapData? TerrainMap;
    [Input] public BiomeMapData? BiomeMap;
    [Input] public List<MapGeneratedCity>? GeneratedCities;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    /// <summary>
    /// Must be set before objects are generated, as it is read without a check for null.
    /// </summary>
    [Authored] public SpawningAroundCitiesSettingsPreset? AdditionSettings;
    /// <summary>Villages keep what they have of these and get no more, or there would be a hole in the woods around each of them.</summary>
    [Authored] public List<AMapObjectPreset> KeptAroundVillages = [];

    [Output] public ObjectMap? ResultObjectMap => Result;

    protected override ObjectMap? Generate()
    {
        if (!TryRead(nameof(ObjectMap), out ObjectMap? objects))
            return null;
        if (TryRead(nameof(GeneratedCities), out List<MapGeneratedCity>? cities) && TryRead(nameof(TerrainMap), out TerrainMapData? terrain)
            && TryRead(nameof(BiomeMap), out BiomeMapData? biomes))
            return GenerateObjectsAroundCities(objects, terrain.TerrainMap, biomes.BiomeMap, cities, ReadOr(nameof(Seed), Seed));
        // Reached when cities, terrain or biomes are missing: null while input is awaited,
        // otherwise the last Result stays.
        return AwaitsInput() ? null : Result;
    }

    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.OfLastObjects(result);

    public ObjectMap GenerateObjectsAroundCities(ObjectMap source, HexValueMap<AMapObjectPreset?> terrainMap, HexValueMap<BiomeTilePreset?> biomeMap,
        List<MapGeneratedCity> cities, int seed)
    {
        var result = source.GetCopy();
        var rng = RandomXS.GetNewWithZeroCheck(seed);
        var surroundings = new CitySurroundings(result, terrainMap, rng);
        var settings = AdditionSettings!.settings;
        foreach (var city in cities)
        {
            var kept = city.PlayerNumber > 0 ? [] : KeptAroundVillages;
            surroundings.MoveTo(city.OffsetPosition, kept);
            // The rings do not include the city's own cell, so MoveTo leaves it untouched and it
            // is emptied here, kept things included.
            result.SetValueAt(city.OffsetPosition, null);
            Spawn(settings.MinimumAmountsNear, surroundings.Near, kept);
            Spawn(settings.MinimumAmountsFar, surroundings.Far, kept);
            // Comes on top of the two ring amounts, so a cell can receive another thing here if
            // the preset accepts what is already there.
            Spawn(settings.MinimumAmountsAll, surroundings.All, kept);
        }
        return result;

        void Spawn(IReadOnlyList<SpawningAroundCitiesSettingsPreset.MinimalAmount> amounts, ArraySegment<Position2D> cells, List<AMapObjectPreset> kept)
        {
            foreach (var amount in amounts)
                surroundings.Spawn(cells, rng.NextInt(amount.Min, amount.Max + 1), amount.AvailableMapObjectPresets.Count, (kind, cell) =>
                    amount.AvailableMapObjectPresets[kind].GetObjectForBiome(biomeMap.GetValueAt(cell)) is { } preset && !kept.Contains(preset.MapObject!) ? preset : null);
        }
    }
}
