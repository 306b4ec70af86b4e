/*
 * Checks the arithmetic on currency rewards: merging, multiplying, drawing at random and
 * filtering. Results are mostly compared as the text that Say makes of them, in which a joined
 * reward stands in square brackets and its order counts.
 */
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Rewards;

public class CurrencyRewardTests : RewardFixture
{
    [Fact]
    public void Equal_currencies_are_added_up_at_their_first_place()
    {
        // Gold is 10 + 5 + 2 = 17, the last 2 coming from the nested reward. It stands where gold
        // came first, and the wood moves up out of its nesting.
        var reward = Joined(GoldReward(10), new Sword(), GoldReward(5), Joined(WoodReward(3), GoldReward(2)));
        Assert.Equal("[17 gold, Sword, 3 wood]", Say(reward.FlattenAndSimplifyCurrencies()));
        // A single reward that remains is returned without its wrappers, and nothing at all
        // becomes an empty reward and not null.
        Assert.Equal("8 gold", Say(Joined(Joined(GoldReward(8))).FlattenAndSimplifyCurrencies()));
        Assert.IsType<EmptyRewardInstance>(Joined().FlattenAndSimplifyCurrencies());
    }

    [Fact]
    public void What_is_added_to_a_reward_joins_what_it_has()
    {
        var reward = Joined(GoldReward(10), new CurrencyDoubleRewardInstance(Ale, 0.5));
        // Gold becomes 10 + 0 + 5 and ale 0.5 + 1, both at their old places. Wood and sword are
        // new and go to the end in the order they come; the empty reward leaves no entry.
        reward.SimplifyAndAdd(Joined(GoldReward(0), WoodReward(4), new EmptyRewardInstance(), new CurrencyDoubleRewardInstance(Ale, 1), GoldReward(5), new Sword()));
        reward.SimplifyAndAdd(null);
        Assert.Equal("[15 gold, 1.5 ale, 4 wood, Sword]", Say(reward));
    }

    /// <summary>
    /// 10 × 1.5 = 15 in both cases. The nested 4 becomes 6 only when nested rewards are included.
    /// </summary>
    [Theory]
    [InlineData(false, "[15 gold, [4 wood]]")]
    [InlineData(true, "[15 gold, [6 wood]]")]
    public void Amounts_are_multiplied(bool includeNested, string expected)
    {
        var reward = Joined(GoldReward(10), Joined(WoodReward(4)));
        reward.MultiplyCurrencies(1.5f, includeNested);
        Assert.Equal(expected, Say(reward));
    }

    [Fact]
    public void Random_amounts_are_round_numbers_between_their_bounds()
    {
        // The factor is applied after a whole number from 2 to 4 is drawn, so 25 can never come
        // out. A hundred draws make it all but certain that each of the three amounts turns up.
        var definition = new RandomCurrencyIntRewardDefinition(Gold, 2, 4) { Factor = 10 };
        Assert.Equal(["20 gold", "30 gold", "40 gold"], Enumerable.Range(0, 100).Select(_ => Say(definition.CreateReward())).Distinct().Order());
        Assert.Equal((20, 40), (definition.GetMin(), definition.GetMax()));
        Assert.Equal("5 ale", Say(new RandomCurrencyDoubleRewardDefinition(Ale, 5).CreateReward()));
    }

    [Fact]
    public void One_of_several_currencies_is_picked_by_weight()
    {
        // Weight 0 is never drawn. Gold has 3 of 4 parts, about 300 of 400 draws; the range of 40
        // either way is more than four standard deviations, so chance hardly ever breaks it.
        var definition = new RandomMultiCurrencyRewardDefinition([new(Ale, 0), new(Gold, 3), new(Wood, 1)], 7);
        definition.RandomAmountMode = RandomAmountMode.Linear;
        var drawn = Enumerable.Range(0, 400).Select(_ => Say(definition.CreateReward())).CountBy(text => text).ToDictionary();

        Assert.Equal(["7 gold", "7 wood"], drawn.Keys.Order());
        Assert.InRange(drawn["7 gold"], 260, 340);
        Assert.Throws<ArgumentOutOfRangeException>(() => new RandomMultiCurrencyRewardDefinition().CreateReward());
    }

    [Fact]
    public void An_amount_of_another_kind_is_refused()
    {
        Host.Expect("Cannot assign currency amount of type CurrencyAmountDouble");
        var reward = GoldReward(3);
        // The wrong kind of amount is logged and not thrown, and the reward keeps the one it had.
        reward.CurrencyAmount = Ale.GetEmptyCurrencyAmount();
        Assert.Equal("3 gold", Say(reward));
    }

    [Fact]
    public void Filters_pass_the_currencies_they_are_for()
    {
        var onlyGold = new CurrencyRewardFilter(Tavu.Utils.ListFilterType.Whitelist, Gold);
        var noGold = new CurrencyRewardFilter(Tavu.Utils.ListFilterType.Blacklist, Gold);
        IRewardInstance[] rewards = [GoldReward(1), WoodReward(1), new Sword()];
        // The sword is no currency and passes neither filter, so a blacklist does not let through
        // everything that it fails to name.
        Assert.Equal([true, false, false], rewards.Select(onlyGold.Evaluate));
        Assert.Equal([false, true, false], rewards.Select(noGold.Evaluate));
    }
}
