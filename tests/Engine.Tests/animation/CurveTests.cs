/*
 * Tests the mathematics beneath animations, without a running host: the Eases formulas, the Curve
 * through points with slopes, and the colour Gradient. Two theories run over every member of Ease,
 * so a new one is tested as soon as it is added to the enum.
 */
using System;
using System.Linq;
using Engine.Animation;
using Xunit;

namespace Engine.Tests.Animation;

public class CurveTests
{
    public static TheoryData<Ease> AllEases => [.. Enum.GetValues<Ease>()];

    [Theory]
    [MemberData(nameof(AllEases))]
    public void Every_ease_goes_from_0_to_1_without_jumps(Ease ease)
    {
        const int Steps = 10_000;
        // For the flash eases this number counts the swings, and only an odd one ends at 1. The
        // comparison relies on their standing last in the enum.
        var overshoot = ease >= Ease.InFlash ? 3 : 1.70158f;
        // Time runs from 0 to 2 with a duration of 2, which also tests the division by the
        // duration.
        var values = Enumerable.Range(0, Steps + 1).Select(i => Eases.Evaluate(ease, i * 2f / Steps, 2, overshoot)).ToArray();

        Assert.Equal(0, values[0]);
        Assert.Equal(1, values[^1]);
        Assert.All(values, v => Assert.InRange(v, -0.6f, 1.6f));
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.InRange(MathF.Abs(pair.First - pair.Second), 0, 0.02f));
    }

    /// <summary>
    /// Default gives 1 - 0.5² = 0.75, the same as a quadratic ease out. InQuad at 1.5 gives 2.25,
    /// so time is not cut off at the end.
    /// </summary>
    [Theory]
    [InlineData(Ease.Default, 0.5f, 0.75f)]
    [InlineData(Ease.InQuad, 0.5f, 0.25f)]
    [InlineData(Ease.InQuad, 1.5f, 2.25f)]
    [InlineData(Ease.OutCubic, 0.5f, 0.875f)]
    [InlineData(Ease.InOutQuint, 0.25f, 0.015625f)]
    [InlineData(Ease.InSine, 1 / 3f, 0.1339746f)]
    [InlineData(Ease.OutBack, 0.5f, 1.0876975f)]
    [InlineData(Ease.OutBounce, 0.5f, 0.765625f)]
    [InlineData(Ease.OutElastic, 0.15f, 1.3535534f)]
    [InlineData(Ease.OutFlash, 1, 0)] // twice there and back
    public void Eases_follow_their_formulas(Ease ease, float time, float value) =>
        Assert.Equal(value, Eases.Evaluate(ease, time), 1e-5f);

    [Fact]
    public void A_curve_runs_through_its_points_with_their_slopes_and_holds_its_ends()
    {
        var curve = new Curve(new(1, 2), new(2, 4, InSlope: 3, OutSlope: -1), new(4, 0));

        // 0 and 9 lie outside the points and take the value of the nearest one.
        Assert.Equal([2, 2, 4, 0, 0], new float[] { 0, 1, 2, 4, 9 }.Select(curve.Evaluate));
        // Measures the slope just before the point at 2 and then just after it, as the two sides
        // differ.
        Assert.Equal(3, (curve.Evaluate(2) - curve.Evaluate(1.999f)) / 0.001f, 0.02f);
        Assert.Equal(-1, (curve.Evaluate(2.001f) - curve.Evaluate(2)) / 0.001f, 0.02f);
        Assert.Equal(0, new Curve().Evaluate(1));
    }

    [Fact]
    public void An_endless_slope_holds_the_value_until_the_next_point()
    {
        var steps = new Curve(new(0, 1, 0, float.PositiveInfinity), new(1, 5));
        Assert.Equal((1f, 5f), (steps.Evaluate(0.99f), steps.Evaluate(1)));
    }

    [Theory]
    [MemberData(nameof(AllEases))]
    public void The_curve_of_an_ease_looks_like_it(Ease ease)
    {
        // The curve only approximates the formula, hence the wide tolerance.
        var curve = Curve.Of(ease);
        for (var t = 0f; t <= 1; t += 0.003f)
            Assert.Equal(Eases.Evaluate(ease, t), curve.Evaluate(t), 0.03f);
    }

    [Fact]
    public void A_gradient_blends_between_its_colours()
    {
        // Two points at 0.6 make a hard edge, where the later one wins.
        var gradient = new Gradient(new(0.2f, Color.Black), new(0.6f, Color.White), new(0.6f, new(1, 0, 0)));

        Assert.Equal(Color.Black, gradient.Evaluate(0));
        // 0.4 lies halfway between 0.2 and 0.6.
        Assert.Equal(0.5f, gradient.Evaluate(0.4f).G, 1e-5f);
        Assert.Equal(new Color(1, 0, 0), gradient.Evaluate(0.6f));
        Assert.Equal(new Color(1, 0, 0), gradient.Evaluate(2));
    }
}
