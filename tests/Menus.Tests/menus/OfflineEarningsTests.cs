/*
 * Moves the clock and checks what the offline earnings pay. The constructor sets the start time,
 * gives the earnings talent level 2 and has the attributes refreshed, so that the manager reckons
 * with the talent. A test then sets a later time and asks the manager for its reward, or opens its
 * window and lets the bard double it. Expected gold is reckoned from EarningsPerHour and not
 * written down, so a change of the rate does not break the tests.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Shop;
using Tavu.Adverts;
using Tavu.Rewards.CurrencyRewards;
using Tavu.TurnBasedGame.Research;
using TalentSystem;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>What gathers while the player is away.</summary>
public class OfflineEarningsTests : LevelFixture
{
    private static readonly DateTime Start = new(2026, 3, 1, 12, 0, 0);
    private readonly Bard _bard = new();

    public OfflineEarningsTests()
    {
        // The clock comes first, so that the refresh below already falls on the start time.
        Host.SetNow(Start, TimeZoneInfo.Utc);
        AGame.RegisterService<IAds>(_bard);
        Assets.Load<TalentDefinition>("TalentOfflineEarnings")!.CurrentLevel = 2;
        AGame.Service<PlayerAttributesManager>().RequestAllAttributesRefresh();
        Host.Step(2);
    }

    private static OfflineEarningsManager Earnings => AGame.Service<OfflineEarningsManager>();

    /// <summary>
    /// Full hours are paid: 0.9 gives none, 5.5 gives 5, and beyond 72 nothing is added, so 500
    /// pays like 72. Materials come to 54 in 72 hours, which is 0.75 an hour; five hours make 3.75,
    /// for which 4 is expected.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 0, 0)]
    [InlineData(5.5f, 5, 4)]
    [InlineData(72, 72, 54)]
    [InlineData(500, 72, 54)]
    public void Gold_comes_by_full_hours_and_materials_with_it_for_three_days(float hours, int paidHours, int materials)
    {
        Host.SetNow(Start.AddHours(hours), TimeZoneInfo.Utc);
        Earnings.TryRecalculateReward();
        // ToDictionary throws if a currency appears twice, so the reward must hold one entry for
        // each. Missing gold counts as 0, and what is not gold is summed as materials.
        var amounts = Earnings.CurrentReward.Rewards.OfType<CurrencyIntRewardInstance>().ToDictionary(reward => reward.CurrencyDefinition!.UniqueID, reward => reward.Value);
        Assert.Equal((paidHours * Earnings.EarningsPerHour, materials), (amounts.GetValueOrDefault("Gold"), amounts.Where(amount => amount.Key != "Gold").Sum(amount => amount.Value)));
    }

    [Fact]
    public void A_clock_that_was_set_back_holds_nothing_up()
    {
        Host.SetNow(Start.AddDays(-100), TimeZoneInfo.Utc);
        // The refresh at the earlier time lets the count begin anew there.
        AGame.Service<PlayerAttributesManager>().RequestAllAttributesRefresh();
        Host.Step(2);
        Host.SetNow(Start.AddDays(-99), TimeZoneInfo.Utc);
        // One day later about 24 hours in seconds must have gathered. Counted from the old start,
        // nothing would come for another 99 days.
        Assert.InRange(Earnings.TotalPlayTime, 23 * 3600, 25 * 3600);
    }

    [Fact]
    public void A_song_doubles_them_and_the_next_time_begins()
    {
        Host.SetNow(Start.AddHours(10), TimeZoneInfo.Utc);
        Host.StepSeconds(1);
        // Ten hours are too few for the window to open by itself, twenty are enough.
        Assert.False(Earnings.TriggerAutoOpen());
        Host.SetNow(Start.AddHours(20), TimeZoneInfo.Utc);
        Assert.True(Earnings.TriggerAutoOpen());
        Host.StepSeconds(1);
        Host.Click("WindowLayer/Earnings/Frame/Body/Double");
        _bard.OnRewardedVideoResultSignal.Dispatch("OfflineDouble", true);
        // The same answer comes twice on purpose; it may pay once. Gold is 500 plus twice the
        // earnings of 20 hours.
        _bard.OnRewardedVideoResultSignal.Dispatch("OfflineDouble", true);
        Host.StepSeconds(1);
        Assert.Equal(500 + 2 * 20 * Earnings.EarningsPerHour, Owned("CurrencyGold"));
        Assert.Equal((false, 0), (Earnings.CanClaim, Earnings.CurrentReward.Rewards.Count));
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
    }
}
