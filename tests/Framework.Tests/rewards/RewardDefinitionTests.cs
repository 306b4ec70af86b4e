/*
 * Checks how reward definitions turn into rewards: by chance, by weight, in random amounts and
 * from nested lists, and how finished rewards are searched and compared. Draws are repeated some
 * hundred times and held against ranges wide enough that bad luck hardly ever breaks them. Most
 * outcomes are compared as the text from Say, where brackets mark a joined reward.
 */
using Tavu.Rewards;
using Tavu.Rewards.Comparing;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Rewards;

public class RewardDefinitionTests : RewardFixture
{
    /// <summary>
    /// Of 400 draws, 50 percent gives about 200 and a chance of 0.25 about 100; both ranges reach
    /// well over four standard deviations to each side. A weight means something only beside other
    /// weights, so a weighted reward asked by itself never comes.
    /// </summary>
    [Theory]
    [InlineData(RandomMode.WithoutRandom, 0, 400, 400)]
    [InlineData(RandomMode.PercentChance, 100, 400, 400)]
    [InlineData(RandomMode.PercentChance, 50, 150, 250)]
    [InlineData(RandomMode.ZeroToOneChance, 0.25f, 60, 140)]
    [InlineData(RandomMode.ZeroToOneChance, 0, 0, 0)]
    [InlineData(RandomMode.WeightedChance, 5, 0, 0)]
    public void Luck_decides_as_often_as_the_chance_says(RandomMode mode, float probability, int min, int max)
    {
        var definition = GoldFor(probability, mode);

        Assert.InRange(Enumerable.Range(0, 400).Count(_ => definition.TryCreateReward(out var _)), min, max);
        // Skipping the check gives the reward even where the chance is 0.
        Assert.Equal("1 gold", Say(definition.CreateReward(noConditionalCheck: true)));
    }

    [Fact]
    public void One_of_the_weighted_rewards_is_drawn_beside_the_sure_ones()
    {
        // Ale has no random mode and is always there. Of the weighted three exactly one joins it:
        // wood with 3 of 4 parts, about 300 of 400 draws, and the 9 gold of weight 0 never.
        var definition = new MultiRewardDefinition([
            new CurrencyIntRewardDefinition(Ale, 5),
            new CurrencyIntRewardDefinition(Gold, 1, RandomMode.WeightedChance, 1),
            new CurrencyIntRewardDefinition(Wood, 1, RandomMode.WeightedChance, 3),
            new CurrencyIntRewardDefinition(Gold, 9, RandomMode.WeightedChance, 0)]);

        var drawn = Enumerable.Range(0, 400).Select(_ => Say(definition.CreateReward())).CountBy(text => text).ToDictionary();

        Assert.Equal(["[5 ale, 1 gold]", "[5 ale, 1 wood]"], drawn.Keys.Order());
        Assert.InRange(drawn["[5 ale, 1 wood]"], 260, 340);
        // Weights count only in relation to each other, so a lone 0.1 is drawn every time.
        Assert.Equal("[1 gold]", Say(new MultiRewardDefinition(GoldFor(0.1f, RandomMode.WeightedChance)).CreateReward()));
    }

    [Fact]
    public void A_missing_entry_costs_the_player_nothing_else()
    {
        Host.Expect("[MultiRewardDefinition] null reward!");
        Assert.Equal("[1 gold]", Say(new MultiRewardDefinition([null, GoldFor(1, RandomMode.WithoutRandom)]).CreateReward()));
    }

