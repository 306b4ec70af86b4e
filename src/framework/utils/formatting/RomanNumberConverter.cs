/*
 * Converts whole numbers to Roman numerals and back, each direction with its own table.
 */
using System.Text;

namespace Tavu.Utils;

public static class RomanNumberConverter
{
    /// <summary>
    /// Must stay sorted from large to small: ToRoman takes the first value that fits, so 9 has to
    /// come before 5 to give IX instead of VIIII.
    /// </summary>
    private static readonly (int Value, string Numeral)[] Numerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"),
        (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static readonly Dictionary<char, int> Digits = new()
    {
        ['I'] = 1, ['V'] = 5, ['X'] = 10, ['L'] = 50, ['C'] = 100, ['D'] = 500, ['M'] = 1000,
    };

    public static string ToRoman(int number)
    {
        var roman = new StringBuilder();
        foreach (var (value, numeral) in Numerals)
            for (; number >= value; number -= value)
                roman.Append(numeral);
        return roman.ToString();
    }

    /// <summary>
    /// XIV runs 10, 11, then 11 + 5 - 2 * 1 = 14. A character missing from Digits, lower case
    /// included, throws.
    /// </summary>
    public static int FromRoman(string roman)
    {
        var sum = 0;
        var previous = 0;
        foreach (var digit in roman)
        {
            var value = Digits[digit];
            // A smaller digit before a larger one was added too early and counts against it.
            sum += previous < value ? value - 2 * previous : value;
            previous = value;
        }
        return sum;
    }
}
