/*
 * Holds keyframes of numbers and colours over time. Length takes the last key as the latest and
 * nothing here sorts, so keys have to be added in order of time.
 */
using System.Collections.Generic;

namespace Engine.Animation;

public readonly record struct Keyframe(float Time, float Value, float InSlope = 0, float OutSlope = 0);

/// <summary>A value over time; holds its end values outside.</summary>
public sealed class Curve
{
    public Curve() { }
    public Curve(params Keyframe[] keys) => Keys.AddRange(keys);
    public List<Keyframe> Keys { get; } = [];
    /// <summary>
    /// The time of the last key, not the span: keys at 2 and 5 give 5.
    /// </summary>
    public float Length => Keys.Count == 0 ? 0 : Keys[^1].Time;
    public float Evaluate(float time) => throw new System.NotImplementedException();
    public static Curve Linear(float startTime, float startValue, float endTime, float endValue) => throw new System.NotImplementedException();
    public static Curve Of(Ease ease) => throw new System.NotImplementedException();
}

public readonly record struct GradientKey(float Time, Color Color);

public sealed class Gradient
{
    public List<GradientKey> Keys { get; } = [];
    public Color Evaluate(float time) => throw new System.NotImplementedException();
}
