/*
 * Checks the rules of TalentManager without its screen: the order and prices of levels, their
 * effect on the player's attributes, the weights that steer the choice, the badge, and the talents
 * of rivals. Tests either buy through GetTalentForUpgrade and UpgradeTalent or set CurrentLevel on
 * the definitions to reach a state at once. Attributes and badge are read after a step of the host
 * wherever a purchase or a change of gold comes just before.
 */
using Analytics;
using Larkmere.Tests.Levels;
using TalentSystem;
using Tavu.Services;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Talents;

/// <summary>Levels of talents cost 100 gold, then 20 more each; a player of level 3 may have 4 of them.</summary>
public sealed class TalentTests : LevelFixture
{
    private static TalentManager Talents => AGame.Service<TalentManager>();
    private static GlobalNotificationHolder Badge => Assets.Load<GlobalNotificationHolder>("BadgeTalents")!;

    [Fact]
    public void The_first_levels_follow_their_order_and_each_is_told()
    {
        List<string> told = [];
        // Name and price are written down as each purchase is announced, so the list shows the
        // order as well as the costs.
        VevIvaz.EventAggregator.Register<EventPurchaseCompleted>(bought => told.Add($"{bought.PurchaseName} {bought.CurrencySpent!.Value}"));
        // The next talent is asked for anew in each round, because the answer depends on the
        // levels bought so far. The sixth costs 100 + 5 * 20 = 200.
        for (var i = 0; i < 6; i++)
            Talents.UpgradeTalent(Talents.GetTalentForUpgrade()!);

        Assert.Equal(["1_WealthyCitiesTalent 100", "1_StartingCoinsTalent 120", "1_DefenseSkillTalent 140", "1_OfflineEarningsTalent 160", "1_LuckyWheelTalent 180", "1_StepAheadTalent 200"], told);
        Assert.Equal(6, Talents.TotalLevel);
    }

    [Fact]
    public void What_was_learnt_works_at_once_and_after_a_restart()
    {
        for (var i = 0; i < 6; i++)
            Talents.UpgradeTalent(Talents.GetTalentForUpgrade()!);
        // The six purchases already hold one level of DefenseSkill, so this is its second, and the
        // 3 expected below belongs to two levels.
        Talents.UpgradeTalent(Talent("DefenseSkill"));
        Host.Step();
        AssertWorks();

        // The same checks again, now with attributes that the restarted game has to build from
        // what was saved.
        Restart();
        AssertWorks();

        static void AssertWorks()
        {
            var attributes = AGame.Service<PlayerAttributesManager>();
            // The hero's gift on top.
            Assert.Equal((3, 3 + 2.2f), (attributes.GetAttributeCollectionForLocalPlayer().DefenseSkill, attributes.GetAttributeCollectionForLocalPlayer().WealthyCities));
            Assert.Equal((10, true, true), (attributes.LocalOfflineEarnings.TotalValue, attributes.LocalLuckyWheel.CurrentValue, attributes.LocalStepAhead.CurrentValue));
        }
    }

