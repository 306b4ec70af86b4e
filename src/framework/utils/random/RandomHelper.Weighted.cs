namespace Tavu.Utils.Helpers.Random;

public static partial class RandomHelper
{
    public interface IWeightedItem
    {
        float Weight { get; }
    }

    public static T? RandomWeightedItem<T>(IReadOnlyList<T>? list) where T : IWeightedItem =>
        list is { Count: > 0 } ? RandomWeightedItem(list, GlobalRng) : default;

    /// <summary>One item with a chance in proportion to its weight.</summary>
    public static T? RandomWeightedItem<T>(IReadOnlyList<T>? list, IRandom customRng) where T : IWeightedItem
    {
        if (list is not { Count: > 0 })
            return default;

        var total = 0f;
        for (var i = 0; i < list.Count; i++)
            total += list[i].Weight;

        var drawn = customRng.NextFloat(0, total);
        var sum = 0f;
        for (var i = 0; i < list.Count; i++)
        {
            sum += list[i].Weight;
            if (drawn < sum)
                return list[i];
        }

        // A source may draw the very end of its range: that is no chance for what has no weight.
        var last = list.Count - 1;
        while (last > 0 && total > 0 && list[last].Weight <= 0)
            last--;
        return list[last];
    }

    /// <summary>One index with a chance in proportion to its weight; -1 when there are none.</summary>
    public static int RandomWeighted(float[]? weights, IRandom? customRng = null)
    {
        if (weights == null)
            return -1;

        var total = 0f;
        foreach (var weight in weights)
            total += weight;

        var drawn = total * customRng.GlobalRNGIfNull().NextFloat();
        var sum = 0f;
        for (var i = 0; i < weights.Length; i++)
        {
            sum += weights[i];
            if (sum > drawn)
                return i;
        }

        var last = weights.Length - 1;
        while (last > 0 && total > 0 && weights[last] <= 0)
            last--;
        return last;
    }
}
