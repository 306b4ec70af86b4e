namespace Tavu.Utils.Helpers;

/// <summary>Normally distributed values, drawn from the engine's generator.</summary>
public static class RandomFromDistribution
{
    /// <summary>How many of all draws fall into the wanted range at once, in per cent: the more, the closer to its middle they lie.</summary>
    public enum ConfidenceLevel_e { _60, _80, _90, _95, _98, _99, _998, _999 }

    private static readonly float[] confidence_to_z_score =
        [0.8416212f, 1.2815516f, 1.6448536f, 1.959964f, 2.3263478f, 2.5758293f, 3.0902324f, 3.2905267f];

    /// <summary>A value between both ends, most likely in the middle.</summary>
    public static float RandomRangeNormalDistribution(float min, float max, ConfidenceLevel_e level)
    {
        var (low, high) = min < max ? (min, max) : (max, min);
        var mean = (low + high) * 0.5f;
        var deviation = (high - low) * 0.5f / confidence_to_z_score[(int)level];
        float value;
        do
            value = RandomNormalDistribution(mean, deviation);
        while (value < low || value > high);
        return value;
    }

    public static float RandomNormalDistribution(float mean, float standardDeviation) =>
        mean + RandomFromStandardNormalDistribution() * standardDeviation;

    /// <summary>Mean 0 and standard deviation 1, by the polar method.</summary>
    public static float RandomFromStandardNormalDistribution()
    {
        float u, v, s;
        do
        {
            u = GlobalRandom.Range(-1f, 1f);
            v = GlobalRandom.Range(-1f, 1f);
            s = u * u + v * v;
        }
        while (s is 0 or >= 1);

        var selected = GlobalRandom.Range(0, 2) == 0 ? u : v;
        return selected * MathF.Sqrt((float)(-2 * StableMath.Log(s) / s));
    }
}
