namespace Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

/// <summary>How often each band of values occurs. From it follows below which height a wanted share of the map lies.</summary>
public sealed class Histogram
{
    /// <param name="Value">The middle of the band.</param>
    public readonly record struct Entry(float Value, int Count);

    private Histogram(Entry[] data, float maxValue, int numOfEntries) => (Data, MaxValue, NumOfEntries) = (data, maxValue, numOfEntries);

    public Entry[] Data { get; }
    /// <summary>The upper end of the last band; the first begins at 0.</summary>
    public float MaxValue { get; }
    public int NumOfEntries { get; }

    private float BandWidth => MaxValue / Data.Length;

    public static Histogram Create(float[] values, int numOfSamples, bool ignoreZeroValues)
    {
        var max = float.MinValue;
        foreach (var value in values)
            if (value > max)
                max = value;
        return Create(values, numOfSamples, max, ignoreZeroValues);
    }

    public static Histogram Create(float[] values, int numOfSamples, float maxValue, bool ignoreZeroValues)
    {
        var width = maxValue / numOfSamples;
        var counts = new int[numOfSamples];
        var counted = 0;
        foreach (var value in values)
        {
            if (float.IsNaN(value) || (ignoreZeroValues && value == 0))
                continue;
            counts[MathHelper.Limit(Maths.Floor(value / width), 0, numOfSamples - 1)]++;
            counted++;
        }
        return new Histogram([.. counts.Select((count, i) => new Entry((i + 0.5f) * width, count))], maxValue, counted);
    }

    /// <summary>The value below which the share of all entries lies.</summary>
    public float GetApproximateDistribution(float normalizedCount)
    {
        var target = Maths.Floor(MathHelper.Saturate(normalizedCount) * NumOfEntries);
        var before = 0;
        for (var band = 0; band < Data.Length; band++)
        {
            if (target < before + Data[band].Count)
                return ValueWithin(band, target - before);
            before += Data[band].Count;
        }
        return MaxValue;
    }

    /// <summary>The values below which these shares of all entries lie, in ascending order. The last one always reaches up to 1.</summary>
    public float[]? GetApproximateDistribution(float[]? normalizedLevels)
    {
        if (normalizedLevels is not { Length: > 0 })
            return null;
        var values = new float[normalizedLevels.Length];
        if (NumOfEntries == 0)
            return values;

        Array.Fill(values, 1);
        var (band, before) = (0, 0);
        for (var level = 0; level < values.Length - 1; level++)
        {
            var target = Maths.Floor(normalizedLevels[level] * NumOfEntries);
            while (band < Data.Length && target >= before + Data[band].Count)
                before += Data[band++].Count;
            if (band == Data.Length)
                break;
            values[level] = ValueWithin(band, target - before);
        }
        return values;
    }

    private float ValueWithin(int band, int place) => (float)place / Data[band].Count * BandWidth + BandWidth * band;
}
