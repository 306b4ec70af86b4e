/*
 * Stores a value over time as keys and blends between the two around the time asked for. Evaluate
 * deals with the ends, FirstAfter finds the stretch by halving, and Between computes a cubic from
 * values and slopes. Keys must be in ascending order of time; nothing here sorts or checks them.
 */
using System.Collections.Generic;

namespace Engine.Animation;

/// <summary>A point of a curve; an endless slope towards the next point makes a step.</summary>
public readonly record struct Keyframe(float Time, float Value, float InSlope = 0, float OutSlope = 0);

/// <summary>A value over time through points with slopes, in order of time; holds its end values outside.</summary>
public sealed class Curve
{
    public Curve() { }
    public Curve(params Keyframe[] keys) => Keys.AddRange(keys);

    [Authored] public List<Keyframe> Keys { get; } = [];
    public float Length => Keys.Count == 0 ? 0 : Keys[^1].Time;

    public float Evaluate(float time)
    {
        if (Keys.Count == 0)
            return 0;
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        // Written as a negation so that NaN ends here too. Past this line the time lies strictly
        // between the first and last key, so there are at least two.
        if (!(time < Keys[^1].Time))
            return Keys[^1].Value;

        var next = FirstAfter(time);
        return Between(Keys[next - 1], Keys[next], time);
    }

    public static Curve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        var slope = endTime > startTime ? (endValue - startValue) / (endTime - startTime) : 0;
        return new(new(startTime, startValue, slope, slope), new(endTime, endValue, slope, slope));
    }

    /// <summary>The ease from (0, 0) to (1, 1), so close that no eye tells them apart.</summary>
    public static Curve Of(Ease ease)
    {
        if (ease == Ease.Linear)
            return Linear(0, 0, 1, 1);

        const int Steps = 64;
        // Slopes are measured a quarter step to either side, so a bend right at a key keeps a
        // different slope on each side.
        const float Near = 0.25f / Steps;
        var curve = new Curve();
        for (var i = 0; i <= Steps; i++)
        {
            var time = (float)i / Steps;
            var value = Eases.Evaluate(ease, time);
            var before = i == 0 ? value : Eases.Evaluate(ease, time - Near);
            var after = i == Steps ? value : Eases.Evaluate(ease, time + Near);
            curve.Keys.Add(new(time, value, (value - before) / Near, (after - value) / Near));
        }
        return curve;
    }

    private int FirstAfter(float time)
    {
        // The answer stays within low and high. With keys at 0, 1, 2, 3 and time 1.5, high falls
        // to 2, then low rises to 2. Of keys at the same time, the last one begins the next
        // stretch.
        var (low, high) = (1, Keys.Count - 1);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (Keys[middle].Time > time)
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    }

    private static float Between(in Keyframe a, in Keyframe b, float time)
    {
        // An infinite slope would turn the sum below into infinity or NaN.
        if (!float.IsFinite(a.OutSlope) || !float.IsFinite(b.InSlope))
            return a.Value;

        // Slopes are per second, hence the factor span. From 0 to 1 with flat slopes, t = 0.25
        // gives 0.0625 * 2.5 = 0.15625.
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var u = 1 - t;
        return u * u * (1 + 2 * t) * a.Value + t * t * (1 + 2 * u) * b.Value
            + t * u * span * (u * a.OutSlope - t * b.InSlope);
    }
}
