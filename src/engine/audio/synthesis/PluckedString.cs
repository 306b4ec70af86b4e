using System;

namespace Engine.Audio;

/// <summary>A string that was plucked: a burst of noise that runs to and fro in it and loses its edge each time.</summary>
internal sealed class PluckedString
{
    private readonly float[] _string;
    private readonly float _fraction;
    private readonly float _keep;
    private int _at;
    private float _last;

    /// <param name="decay">Seconds until it is silent.</param>
    public PluckedString(double frequency, float decay, ref Noise noise)
    {
        // The softening below delays by half a sample, the reading between two samples by the fraction.
        var length = Sound.Rate / frequency - 0.5;
        _string = new float[(int)length + 1];
        _fraction = (float)(length - (int)length);
        _keep = MathF.Pow(0.001f, (float)(1 / (frequency * decay)));
        Pluck(ref noise);
    }

    public float Next()
    {
        var next = _at + 1 == _string.Length ? 0 : _at + 1;
        var sample = _string[next] + (_string[_at] - _string[next]) * _fraction;
        _string[_at] = (sample + _last) / 2 * _keep;
        _last = sample;
        _at = next;
        return sample;
    }

    /// <summary>A finger is soft and plucks off the middle: less of the high tones, none of those that have a node there.</summary>
    private void Pluck(ref Noise noise)
    {
        const float softness = 0.3f;
        var burst = new float[_string.Length];
        var soft = 0f;
        for (var i = 0; i < burst.Length; i++)
            burst[i] = soft += (noise.Next() - soft) * softness;
        var finger = Math.Max(1, burst.Length / 5);
        for (var i = 0; i < burst.Length; i++)
            _string[i] = burst[i] - burst[(i + finger) % burst.Length];
    }
}
