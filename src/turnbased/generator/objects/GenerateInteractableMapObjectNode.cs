/*
 * Adds interactable objects to a copy of the incoming object map. Generate reads the inputs and
 * orders the kinds by amount, smallest first; GenerateInteractableMapObjects then visits cells in
 * random order for each kind and tests them against two masks, the preset's own rule and the
 * distance from the edge. One mask belongs to the current kind, the other is shared by all kinds,
 * so what one kind takes limits those after it.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Scatters places to discover over the map, away from cities and from each other.</summary>
public sealed class GenerateInteractableMapObjectNode : StageNode<ObjectMap>
{
    [Input] public ObjectMap? ObjectMap;
    [Input] public TerrainMapData? TerrainMap;
    [Input] public List<MapGeneratedCity>? GeneratedCities;
    [Input] public InteractableObjectSettings[]? InteractibleObjectSettings;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    /// <summary>Cells around each place without any other.</summary>
    [Authored] private int _spacingFromAllInteractibles = 1;

    [Output] public ObjectMap? ResultObjectMap => Result;

    protected override ObjectMap? Generate()
    {
        if (!TryRead(nameof(ObjectMap), out ObjectMap? objects))
            return null;
        if (TryRead(nameof(GeneratedCities), out List<MapGeneratedCity>? cities) && TryRead(nameof(TerrainMap), out TerrainMapData? terrain)
            && TryRead(nameof(InteractibleObjectSettings), out InteractableObjectSettings[]? settings))
            return GenerateInteractableMapObjects(objects, terrain.TerrainMap, cities, RareOnesFirst(settings, objects.Size), ReadOr(nameof(Seed), Seed));
        return AwaitsInput() ? null : Result;
    }

    /// <summary>Else common ones take all the room where there is little.</summary>
    private static List<InteractableObjectSettings> RareOnesFirst(IEnumerable<InteractableObjectSettings> settings, Size size) =>
        [.. settings.OrderBy(kind => AmountOf(kind.InteractibleObject, size))];

    /// <summary>Places stand out from all else.</summary>
    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.Of(result, cell =>
        cell?.LastOrDefault() is { } last and not InteractableWRewardMOPreset ? Color.Black : TextureColorData.ColorOf(cell?.LastOrDefault()));

    /// <summary>
    /// The kinds are served in the order given. Terrain is read at the indices of the object map,
    /// so both maps must have the same size and layout, and each kind needs a RestrictionPreset.
    /// </summary>
    public ObjectMap GenerateInteractableMapObjects(ObjectMap source, HexValueMap<AMapObjectPreset?> terrainMap, List<MapGeneratedCity> cities,
        IReadOnlyList<InteractableObjectSettings> objectsToSpawn, int seed)
    {
        var result = source.GetCopy();
        var rng = RandomXS.GetNewWithZeroCheck(seed);
        var closedToAll = new HexMapMask(result.Size, result.HexGridType);
        foreach (var kind in objectsToSpawn)
        {
            var order = new RandomHelper.RandomIndexEnumerator(result.Size.Length, rng);
            // Made anew for each kind, because the spacing from cities and from its own sort
            // differs; closedToAll lives on through the loop.
            var closed = new HexMapMask(result.Size, result.HexGridType);
            // A negative spacing counts as zero, which still closes the city's own cell.
            foreach (var city in cities)
                closed.SetOnSpiral(city.OffsetPosition.ToCubeCoord(result.HexGridType), Math.Max(0, kind.SpacingFromCities), true);

            var left = AmountOf(kind.InteractibleObject, result.Size);
            // Ends early when the cells run out, so a crowded map can get fewer than asked for.
            while (left > 0 && order.MoveNext())
            {
                var index = order.Current;
                var preset = kind.InteractibleObject.RestrictionPreset!;
                if (closed.Values[index] || closedToAll.Values[index] || !preset.CanBeSpawnedOnTile(terrainMap.Values[index], result.Values[index]))
                    continue;

                // A cell that suits in all but its distance from the edge keeps others away all the same.
                var cell = result.IndexToPosition(index);
                // A spacing of 1 closes the cell and its six neighbours, so the next of this kind
                // lies at least two steps away.
                closed.SetOnSpiral(cell.ToCubeCoord(result.HexGridType), kind.SpacingFromSameInteractableObjects, true);
                closedToAll.SetOnSpiral(cell.ToCubeCoord(result.HexGridType), _spacingFromAllInteractibles, true);
                if (!SuitsRim(kind, result.IsOutsideRimDistance(cell, kind.SpacingFromMapRim)))
                    continue;
                result.Values[index]?.Add(preset.MapObject!);
                left--;
            }
        }
        return result;
    }

    /// <summary>
    /// Serves both the sorting and the placing, so the two agree. A ratio of 0.02 on a map of 40 by
    /// 30 gives 24.
    /// </summary>
    private static int AmountOf(ObjectReplacement replacement, Size size) =>
        replacement.ReplacementBy == ObjectReplacement.ReplacementType.Count ? replacement.Count : Maths.Round(replacement.Ratio * size.Width * size.Height);

    /// <summary>
    /// Avoid and Attract are exact opposites at the same distance; None accepts every cell.
    /// </summary>
    private static bool SuitsRim(InteractableObjectSettings kind, bool isFarFromRim) => kind.RimRelation switch
    {
        MapObjectNodeMapRimRelation.Avoid => isFarFromRim,
        MapObjectNodeMapRimRelation.Attract => !isFarFromRim,
        _ => true,
    };
}
