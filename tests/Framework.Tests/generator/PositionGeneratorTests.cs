/*
 * Checks the order in which the cells of a map are visited and the points in space at which they
 * are put. Walk drives a grid generator from its reset to its end and gives the cells in the order
 * they came. The other tests ask a HexGridPositionGenerator for single cells and compare them
 * through AssertNear, with expected points worked out from the geometry of hexagons or from the
 * scale.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;
using Xunit;
using static Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators.HexGridPositionGenerator;

namespace Larkmere.Tests.Generator;

public class PositionGeneratorTests
{
    [Fact]
    public void Rectangles_are_walked_row_by_row()
    {
        var cells = new MapTypeSettings(new Size(4, 3), HexGridType.even_q).GetGridPositionGenerator();
        var walked = Walk(cells);
        Assert.Equal(12, walked.Count);
        Assert.Equal([new(0, 0), new(1, 0), new(2, 0), new(3, 0), new(0, 1)], walked.Take(5));
        // A second walk with the same generator must give the same cells, so Reset has to bring
        // back the very start.
        Assert.Equal(walked, Walk(cells));
    }

    [Theory]
    [InlineData(HexGridType.even_q)]
    [InlineData(HexGridType.odd_q)]
    public void Hexagons_fill_their_square_but_for_its_corners(HexGridType grid)
    {
        var settings = new MapTypeSettings(3, grid);
        // A radius of 3 gives 3 cells on either side of the middle, 2 * 3 + 1 = 7.
        Assert.Equal(new Size(7, 7), settings.Size);
        var cells = settings.GetGridPositionGenerator();
        var walked = Walk(cells);
        // The middle and its rings make 1 + 6 + 12 + 18 = 37 of the 49 cells in the square.
        Assert.Equal(37, walked.Distinct().Count());
        // Unlike a rectangle, a hexagon is walked from its middle.
        Assert.Equal(new Position2D(3, 3), walked[0]);
        Assert.All(walked, cell => Assert.True(settings.Size.Contains(cell.x, cell.y)));
        Assert.DoesNotContain(new Position2D(0, 0), walked);
        Assert.DoesNotContain(new Position2D(6, 6), walked);
        Assert.Equal(walked, Walk(cells));
    }

    /// <summary>
    /// MoveNext has to come before the first Current, as with any enumerator.
    /// </summary>
    private static List<Position2D> Walk(IGridPositionGenerator cells)
    {
        List<Position2D> walked = [];
        cells.Reset();
        while (cells.MoveNext())
            walked.Add(cells.Current);
        return walked;
    }

    [Fact]
    public void Cells_with_a_size_of_their_own_lie_like_hexagons()
    {
        var positions = new HexGridPositionGenerator(new MapTypeSettings(new Size(20, 10), HexGridType.even_q), Vector2.One, new Vector2(10, 0));
        positions.SetScalingModeToCustomOuterRadius(1);
        // With an outer radius of 1 columns are 1.5 apart and rows the root of 3, about 1.732.
        // Column 1 is shifted up by half a row, 0.866, and the offset of 10 is added to x.
        AssertNear(new Vector3(11.5f, 0, 0.8660254f), positions.GetPosition2D(1, 0));
        AssertNear(new Vector3(13, 0, 2 * 1.7320508f), positions.GetPosition2D(2, 2));

        // The copy is taken before the grid type changes and must keep the old one, so column 1
        // moves down in the first generator alone.
        var copy = positions.GetCopy();
        positions.SetHexGridType(HexGridType.odd_q);
        AssertNear(new Vector3(11.5f, 0, -0.8660254f), positions.GetPosition2D(1, 0));
        AssertNear(new Vector3(11.5f, 0, 0.8660254f), copy.GetPosition2D(1, 0));
    }

    [Theory]
    [InlineData(ScalingMode.FitIn1x1Resolution, 0.05f)]
    [InlineData(ScalingMode.ClampSmallerSizeAt1, 0.1f)]
    public void Other_maps_are_fitted_to_their_scale(ScalingMode mode, float step)
    {
        var positions = new HexGridPositionGenerator(new MapTypeSettings(new Size(20, 10), HexGridType.even_q), mode, new Vector2(1, 2), default);
        // The step is 1 / 20 when the longer side has to fit into 1, and 1 / 10 when the shorter
        // one does. The scale (1, 2) is applied on top, so the first case gives x = 4 * 0.05 = 0.2
        // and z = 3 * 2 * 0.05 = 0.3.
        AssertNear(new Vector3(4 * step, 0, 3 * 2 * step), positions.GetPosition2D(4, 3));
    }

    /// <summary>
    /// Compares by distance, as the sums of floats are not exact to the last digit.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-5f, $"{actual} is not {expected}");
}
