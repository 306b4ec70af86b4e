/*
 * Checks how the season pass moves on by kills and skipped steps, pays its gifts and its bonus
 * bank, and changes with the clock. Beat sends kills through the running match, so a test must
 * call StartLevel before it. Wait and Return move the time, and the expected values show what the
 * season keeps over that. The manager is looked up again at each use, so no test holds one from
 * before a restart.
 */
using Currency;
using Larkmere.Tests.Modules;
using Questboard;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Quests;

public class SeasonTests : QuestFixture
{
    private static BattlePassManager Season => AGame.Service<BattlePassManager>();

    [Fact]
    public void Beaten_enemies_lead_from_step_to_step()
    {
        // The first step asks for 24 kills, so the 23 below stop one short of it.
        Assert.Equal((1, 30, 24, false), (Season.CurrentTier, Season.MaxTier, Season.CurrentTargetKilledEnemies, Season.HasSeenLatestSeason));
        StartLevel("World01", 2);
        Beat(23);
        Assert.Equal((1, 23), (Season.CurrentTier, Season.CurrentKilledEnemies));
        // A kill by player 2 leaves the count at 23.
        Beat(1, player: 2);
        Assert.Equal(23, Season.CurrentKilledEnemies);
        // Surplus kills carry over: 23 + 4 = 27, less the 24 of the first step, leaves 3 towards
        // the 26 of the second.
        Beat(4);
        Assert.Equal((2, 3, 26), (Season.CurrentTier, Season.CurrentKilledEnemies, Season.CurrentTargetKilledEnemies));
        EndTurn();
        RestartAndResume("World01", 2);
        Beat(1);
        Assert.Equal((2, 4), (Season.CurrentTier, Season.CurrentKilledEnemies));
    }

    [Fact]
    public void Maps_of_the_players_own_making_and_daily_tasks_bring_the_season_nothing()
    {
        // The quest hears three events, one under each kind of saved progress, and counts two. The
        // season gets its two kills only after the progress was replaced, and counts neither.
        StartLevel("World01", 2);
        var quest = Find("QuestEnemyKilledWeekly");
        Raise(new Questboard.Events.EventQuestboardEnemyKilled());
        SaveData.ApplicationData.SavedProgress = new ProgressSaveData(new DailyTaskLevelContext(Assets.Load<DailyTaskDefinition>("TaskSkirmish")!, null));
        Beat(1);
        Raise(new Questboard.Events.EventQuestboardEnemyKilled());
        SaveData.ApplicationData.SavedProgress = default;
        Beat(1);
        Raise(new Questboard.Events.EventQuestboardEnemyKilled());
        Assert.Equal((0, 2), (Season.CurrentKilledEnemies, quest.CurrentCount));
    }

    [Fact]
    public void After_the_last_step_the_bank_fills()
    {
        StartLevel("World01", 2);
        // From step 1, 29 skips reach step 30, where the target becomes the 150 of the bank.
        for (var tier = 1; tier < 30; tier++)
            Season.SkipTier();
        Assert.Equal((30, 0, 150), (Season.CurrentTier, Season.BonusBankBuffer, Season.CurrentTargetKilledEnemies));
        // The kills fill one bank step and the skip another, which together make 100.
        Beat(150);
        Season.SkipTier();
        Assert.Equal((100, 2, 0), (Season.BonusBankBuffer, Season.CurrentBonusBankTier, Season.CurrentKilledEnemies));

        // The bank pays in several materials, so the test compares the sum over all of them and
        // not a single pocket.
        var materials = GlobalData.Get<CurrencyDefinitions>().Definitions.Where(currency => currency.AssetName.StartsWith("Material")).Select(currency => currency.AssetName).ToList();
        var before = materials.Sum(Owned);
        var claimer = AGame.Service<IGlobalCurrencyClaimer>();
        // Without the claimer the payment fails, and the bank must then still hold its 100. Once
        // the claimer is back, the first claim pays and the second finds nothing to take.
        AGame.UnregisterService(claimer);
        Host.Expect("Unable to claim all rewards");
        Assert.False(Season.TryClaimBonusBank());
        Assert.Equal(100, Season.BonusBankBuffer);
        AGame.RegisterService(claimer);
        Assert.True(Season.TryClaimBonusBank());
        Assert.False(Season.TryClaimBonusBank());
        Assert.Equal(before + 100, materials.Sum(Owned));
    }

    [Fact]
    public void A_gift_is_taken_once_and_only_when_its_step_is_reached()
    {
        var gold = Owned("CurrencyGold");
        Assert.Equal(2, Season.CountUnclaimedRewards());
        // One claim of three succeeds: the second repeats the first, and the third asks for step 2
        // while the season stands at 1. So gold rises by 110 once and the open gifts fall from 2
        // to 1.
        Assert.True(Season.TryClaimTierReward(1, PremiumRewardType.Free));
        Assert.False(Season.TryClaimTierReward(1, PremiumRewardType.Free));
        Assert.False(Season.TryClaimTierReward(2, PremiumRewardType.Free));
        Assert.Equal((gold + 110, 1), (Owned("CurrencyGold"), Season.CountUnclaimedRewards()));
        Return(TimeSpan.FromMinutes(1));
        Assert.False(Season.TryClaimTierReward(1, PremiumRewardType.Free));
        Season.SkipTier();
        Assert.True(Season.TryClaimTierReward(2, PremiumRewardType.Free));
    }

