namespace Tavu.Currency;

/// <summary>Splits a gain into the chunks that fly to the counter.</summary>
public static class ChunkSizes
{
    /// <summary>As many chunks as wanted, or one for each unit; the first ones are larger by one where it does not come out even.</summary>
    public static int[] Even(int amount, int desiredCount)
    {
        var sizes = new int[Math.Min(amount, desiredCount)];
        for (var i = 0; i < sizes.Length; i++)
            sizes[i] = amount / desiredCount + (i < amount % desiredCount ? 1 : 0);
        return sizes;
    }

    /// <summary>Chunks of one size, of which the last takes what is left over.</summary>
    public static int[] Steady(int amount, int desiredCount)
    {
        var size = (amount - 1) / desiredCount + 1;
        var sizes = new int[amount / size];
        Array.Fill(sizes, size);
        sizes[^1] += amount % size;
        return sizes;
    }
}
