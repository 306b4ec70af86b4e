/*
 * Requirements that compare a gain, the source minus a stored start value, with an activation
 * value. Subclasses supply the source; the base class works out gain, progress and whether the
 * rule is met. The int and double versions add display texts, and the double version also loosens
 * equality.
 */
using Newtonsoft.Json;

namespace Tavu.Modules.Unlocking;

/// <summary>Counts what was gained since the start value was taken.</summary>
public abstract class ANumericRequirement<T>(ComparisonActivationRule activationRule, T activationVal, T startVal) : ARequirement
    where T : struct, INumber<T>
{
    [JsonProperty] public T StartVal { get; protected set; } = startVal;
    [JsonProperty] public ComparisonActivationRule ActivationRule { get; private set; } = activationRule;
    [JsonProperty] public T ActivationVal { get; private set; } = activationVal;

    public T CurrentValue => SourceValue - StartVal;

    protected abstract T SourceValue { get; }

    /// <summary>
    /// Both values become doubles first, as int division would drop the fraction. With a start of
    /// 100, a source of 130 and an activation value of 50, the gain is 30 and the ratio 0.6.
    /// </summary>
    public override float GetUnlockedRatio() => Unlocked ? 1
        : (float)Math.Clamp(double.CreateChecked(CurrentValue) / double.CreateChecked(ActivationVal), 0, 1);

    protected override bool IsMet() => ActivationRule.IsMet(CurrentValue, ActivationVal);
}

public abstract class AIntRequirement(ComparisonActivationRule activationRule, int activationVal, int startVal)
    : ANumericRequirement<int>(activationRule, activationVal, startVal)
{
    public override string GetActivationDisplayValue() => $"{ActivationVal}";
    /// <summary>
    /// Capped at the goal: a gain of 70 towards 50 shows 50.
    /// </summary>
    public override string GetCurrentDisplayValue() => $"{Math.Min(CurrentValue, ActivationVal)}";
}

public abstract class AFloatRequirement(ComparisonActivationRule activationRule, float activationVal, float startVal)
    : ANumericRequirement<float>(activationRule, activationVal, startVal);

public abstract class ADoubleRequirement(ComparisonActivationRule activationRule, double activationVal, double startVal)
    : ANumericRequirement<double>(activationRule, activationVal, startVal)
{
    private const double Tolerance = 0.001;

    public override string GetActivationDisplayValue() => FormatHelper.FormatLargeNumber(ActivationVal);
    public override string GetCurrentDisplayValue() => FormatHelper.FormatLargeNumber(CurrentValue);

    /// <summary>
    /// Rounding can keep a double from hitting the goal exactly, so 9.9995 counts as equal to 10,
    /// being 0.0005 away. Other rules compare exactly as in the base class.
    /// </summary>
    protected override bool IsMet() => ActivationRule == ComparisonActivationRule.EqualsTo
        ? Math.Abs(CurrentValue - ActivationVal) < Tolerance
        : base.IsMet();
}
