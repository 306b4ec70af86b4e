/*
 * Writes the raw samples of one note into the caller's span, which SoundRenderer then filters and
 * shapes. Fill takes partials if there are any, then noise, then the voices of the wave, and lays
 * the tremolo over the sum. Voices and partials add to what is there, so the span is cleared
 * first. They draw on one seeded Noise by reference, so a seed repeats exactly while each string
 * differs.
 */
using System;
using System.Numerics;

namespace Engine.Audio;

/// <summary>The bare tone of a note, before filters and envelope.</summary>
internal static class NoteSource
{
    /// <summary>Samples between two looks at a pitch that moves.</summary>
    private const int Step = 16;

    public static void Fill(SoundPart part, double frequency, uint seed, Span<float> into)
    {
        var noise = new Noise(seed + 1);
        into.Clear();
        if (part.Partials.Count > 0)
            foreach (var partial in part.Partials)
                AddPartial(part, partial, frequency, into);
        else if (part.Wave == Wave.Noise)
            foreach (ref var sample in into)
                sample = noise.Next();
        else
            for (var i = 0; i < part.Voices; i++)
                AddVoice(part, frequency * Math.Pow(2, SpreadOf(part, i) / 1200), ref noise, into);
        Shake(part.Tremolo, into);
    }

    /// <summary>
    /// Hundredths of a semitone, even about the note: three voices with a Spread of 10 get -5, 0
    /// and 5. A lone voice would divide by zero.
    /// </summary>
    private static float SpreadOf(SoundPart part, int voice) => part.Voices > 1 ? part.Spread * ((float)voice / (part.Voices - 1) - 0.5f) : 0;

    private static void AddVoice(SoundPart part, double frequency, ref Noise noise, Span<float> into)
    {
        // The string gets its length once, from the plain frequency, so Bend and Vibrato do not
        // reach it.
        if (part.Wave == Wave.Pluck)
        {
            var plucked = new PluckedString(frequency, part.Decay, ref noise);
            foreach (ref var sample in into)
                sample += plucked.Next();
            return;
        }
        // Several voices start at random points of their turn, or they would all begin in step.
        var wave = new Oscillator(part.Wave, part.Voices > 1 ? (noise.Next() + 1) / 2 : 0);
        var step = 0.0;
        for (var i = 0; i < into.Length; i++)
        {
            if (i % Step == 0)
                step = StepAt(part, frequency, (float)i / Sound.Rate);
            into[i] += wave.Next(step);
        }
    }

    /// <summary>
    /// With a Z of 1 the pointer keeps its length; with 0.5 it shrinks to about a thousandth over
    /// Decay seconds.
    /// </summary>
    private static void AddPartial(SoundPart part, Vector3 partial, double frequency, Span<float> into)
    {
        frequency *= partial.X;
        if (frequency > 0.45 * Sound.Rate)
            return;
        // A turning pointer is a sine; it is shortened a little at each turn, as the partial fades sooner than the note.
        var fall = Math.Exp(-6.9 * (1 / Math.Max(0.01, partial.Z) - 1) / (part.Decay * Sound.Rate));
        var (x, y) = ((double)partial.Y, 0.0);
        var (cos, sin) = (0.0, 0.0);
        for (var i = 0; i < into.Length; i++)
        {
            // The first sample must set cos and sin, which are still 0; a steady pitch keeps them
            // from then on.
            if (i == 0 || i % Step == 0 && IsMoving(part))
            {
                (sin, cos) = Math.SinCos(StepAt(part, frequency, (float)i / Sound.Rate) * Math.Tau);
                (sin, cos) = (sin * fall, cos * fall);
            }
            into[i] += (float)y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    private static bool IsMoving(SoundPart part) => part.Bend.Keys.Count > 0 || part.Vibrato.Y != 0;

    /// <summary>
    /// Turns per sample: 12 semitones double the frequency, and vibrato grows evenly to its full
    /// depth over Z seconds.
    /// </summary>
    private static double StepAt(SoundPart part, double frequency, float time)
    {
        var semitones = part.Bend.Keys.Count > 0 ? part.Bend.Evaluate(time) : 0;
        if (part.Vibrato.Y != 0)
            semitones += part.Vibrato.Y * MathF.Sin(time * part.Vibrato.X * MathF.Tau) * Math.Clamp(time / Math.Max(0.001f, part.Vibrato.Z), 0, 1);
        return (semitones == 0 ? frequency : frequency * Math.Pow(2, semitones / 12)) / Sound.Rate;
    }

    /// <summary>
    /// Starts at full volume and swings down to 1 - Y: with a Y of 0.5, between 1 and 0.5.
    /// </summary>
    private static void Shake(Vector2 tremolo, Span<float> samples)
    {
        if (tremolo.Y == 0)
            return;
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= 1 - tremolo.Y * (1 - MathF.Cos(i * tremolo.X * MathF.Tau / Sound.Rate)) / 2;
    }
}
