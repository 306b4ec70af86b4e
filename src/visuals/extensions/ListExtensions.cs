namespace Wendamar.Framework.Core.Extensions;

/// <summary>Random picks and small changes of lists.</summary>
public static class ListExtensions
{
    /// <summary>Nothing from an empty list.</summary>
    public static T? RandomFromList<T>(this IReadOnlyList<T> list) => list.Count > 0 ? list[GlobalRandom.Range(0, list.Count)] : default;

    /// <summary>Items at different places, at most all of them.</summary>
    public static List<T> RandomFromList<T>(this IEnumerable<T> list, int n) => PickRandom([.. list], n);

    /// <summary>Takes the item out of the list.</summary>
    public static T? PickRandom<T>(this List<T> list)
    {
        if (list.Count == 0)
            return default;
        var index = GlobalRandom.Range(0, list.Count);
        var picked = list[index];
        list.RemoveAt(index);
        return picked;
    }

    public static List<T> PickRandom<T>(this List<T> list, int n)
    {
        var picked = new List<T>();
        while (picked.Count < n && list.Count > 0)
            picked.Add(list.PickRandom()!);
        return picked;
    }

    /// <summary>A new list.</summary>
    public static List<T> Shuffle<T>(this IReadOnlyList<T> list) => list.RandomFromList(list.Count);

    public static IList<T> Swap<T>(this IList<T> list, int indexA, int indexB)
    {
        (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
        return list;
    }

    /// <summary>A new array.</summary>
    public static T[] RemoveAt<T>(this T[] array, int index) => [.. array[..index], .. array[(index + 1)..]];

    /// <summary>-1 when none fits.</summary>
    public static int IndexOf<T>(this IEnumerable<T> items, Predicate<T> predicate)
    {
        var index = 0;
        foreach (var item in items)
        {
            if (predicate(item))
                return index;
            index++;
        }
        return -1;
    }

    /// <param name="sameKeyOverride">What the source has replaces what is there.</param>
    public static void Merge<TKey, TValue>(this IDictionary<TKey, TValue> target, IEnumerable<KeyValuePair<TKey, TValue>> source, bool sameKeyOverride)
    {
        foreach (var (key, value) in source)
            if (sameKeyOverride || !target.ContainsKey(key))
                target[key] = value;
    }
}
