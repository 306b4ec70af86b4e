/*
 * Adds chance to a reward definition: CreateReward and TryCreateReward of the base class call
 * ShouldPass, which reads the mode and compares the probability with a random draw.
 */
using Newtonsoft.Json;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>A reward that may be left to chance.</summary>
public abstract class ARandomRewardDefinition : ARewardDefinition, IRandomRewardDefinition
{
    [Authored, JsonProperty("RM")] private RandomMode _randomMode = RandomMode.WithoutRandom;

    /// <summary>In the unit of the mode.</summary>
    [Authored, JsonProperty("P")] private float _probability = 1;

    protected ARandomRewardDefinition() { }

    protected ARandomRewardDefinition(RandomMode randomMode, float probability)
    {
        _randomMode = randomMode;
        _probability = probability;
    }

    public virtual RandomMode RandomMode { get => _randomMode; set => _randomMode = value; }
    public virtual float Probability { get => _probability; set => _probability = value; }

    /// <summary>
    /// WeightedChance fails here because such a reward competes with others: MultiRewardDefinition
    /// collects these, picks one and creates it without this check.
    /// </summary>
    protected override bool ShouldPass() => _randomMode switch
    {
        RandomMode.WithoutRandom => true,
        RandomMode.PercentChance => IsLucky(100),
        RandomMode.ZeroToOneChance => IsLucky(1),
        RandomMode.WeightedChance => false,
        _ => throw new ArgumentOutOfRangeException(nameof(RandomMode), _randomMode, null),
    };

    /// <summary>
    /// A probability at or above the full value passes without a draw. In percent, 25 passes when
    /// the draw from 0 to 100 falls below 25; 0 does not pass.
    /// </summary>
    private bool IsLucky(float certain) => _probability >= certain || GlobalRandom.Range(0f, certain) < _probability;
}
