/*
 * Checks how often and after which pauses a winner is asked for a rating. The constructor creates
 * a player with every isle finished and a match just won, and takes the popup task out of the
 * screen's queue. IsAskedAfter then moves the clock, runs that task by hand and tells whether the
 * window opened.
 */
using Larkmere.Tests.Levels;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Gifts;

public sealed class RatePauseTests : LevelFixture
{
    private static readonly DateTime Start = new(2026, 3, 1, 12, 0, 0);

    private readonly RateWindowPopup _question;
    /// <summary>
    /// The clock of the test. Each call of IsAskedAfter adds to it, so hours count from the call
    /// before.
    /// </summary>
    private DateTime _now = Start;

    public RatePauseTests()
    {
        _question = Assets.Load<TaskQueue>("PlayPopups")!.Tasks.OfType<RateWindowPopup>().Single();
        for (var isle = 1; isle <= 12; isle++)
            World($"World{isle:00}").WorldData.LevelsCompleted = 10;
        Levels.FinishWorldLevelRun(Levels.CreateEndGameContext(WorldLevelResultType.Won));
    }

    protected override DateTime? StartTime => Start;
    /// <summary>Nobody is asked in the first six minutes.</summary>
    protected override float FrameSeconds => 61;

    [Fact]
    public void Who_wins_is_asked_for_his_stars_ten_times_after_longer_and_longer_pauses()
    {
        Assert.False(IsAskedAfter(0));
        // Six frames of 61 seconds are 366 seconds, just past the 360.
        Host.Step(6);
        Assert.True(IsAskedAfter(0));
        // Each pause is tested half an hour before and after its end: for 6 hours, not after 5.5
        // but after 6.5. The nine pauses and the first question make ten.
        foreach (var hours in new[] { 1, 2, 6, 24, 48, 48, 48, 48, 48 })
        {
            Assert.False(IsAskedAfter(hours - 0.5));
            Assert.True(IsAskedAfter(1));
        }
        Assert.False(IsAskedAfter(1000));
    }

    [Fact]
    public void Who_was_asked_with_a_gift_has_his_pause_too()
    {
        Host.Step(6);
        SaveData.ApplicationData.RateWindowOfferedTimes = 1;
        Assert.False(IsAskedAfter(0));
        Assert.True(IsAskedAfter(1.5));
        SaveData.ApplicationData.RatedApp = true;
        Assert.False(IsAskedAfter(1000));
    }

    private bool IsAskedAfter(double hours)
    {
        Host.SetNow(_now = _now.AddHours(hours), TimeZoneInfo.Utc);
        Host.Step();
        _question.Execute();
        Host.Step();
        var isAsked = IsOpen<RateWindowController>();
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step(2);
        return isAsked;
    }
}
