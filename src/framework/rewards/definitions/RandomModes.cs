namespace Tavu.Rewards;

/// <summary>What the probability of a reward means.</summary>
public enum RandomMode
{
    /// <summary>Always given.</summary>
    WithoutRandom,
    PercentChance,
    ZeroToOneChance,
    /// <summary>One of the weighted neighbours is given; alone, it never is.</summary>
    WeightedChance,
}

/// <summary>How an amount is drawn between two bounds. The higher the number of a normal mode, the closer to the middle.</summary>
public enum RandomAmountMode
{
    /// <summary>1, whatever the bounds.</summary>
    One,
    Linear,
    Normal_60,
    Normal_80,
    Normal_90,
    Normal_95,
    Normal_98,
    Normal_99,
    Normal_998,
    Normal_999,
}
