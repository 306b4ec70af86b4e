/*
 * Supplies whole-number arithmetic for amounts and narrows the return types to this class, so
 * callers can chain calls without casting. Add and Subtract of another amount use the base's
 * currency check, which leads back to the limited sums here.
 */
using Tavu.Utils.NumericUtils;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Tavu.Currency;

/// <summary>An amount in whole numbers. Sums end at the greatest and the least number, like balances.</summary>
[AuthoredAsList, JsonTypeName("CAInt")]
public sealed class CurrencyAmountInt : CurrencyAmount<int>
{
    public CurrencyAmountInt() { }
    public CurrencyAmountInt(ABaseCurrencyDefinition? currencyDefinition, int value) : base(currencyDefinition, value) { }
    /// <summary>
    /// The base looks the id up among definitions for int only; an id of another kind leaves the
    /// currency null.
    /// </summary>
    public CurrencyAmountInt(string uniqueID, int value) : base(uniqueID, value) { }

    /// <summary>
    /// The cast holds because the base returns either Add(int) or Copy, and both are overridden
    /// here to give this class.
    /// </summary>
    public override CurrencyAmountInt Add(CurrencyAmount<int> amount) => (CurrencyAmountInt)base.Add(amount);
    public override CurrencyAmountInt Subtract(CurrencyAmount<int> amount) => (CurrencyAmountInt)base.Subtract(amount);
    public override CurrencyAmountInt Add(int addValue) => CopyWithValue(Operator.AddLimited(Value, addValue));
    public override CurrencyAmountInt Subtract(int subValue) => CopyWithValue(Operator.SubtractLimited(Value, subValue));
    public override CurrencyAmountInt Copy() => CopyWithValue(Value);
    /// <summary>
    /// Constructs the result directly instead of going through CreateNew, which makes the narrower
    /// return type certain.
    /// </summary>
    public override CurrencyAmountInt CopyWithValue(int newValue) => new(CurrencyDefinition, newValue);

    public override CurrencyAmountInt Multiply(double scalar, RoundingMode roundingMode) => CopyWithValue(MathHelper.RoundToInt(Value * scalar, roundingMode));
    public override CurrencyAmountInt Multiply(float scalar, RoundingMode roundingMode) => CopyWithValue(MathHelper.RoundToInt(Value * scalar, roundingMode));
    public override CurrencyAmountInt Multiply(int scalar, RoundingMode roundingMode) => CopyWithValue(MathHelper.RoundToInt((float)(Value * scalar), roundingMode));

    /// <summary>A half goes to the even neighbour; a result beyond 32 bits is an error.</summary>
    public override CurrencyAmountInt Multiply(double scalar) => CopyWithValue(Convert.ToInt32(Value * scalar));
    /// <summary>
    /// Rounds like the double overload: 5 times 0.5 is 2.5 and gives 2, while 7 times 0.5 is 3.5
    /// and gives 4.
    /// </summary>
    public override CurrencyAmountInt Multiply(float scalar) => CopyWithValue(Convert.ToInt32(Value * scalar));
    public override CurrencyAmountInt Multiply(int scalar) => CopyWithValue(Value * scalar);
}
