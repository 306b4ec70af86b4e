/*
 * Adds an echo to finished samples in place. Each wall delay hears the dry sound and adds to one
 * shared echo, which the blurs then smear one after the other before it is mixed in. The array
 * never grows, so SoundRenderer lengthens it by SecondsOf beforehand.
 */
using System;

namespace Engine.Audio;

/// <summary>The echo of a small wooden room: four delays that feed themselves, softened at each turn, and two that blur them.</summary>
internal sealed class Room(float amount)
{
    private static readonly int[] _walls = [1309, 1637, 1811, 1931];
    private static readonly int[] _blurs = [353, 127];

    /// <summary>
    /// Must stay below 1, or the loop in AddEcho would not die away.
    /// </summary>
    private const float Keep = 0.8f;
    private const float Softness = 0.45f;

    public static float SecondsOf(float amount) => amount > 0 ? 0.9f : 0;

    public void Run(float[] samples)
    {
        var echo = new float[samples.Length];
        foreach (var wall in _walls)
            AddEcho(samples, echo, wall);
        foreach (var blur in _blurs)
            Blur(echo, blur);
        for (var i = 0; i < samples.Length; i++)
            samples[i] += echo[i] * amount * 0.3f;
        FadeOut(samples);
    }

    private static void AddEcho(float[] samples, float[] into, int delay)
    {
        var line = new float[delay];
        var soft = 0f;
        for (var i = 0; i < samples.Length; i++)
        {
            // Holds what was stored delay samples ago, so it is read before it is overwritten.
            ref var place = ref line[i % delay];
            into[i] += place;
            soft = place * (1 - Softness) + soft * Softness;
            place = samples[i] + soft * Keep;
        }
    }

    private static void Blur(float[] samples, int delay)
    {
        var line = new float[delay];
        for (var i = 0; i < samples.Length; i++)
        {
            // A single 1 comes out as -0.5, then 0.75 and 0.375 at one and two delays.
            ref var place = ref line[i % delay];
            var old = place;
            place = samples[i] + old * 0.5f;
            samples[i] = old - place * 0.5f;
        }
    }

    private static void FadeOut(float[] samples)
    {
        var length = Math.Min(samples.Length, Sound.Rate / 5);
        for (var i = 0; i < length; i++)
            samples[^(i + 1)] *= (float)i / length;
    }
}
