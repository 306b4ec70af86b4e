using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Tavu.Currency;

/// <summary>A value in one currency that never changes: every operation gives a new amount. For code that works with any kind of number.</summary>
public interface ICurrencyAmount
{
    ABaseCurrencyDefinition? CurrencyDefinition { get; }
    bool IsFree { get; }

    /// <summary>The id of the currency, "_undef" without one.</summary>
    string GetID();
    string GetFormattedValue(bool useThousandsSeparator);

    /// <summary>An amount of another currency or kind is refused with an error; the result is a copy then.</summary>
    ICurrencyAmount Add(ICurrencyAmount amount);
    ICurrencyAmount Subtract(ICurrencyAmount amount);

    ICurrencyAmount Multiply(double scalar, RoundingMode roundingMode);
    ICurrencyAmount Multiply(float scalar, RoundingMode roundingMode);
    ICurrencyAmount Multiply(int scalar, RoundingMode roundingMode);
    ICurrencyAmount Multiply(double scalar);
    ICurrencyAmount Multiply(float scalar);
    ICurrencyAmount Multiply(int scalar);

    ICurrencyAmount Copy();

    /// <summary>Compares the values alone. An amount of another kind is an error and gives -1.</summary>
    int CompareTo(ICurrencyAmount amount);
}
