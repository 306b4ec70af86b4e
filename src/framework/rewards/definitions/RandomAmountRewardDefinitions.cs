/*
 * Bases for rewards whose amount is drawn. ABaseRandomAmountRewardDefinition holds mode and bounds
 * and turns them into a number in GetAmount, whose use is up to the subclass.
 * ARandomAmountRewardDefinition uses it as a count: it calls GetSingleRewardInstance that many
 * times and joins what comes of it.
 */
using Newtonsoft.Json;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>A reward whose amount is drawn between two bounds.</summary>
public abstract class ABaseRandomAmountRewardDefinition : ARandomRewardDefinition
{
    [Authored, JsonProperty("AM")] public RandomAmountMode RandomAmountMode = RandomAmountMode.One;
    [Authored, JsonProperty("Min")] public int Min = 1;
    [Authored, JsonProperty("Max")] public int Max = 1;

    protected ABaseRandomAmountRewardDefinition() { }

    protected ABaseRandomAmountRewardDefinition(int min, int max) => (Min, Max) = (min, max);

    protected ABaseRandomAmountRewardDefinition(int min, int max, RandomMode randomMode, float probability) : base(randomMode, probability) =>
        (Min, Max) = (min, max);

    /// <summary>
    /// The order of the cases matters: One ignores the bounds, and equal bounds are returned before
    /// a draw is made. Linear with 1 and 3 gives 1, 2 or 3. The normal modes are turned into
    /// confidence levels by their distance from Normal_60, so both enums must keep the same order
    /// and spacing. Their result is rounded, halves to the even number.
    /// </summary>
    public virtual int GetAmount() => RandomAmountMode switch
    {
        RandomAmountMode.One => 1,
        _ when Min == Max => Min,
        RandomAmountMode.Linear => GlobalRandom.Range(Min, Max + 1),
        >= RandomAmountMode.Normal_60 and <= RandomAmountMode.Normal_999 =>
            (int)MathF.Round(RandomFromDistribution.RandomRangeNormalDistribution(Min, Max, RandomAmountMode - RandomAmountMode.Normal_60 + RandomFromDistribution.ConfidenceLevel_e._60)),
        _ => throw new ArgumentOutOfRangeException(nameof(RandomAmountMode), RandomAmountMode, null),
    };
}

/// <summary>A reward that is drawn several times over.</summary>
public abstract class ARandomAmountRewardDefinition : ABaseRandomAmountRewardDefinition
{
    protected ARandomAmountRewardDefinition() { }
    protected ARandomAmountRewardDefinition(int min, int max) : base(min, max) { }
    protected ARandomAmountRewardDefinition(int min, int max, RandomMode randomMode, float probability) : base(min, max, randomMode, probability) { }

    /// <summary>What comes of one draw; null for a blank.</summary>
    protected abstract IRewardInstance? GetSingleRewardInstance();

    /// <summary>A single find is not wrapped.</summary>
    protected override IRewardInstance? GetRewardInstance()
    {
        // The joined reward is made when a second find turns up. Draws of A, blank and B give a
        // joined reward of A and B; A and two blanks give A itself.
        IRewardInstance? first = null;
        MultiRewardInstance? all = null;
        // An amount of 0 or below makes no draw and gives null.
        for (var left = GetAmount(); left > 0; left--)
        {
            if (GetSingleRewardInstance() is not { } reward)
                continue;
            if (first == null)
                first = reward;
            else
                (all ??= new MultiRewardInstance([first])).AddReward(reward);
        }
        // Null if all draws were blank, which CreateReward turns into an empty reward.
        return all ?? first;
    }
}
