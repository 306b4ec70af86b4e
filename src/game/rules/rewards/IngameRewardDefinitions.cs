namespace Map.Rules;

/// <summary>A reward, or several of which one is drawn.</summary>
public abstract class AIngameRewardDefinition
{
    /// <summary>How likely it is drawn, against those beside it.</summary>
    [Authored] private float weight = 1;

    public float Weight => weight;
    public abstract ABaseIngameReward? GetRandomReward();
}

public sealed class SingleIngameRewardDefinition : AIngameRewardDefinition
{
    [Authored] private ABaseIngameReward? reward;

    public override ABaseIngameReward? GetRandomReward() => reward;
}

public sealed class MultiIngameRewardDefinition : AIngameRewardDefinition
{
    [Authored] private SingleIngameRewardDefinition[] rewards = [];

    public override ABaseIngameReward? GetRandomReward() =>
        new WeightedRandomBag<SingleIngameRewardDefinition>(rewards, entry => entry.Weight).GetRandom()?.GetRandomReward();
}
