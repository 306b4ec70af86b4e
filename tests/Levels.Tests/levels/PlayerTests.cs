/*
 * Checks how experience becomes levels and gems, how a delivered table replaces the authored
 * costs, and how rewards are enlarged and claimed. The tests work on PlayerManager and compare its
 * balances with hand-reckoned numbers. Where a restart follows, the same numbers must come back
 * from the saved data.
 */
using Larkmere.Tests.Modules;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Experience, levels and the pay after a match.</summary>
public class PlayerTests : LevelFixture
{
    private const int GemsAtStart = 60;

    /// <summary>
    /// Looked up on each use, so that no test goes on with the manager from before a restart.
    /// </summary>
    private static PlayerManager Player => AGame.Service<PlayerManager>();

    /// <summary>Level 2 asks for 40, 3 for 55, 4 for 70, 5 for 85 more; every fifth level pays 25 gems, all others 10.</summary>
    [Theory]
    [InlineData(39, 1, 39, 0)]
    [InlineData(40, 2, 0, 10)]
    [InlineData(200, 4, 35, 30)]
    [InlineData(250, 5, 0, 55)]
    public void Experience_beyond_a_level_counts_for_the_next(int gained, int level, int left, int gems)
    {
        // 200 points pay for levels 2, 3 and 4 (40 + 55 + 70 = 165) and leave 35, with three times
        // 10 gems. 250 points reach level 5 exactly, whose 25 gems make 55.
        Player.CurrentExperience += gained;
        Assert.Equal((level, left, GemsAtStart + gems), (Player.CurrentLevel, Player.CurrentExperience, Player.GetPremiumCurrencyBalance()));
        Host.Step(2);

        Restart();
        Assert.Equal((level, left, GemsAtStart + gems), (Player.CurrentLevel, Player.CurrentExperience, Player.GetPremiumCurrencyBalance()));
    }

    /// <summary>
    /// An empty table and one with an entry lacking ExpRequired are both refused whole: the valid
    /// 30 is not taken over either, and level 2 still asks for 40.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""[{"ExpRequired":30},{"LevelNumber":3}]""")]
    public void A_table_in_which_a_level_costs_nothing_is_refused(string table)
    {
        var levels = Assets.Load<LevelUpTable>("PlayerLevels")!;
        Host.Expect("Every level must ask for experience");
        RemoteFile.Deliver($$"""{ "PlayerLevels": {{table}} }""");
        Assert.Equal(40, levels.GetRequiredExp(2));
    }

    [Fact]
    public void A_table_from_outside_takes_the_place_of_the_authored_one()
    {
        var levels = Assets.Load<LevelUpTable>("PlayerLevels")!;
        RemoteFile.Deliver("""{ "PlayerLevels": [{"ExpRequired":5},{"ExpRequired":9}] }""");
        // The first entry is the cost of level 2 and also answers for level 1. Levels beyond the
        // table repeat its last entry.
        Assert.Equal([5, 5, 9, 9], new[] { 1, 2, 3, 60 }.Select(levels.GetRequiredExp));
    }

    [Fact]
    public void A_talent_makes_the_pay_larger_but_only_once()
    {
        AGame.Service<PlayerAttributesManager>().LocalLargerRewards.SetValueModifier("talent", 50, FloatAttributeModifierType.Flat);
        var gold = Player.GetSoftCurrencyBalance();
        var paid = Player.ClaimDirectAfterNormalMatchRewardsSilent(25, new CurrencyAmountInt("Gold", 101), out _);
        // Half as much again, rounded up: 37.5 becomes 38 and 151.5 becomes 152.
        Assert.Equal([38, 152], paid.Select(amount => amount.Value));
        Assert.Equal((38, gold + 152), (Player.CurrentExperience, Player.GetSoftCurrencyBalance()));

        // Amounts already shown to the player are paid as they are; adding the talent here would
        // count it twice. 152 + 100 gives the 252 below.
        Assert.Equal([1, 100], Player.ClaimShownAfterMatchRewardsSilent(1, new CurrencyAmountInt("Gold", 100), out _).Select(amount => amount.Value));
        Assert.Equal(gold + 252, Player.GetSoftCurrencyBalance());
    }

    [Fact]
    public void Experience_can_be_a_reward_and_is_given_once()
    {
        Assert.True(new ExperiencePointsDefinition(12).TryCreateReward(out var reward));
        using var claimer = new ExperiencePointsRewardClaimer();
        Assert.True(claimer.TryClaim(reward));
        // The same reward object is offered again and must be turned down, leaving the experience
        // at 12.
        Assert.False(claimer.TryClaim(reward));
        Assert.Equal(12, Player.CurrentExperience);
    }
}
