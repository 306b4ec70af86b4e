using System.Globalization;
using System.Text.RegularExpressions;

namespace Tavu.Core.ExtensionMethods;

public static partial class StringExtensions
{
    /// <summary>Like the library's search, but a missing text contains nothing.</summary>
    public static bool Contains(this string? source, string toCheck, StringComparison comp) =>
        source != null && source.Contains(toCheck, comp);

    /// <summary>Makes a name of the code readable: "maxHit_points" becomes "Max Hit Points".</summary>
    public static string Nicify(this string identifier)
    {
        var words = InnerCapital().Replace(identifier, " $1").Replace('_', ' ');
        return CultureInfo.CurrentCulture.TextInfo.ToTitleCase(words);
    }

    [GeneratedRegex(@"(\B[A-Z])")]
    private static partial Regex InnerCapital();
}
