/*
 * Pairs a value with the currency it counts in; both are fixed at construction, and the currency
 * may be null.
 */
namespace Tavu.Currency;

/// <summary>A value in one currency.</summary>
public class CurrencyAmount<T>(ABaseCurrencyDefinition? currencyDefinition, T value)
{
    public ABaseCurrencyDefinition? CurrencyDefinition { get; } = currencyDefinition;
    public T Value { get; } = value;
}

public sealed class CurrencyAmountInt(ABaseCurrencyDefinition? currencyDefinition, int value) : CurrencyAmount<int>(currencyDefinition, value);
