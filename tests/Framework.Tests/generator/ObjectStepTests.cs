/*
 * Checks the steps that put objects on a generated map: replacing by rule, scattering places with
 * spacing, and keeping weights for a list of presets. Place runs the replacement job and Scatter
 * runs the node for interactable objects, and both return the finished map. Count, PlacesOf and
 * Nearest then turn that map into numbers to compare. The weight test stands apart, as it links
 * two nodes in a graph and watches what passes between them.
 */
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;
using Xunit;
using static Larkmere.Tests.Generator.DrawnMaps;

namespace Larkmere.Tests.Generator;

public class ObjectStepTests : HostFixture
{
    private readonly MapObjectPreset _grass = Preset<MapObjectPreset>(".");
    private readonly MapObjectPreset _fish = Preset<MapObjectPreset>("f");
    private readonly MapObjectPreset _shrine = Preset<MapObjectPreset>("S");
    private readonly MapObjectPreset _tower = Preset<MapObjectPreset>("T");

    private static ObjectReplacement Some(MapObjectRestrictionPreset rule, int count) => new() { RestrictionPreset = rule, Count = count };

    /// <summary>
    /// The kind of replacement has to be set along with the ratio, whereas Some relies on the
    /// default kind to have its count used.
    /// </summary>
    private static ObjectReplacement Share(MapObjectRestrictionPreset rule, float ratio) =>
        new() { RestrictionPreset = rule, ReplacementBy = ObjectReplacement.ReplacementType.Ratio, Ratio = ratio };

    /// <summary>
    /// The job runs on the calling thread, so its output can be read as soon as the start returns.
    /// A null terrain is passed on as a null terrain map.
    /// </summary>
    private static ObjectMap Place(TerrainMapData? terrain, ObjectMap destination, params ObjectReplacement[] replacements)
    {
        var job = new ConditionalObjectGenerationThreadJob(terrain?.TerrainMap, destination, replacements, 9);
        job.StartSynchronously();
        return job.OutputData!;
    }

    /// <summary>
    /// Cells without a list count as 0, and a thing that lies twice in one cell counts twice.
    /// </summary>
    private static int Count(ObjectMap map, AMapObjectPreset thing) => map.Values.Sum(cell => cell?.Count(other => other == thing) ?? 0);

    [Fact]
    public void Things_appear_only_where_their_rules_allow_and_as_often_as_wanted()
    {
        var terrain = Terrain("ppppwwwwpp", "ppppwwwwpp", "ppppwwwwpp", "ppppwwwwpp", "ppppwwwwpp");
        var bare = new ObjectMap(terrain.TerrainMap.Size, HexGridType.even_q);

        // A quarter of 49 cells, rounded up.
        var map = Place(terrain, bare, Share(Rule(_fish, Water), 0.25f), Some(Rule(_shrine), 3), Some(Rule(_tower, Water), 99));

        // The water is 4 columns by 5 rows, so the 99 towers asked for end at 20. With 13 fish on
        // the same 20 cells, things of different replacements can share a cell.
        Assert.Equal([13, 3, 20], [Count(map, _fish), Count(map, _shrine), Count(map, _tower)]);
        Assert.All(map.Values.Index(), cell => Assert.True(cell.Item?.Contains(_fish) != true || terrain.TerrainMap.Values[cell.Index] == Water));
        // The job works on a map of its own and leaves the destination it was given empty.
        Assert.All(bare.Values, Assert.Null);
        // Without a terrain map nothing is placed, and the job still gives back a map.
        Assert.Equal(0, Count(Place(null, bare, Some(Rule(_fish), 5)), _fish));
    }

    /// <summary>
    /// The land is 20 by 20, and PlacesOf counts on that width.
    /// </summary>
    private ObjectMap Scatter(int seed, InteractableObjectSettings[] kinds, params MapGeneratedCity[] cities)
    {
        var land = Land(20, 20);
        return new GenerateInteractableMapObjectNode().GenerateInteractableMapObjects(Bare(land, _grass), land.TerrainMap, [.. cities], kinds, seed);
    }

    /// <summary>
    /// Turns an index back into a cell of a map 20 wide, so index 47 is column 7 in row 2. Every
    /// cell must have a list, since a null one would throw here.
    /// </summary>
    private static List<CubeCoordinates> PlacesOf(ObjectMap map, AMapObjectPreset thing) =>
        [.. map.Values.Index().Where(cell => cell.Item!.Contains(thing)).Select(cell => new Position2D(cell.Index % 20, cell.Index / 20).ToCubeCoord(HexGridType.even_q))];

