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
        return list[^1];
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
        return weights.Length - 1;
    }
}
