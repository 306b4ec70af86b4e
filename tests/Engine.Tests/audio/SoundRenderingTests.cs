/*
 * Renders sound recipes and measures the samples: pitch, peak, length and brightness. Render
 * writes the recipe to a sound file, loads it and waits for the result. FrequencyOf and Brightness
 * then turn the samples into a frequency that the tests can compare.
 */
using System;
using System.Linq;
using Engine.Audio;
using Xunit;

namespace Engine.Tests.Audio;

using Assets = Engine.Assets;

public class SoundRenderingTests : ContentFixture
{
    [Theory]
    [InlineData("\"Wave\": \"Sine\"")]
    [InlineData("\"Wave\": \"Triangle\"")]
    [InlineData("\"Wave\": \"Saw\"")]
    [InlineData("\"Wave\": \"Square\"")]
    [InlineData("\"Wave\": \"Pluck\", \"Decay\": 3")]
    [InlineData("\"Partials\": [[1, 1, 1], [2, 0.5, 0.5]]")]
    public void Every_instrument_is_in_tune(string part)
    {
        var samples = Render($$"""{ "Parts": [{ {{part}}, "Notes": "E5:1", "Sustain": 0 }] }""");
        // 659.25 Hz is the pitch of E5. The first 2000 samples are skipped so that the attack does
        // not blur the measurement.
        Assert.Equal(659.25, FrequencyOf(samples.AsSpan(2000, 4096)), 3.0);
    }

    [Fact]
    public void A_sound_keeps_to_its_volume_and_begins_and_ends_without_a_click()
    {
        // The second part plays another sound, Tone, which Render puts into the same file. At
        // tempo 120 its chord lasts one second and C5 takes over that length, so with the start at
        // 0.5 the notes end at 2.5 seconds.
        var samples = Render("""
            { "Volume": 0.4, "Room": 0.5, "Tempo": 120, "Parts": [
              { "Wave": "Noise", "Attack": 0.01, "Filters": [{ "Kind": "BandPass", "Frequency": [[0, 500], [0.2, 3000]], "Sharpness": 2 }] },
              { "Play": "Tone", "Notes": "C4+E4+G4!:2 C5", "Volume": 0.5, "At": 0.5 }] }
            """);
        Assert.Equal(0.4f, samples.Max(MathF.Abs), 1e-4f);
        Assert.InRange(MathF.Abs(samples[0]) + MathF.Abs(samples[^1]), 0, 0.001f);
        Assert.True(samples.Length > 2.25 * Sound.Rate);
    }

    /// <summary>
    /// Noise holds high and low frequencies alike, so its brightness after the filter shows which
    /// of them were let through.
    /// </summary>
    [Theory]
    [InlineData("LowPass", 500, 0, 1000)]
    [InlineData("HighPass", 5000, 5000, 12000)]
    [InlineData("BandPass", 2000, 1500, 4500)]
    public void Filters_take_away_what_they_should(string kind, int frequency, float darkest, float brightest) =>
        Assert.InRange(Brightness(Render($$"""
            { "Parts": [{ "Wave": "Noise", "Filters": [{ "Kind": "{{kind}}", "Frequency": [[0, {{frequency}}]], "Sharpness": 2 }] }] }
            """)), darkest, brightest);

    [Fact]
    public void A_mistake_in_the_notes_is_told_with_its_line_and_costs_only_that_part()
    {
        Write("sounds/broken.json", """
            { "Broken": { "Parts": [
                { "Notes": "A4 Q5" },
                { "Notes": "A4:0.5" }] } }
            """);
        Host.Expect("sounds/broken.json:2");
        Assert.Equal(0.303f, Assets.Load<Sound>("Broken")!.Length, 1e-3f);
    }

    private float[] Render(string recipe)
    {
        Write("sounds/tests.json", $$"""{ "Tone": { "Parts": [{ "Wave": "Triangle", "Sustain": 1 }] }, "Tested": {{recipe}} }""");
        return Array.ConvertAll(Assets.Load<Sound>("Tested")!.Render().GetAwaiter().GetResult(), sample => sample / (float)short.MaxValue);
    }

    /// <summary>The distance at which the sound is most like itself, read between two samples.</summary>
    private static double FrequencyOf(ReadOnlySpan<float> samples)
    {
        // Below this lag a sound resembles itself simply because neighbouring samples are close.
        // Those entries stay 0 and cannot win.
        const int least = 30;
        var likeness = new double[120];
        for (var lag = least; lag < likeness.Length; lag++)
            for (var i = 0; i < samples.Length - likeness.Length; i++)
                likeness[lag] += samples[i] * samples[i + lag];
        // The search ends at lag 99 although 119 are filled, so the neighbour on the right exists.
        var best = Array.IndexOf(likeness, likeness[..100].Max());
        var (a, b, c) = (likeness[best - 1], likeness[best], likeness[best + 1]);
        // Puts a parabola through the three values and takes its peak. With 8, 10 and 9 the shift
        // is -1 / -6, about 0.17 towards the larger neighbour. Whole lags alone would be too
        // coarse for a tolerance of 3 Hz.
        return Sound.Rate / (best + (a - c) / (2 * (a - 2 * b + c)));
    }

    /// <summary>
    /// Compares the strength of the changes between samples with that of the samples themselves.
    /// For a sine well below the sample rate this gives roughly its frequency; for a mixture it
    /// gives an average in which high parts weigh more.
    /// </summary>
    private static double Brightness(float[] samples)
    {
        double changes = 0, sum = 0;
        for (var i = 1; i < samples.Length; i++)
            (changes, sum) = (changes + Math.Pow(samples[i] - samples[i - 1], 2), sum + samples[i] * samples[i]);
        return Math.Sqrt(changes / sum) * Sound.Rate / Math.Tau;
    }
}
