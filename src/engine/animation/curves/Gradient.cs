/*
 * Finds a colour by walking the keys from the front, which needs them in ascending order, and
 * blending the two around the time. Outside the keys the end colours hold.
 */
using System.Collections.Generic;

namespace Engine.Animation;

public readonly record struct GradientKey(float Time, Color Color);

/// <summary>Colours over time, in order of time; white without any.</summary>
public sealed class Gradient
{
    public Gradient() { }
    public Gradient(params GradientKey[] keys) => Keys.AddRange(keys);

    [Authored] public List<GradientKey> Keys { get; } = [];

    public Color Evaluate(float time)
    {
        if (Keys.Count == 0)
            return Color.White;

        var next = 0;
        while (next < Keys.Count && Keys[next].Time <= time)
            next++;
        if (next == 0 || next == Keys.Count)
            return Keys[next == 0 ? 0 : ^1].Color;

        var (a, b) = (Keys[next - 1], Keys[next]);
        // The divisor is above zero, since a.Time <= time < b.Time.
        return Color.Lerp(a.Color, b.Color, (time - a.Time) / (b.Time - a.Time));
    }
}
