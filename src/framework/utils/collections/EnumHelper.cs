/*
 * Compares an enum value with a list by equality, so combined flags match only as a whole.
 */
namespace Tavu.Utils.Helpers;

public static class EnumHelper
{
    public static bool IsOneOf<T>(this T value, params ReadOnlySpan<T> comparisons) where T : struct, Enum
    {
        foreach (var comparison in comparisons)
            if (EqualityComparer<T>.Default.Equals(value, comparison))
                return true;
        return false;
    }
}
