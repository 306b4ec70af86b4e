/*
 * Turns an authored choice of comparison into a yes or no for any type that can be compared with
 * itself. The value stands on the left of the comparison: with GreaterThan, 5 against 3 is met and
 * 3 against 3 is not.
 */
namespace Tavu.Modules;

public enum ComparisonActivationRule { GreaterOrEqualsTo, GreaterThan, EqualsTo, LessOrEqualsTo, LessThan }

public static class ComparisonActivationRuleExtensions
{
    /// <summary>Whether the rule holds between a value and the one that it is compared with.</summary>
    public static bool IsMet<T>(this ComparisonActivationRule rule, T value, T activationValue) where T : IComparable<T> => rule switch
    {
        // Only the sign of CompareTo counts, since its size is not fixed: 0 means equal in order,
        // which need not mean the same object.
        ComparisonActivationRule.GreaterOrEqualsTo => value.CompareTo(activationValue) >= 0,
        ComparisonActivationRule.GreaterThan => value.CompareTo(activationValue) > 0,
        ComparisonActivationRule.EqualsTo => value.CompareTo(activationValue) == 0,
        ComparisonActivationRule.LessOrEqualsTo => value.CompareTo(activationValue) <= 0,
        ComparisonActivationRule.LessThan => value.CompareTo(activationValue) < 0,
        _ => throw new ArgumentOutOfRangeException(nameof(rule), rule, null),
    };
}
