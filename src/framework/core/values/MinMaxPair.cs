namespace Tavu.DataStructures.MinMax;

/// <summary>An interval for limits and random picks.</summary>
public struct MinMaxPair(float min, float max)
{
    [Authored] public float Min = min;
    [Authored] public float Max = max;

    public readonly float RandomValue => GlobalRandom.Range(Min, Max);

    public readonly float Clamp(float value) => value < Min ? Min : value > Max ? Max : value;

    /// <summary>Like <see cref="Clamp"/>, but in a pair that stands the wrong way round the maximum wins.</summary>
    public readonly float Limit(float valueToLimit) => valueToLimit > Max ? Max : valueToLimit < Min ? Min : valueToLimit;

    public readonly float Length() => Max - Min;
}
