/*
 * Supplies, for int, double and float, the operations that generic currency code cannot perform on
 * a bare type parameter: wrapping a number in an amount, writing it as text and converting it to
 * and from int. GenericCurrencyUtility picks the bundle whose type argument matches and forwards
 * its calls to it. The bundles hold no state, so one instance of each serves many callers.
 */
namespace Tavu.Currency;

/// <summary>What one kind of number can do as an amount of a currency.</summary>
public interface ICurrencyUtilityBundle<T>
{
    CurrencyAmount<T> CreateCurrencyAmount(ABaseCurrencyDefinition? currencyDefinition, T value);
    string FormatNumber(T amount, bool useThousandsSeparator);

    /// <summary>Cuts off the fraction.</summary>
    int ToInt(T value);
    T FromInt(int value);
}

public sealed class CurrencyIntUtilityBundle : ICurrencyUtilityBundle<int>
{
    public CurrencyAmount<int> CreateCurrencyAmount(ABaseCurrencyDefinition? currencyDefinition, int value) => new CurrencyAmountInt(currencyDefinition, value);
    public string FormatNumber(int amount, bool useThousandsSeparator) => useThousandsSeparator ? FormatHelper.FormatLargeNumber((long)amount) : amount.ToString();
    public int ToInt(int value) => value;
    public int FromInt(int value) => value;
}

public sealed class CurrencyDoubleUtilityBundle : ICurrencyUtilityBundle<double>
{
    public CurrencyAmount<double> CreateCurrencyAmount(ABaseCurrencyDefinition? currencyDefinition, double value) => new CurrencyAmountDouble(currencyDefinition, value);
    public string FormatNumber(double amount, bool useThousandsSeparator) => useThousandsSeparator ? FormatHelper.FormatLargeNumber(amount) : amount.ToString();
    /// <summary>
    /// The cast cuts towards zero: 2.9 becomes 2 and -2.9 becomes -2.
    /// </summary>
    public int ToInt(double value) => (int)value;
    public double FromInt(int value) => value;
}

/// <summary>Formats only: no currency is kept in this kind of number.</summary>
public sealed class CurrencyFloatUtilityBundle : ICurrencyUtilityBundle<float>
{
    public CurrencyAmount<float> CreateCurrencyAmount(ABaseCurrencyDefinition? currencyDefinition, float value) =>
        throw new NotImplementedException("There are no currencies in single precision");

    public string FormatNumber(float amount, bool useThousandsSeparator) => useThousandsSeparator ? FormatHelper.FormatLargeNumber(amount) : amount.ToString();
    public int ToInt(float value) => (int)value;
    /// <summary>
    /// Single precision holds whole numbers exactly only up to 16,777,216; 16,777,217 comes out as
    /// 16,777,216.
    /// </summary>
    public float FromInt(int value) => value;
}
