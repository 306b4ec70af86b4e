using System;

namespace Engine.Audio;

/// <summary>How loud a note is over its time.</summary>
internal readonly struct Envelope(SoundPart part, float seconds)
{
    /// <summary>Falls by 60 decibels count as silence.</summary>
    private const float Silence = 6.9f;

    private readonly float _end = part.Sustain > 0 ? MathF.Max(seconds, part.Attack) : float.PositiveInfinity;

    /// <summary>Seconds until nothing is heard any more.</summary>
    public float Length => part.Sustain > 0 ? _end + part.Release : part.Attack + part.Decay;

    public void Shape(Span<float> samples)
    {
        const int step = 16;
        var level = At(0);
        for (var from = 0; from < samples.Length; from += step)
        {
            var change = (At((float)(from + step) / Sound.Rate) - level) / step;
            foreach (ref var sample in samples[from..Math.Min(from + step, samples.Length)])
                sample *= level += change;
        }
    }

    private float At(float time)
    {
        var level = Held(MathF.Min(time, _end));
        return time <= _end ? level * Fade(Length - time) : level * Fall((time - _end) / part.Release) * Fade(Length - time);
    }

    private float Held(float time) => time < part.Attack
        ? time / part.Attack
        : part.Sustain + (1 - part.Sustain) * Fall((time - part.Attack) / part.Decay);

    private static float Fall(float share) => MathF.Exp(-Silence * share);

    /// <summary>The last thousandths go to zero, so that no end clicks.</summary>
    private static float Fade(float left) => Math.Clamp(left / 0.004f, 0, 1);
}
