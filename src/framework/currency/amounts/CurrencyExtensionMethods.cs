using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Tavu.Currency;

public static class CurrencyExtensionMethods
{
    public static CurrencyAmountInt[] MultiplyBy(this IReadOnlyList<CurrencyAmountInt> currencyAmounts, float multiplyBy, RoundingMode roundingMode) =>
        [.. currencyAmounts.Select(amount => amount.Multiply(multiplyBy, roundingMode))];

    /// <summary>More than nothing, in money that this game knows.</summary>
    public static bool IsPrice([NotNullWhen(true)] this CurrencyAmountInt? amount) => amount is { Value: > 0, CurrencyDefinition.IsValid: true };

    /// <summary>The id of the currency and the value, for logs and tracking: "Gold:25".</summary>
    public static string ToCustomString(this CurrencyAmount<int> currencyAmount) => $"{currencyAmount.GetID()}:{currencyAmount.Value}";
}
