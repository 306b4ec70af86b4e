/*
 * Refills the two rings around each city on a copy of the object map. For each city in turn,
 * CitySurroundings moves there and empties the rings, SpawnMissing tops up the required things
 * near and far, and GenerateObjectsOfValue adds more until a randomly drawn worth is reached. One
 * random generator, also used by the surroundings, serves all draws, so the order of cities and
 * steps shapes the result for a given seed.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Gives every city a minimum of certain things, and more until its surroundings are worth enough.</summary>
public sealed class CityValueIncreaseNode : StageNode<ObjectMap>
{
    /// <summary>
    /// A wish, not a promise: fewer are put down when too few cells accept one of the presets.
    /// </summary>
    public sealed class MinimalAmount
    {
        /// <summary>Any of these will do.</summary>
        [Authored] public MapObjectRestrictionPreset[] AvailableMapObjectPresets = [];
        [Authored] public int Minimum;
    }

    public sealed class Settings
    {
        /// <summary>Tells what things are worth.</summary>
        [Authored] public CityGeneratorSettings? CityGeneratorSettings;
        /// <summary>Beside the city.</summary>
        [Authored] public MinimalAmount[] MinimumAmountsNear = [];
        /// <summary>Two cells away.</summary>
        [Authored] public MinimalAmount[] MinimumAmountsFar = [];
        /// <summary>The least that both rings are worth together: drawn from this many values, beginning with the first.</summary>
        [Authored] public int MinimumValueStart;
        /// <summary>
        /// The upper end is left out: start 5 and length 3 draw 5, 6 or 7.
        /// </summary>
        [Authored] public int MinimumValueLength;
        /// <summary>Put there until that worth is reached.</summary>
        [Authored] public MapObjectRestrictionPreset[] AdditionalObjects = [];
    }

    [Input] public ObjectMap? ObjectMap;
    [Input] public TerrainMapData? TerrainMap;
    [Input] public List<MapGeneratedCity>? GeneratedCities;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    [Authored] public Settings AdditionSettings = new();

    [Output] public ObjectMap? ResultObjectMap => Result;

    protected override ObjectMap? Generate()
    {
        if (!TryRead(nameof(ObjectMap), out ObjectMap? objects))
            return null;
        if (TryRead(nameof(GeneratedCities), out List<MapGeneratedCity>? cities) && TryRead(nameof(TerrainMap), out TerrainMapData? terrain))
            return GenerateObjectsAroundCities(objects, terrain.TerrainMap, cities, ReadOr(nameof(Seed), Seed));
        // Reached when cities or terrain are missing: null while input is awaited, otherwise the
        // last Result stays.
        return AwaitsInput() ? null : Result;
    }

    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.OfLastObjects(result);

    public ObjectMap GenerateObjectsAroundCities(ObjectMap sourceObjPresetMap, HexValueMap<AMapObjectPreset?> terrainMap, List<MapGeneratedCity> generatedCities, int seed)
    {
        var result = sourceObjPresetMap.GetCopy();
        var rng = RandomXS.GetNewWithZeroCheck(seed);
        var surroundings = new CitySurroundings(result, terrainMap, rng);
        var values = GetValues();
        foreach (var city in generatedCities)
        {
            // Has to come first, as Near, Far and All are views of the cells that this call fills
            // in. Cells already emptied for an earlier city keep their things, so where rings
            // overlap, the second city counts and shares them.
            surroundings.MoveTo(city.OffsetPosition);
            foreach (var amount in AdditionSettings.MinimumAmountsNear)
                SpawnMissing(amount, surroundings, surroundings.Near);
            foreach (var amount in AdditionSettings.MinimumAmountsFar)
                SpawnMissing(amount, surroundings, surroundings.Far);

            // Measured after the minimums are met, so they count towards the target. Things
            // without a listed value, and cells without a list, count 0.
            var worth = surroundings.All.Sum(cell => surroundings.ObjectsAt(cell)?.Sum(thing => values.GetValueOrDefault(thing)) ?? 0);
            var target = rng.NextInt(AdditionSettings.MinimumValueStart, AdditionSettings.MinimumValueStart + AdditionSettings.MinimumValueLength);
            if (worth < target)
                GenerateObjectsOfValue(target - worth, surroundings, values, rng);
        }
        return result;
    }

    /// <summary>The first value of each thing.</summary>
    private Dictionary<AMapObjectPreset, float> GetValues()
    {
        // Entries without an object are passed over. Without settings the dictionary stays empty
        // and everything is worth 0, so a target above 0 is never reached and each ring cell that
        // accepts an additional object gets one.
        var values = new Dictionary<AMapObjectPreset, float>();
        foreach (var entry in AdditionSettings.CityGeneratorSettings.OrNull()?.Data.MapObjectValues ?? [])
            if (entry.MapObject.Exists() && !values.TryAdd(entry.MapObject, entry.Value))
                Debug.LogWarning($"[{this}] City definition contains value of item {entry.MapObject} multiple times.");
        return values;
    }

    private static void SpawnMissing(MinimalAmount amount, CitySurroundings surroundings, ArraySegment<Position2D> cells)
    {
        var presets = amount.AvailableMapObjectPresets;
        // Things left by an earlier city or placed by an earlier entry count too. With a minimum
        // of 3 and 1 present, 2 are asked for; an amount of 0 or less makes Spawn stop at once.
        var present = cells.Sum(cell => surroundings.ObjectsAt(cell)?.Sum(thing => presets.Count(preset => preset.MapObject == thing)) ?? 0);
        surroundings.Spawn(cells, amount.Minimum - present, presets.Length, (kind, _) => presets[kind]);
    }

    private void GenerateObjectsOfValue(float value, CitySurroundings surroundings, Dictionary<AMapObjectPreset, float> values, IRandom rng)
    {
        // Visits each ring cell at most once and adds at most one object there, so it ends even if
        // the worth cannot be reached. The last object may overshoot: a lack of 1.5 filled with
        // things worth 1 takes two and ends at -0.5.
        foreach (var index in RandomHelper.RandomIndexEnumerate(surroundings.All.Count, rng))
        {
            if (value <= 0)
                break;
            foreach (var preset in RandomHelper.RandomItemEnumerate(AdditionSettings.AdditionalObjects, rng))
            {
                if (!surroundings.TrySpawn(surroundings.All[index], preset))
                    continue;
                // An object without a listed value uses up its cell without bringing the target
                // closer.
                value -= values.GetValueOrDefault(preset.MapObject!);
                break;
            }
        }
    }
}