    /// <summary>
    /// The distance between two hexes is the largest of the three cube differences, so (2, -1, -1)
    /// is 2 steps. Differences of zero are dropped, which lets a list be measured against itself
    /// but also hides two things on the same cell. If no pair is left, Min throws.
    /// </summary>
    private static int Nearest(List<CubeCoordinates> from, List<CubeCoordinates> to) =>
        from.SelectMany(_ => to, (a, b) => a - b).Where(way => way != default).Min(way => Math.Max(Math.Abs(way.x), Math.Max(Math.Abs(way.y), Math.Abs(way.z))));

    [Fact]
    public void Places_keep_away_from_cities_from_their_kind_and_from_each_other()
    {
        var shrines = new InteractableObjectSettings { InteractibleObject = Share(Rule(_shrine), 0.02f), SpacingFromCities = 3, SpacingFromSameInteractableObjects = 4 };
        // As many towers are wanted as there are cells, so that the spacing and not the count sets
        // the limit.
        var towers = new InteractableObjectSettings { InteractibleObject = Some(Rule(_tower), 400) };
        var city = new Position2D(10, 10).ToCubeCoord(HexGridType.even_q);
        for (var seed = 1; seed < 20; seed++)
        {
            var map = Scatter(seed, [shrines, towers], City(10, 10));
            var (shrinePlaces, towerPlaces) = (PlacesOf(map, _shrine), PlacesOf(map, _tower));
            // 0.02 of 400 cells are 8.
            Assert.Equal(8, shrinePlaces.Count);
            // A spacing of 3 means that 3 cells lie between, so the nearest shrine is at least 4
            // steps away.
            Assert.True(Nearest(shrinePlaces, [city]) > 3);
            Assert.True(Nearest(shrinePlaces, shrinePlaces) > 4);
            // Even with no spacing set, places do not touch. The crowd of towers brings the
            // smallest distance down to exactly 2.
            Assert.Equal(2, Nearest(towerPlaces, towerPlaces));
            Assert.True(Nearest(towerPlaces, shrinePlaces) > 1);
            // Needed besides the distances, because Nearest would pass over a tower on the city's
            // own cell.
            Assert.DoesNotContain(city, towerPlaces);
        }
    }

    [Theory]
    [InlineData(MapObjectNodeMapRimRelation.Avoid, 3)]
    [InlineData(MapObjectNodeMapRimRelation.Attract, 3)]
    [InlineData(MapObjectNodeMapRimRelation.Attract, 0)]
    public void Some_places_lie_near_the_edge_of_the_map_and_some_far_from_it(MapObjectNodeMapRimRelation relation, int distance)
    {
        var map = Scatter(3, [new() { InteractibleObject = Some(Rule(_shrine), 50), RimRelation = relation, SpacingFromMapRim = distance }]);
        var places = PlacesOf(map, _shrine).ConvertAll(place => place.ToOffsetCoord(HexGridType.even_q));
        // With a distance of 0 no cell counts as near the rim, so Attract finds no place at all.
        // For the other cases this makes sure that the check below does not pass on an empty list.
        Assert.Equal(distance == 0, places.Count == 0);
        Assert.All(places, place => Assert.Equal(relation == MapObjectNodeMapRimRelation.Avoid, map.IsOutsideRimDistance(place, distance)));
    }

    [Fact]
    public void Weights_are_kept_as_long_as_their_preset_is_listed()
    {
        var graph = Preset<TriggerNodeGraph>("Weights");
        var list = new MapObjectsNode { MapObjectPresets = [_shrine, null, _tower, _shrine] };
        var weights = new MapObjectWeightsNode { MapObjectWeights = [new(_fish, 3), new(_shrine, 7)] };
        graph.Add(list);
        graph.Add(weights);
        // Connecting the ports is enough to bring the weights up to date, with no call for an
        // update.
        list.GetPort(nameof(list.MapObjectPresets))!.Connect(weights.GetPort(nameof(weights.MapObjectPresets))!);
        // The shrine takes over its 7 once, and its second entry starts at 0.5 like the new tower.
        // The null is skipped and the fish, which is not listed, is dropped.
        Assert.Equal([new(_shrine, 7), new(_tower, 0.5f), new(_shrine, 0.5f)], weights.MapObjectWeights);

        list.MapObjectPresets = [_tower];
        // Setting the list does not go through the ports, so the change is passed on by hand.
        list.InvalidateAndUpdate();
        Assert.Equal([new(_tower, 0.5f)], weights.MapObjectWeights);
        var known = new HashSet<AMapObjectPreset> { _fish };
        // The set already holds the fish, yet the result is 1: it tells of the listed tower, not
        // of the size of the set.
        Assert.Equal(1, list.GetMapObjectPresets(known));
    }
}