    /// <summary>
    /// One ignores the bounds and gives 1. Linear includes both bounds, and bounds given the wrong
    /// way round, 10 and 0, work like 0 and 10.
    /// </summary>
    [Theory]
    [InlineData(RandomAmountMode.One, 5, 9, 1, 1)]
    [InlineData(RandomAmountMode.Linear, 2, 4, 2, 4)]
    [InlineData(RandomAmountMode.Linear, 4, 4, 4, 4)]
    [InlineData(RandomAmountMode.Normal_60, 10, 0, 0, 10)]
    [InlineData(RandomAmountMode.Normal_999, 0, 10, 1, 9)]
    public void An_amount_lies_between_its_bounds_and_reaches_them(RandomAmountMode mode, int min, int max, int least, int most)
    {
        var definition = new MultiRewardDefinition { RandomAmountMode = mode, Min = min, Max = max };
        var drawn = Enumerable.Range(0, 500).Select(_ => definition.GetAmount()).ToList();

        // For most modes both ends of this range are the same, so the smallest draw has to hit the
        // bound exactly. Normal_999 crowds around the middle, 5: its smallest draw may lie from 1
        // to 4 and its largest from 6 to 9.
        Assert.InRange(drawn.Min(), least, mode == RandomAmountMode.Normal_999 ? 4 : least);
        Assert.InRange(drawn.Max(), mode == RandomAmountMode.Normal_999 ? 6 : most, most);
    }

    [Fact]
    public void A_reward_that_is_drawn_several_times_comes_joined_only_if_there_are_several()
    {
        // Min and Max of 3 mean three draws for each reward, and the ones that give null are left
        // out. One sword comes bare, two come joined, and none gives an empty reward.
        var definition = new SomeTimes { RandomAmountMode = RandomAmountMode.Linear, Min = 3, Max = 3 };
        Assert.Equal("Sword", Say(definition.CreateReward()));
        Assert.Equal("[Sword, Sword]", Say(definition.CreateReward()));
        Assert.IsType<EmptyRewardInstance>(definition.CreateReward());
    }

    [Fact]
    public void Rewards_are_found_inside_others_down_to_a_depth()
    {
        var (deep, near) = (GoldFor(1, RandomMode.WithoutRandom), GoldFor(2, RandomMode.WithoutRandom));
        var definition = new MultiRewardDefinition([new MultiRewardDefinition(deep), near]);

        // Depth 1 covers the definition's own entries, depth 2 also theirs. The search goes level
        // by level: near comes before deep, although deep's parent stands first in the list.
        Assert.Equal([near], definition.RewardDefinitionType<ACurrencyRewardDefinition>(1));
        Assert.Equal([near, deep], definition.RewardDefinitionType<ACurrencyRewardDefinition>(2));

        var reward = Joined(GoldReward(1), Joined(GoldReward(2)));
        Assert.Equal("1 gold", Say(reward.ExtractRewardInstanceType<CurrencyIntRewardInstance>(1)!));
        Assert.Equal("1 gold, 2 gold", Say(reward.ExtractRewardInstanceType<CurrencyIntRewardInstance>()!));
        // Where nothing of the type is found the result is null, not an empty list.
        Assert.Null(reward.ExtractRewardInstanceType<Sword>());
    }

    [Fact]
    public void Rewards_of_one_value_are_equal()
    {
        var comparer = new RewardComparer();
        Assert.True(comparer.Equals(new EmptyRewardInstance(), new EmptyRewardInstance()));
        Assert.True(comparer.Equals(GoldReward(10), GoldReward(10)));
        // The same number is not enough, the currency has to match too. Two swords differ although
        // they are of one type, while two empty rewards count as equal.
        Assert.False(comparer.Equals(GoldReward(10), WoodReward(10)));
        Assert.False(comparer.Equals(GoldReward(10), new CurrencyDoubleRewardInstance(Ale, 10)));
        Assert.False(comparer.Equals(new Sword(), new Sword()));
    }

    /// <summary>Draws one sword, then two, then none.</summary>
    private sealed class SomeTimes : ARandomAmountRewardDefinition
    {
        /// <summary>
        /// Read in threes, one group for each reward: one true, then two, then none. A fourth
        /// reward would find the queue empty and throw.
        /// </summary>
        private readonly Queue<bool> _draws = new([false, true, false, true, false, true, false, false, false]);

        protected override IRewardInstance? GetSingleRewardInstance() => _draws.Dequeue() ? new Sword() : null;
    }
}