    [Fact]
    public void Later_levels_help_those_who_lag_behind()
    {
        // Talents with fewer than six levels end up full, and the rest stand at 6. AttackPower
        // then falls to 3, so the others lead by three levels, where the weight is 0, and thirty
        // draws can give only one name.
        foreach (var talent in Talents.AllTalents)
            talent.CurrentLevel = Math.Min(talent.MaxLevel, 6);
        Talent("AttackPower").CurrentLevel = 3;
        Assert.Equal(["TalentAttackPower"], Enumerable.Range(0, 30).Select(_ => Talents.GetTalentForUpgrade()!.AssetName).Distinct());

        foreach (var talent in Talents.AllTalents)
            talent.CurrentLevel = talent.MaxLevel;
        // The host is told of the message before the call that brings it about. With all talents
        // full there is nothing to choose, so null comes back; 93 is the sum of their highest
        // levels.
        Host.Expect("No talent for upgrade selected!");
        Assert.Null(Talents.GetTalentForUpgrade());
        Assert.Equal((93, false), (Talents.TotalLevel, Talents.CanUpgradeTalents));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0.666f)]
    [InlineData(2, 0.331f)]
    [InlineData(3, 0)]
    public void Who_is_ahead_is_less_likely_to_rise(int lead, float weight)
    {
        // The argument 2 below is the level from which the lead is measured, so a lead of 1 means
        // level 3. The weight drops by about a third for each level and reaches 0 at three.
        Talent("AttackPower").CurrentLevel = 2 + lead;
        Assert.Equal(weight, Talent("AttackPower").CalculateWeight(2), 3);
    }

    /// <summary>
    /// Each pair of rows holds the ends of a band. Steps of 20 lead from 100 to 100 + 19 * 20 =
    /// 480, steps of 40 from 600 to 600 + 29 * 40 = 1760, and steps of 80 from 2000 to 2000 + 42 *
    /// 80 = 5360.
    /// </summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(20, 480)]
    [InlineData(21, 600)]
    [InlineData(50, 1760)]
    [InlineData(51, 2000)]
    [InlineData(93, 5360)]
    public void Prices_rise_in_three_bands(int level, int price) =>
        Assert.Equal(price, Assets.Load<TalentsPricingDefinition>("TalentPrices")!.GetPriceForLevel(level, Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!).Value);

    [Fact]
    public void The_badge_counts_what_could_be_learnt_now()
    {
        Assert.Equal((false, 0), (Talents.SystemUnlocked, Badge.TotalNotificationsCount));
        var (player, money) = (AGame.Service<PlayerManager>(), AGame.Service<ICurrencyManager>());
        player.CurrentExperience += player.GetRequiredExp(2) + player.GetRequiredExp(3);
        Talents.CheckSystemUnlocked();
        // A fourth level at 160 would bring the sum to 520, which is more than the purse holds.
        Assert.Equal((true, 3), (Talents.SystemUnlocked, Badge.TotalNotificationsCount)); // 100 + 120 + 140 of 500

        // One coin short of the 220 that two levels cost together, so only the first counts.
        SetGold(219);
        Assert.Equal(1, Badge.TotalNotificationsCount);
        // Gold no longer limits the count here; the four levels allowed at player level 3 do.
        SetGold(100000);
        Assert.Equal(4, Badge.TotalNotificationsCount);
        // One of the four places is now taken, so three remain, and the player must reach level 4
        // before more are allowed.
        Talents.UpgradeTalent(Talents.GetTalentForUpgrade()!);
        Host.Step();
        Assert.Equal((3, 4), (Badge.TotalNotificationsCount, Talents.GetNextLevelAllowingUpgrade()));

        void SetGold(int value)
        {
            // The step after the change lets the badge count again before it is read.
            money.SetCurrency(Assets.Load<CurrencyDefinitionInt>("CurrencyGold"), value, DirtyFlag.Manual);
            Host.Step();
        }
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(10, 10, 10)]
    [InlineData(2000, 60, 60)] // six talents of ten levels
    public void Rivals_learn_as_often_as_their_best_card_has_levels(int level, int least, int most)
    {
        var talents = Talents.GenerateTalentValuePairForAI(level);
        Assert.InRange(talents.GetTotalLevel(), least, most);
        var attack = talents.GetTalentValuePairByID("AttackPowerTalent");
        // The value handed to a rival must be the one that the attribute itself gives for the
        // level drawn, whatever that level is.
        Assert.Equal(((AFloatTalentAttribute)Talent("AttackPower").Attribute).GetValue(attack.Level), attack.Value);
    }

    /// <summary>
    /// The sign comes from the attribute and not from the level: at level 3 one talent reads as a
    /// rise and three as a fall. At level 0 there is no sign at all.
    /// </summary>
    [Theory]
    [InlineData("DefenseSkill", 3, "+")]
    [InlineData("AmazingScientists", 3, "-")]
    [InlineData("EffectiveArmy", 3, "-")]
    [InlineData("GreatArchitects", 3, "-")]
    [InlineData("AmazingScientists", 0, "0%")]
    public void What_makes_things_cheaper_reads_as_a_fall(string talent, int level, string start) =>
        Assert.StartsWith(start, ((AFloatTalentAttribute)Talent(talent).Attribute).Describe(level));

    private static TalentDefinition Talent(string name) => Assets.Load<TalentDefinition>("Talent" + name)!;
}
