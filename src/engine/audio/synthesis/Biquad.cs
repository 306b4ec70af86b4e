/*
 * Filters the samples of a note in place. Run goes through them in blocks, has Tune work out the
 * coefficients and passes each sample through Next, which remembers the last two inputs and
 * outputs. That memory lives in the struct, so a copy goes on with its own.
 */
using System;

namespace Engine.Audio;

/// <summary>A filter at work on one note.</summary>
internal struct Biquad(SoundFilter recipe)
{
    /// <summary>Samples between two looks at a frequency that moves.</summary>
    private const int Step = 32;

    private float _b0, _b1, _b2, _a1, _a2;
    private float _x1, _x2, _y1, _y2;

    public void Run(Span<float> samples)
    {
        for (var from = 0; from < samples.Length; from += Step)
        {
            // A fixed frequency is tuned once per run, at the first block; a moving one every 32
            // samples, about 0.7 milliseconds.
            if (from == 0 || recipe.Frequency.Keys.Count > 1)
                Tune(recipe.Frequency.Evaluate((float)from / Sound.Rate));
            foreach (ref var sample in samples.Slice(from, Math.Min(Step, samples.Length - from)))
                sample = Next(sample);
        }
    }

    private float Next(float x)
    {
        var y = _b0 * x + _b1 * _x1 + _b2 * _x2 - _a1 * _y1 - _a2 * _y2;
        (_x2, _x1, _y2, _y1) = (_x1, x, _y1, y);
        return y;
    }

    private void Tune(float frequency)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * Math.Clamp(frequency, 20, 0.45f * Sound.Rate) / Sound.Rate);
        var width = sin / (2 * recipe.Sharpness);
        // Divided by 40, not 20, because it acts twice, above and below the fraction: 12 decibels
        // give about 2 here, and 2 * 2 = 4 at the centre frequency.
        var gain = MathF.Pow(10, recipe.Gain / 40);
        var (b0, b1, b2, a0, a2) = recipe.Kind switch
        {
            FilterKind.LowPass => ((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + width, 1 - width),
            FilterKind.HighPass => ((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + width, 1 - width),
            FilterKind.BandPass => (width, 0, -width, 1 + width, 1 - width),
            _ => (1 + width * gain, -2 * cos, 1 - width * gain, 1 + width / gain, 1 - width / gain),
        };
        (_b0, _b1, _b2, _a1, _a2) = (b0 / a0, b1 / a0, b2 / a0, -2 * cos / a0, a2 / a0);
    }
}
