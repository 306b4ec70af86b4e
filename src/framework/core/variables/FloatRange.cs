/*
 * Describes a float interval that can be interpolated, sampled and clamped to, with extension
 * methods that derive changed copies.
 */
namespace Tavu.DataStructures.Variables;

public record struct FloatRange(float LowerLimit, float UpperLimit)
{
    public readonly float LinearEvaluateFor(float t) => Maths.Lerp(LowerLimit, UpperLimit, t);

    /// <summary>Where a value lies between the limits, 0 to 1.</summary>
    public readonly float GetRangeRatio(float val) => Math.Clamp((val - LowerLimit) / (UpperLimit - LowerLimit), 0, 1);

    public readonly float RandomValueWithinRange() => GlobalRandom.Range(LowerLimit, UpperLimit);
    public readonly float GetMidPoint() => (LowerLimit + UpperLimit) * 0.5f;
    /// <summary>
    /// NaN fails both comparisons and comes back as it is.
    /// </summary>
    public readonly float ClampValueToRange(float v) => v < LowerLimit ? LowerLimit : v > UpperLimit ? UpperLimit : v;
    public override readonly string ToString() => $"[L: {LowerLimit} ] [U: {UpperLimit} ]";
}

public static class FloatRangeExtensionMethods
{
    /// <summary>
    /// The range arrives by value and the result is a new one, so a caller who ignores the result
    /// changes nothing.
    /// </summary>
    public static FloatRange WithLower(this FloatRange range, float lower) => range with { LowerLimit = lower };
    public static FloatRange WithUpper(this FloatRange range, float upper) => range with { UpperLimit = upper };
    /// <summary>
    /// Moves one end only: 1 to 5 with 2 added becomes 3 to 5. Nothing checks that the limits stay
    /// in order.
    /// </summary>
    public static FloatRange WithLowerPlus(this FloatRange range, float additionToLower) => range.WithLower(range.LowerLimit + additionToLower);
    public static FloatRange WithUpperPlus(this FloatRange range, float additionToUpper) => range.WithUpper(range.UpperLimit + additionToUpper);
    /// <summary>
    /// Takes nothing from the given range; both limits are replaced.
    /// </summary>
    public static FloatRange WithLowerUpper(this FloatRange range, float lower, float upper) => new(lower, upper);
}
