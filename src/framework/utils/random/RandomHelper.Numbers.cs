namespace Tavu.Utils.Helpers.Random;

public static partial class RandomHelper
{
    /// <summary>Splits an amount into random shares that add up to it.</summary>
    public static int[] RandomValueDistribution(int value, int bucketCount, IRandom? customRng = null)
    {
        var rng = customRng.GlobalRNGIfNull();
        var weights = new float[bucketCount];
        var total = 0f;
        for (var i = 0; i < bucketCount; i++)
            total += weights[i] = rng.NextFloat();

        var shares = new int[bucketCount];
        var rest = Math.Max(0, value);
        for (var i = 0; i < bucketCount - 1 && total > 0; i++)
        {
            // Several shares rounded up may want more than there is.
            shares[i] = Math.Clamp((int)MathF.Round(weights[i] / total * value), 0, rest);
            rest -= shares[i];
        }
        shares[^1] = rest;
        return shares;
    }

    /// <summary>Different whole numbers from the range, in ascending order; the whole range when it holds no more.</summary>
    public static int[] RandomSortedUniqueRangedArray(int arrayLength, int minValue, int maxValue, IRandom? customRng = null)
    {
        var span = maxValue - minValue;
        if (arrayLength >= span)
        {
            var all = new int[span];
            for (var i = 0; i < span; i++)
                all[i] = minValue + i;
            return all;
        }

        var rng = customRng.GlobalRNGIfNull();
        var numbers = span / (float)arrayLength < 2
            ? OptimizedUniqueRangedArray(arrayLength, minValue, maxValue, rng)
            : RedrawnUniqueRangedArray(arrayLength, minValue, maxValue, rng);
        Array.Sort(numbers);
        return numbers;
    }

    /// <summary>For crowded ranges: draws from a pool of what is left.</summary>
    private static int[] OptimizedUniqueRangedArray(int arrayLength, int minValue, int maxValue, IRandom rng)
    {
        var pool = new List<int>(maxValue - minValue);
        for (var value = minValue; value < maxValue; value++)
            pool.Add(value);

        var numbers = new int[arrayLength];
        for (var i = 0; i < arrayLength; i++)
        {
            var j = rng.NextInt(0, pool.Count);
            numbers[i] = pool[j];
            pool.RemoveAt(j);
        }
        return numbers;
    }

    /// <summary>For wide ranges: draws again whatever came before.</summary>
    private static int[] RedrawnUniqueRangedArray(int arrayLength, int minValue, int maxValue, IRandom rng)
    {
        var numbers = new int[arrayLength];
        var seen = new HashSet<int>(arrayLength);
        for (var i = 0; i < arrayLength; i++)
        {
            do
                numbers[i] = rng.NextInt(minValue, maxValue);
            while (!seen.Add(numbers[i]));
        }
        return numbers;
    }

    public static float NextGaussian(float mu = 0, float sigma = 1) => GlobalRng.NextGaussian(mu, sigma);

    /// <summary>A normally distributed value around <paramref name="mu"/>.</summary>
    public static float NextGaussian(this IRandom r, float mu = 0, float sigma = 1)
    {
        // Half the smallest step of a source stands for a draw of exactly 0, whose logarithm is infinite.
        var radius = MathF.Max(r.NextFloat(), 1f / (1 << 24));
        var turn = r.NextFloat();
        var z = MathF.Sqrt((float)(-2 * StableMath.Log(radius))) * (float)StableMath.Sin(2 * Math.PI * turn);
        return mu + z * sigma;
    }

    /// <summary>A direction, each equally likely.</summary>
    public static void NextSphericalRandom(out Vector3 normalizedPoint)
    {
        do
            normalizedPoint = new Vector3(NextGaussian(), NextGaussian(), NextGaussian());
        while (normalizedPoint == Vector3.Zero);
        normalizedPoint /= normalizedPoint.Length();
    }
}
