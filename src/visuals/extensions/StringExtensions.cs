using System.Globalization;

namespace Wendamar.Framework.Core.Extensions;

public static class StringExtensions
{
    /// <summary>The first whole number in a text; 0 without one.</summary>
    public static int ExtractNumber(this string text)
    {
        var digits = text.SkipWhile(letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit);
        return int.TryParse(string.Concat(digits), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
