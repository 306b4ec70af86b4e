/*
 * Routes calls for a number type T to the bundle that implements ICurrencyUtilityBundle of T. The
 * lookup runs once per T, in the static fields of the generic class.
 */
namespace Tavu.Currency;

/// <summary>Lets amounts and pockets work with any kind of number that has a bundle.</summary>
public static class GenericCurrencyUtility
{
    public static CurrencyAmount<T> CreateCurrencyAmount<T>(ABaseCurrencyDefinition? currencyDefinition, T value) =>
        GenericCurrencyUtility<T>.UtilityBundle.CreateCurrencyAmount(currencyDefinition, value);

    public static string FormatNumber<T>(T amount, bool useThousandsSeparator) =>
        GenericCurrencyUtility<T>.UtilityBundle.FormatNumber(amount, useThousandsSeparator);

    public static int ToInt<T>(T value) => GenericCurrencyUtility<T>.UtilityBundle.ToInt(value);
    public static T FromInt<T>(int value) => GenericCurrencyUtility<T>.UtilityBundle.FromInt(value);
}

internal static class GenericCurrencyUtility<T>
{
    /// <summary>
    /// Must stay above Bundle: static initialisers run in textual order, and the lookup would meet
    /// null.
    /// </summary>
    private static readonly object?[] Bundles = [new CurrencyIntUtilityBundle(), new CurrencyDoubleUtilityBundle(), new CurrencyFloatUtilityBundle()];

    private static readonly ICurrencyUtilityBundle<T>? Bundle = Bundles.OfType<ICurrencyUtilityBundle<T>>().FirstOrDefault();

    /// <summary>
    /// Throws here and not in the initialiser, where the error would arrive wrapped in a
    /// TypeInitializationException.
    /// </summary>
    public static ICurrencyUtilityBundle<T> UtilityBundle => Bundle ?? throw new NotSupportedException($"There are no currencies in {typeof(T).Name}");
}
