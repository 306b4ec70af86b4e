/*
 * Picks one or several elements of a list at random, walks a list in random order, or shuffles it
 * in place. Picking several and walking take places from an IndexDeck, so no place comes up twice,
 * though equal elements at different places may. ShuffleList alone changes the list it is given.
 */
namespace Tavu.Utils.Helpers.Random;

public static partial class RandomHelper
{
    /// <summary>
    /// A null or empty list gives the default value without touching the global source.
    /// </summary>
    public static T? RandomItem<T>(IReadOnlyList<T>? list) =>
        list is { Count: > 0 } ? RandomItem(list, GlobalRng) : default;

    public static T? RandomItem<T>(IReadOnlyList<T>? list, IRandom customRng) =>
        list is { Count: > 0 } ? list[customRng.NextInt(0, list.Count)] : default;

    /// <summary>Different elements out of the given range of places; an end of -1 is the end of the list.</summary>
    public static T[] RandomItems<T>(IReadOnlyList<T> items, int count, int startIndex = 0, int endIndex = -1, IRandom? customRng = null)
    {
        if (count < 0)
            throw new ArgumentException($"Cannot pick {count} items");
        var picked = new T[count];
        RandomItems(items, count, picked, 0, startIndex, endIndex, customRng);
        return picked;
    }

    public static void RandomItems<T>(IReadOnlyList<T> items, int count, T[] destArray, int destStartIndex = 0,
        int sourceStartIndex = 0, int sourceEndIndex = -1, IRandom? customRng = null)
    {
        if (items == null || destArray == null)
            throw new ArgumentException("Nothing to pick from or into");
        if (sourceEndIndex == -1)
            sourceEndIndex = items.Count;
        var available = sourceEndIndex - sourceStartIndex;
        // Runs before the first write, so a refused call leaves the target as it was. From place 2
        // up to but without 5, 3 are available and a count of 4 is refused.
        if (count < 0 || available < count || destArray.Length - destStartIndex < count)
            throw new ArgumentException($"Cannot pick {count} of {available} items into {destArray.Length - destStartIndex} places");

        var order = new IndexDeck<ushort>(available, customRng);
        for (var i = 0; i < count; i++)
            destArray[destStartIndex + i] = items[sourceStartIndex + order.Draw()];
    }

    /// <summary>Every element once, drawn one by one while the sequence is walked.</summary>
    public static IEnumerable<T> RandomItemEnumerate<T>(IReadOnlyList<T>? items, IRandom? customRng = null)
    {
        // Runs only once the walk begins, and again for each new walk.
        if (items is not { Count: > 0 })
            yield break;
        var order = new IndexDeck<ushort>(items.Count, customRng);
        while (order.Remaining > 0)
            yield return items[order.Draw()];
    }

    public static void ShuffleList<T>(IList<T> list, IRandom? customRng = null)
    {
        if (list.Count < 2)
            return;
        var rng = customRng.GlobalRNGIfNull();
        // The last draw changes nothing, but seeded sequences count on it.
        for (var i = list.Count - 1; i >= 0; i--)
        {
            // The bound is exclusive, so j lies in 0 to i and an element may keep its place; three
            // elements take draws below 3, 2 and 1.
            var j = rng.NextInt(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
