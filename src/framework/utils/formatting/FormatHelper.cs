/*
 * Writes numbers with a comma between groups of three digits. Whole numbers use the standard
 * format; float and double become text first, which WithThousands pads with zeros and splits with
 * commas inside the shared StringHelper.StringBuilder.
 */
namespace Tavu.Utils.Helpers;

/// <summary>Amounts with a comma between thousands.</summary>
public static class FormatHelper
{
    public static string FormatLargeNumber(long number) => number.ToString("N0");
    public static string FormatLargeNumber(float number) => WithThousands(number.ToString(), number, 0);

    /// <summary>A fraction shorter than the wanted digits is filled up with zeros; a longer one stays.</summary>
    public static string FormatLargeNumber(double number, int forcedMinDecimalDigits = 0) =>
        WithThousands(number.ToString(), number, forcedMinDecimalDigits);

    private static string WithThousands(string text, double number, int minDecimals)
    {
        if (!double.IsFinite(number))
            return text;
        if (text.Contains('E'))
            text = number.ToString("0.####################");

        var builder = StringHelper.StringBuilder.Clear().Append(text);
        var point = text.IndexOf('.');
        var end = point < 0 ? text.Length : point;
        if (minDecimals > 0)
        {
            if (point < 0)
                builder.Append('.');
            builder.Append('0', Math.Max(0, end + 1 + minDecimals - builder.Length));
        }

        var firstDigit = number < 0 ? 1 : 0;
        // Inserting from the right keeps the positions still to come valid. For -123456, end is 7:
        // a comma goes in at 4, and the loop stops at 1, behind the sign.
        for (var i = end - 3; i > firstDigit; i -= 3)
            builder.Insert(i, ',');
        return builder.ToString();
    }
}