    /// <summary>
    /// The test begins on 3 March 2025, so 20150 days back is 1 January 1970, where a clock without
    /// a set date may start. The 31 days forward lie beyond the 28 of the season.
    /// </summary>
    [Theory]
    [InlineData(31)]
    [InlineData(-20150)]
    public void A_start_with_a_wrong_clock_costs_no_season(int days)
    {
        Season.SkipTier();
        Assert.True(Season.TryClaimTierReward(2, PremiumRewardType.Free));
        Return(TimeSpan.FromDays(days));
        // Under the wrong date the pass looks fresh, with step 1 and two open gifts. The true
        // season must not be overwritten by that, because the way back has to show step 2 and its
        // claimed gift again.
        Assert.Equal((1, 2), (Season.CurrentTier, Season.CountUnclaimedRewards()));
        Return(TimeSpan.FromDays(-days));
        Assert.Equal((2, 3, true), (Season.CurrentTier, Season.CountUnclaimedRewards(), Season.GetTierRewardClaimed(2, PremiumRewardType.Free)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_next_season_begins_anew_at_its_hour(bool isClosed)
    {
        // Counted from 6 January, the third one begins on 3 March, on which the test begins.
        Assert.Equal((3, "UniversalSeason3"), (Season.CurrentSeasonIndex, Season.CurrentSeasonID));
        Season.SkipTier();
        Season.TryClaimTierReward(1, PremiumRewardType.Free);
        SaveData.BattlepassData.BonusBankBuffer = 50;
        Season.HasSeenLatestSeason = true;
        // From 6 January to 3 March are 56 days, two seasons of 28 each. The current one is nine
        // hours old when the test begins, so that much is taken off.
        var left = TimeSpan.FromDays(28) - TimeSpan.FromHours(9);
        Wait(left - TimeSpan.FromSeconds(10));
        Assert.Equal((3, 2), (Season.CurrentSeasonIndex, Season.CurrentTier));
        // The change may fall into a pause of three days or into the running game, where 12
        // seconds after a wait that ended 10 short lead 2 seconds past it.
        if (isClosed)
            Return(TimeSpan.FromDays(3));
        else
            Wait(TimeSpan.FromSeconds(12));
        // Step and seen mark start over, while the 50 in the bank are carried into the new season.
        Assert.Equal((4, 1, false, 50), (Season.CurrentSeasonIndex, Season.CurrentTier, Season.HasSeenLatestSeason, Season.BonusBankBuffer));
        // One more than the 2 of a fresh season with an empty bank.
        Assert.Equal(3, Season.CountUnclaimedRewards());
        Assert.True(Season.SeasonTimer.IsRunning);
    }

    [Fact]
    public void A_season_from_outside_comes_before_the_usual_one_and_everybody_has_more_energy()
    {
        Assert.Equal(5, Energy.RegenMaxChange);
        RemoteFile.Deliver("""
            { "Seasons": [{ "id": "Lanterns", "index": 7, "start": { "_dateTime": "2025-03-01" }, "expiration": { "_dateTime": "2025-03-05" },
              "tiers": [{ "tier": 1, "reqKills": 3, "freeRew": { "$type": "crcIRewDef", "UID": "Gold", "V": 5 } }],
              "bankCrcs": [{ "Crc": "MaterialArcher", "MinWgh": 0, "MaxWgh": 0 }, { "Crc": "MaterialSailor", "MinWgh": 2, "MaxWgh": 2 }] }],
              "SeasonEnergy": { "maxInc": 8, "perHourInc": 48, "curr": "EnergyRegen" } }
            """);
        // The delivered values are read only after this return, and its season, from 1 to 5 March,
        // covers the day of the test.
        Return(TimeSpan.FromMinutes(1));
        Assert.Equal(("Lanterns", 7, 1, 8, 48), (Season.CurrentSeasonID, Season.CurrentSeasonIndex, Season.MaxTier, Energy.RegenMaxChange, Energy.RegenPerDayChange));
        SaveData.BattlepassData.BonusBankBuffer = 50;
        // Equal lower and upper weights leave nothing to chance: 50 * 0 / 2 = 0 for the archer and
        // 50 * 2 / 2 = 50 for the sailor.
        Assert.Equal([0, 50], ((IMultiRewardInstance)Season.GetCurrentBonusBankReward()).Rewards.Cast<CurrencyIntRewardInstance>().Select(share => share.Value));
        // Two days later the delivered season has run out and number 3 is back, but the raised
        // energy limit does not end with it.
        Wait(TimeSpan.FromDays(2));
        Assert.Equal((3, 8), (Season.CurrentSeasonIndex, Energy.RegenMaxChange));
    }

    private static HexCurrencyDefinitionOverridableRegenInt Energy => Assets.Load<HexCurrencyDefinitionOverridableRegenInt>("CurrencyEnergy")!;

    private static void Beat(int enemies, int player = 1)
    {
        // The player must own a unit, or First throws. The same unit stands in for both sides of
        // the kill, as only its owner matters here.
        var unit = Match.GameWorld.Players[player].GetOwnedEntitiesOfType<ABaseUnit>()!.First();
        for (var i = 0; i < enemies; i++)
            Match.MapEventAggregator!.Trigger(new UnitAddKillEvent(unit, unit));
    }
}
