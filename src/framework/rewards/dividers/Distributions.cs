namespace Tavu.Rewards.RewardDefinitionDivider;

/// <summary>How an amount is split that has more units than there are places.</summary>
public enum AbundanceDistribution { Linear, Random, LinearWithRandom }

/// <summary>Where the units go when there are fewer than places.</summary>
public enum ShortageDistribution
{
    /// <summary>Several may meet in one place.</summary>
    Random,
    /// <summary>Each to a place of its own.</summary>
    FlatRandom,
    FillFromLeft,
    FillFromRight,
    /// <summary>From the last place on, in even steps.</summary>
    Equidistant,
}

/// <summary>Splits amounts into shares that add up to them.</summary>
internal static class Distributions
{
    public static int[] Split(AbundanceDistribution distribution, int amount, int count, float steepness, float randomPortion)
    {
        switch (distribution)
        {
            case AbundanceDistribution.Linear:
                return Ramp(amount, count, steepness);
            case AbundanceDistribution.Random:
                return RandomHelper.RandomValueDistribution(amount, count);
            case AbundanceDistribution.LinearWithRandom:
                var linearPart = Math.Clamp((int)MathF.Round((1 - randomPortion) * amount), count, amount);
                return [.. Ramp(linearPart, count, steepness).Zip(RandomHelper.RandomValueDistribution(amount - linearPart, count), (linear, random) => linear + random)];
            default:
                throw new ArgumentOutOfRangeException(nameof(distribution), distribution, null);
        }
    }

    public static int[] Scatter(ShortageDistribution distribution, int amount, int count)
    {
        var shares = new int[count];
        foreach (var place in GetPlaces(distribution, amount, count))
            shares[place]++;
        return shares;
    }

    /// <summary>At least one unit each; the last share is <paramref name="steepness"/> times the first, as far as whole numbers allow.</summary>
    private static int[] Ramp(int amount, int count, float steepness)
    {
        var shares = new int[count];
        for (var i = 0; i < count - 1; i++)
            shares[i] = Math.Max(1, (int)MathF.Round(amount / (float)count * 2 / (steepness + 1) * (1 + (steepness - 1) * i / (count - 1))));
        shares[^1] = amount - shares.Sum();
        for (; shares[^1] < 1; shares[^1]++)
            shares[Array.LastIndexOf(shares, shares.Max())]--;
        return shares;
    }

    private static IEnumerable<int> GetPlaces(ShortageDistribution distribution, int amount, int count) => distribution switch
    {
        ShortageDistribution.Random => Enumerable.Range(0, amount).Select(_ => GlobalRandom.Range(0, count)),
        ShortageDistribution.FlatRandom => RandomHelper.RandomSortedUniqueRangedArray(amount, 0, count),
        ShortageDistribution.FillFromLeft => Enumerable.Range(0, amount),
        ShortageDistribution.FillFromRight => Enumerable.Range(count - amount, amount),
        ShortageDistribution.Equidistant => Enumerable.Range(0, amount).Select(i => Math.Max(0, count - 1 - (i == 0 ? 0 : i * count / (amount - 1)))),
        _ => throw new ArgumentOutOfRangeException(nameof(distribution), distribution, null),
    };
}
