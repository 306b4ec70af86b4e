/*
 * Checks the extension methods for vectors, colours and rectangles with small numbers that can be
 * worked out by hand. The theories concentrate on the borders: limits in the wrong order, and
 * points on the edges and corners of a triangle.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class VectorTests
{
    private static readonly Vector3 V = new(1, 2, 3);

    [Fact]
    public void Components_change_one_by_one()
    {
        Assert.Equal(new Vector3(11, 2, 23), V.WithAddXZ(10, 20));
        Assert.Equal(new Vector3(1, 12, 23), V.WithAddYZ(10, 20));
        Assert.Equal(new Vector3(11, 22, 3), V.WithAddXY(10, 20));
        // X becomes 1 * 10 and Z becomes 3 * 20, while Y is left alone.
        Assert.Equal(new Vector3(10, 2, 60), V.WithMultXZ(10, 20));
        Assert.Equal(new Vector3(7, 2, 8), V.WithXZ(7, 8));
        Assert.Equal(new Vector3(1, 2, 9), V.xy().WithZ(9));
        Assert.Equal(new Vector2(3, 1), V.zx());
        Assert.Equal(new Vector3(3, 8, 0), new Vector2(1, 2).MultiplyElementWise(new Vector2(3, 4)));
        Assert.Equal(1, new Vector3(-1, 3, -2).MinAbsComponent());
    }

    [Theory]
    [InlineData(4, 5, 3, 5)]
    [InlineData(6, 5, 3, 3)]
    [InlineData(4, 3, 5, 4)]
    public void Clamping_tests_the_minimum_first(float value, float min, float max, float expected)
    {
        var v = new Vector3(value);
        Assert.Equal(v.WithX(expected), v.ClampX(min, max));
        // Each Vector2 is a pair of minimum and maximum for one axis, not a point.
        Assert.Equal(v.WithXZ(expected, expected), v.ClampXZ(new Vector2(min, max), new Vector2(min, max)));
        Assert.Equal(new Vector3(expected), v.ClampAll(new Vector2(min, max)));
    }

    [Fact]
    public void Points_are_found_on_lines_and_between_others()
    {
        // The factor is not limited to 1: 2 goes twice the way, beyond the target.
        Assert.Equal(new Vector3(20, 0, 0), Vector3.Zero.Towards(new Vector3(10, 0, 0), 2));
        // The axis has a length of 5 and the last projection a target of length 2; neither length
        // may affect the result.
        Assert.Equal(new Vector3(0, 4, 0), new Vector3(0, 5, 0).NearestPointOnAxis(new Vector3(3, 4, 0)));
        Assert.Equal(new Vector3(1, 4, 1), Vector3.UnitY.NearestPointOnLine(new Vector3(3, 4, 0), new Vector3(1, 9, 1), true));
        Assert.Equal(new Vector2(3, 0), new Vector2(3, 4).ProjectOn(new Vector2(2, 0)));
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 0, true)]
    [InlineData(0, 4, true)]
    [InlineData(4, 0, true)]
    [InlineData(2, 2, true)]
    [InlineData(2, 0, true)]
    [InlineData(0, 2, true)]
    [InlineData(2.1f, 2, false)]
    [InlineData(-0.1f, 2, false)]
    [InlineData(2, -0.1f, false)]
    [InlineData(5, 0, false)]
    public void A_triangle_holds_its_edges_whichever_way_round_it_is(float x, float y, bool inside)
    {
        Vector2 a = new(0, 0), b = new(0, 4), c = new(4, 0), p = new(x, y);
        // Two of these orders run clockwise and two the other way, so a test that relies on one
        // direction fails.
        foreach (var (t0, t1, t2) in new[] { (a, b, c), (a, c, b), (b, c, a), (c, b, a) })
            Assert.Equal(inside, p.PointInTriangle2D(t0, t1, t2));
    }

    [Fact]
    public void Colours_and_rectangles_limit_values()
    {
        Assert.Equal(new Color(1, 0, 0.5f, 1), new Color(2, -1, 0.5f, 7).Clamp());
        // Only the three colour channels are doubled; alpha stays at 0.1.
        Assert.Equal(new Color(0.5f, 1, 0.25f, 0.1f), new Color(0.25f, 0.5f, 0.125f, 0.1f).MultiplyRGB(2));
        // The rectangle spans x from 1 to 11 and y from 2 to 5, so -4 rises to 1 and 9 falls to 5.
        Assert.Equal(new Vector2(1, 5), new Rect(1, 2, 10, 3).Clamp(new Vector2(-4, 9)));
    }
}
