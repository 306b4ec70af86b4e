/*
 * Supplies the multiplications for amounts of type double; the float and int overloads widen their
 * scalar and end in the double ones, so a change there reaches all of them.
 */
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Tavu.Currency;

/// <summary>An amount with fractions.</summary>
[AuthoredAsList, JsonTypeName("CADbl")]
public sealed class CurrencyAmountDouble : CurrencyAmount<double>
{
    public CurrencyAmountDouble() { }
    public CurrencyAmountDouble(ABaseCurrencyDefinition? currencyDefinition, double value) : base(currencyDefinition, value) { }
    public CurrencyAmountDouble(string uniqueID, double value) : base(uniqueID, value) { }

    /// <summary>
    /// Rounds the product, not the scalar.
    /// </summary>
    public override CurrencyAmount<double> Multiply(double scalar, RoundingMode roundingMode) => CopyWithValue(MathHelper.Round(Value * scalar, roundingMode));
    /// <summary>
    /// Widening keeps the float's own inexactness: 0.1f arrives as about 0.1000000015.
    /// </summary>
    public override CurrencyAmount<double> Multiply(float scalar, RoundingMode roundingMode) => Multiply((double)scalar, roundingMode);
    public override CurrencyAmount<double> Multiply(int scalar, RoundingMode roundingMode) => Multiply((double)scalar, roundingMode);
    /// <summary>
    /// Keeps the fraction: 5 times 0.5 stays 2.5.
    /// </summary>
    public override CurrencyAmount<double> Multiply(double scalar) => CopyWithValue(Value * scalar);
    public override CurrencyAmount<double> Multiply(float scalar) => Multiply((double)scalar);
    public override CurrencyAmount<double> Multiply(int scalar) => Multiply((double)scalar);
}
