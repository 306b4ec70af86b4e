/*
 * Checks when a daily gift can be claimed, which one it is, and how the calendar window hands it
 * over. The first tests ask the manager directly while SetTime moves the clock; the later ones
 * open the window through OpenOn, click, and compare gold and the index of the next gift. That
 * index counts from 0 while the names in the window count from 1, so day 3 is found at "Day4".
 * Gold sums start from the 500 the player already owns.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Shop;
using Tavu.Adverts;
using Tavu.Services;
using Xunit;

namespace Larkmere.Tests.Gifts;

/// <summary>A gift for each day on which the player comes.</summary>
public sealed class CalendarTests : LevelFixture
{
    /// <summary>
    /// Two hours before midnight, so that the wait for the first gift and the wait for the next day
    /// can be told apart.
    /// </summary>
    private static readonly DateTime Start = new(2026, 3, 1, 22, 0, 0);
    private const string Week = "WindowLayer/Calendar/Frame/Body/Days/";

    protected override DateTime? StartTime => Start;

    private static DailyRewardManager Calendar => AGame.Service<DailyRewardManager>();
    private static int Gold => Owned("CurrencyGold");

    [Fact]
    public void The_first_gift_comes_soon_the_next_at_midnight_and_a_missed_day_waits()
    {
        var badge = Assets.Load<GlobalNotificationHolder>("NotesCalendar")!;
        Assert.Equal((0, false), (badge.TotalNotificationsCount, Calendar.CanClaimReward));
        SetTime(Start.AddMinutes(16));
        Assert.Equal((1, true), (badge.TotalNotificationsCount, Calendar.CanClaimReward));
        Assert.NotNull(Calendar.TryClaimCurrentReward(doubledReward: false));
        // The second claim on the same day gives null and leaves the index alone.
        Assert.Null(Calendar.TryClaimCurrentReward(doubledReward: false));

        SetTime(Start.Date.AddDays(1).AddSeconds(-2));
        Assert.False(Calendar.CanClaimReward);
        SetTime(Start.Date.AddDays(1).AddSeconds(1));
        Assert.True(Calendar.CanClaimReward);
        // Days without a visit skip nothing and start nothing anew: after nine days it is still
        // the second gift.
        SetTime(Start.AddDays(9));
        Assert.Equal((1, true), (Calendar.CurrentDailyRewardIndex, Calendar.CanClaimReward));
    }

    /// <summary>
    /// The claim lies 400 days ahead of the clock that is set back. The wait is not those 400 days,
    /// for one day after the old start the next gift is free.
    /// </summary>
    [Fact]
    public void A_clock_that_is_set_back_asks_for_a_day_of_patience_at_most()
    {
        SetTime(Start.AddDays(400));
        Assert.NotNull(Calendar.TryClaimCurrentReward(doubledReward: false));
        SetTime(Start);
        Assert.False(Calendar.CanClaimReward);
        SetTime(Start.AddDays(1));
        Assert.True(Calendar.CanClaimReward);
    }

    [Fact]
    public void When_all_is_given_the_last_week_comes_again()
    {
        // There are 28 gifts, 0 to 27. From day 28 on the last seven repeat: 34 gives 27, and 35
        // is back at 21.
        Assert.Equal([21, 27, 21], new[] { 28, 34, 35 }.Select(day => Calendar.DailyRewards.ToList().IndexOf(Calendar.GetRewardForDay(day))));
    }

    [Fact]
    public void A_leaf_is_torn_off_once_and_the_gift_is_there_though_the_game_ends_in_that_moment()
    {
        OpenOn(day: 0);
        Host.Click(Week + "Day1/Today/Paper/Take");
        // Only two frames pass, far less than the second other tests wait, and then the game
        // starts from the files as they are. The gift must therefore be saved with the click and
        // not when the window has finished.
        Host.Step(2);
        Assert.Equal((600, 1), (Gold, Calendar.CurrentDailyRewardIndex));
        RestartFrom(ReadFiles());
        Assert.Equal((600, 1, false), (Gold, Calendar.CurrentDailyRewardIndex, Calendar.CanClaimReward));
    }

    [Fact]
    public void The_bard_doubles_a_gift()
    {
        var bard = new Bard();
        AGame.RegisterService<IAds>(bard);
        OpenOn(day: 3);
        Host.Click(Week + "Day4/Today/Paper/Double");
        // No video plays; the test itself sends the result, with the placement name the calendar
        // listens for. The gift of 150 comes twice.
        bard.OnRewardedVideoResultSignal.Dispatch("DailyRewardDouble", true);
        Host.StepSeconds(2);
        Assert.Equal((500 + 2 * 150, 4), (Gold, Calendar.CurrentDailyRewardIndex));
        // There is nothing more to do.
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
    }

    [Fact]
    public void A_song_over_the_view_of_four_weeks_doubles_the_gift_of_today()
    {
        var bard = new Bard();
        AGame.RegisterService<IAds>(bard);
        OpenOn(day: 10);
        Host.Click("WindowLayer/Calendar/Frame/Body/Month");
        Host.StepSeconds(2);
        Assert.Equal(28, Host.Find("CalendarMonth/Frame/Body/List/Days")!.Require<Tavu.View.RowList>().Rows.Count());
        // Doubling from the month view pays today's gift, 2 x 300, and moves the index by one
        // only.
        Host.Click("CalendarMonth/Frame/Body/Twice");
        bard.OnRewardedVideoResultSignal.Dispatch("DailyRewardDouble", true);
        Host.StepSeconds(2);
        Assert.Equal((500 + 2 * 300, 11), (Gold, Calendar.CurrentDailyRewardIndex));
    }

    [Fact]
    public void The_chest_of_the_seventh_day_is_opened_and_then_the_next_week_begins()
    {
        OpenOn(day: 6);
        Host.Click(Week + "Day7/Today/Paper/Take");
        Host.StepSeconds(1);
        Assert.Equal("WindowClaim", VevIvaz.WindowManager.GetTopWindow()!.WindowDefinition!.ID);
        // Closing the chest's window leaves no calendar behind, so the week has to be opened again
        // to see that its first leaf now says 8.
        VevIvaz.WindowManager.CloseWindow("WindowClaim");
        Host.StepSeconds(1);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        OpenWeek();
        Assert.Equal("8", Host.Find(Week + "Day1/Leaf/Day")!.Require<Engine.Ui.Text>().Value);
    }

    /// <summary>
    /// Sets the index, counted from 0, directly in the save data and moves on a day so that this
    /// gift can be claimed, before the window is opened.
    /// </summary>
    private void OpenOn(int day)
    {
        SaveData.ApplicationData.CurrentDailyRewardIndex = day;
        SetTime(Start.AddDays(1));
        OpenWeek();
    }

    private void OpenWeek()
    {
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<Tavu.View.Window.WindowDefinition>("WindowCalendar"));
        Host.StepSeconds(1);
    }

    private void SetTime(DateTime time)
    {
        // UTC keeps midnight the same on every machine. The frames that follow let the game notice
        // the new time before a test looks.
        Host.SetNow(time, TimeZoneInfo.Utc);
        Host.Step(12);
    }
}
