using System.Text;
using Engine.Ui;

namespace Tavu.Utils.Helpers;

/// <summary>Displays write the numbers of <see cref="FormatHelper"/> and the times of <see cref="DateTimeHelper"/> as the player's language does.</summary>
public static class LocalFigures
{
    /// <summary>A whole number, with its thousands apart.</summary>
    public static string InLanguage(this int number) => FormatHelper.FormatLargeNumber((long)number).InLanguage();

    /// <summary>Turns "1,234.5" and "1h01m" into the signs and letters of the language. Only those right behind a digit count.</summary>
    public static string InLanguage(this string figures)
    {
        var written = new StringBuilder(figures.Length);
        for (var i = 0; i < figures.Length; i++)
        {
            var term = i > 0 && char.IsAsciiDigit(figures[i - 1]) ? TermOf(figures[i]) : null;
            if (Localization.Translate(term) is { Length: > 0 } sign)
                written.Append(sign);
            else
                written.Append(figures[i]);
        }
        return written.ToString();
    }

    private static string? TermOf(char sign) => sign switch
    {
        ',' => "Figures/Thousands",
        '.' => "Figures/Decimals",
        'd' => "Figures/Days",
        'h' => "Figures/Hours",
        'm' => "Figures/Minutes",
        's' => "Figures/Seconds",
        '%' => "Figures/Percent",
        _ => null,
    };
}
