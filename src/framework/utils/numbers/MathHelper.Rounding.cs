namespace Tavu.Utils.Helpers;

public static partial class MathHelper
{
    /// <summary>Nearest sends an exact half to the even neighbour.</summary>
    public enum RoundingMode { Floor, Nearest, Ceil }

    public static double Round(double value, RoundingMode roundingMode = RoundingMode.Nearest) => roundingMode switch
    {
        RoundingMode.Floor => Math.Floor(value),
        RoundingMode.Nearest => Math.Round(value),
        RoundingMode.Ceil => Math.Ceiling(value),
        _ => throw UnknownMode(roundingMode),
    };

    public static float Round(float value, RoundingMode roundingMode = RoundingMode.Nearest) => (float)Round((double)value, roundingMode);

    public static int RoundToInt(float value, RoundingMode roundingMode = RoundingMode.Nearest) => roundingMode switch
    {
        RoundingMode.Floor => Maths.Floor(value),
        RoundingMode.Nearest => Maths.Round(value),
        RoundingMode.Ceil => Maths.Ceil(value),
        _ => throw UnknownMode(roundingMode),
    };

    /// <summary>Throws when the result is no 32-bit number.</summary>
    public static int RoundToInt(double value, RoundingMode roundingMode = RoundingMode.Nearest) => checked((int)Round(value, roundingMode));

    public static int MultiplyAndRound(int value, float byValue, RoundingMode roundingMode = RoundingMode.Nearest) =>
        RoundToInt(value * byValue, roundingMode);

    /// <summary>So many percent more or less, rounded up. A whole result stays whole: 7 % more than 100 are 107, where a factor would make it 108.</summary>
    public static int AddPercent(int value, float percent) => (int)decimal.Ceiling(value * (100 + (decimal)percent) / 100);

    /// <summary>Rounds to a multiple of 10, 20, 30 and so on; a half goes up.</summary>
    public static int RoundToNearest(int i, int nearest)
    {
        if (nearest < 1 || nearest % 10 != 0)
            throw new ArgumentOutOfRangeException(nameof(nearest), "Must round to a positive multiple of 10");
        var raised = i + 5 * nearest / 10;
        return raised - raised % nearest;
    }

    /// <summary>Keeps the first digits and fills up with zeros: 123456 with two becomes 120000.</summary>
    public static double RoundToXLeadingDigits(double origValue, int leadingDigits, RoundingMode decimalDigitsRoundingMode = RoundingMode.Nearest)
    {
        if (Math.Abs(origValue) < 10)
            return Round(origValue, decimalDigitsRoundingMode);

        var dropped = CountDigits(origValue) - leadingDigits;
        for (var i = 0; i < dropped; i++)
            origValue /= 10;
        origValue = Math.Round(origValue, MidpointRounding.AwayFromZero);
        for (var i = 0; i < dropped; i++)
            origValue *= 10;
        return origValue;
    }

    /// <summary>Digits before the point: 1 for 5, 3 for 123, and 0 or less for fractions by their leading zeros.</summary>
    public static int CountDigits(double number)
    {
        number = Math.Abs(number);
        if (number == 0 || !double.IsFinite(number))
            return 1;

        // Comparing is exact where a logarithm may fall just short of a whole number.
        var digits = 1;
        for (var limit = 10.0; number >= limit; limit *= 10)
            digits++;
        for (var limit = 1.0; number < limit; limit /= 10)
            digits--;
        return digits;
    }

    private static ArgumentOutOfRangeException UnknownMode(RoundingMode roundingMode) => new(nameof(roundingMode), roundingMode, null);
}
