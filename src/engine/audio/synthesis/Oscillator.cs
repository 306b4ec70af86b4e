using System;

namespace Engine.Audio;

/// <summary>One voice of a simple wave, without the harsh overtones that its corners would fold back.</summary>
internal struct Oscillator(Wave wave, double phase)
{
    private double _phase = phase;

    /// <param name="step">Turns of the wave from one sample to the next.</param>
    public float Next(double step)
    {
        var phase = _phase;
        _phase += step;
        if (_phase >= 1)
            _phase -= 1;
        return wave switch
        {
            Wave.Sine => MathF.Sin((float)phase * MathF.Tau),
            Wave.Triangle => (float)(phase < 0.5 ? 4 * phase - 1 : 3 - 4 * phase),
            Wave.Square => (phase < 0.5 ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5) % 1, step),
            _ => (float)(2 * phase - 1) - Corner(phase, step),
        };
    }

    /// <summary>Rounds the jump at the beginning of the wave over the two samples beside it.</summary>
    private static float Corner(double phase, double step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return (float)(t + t - t * t - 1);
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return (float)(t * t + t + t + 1);
        }
        return 0;
    }
}
