/*
 * Turns the random mode and probability of a reward into a chance from its mode, and shows it as a
 * percentage and a toggle. The result stays in NormalizedProbability and IsRandomTurnedOff, where
 * listeners to OnDisplayChanged can read it. The derived display runs the same steps first and
 * then writes how often the reward is drawn, through a FloatMinMaxDisplay.
 */
using Engine.Ui;
using Tavu.Rewards.Interface;
using Tavu.StateControls.Toggle;

namespace Tavu.Rewards;

/// <summary>Shows how likely a reward is.</summary>
public class RandomRewardDefinitionDisplay : ABaseRewardDefinitionDisplay
{
    [Authored] public Text? ProbabilityText;
    /// <summary>On for rewards that are left to chance.</summary>
    [Authored] public AToggleableBehaviour? ProbabilityToggle;

    private float _normalizedProbability = 1;

    /// <summary>The reward is given for certain.</summary>
    public bool IsRandomTurnedOff { get; private set; }

    /// <summary>0 to 1.</summary>
    public float NormalizedProbability { get => _normalizedProbability; set => SetNormalizedProbability(value); }

    public void SetNormalizedProbability(float value)
    {
        // The value is stored before the event, since listeners read it back from this display. It
        // is not clamped.
        _normalizedProbability = value;
        DispatchDisplayChanged();
    }

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ARandomRewardDefinition;

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        if (rewardDefinition is not ARandomRewardDefinition randomReward)
            return;
        // A percent chance of 25 gives 0.25, and so does a weight of 3 in a total of 12; a weight
        // with a total of 0 gives null.
        var chance = GetChance(randomReward.RandomMode, randomReward.Probability, totalWeight);
        // Must be set before NormalizedProbability, whose setter raises the event at once; a
        // listener would otherwise read the flag of the previous reward.
        IsRandomTurnedOff = chance == null;
        NormalizedProbability = chance ?? 1;
        if (ProbabilityToggle.Exists())
            ProbabilityToggle.State = !IsRandomTurnedOff;
        if (ProbabilityText.Exists())
            ProbabilityText.Value = IsRandomTurnedOff ? "" : GetPercentageFormat(NormalizedProbability * 100);
    }

    /// <summary>
    /// Keeps at most two decimals: 12.5 becomes 12.5% and 33.333 becomes 33.33%.
    /// </summary>
    protected static string GetPercentageFormat(float value) => $"{value:0.##}%".InLanguage();

    /// <summary>Null when there is none, also for a weight without others beside it.</summary>
    private static float? GetChance(RandomMode randomMode, float probability, float totalWeight) => randomMode switch
    {
        RandomMode.WithoutRandom => null,
        RandomMode.PercentChance => probability / 100,
        RandomMode.ZeroToOneChance => probability,
        RandomMode.WeightedChance => totalWeight > 0 ? probability / totalWeight : null,
        _ => throw new ArgumentOutOfRangeException(nameof(randomMode), randomMode, null),
    };
}

/// <summary>Shows also how often a reward is drawn.</summary>
public class RandomAmountRewardDefinitionDisplay : RandomRewardDefinitionDisplay
{
    [Authored] public FloatMinMaxDisplay Display = new();

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ARandomAmountRewardDefinition;

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        // This already raises the event once, before the amount below is written;
        // SetRewardDefinition raises it again when all is done.
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
        if (rewardDefinition is not ARandomAmountRewardDefinition reward)
            return;
        // The bounds are ignored in this mode, so they must not reach the text.
        if (reward.RandomAmountMode == RandomAmountMode.One)
            Display.UpdateDisplay(1);
        else
            Display.UpdateDisplay(reward.Min, reward.Max);
    }
}
