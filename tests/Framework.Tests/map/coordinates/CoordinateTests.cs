/*
 * Pins down the geometry of the hex grid: offset and cube coordinates, neighbours, rings, spirals
 * and the six directions in the world. Cube coordinates are three numbers whose sum is zero, and
 * conversions are tried with even_q and odd_q because the two grids shift different columns. In
 * cube form north is (0, -1, 1) and south (0, 1, -1), while in offset form a step north adds one
 * to the row. The expected values of the other tests follow from these conventions.
 */
using Xunit;

namespace Larkmere.Tests.Map;

public class CoordinateTests
{
    private const HexGridType Even = HexGridType.even_q;
    private const HexGridType Odd = HexGridType.odd_q;

    /// <summary>
    /// The same cell (1, 0) becomes (1, -1, 0) on one grid and (1, 0, -1) on the other. Column -1
    /// is included because -1 % 2 is -1 in C#, so a test for odd columns that compares with 1 would
    /// miss it. A grid of rows, odd_r, is not converted and gives zeros.
    /// </summary>
    [Theory]
    [InlineData(0, 0, Even, 0, 0, 0)]
    [InlineData(1, 0, Even, 1, -1, 0)]
    [InlineData(1, 0, Odd, 1, 0, -1)]
    [InlineData(-1, 0, Even, -1, 0, 1)]
    [InlineData(-1, 0, Odd, -1, 1, 0)]
    [InlineData(3, 5, HexGridType.odd_r, 0, 0, 0)]
    public void Cells_have_cube_coordinates(int column, int row, HexGridType grid, int x, int y, int z) =>
        Assert.Equal(new CubeCoordinates(x, y, z), new Position2D(column, row).ToCubeCoord(grid));

    [Fact]
    public void Every_cell_comes_back_from_its_cube_coordinates()
    {
        foreach (var grid in new[] { Even, Odd })
            for (var x = -5; x <= 5; x++)
                for (var y = -5; y <= 5; y++)
                {
                    var cube = new Position2D(x, y).ToCubeCoord(grid);
                    Assert.Equal(0, cube.x + cube.y + cube.z);
                    Assert.Equal(new Position2D(x, y), cube.ToOffsetCoord(grid));
                }
    }

    /// <summary>
    /// The order is N, NE, SE, S, SW, NW. From column 0 the north-eastern neighbour is (1, 0) on
    /// the even grid but (1, 1) on the odd one.
    /// </summary>
    [Theory]
    [InlineData(Even, "(0, 1)(1, 0)(1, -1)(0, -1)(-1, -1)(-1, 0)")]
    [InlineData(Odd, "(0, 1)(1, 1)(1, 0)(0, -1)(-1, 0)(-1, 1)")]
    public void The_neighbours_of_a_cell_lie_clockwise_from_the_north(HexGridType grid, string neighbours) =>
        Assert.Equal(neighbours, string.Concat(CubeCoordinates.GetCircularOffsetCoords(default, 1, grid)));

    [Fact]
    public void Neighbours_know_the_way_to_each_other()
    {
        Assert.Equal(Direction.SE, default(CubeCoordinates).GetDirection(new CubeCoordinates(1, 0, -1)));
        // This cell lies straight to the north-east, but two steps away. Only direct neighbours
        // have a direction, and a cell has none to itself.
        Assert.Equal(Direction.Undefined, default(CubeCoordinates).GetDirection(new CubeCoordinates(2, -2, 0)));
        Assert.Equal(Direction.Undefined, default(CubeCoordinates).GetDirection(default));
    }

