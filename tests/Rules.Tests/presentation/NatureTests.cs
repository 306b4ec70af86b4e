/*
 * Checks what is planted and built on the cells of a generated match: where a grove's trees stand,
 * whether trees on hills are raised, and how large a road's mesh becomes. The constructor loads a
 * fresh world for each test and runs one step before the test looks at it. The forest tests read
 * planted positions and model children. The road test furnishes the neighbouring cells first, then
 * builds the road in the middle and counts its vertices and indices.
 */
using Engine.Rendering;
using Larkmere.Tests.World;
using Tavu.TurnBasedGame.Map.Graphics;
using Xunit;

namespace Larkmere.Tests.Presentation;

/// <summary>Forests and roads, which are built for each cell.</summary>
public class NatureTests : WorldFixture
{
    private readonly GameWorld _world;

    public NatureTests()
    {
        _world = GeneratedMatch.Load(GeneratedMatch.Create("match", "GeneratorVale", 14, 2));
        _world.SetObserver(-1);
        Host.Step();
    }

    [Fact]
    public void A_forest_is_a_grove_on_one_third_of_its_cell_and_always_the_same()
    {
        var forest = Assets.Load<ForestPreset>("ObjectForest")!;
        var turns = new HashSet<int>();
        for (var seed = 1; seed < 30; seed++)
        {
            var trees = ForestPlanting.Plant(forest, null, _world.WorldGraphics.GetCustomRng(seed));
            Assert.InRange(trees.Count, 3, 9);
            // Positions is cut to the first Count entries, so only places that hold a tree are
            // measured.
            var places = trees.Positions.Take(trees.Count).ToList();
            Assert.All(places, place => Assert.InRange(place.Length(), 1.199f, 2.401f));
            // Single demands that exactly one third, starting at 30, 150 or 270 degrees, holds the
            // whole grove. AngleFrom shifts by a hundredth of a degree so that a border belongs to
            // the third that ends there: a tree at 150 degrees reads 119.99 from 30, but 359.99
            // from 150.
            var start = Enumerable.Range(0, 3).Single(third => places.TrueForAll(place => AngleFrom(place, third * 120 + 30) <= 120.01f));
            turns.Add(start);
        }
        // All three thirds must turn up among the 29 seeds, so a grove that ignored its seed would
        // fail here.
        Assert.Equal(3, turns.Count);

        var placesOfTwo = Enumerable.Range(0, 2).Select(_ => ForestPlanting.Plant(forest, null, _world.WorldGraphics.GetCustomRng(5)).Positions[0]);
        Assert.Single(placesOfTwo.Distinct());
    }

    [Fact]
    public void Trees_stand_on_hills_and_not_inside_them()
    {
        var hills = _world.Cells.Where(cell => cell.Data.TerrainTilePreset!.AssetName == "TerrainHills" && cell.GetMapEntityOnCell<Forest>() != null).ToList();
        Assert.NotEmpty(hills);
        Assert.Contains(hills, cell => cell.GetMapEntityOnCell<Forest>()!.TryGetModelTransform(out var forest) && forest.Children.Any(tree => tree.LocalPosition.Y > 0.2f));
    }

    /// <summary>A letter for each side: r is a road, c a player's city, v a free village. The numbers are those of the whole mesh.</summary>
    [Theory]
    [InlineData("......", 12, 24)]
    [InlineData("...r..", 6 + 12, 12 + 30)]
    [InlineData("...v..", 12, 24)]
    [InlineData("...c..", 6 + 12, 12 + 30)]
    [InlineData("rr....", 5 + 24, 9 + 60)]
    [InlineData("r.r...", 7 + 24, 18 + 60)]
    [InlineData("r..r..", 6 + 24, 12 + 60)]
    [InlineData("r..rr.", 7 + 36, 15 + 90)]
    [InlineData("r.r.r.", 8 + 36, 18 + 90)]
    [InlineData("rrrrrr", 8 + 72, 18 + 180)]
    public void A_road_leads_to_roads_and_cities_around_it(string sides, int vertices, int indices)
    {
        // Bare neighbours on all six sides keep cities and units that the match brought along out
        // of the count.
        var cell = _world.Cells.First(cell => cell.Neighbors!.Count(near => near != null && IsBare(near)) == 6 && IsBare(cell));
        for (var direction = Direction.N; direction <= Direction.NW; direction++)
        {
            var near = cell.GetNeighborInDirection(direction)!;
            var owner = _world.GetPlayerByItsNumber(1);
            if (sides[(int)direction] == 'r')
                Build(near);
            else if (sides[(int)direction] is 'c' or 'v')
                _world.CreateNewCity(Assets.Load<CityPreset>("CityVale")!, near, 0, sides[(int)direction] == 'c' ? owner as IOwnerEntity : null, Direction.N);
        }
        // Built last, because its mesh depends on what already stands around it. Each arm adds 12
        // vertices and 30 indices to the middle piece: "r.r..." has two arms, so 7 + 24 = 31
        // vertices and 18 + 60 = 78 indices. A free village adds no arm.
        var road = Build(cell);
        Assert.True(road.TryGetModelTransform(out var model));
        var mesh = model.Require<MeshFilter>().SharedMesh!;
        Assert.Equal((vertices, indices), (mesh.VertexCount, mesh.IndexCount(0)));
    }

    private Road Build(HexCell cell)
    {
        var road = (Road)_world.CreateNewBuildableMapObject(Assets.Load<RoadPreset>("ObjectRoad")!, cell, _world, null, Direction.N, null);
        road.UpdateGraphic();
        return road;
    }

    private static bool IsBare(ABaseCell cell) =>
        cell.Data.TerrainTilePreset!.AssetName == "TerrainPlain" && cell.GetMapEntityOnCell<BaseCity>() == null && cell.GetMapEntityOnCell<ABaseUnit>() == null;

    /// <summary>Counter-clockwise from the east, in degrees.</summary>
    private static float AngleFrom(Vector3 place, float start) => (float.RadiansToDegrees(MathF.Atan2(place.Z, place.X)) - start + 719.99f) % 360;
}
