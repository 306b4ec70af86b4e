/*
 * Pins the values of seeded noise, so that a seed and a place keep giving the same number. The
 * first tests ask Noise directly. The later ones go through the simple and rigid filters, with
 * settings filled by Shape, and through the factory that picks a filter for the settings.
 */
using Tavu.NoiseGen;
using Xunit;

namespace Larkmere.Tests.Utils;

public class NoiseTests
{
    [Theory]
    [InlineData(0.3f, 0.7f, 1.9f, 0, -0.34948547)]
    [InlineData(-5.25f, 3.5f, 0.125f, 1, 0.09450979)]
    [InlineData(12.7f, -40.3f, 8.1f, 1234, -0.01118434)]
    [InlineData(300.5f, 2.25f, -7.75f, 77, -0.3772376)]
    [InlineData(0, 0, 0, 5, 0)]
    public void A_seed_and_a_place_have_one_value(float x, float y, float z, int seed, double expected) =>
        Assert.Equal(expected, new Noise(seed).Evaluate(new Vector3(x, y, z)), 6);

    /// <summary>
    /// The rows fit a seed whose four bytes are combined by XOR: 1 and 256 both give 1, while 257
    /// (0x0101) and 16842752 (0x01010000) both give 0, like seed 0.
    /// </summary>
    [Theory]
    [InlineData(1, 256, true)]
    [InlineData(0, 16842752, true)]
    [InlineData(0, 257, true)]
    [InlineData(1, 2, false)]
    public void Only_the_mixed_bytes_of_a_seed_matter(int seed, int other, bool same)
    {
        var place = new Vector3(0.3f, 0.7f, 1.9f);
        Assert.Equal(same, new Noise(seed).Evaluate(place) == new Noise(other).Evaluate(place));
    }

    /// <summary>
    /// Math.Floor would return -1 for -1.0 and fail the first row.
    /// </summary>
    [Theory]
    [InlineData(-1.0, -2)]
    [InlineData(-0.5, -1)]
    [InlineData(1.5, 1)]
    public void Whole_negative_numbers_floor_one_lower(double value, int expected) => Assert.Equal(expected, Noise.FastFloor(value));

    [Fact]
    public void Octaves_add_up()
    {
        var place = new Vector3(0.5f, 1.25f, -2);
        var soft = Shape(new SimpleNoiseSettings());
        var sharp = Shape(new RigidNoiseSettings());
        Assert.Equal(0.72257425, new SimpleNoiseFilter(soft).Evaluate(place), 5);
        Assert.Equal(0.54658157, new RigidNoiseFilter(sharp).Evaluate(place), 5);
        // Three layers with halving weights reach at most 1 + 0.5 + 0.25 = 1.75; MinValue 0.4 is
        // taken off before Strength 2 multiplies.
        Assert.Equal((1.75 - 0.4) * 2, NoiseFilterFactory.CreateNoiseFilter(soft)!.MaxPossibleValue(), 5);
        Assert.Equal((1.56 - 0.4) * 2, NoiseFilterFactory.CreateNoiseFilter(sharp, 7)!.MaxPossibleValue(), 5);

        // A threshold above the highest possible sum of 1.75 must give 0, not a negative height.
        soft.MinValue = 2;
        Assert.Equal(0, new SimpleNoiseFilter(soft).Evaluate(place));
    }

    [Fact]
    public void A_layer_without_settings_has_no_filter() => Assert.Null(new NoiseLayer().GetNoiseFilter(3));

    private static T Shape<T>(T settings) where T : ABaseNoiseSettings
    {
        settings.NumLayers = 3;
        settings.BaseRoughness = 1.5f;
        settings.MinValue = 0.4f;
        settings.Strength = 2;
        return settings;
    }
}