    [Fact]
    public void Rings_start_at_a_corner_and_go_either_way_round()
    {
        // The table and the iterator have to agree in order, not just in content, so a change to
        // one needs the same change in the other.
        Assert.Equal(CubeCoordinates.LengthTwoDirectionVectors, CubeCoordinates.CircularCubeIterator(default, 2));
        Assert.Equal([new(0, 1, -1), new(1, 0, -1), new(1, -1, 0), new(0, -1, 1), new(-1, 0, 1), new(-1, 1, 0)],
            CubeCoordinates.CircularCubeIterator(default, 1, Direction.S, clockWise: false));

        var center = new CubeCoordinates(3, -5, 2);
        foreach (var start in Enum.GetValues<Direction>().Where(d => d != Direction.Undefined))
            foreach (var clockwise in new[] { true, false })
            {
                var ring = CubeCoordinates.GetCircularCubeCoords(center, 3, null, start, clockwise);
                // A ring of radius r has 6 * r cells, here 18, and none may come twice.
                Assert.Equal(18, ring.Distinct().Count());
                // The distance between two cells is half the sum of the three differences, so 6
                // stands for three steps.
                Assert.All(ring, c => Assert.Equal(6, Math.Abs(c.x - center.x) + Math.Abs(c.y - center.y) + Math.Abs(c.z - center.z)));
                Assert.Equal(center + CubeCoordinates.GetBaseDirectionVector(start) * 3, ring[0]);
                // Each side of the ring is three steps long, so index 3 is the next corner in the
                // chosen sense of rotation.
                Assert.Equal(center + CubeCoordinates.GetBaseDirectionVector(clockwise ? start.TurnClockwise() : start.TurnAntiClockwise()) * 3, ring[3]);
            }
    }

    /// <summary>
    /// A spiral of radius 2 has 1 + 6 + 12 = 19 cells. Zero and negative radii still give the
    /// centre.
    /// </summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(0, 1)]
    [InlineData(2, 19)]
    public void Spirals_grow_ring_by_ring(int radius, int count)
    {
        var center = new CubeCoordinates(1, 0, -1);
        // The list starts with one entry to show that the method appends and does not clear. The
        // centre therefore lands at index 1 and the first ring begins at 2.
        List<CubeCoordinates> cells = [default];
        CubeCoordinates.GetSpiralCubeCoords(center, radius, cells);
        Assert.Equal(count + 1, cells.Count);
        Assert.Equal(count, CubeCoordinates.GetSpiralCoordCount(radius));
        Assert.Equal(center, cells[1]);
        if (radius > 0)
            Assert.Equal(CubeCoordinates.CircularCubeIterator(center, 1), cells.Skip(2).Take(6));
    }

    /// <summary>
    /// For (2, -3, 1), one step north (0, -1, 1) and two steps north-east (2, -2, 0) add up to the
    /// way. In these rows N or S is named first where it occurs, otherwise NE or NW.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "O")]
    [InlineData(2, -3, 1, "N:1,NE:2")]
    [InlineData(0, -3, 3, "N:3")]
    [InlineData(1, 1, -2, "S:1,SE:1")]
    [InlineData(-2, 0, 2, "NW:2")]
    [InlineData(3, -1, -2, "NE:1,SE:2")]
    [InlineData(-1, 3, -2, "S:2,SW:1")]
    [InlineData(-3, 2, 1, "NW:1,SW:2")]
    [InlineData(-1, -2, 3, "N:2,NW:1")]
    public void A_way_reads_as_steps_in_two_directions(int x, int y, int z, string expected) =>
        Assert.Equal(expected, new CubeCoordinates(x, y, z).PrintAsDirections(Even));

    /// <summary>
    /// The height of 3 must not matter. Headings are 60 degrees apart, so due east lies exactly
    /// between NE and SE and goes to NE, and due west goes to SW. A vector without length counts as
    /// north.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 1, Direction.N)]
    [InlineData(1, 0, Direction.NE)]
    [InlineData(1, -0.2f, Direction.SE)]
    [InlineData(0, -1, Direction.S)]
    [InlineData(-0.1f, -1, Direction.S)]
    [InlineData(-1, 0, Direction.SW)]
    [InlineData(-1, 1, Direction.NW)]
    [InlineData(-0.1f, 1, Direction.N)]
    [InlineData(0, 0, Direction.N)]
    public void A_vector_of_the_world_points_in_one_of_six_directions(float east, float north, Direction expected) =>
        Assert.Equal(expected, new Vector3(east, 3, north).GetClosestHeading());

    [Fact]
    public void Directions_turn_in_a_circle()
    {
        Assert.Equal(Direction.N, Direction.NW.TurnClockwise());
        Assert.Equal(Direction.SW, Direction.N.TurnAntiClockwiseXTimes(2));
        Assert.Equal(Direction.NW, Direction.SE.Opposite());
        for (var d = Direction.N; d <= Direction.NW; d++)
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, d.ToQuaternion());
            Assert.Equal(d, ahead.GetClosestHeading());
            // Compared to five decimals, since turning a vector by a quaternion leaves small
            // rounding errors.
            Assert.Equal(0, (ahead.xz() - d.ToBaseVector()).Length(), 5);
        }
    }
}
