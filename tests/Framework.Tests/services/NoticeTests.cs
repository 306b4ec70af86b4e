/*
 * Checks which local notifications are planned once the game has been put aside. Each test
 * prepares a currency or timers and calls Leave, which pauses the host and steps it once. Planned
 * then turns the notices into minutes from the current time, keyed by their number.
 */
using Larkmere.Tests.Levels;
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>What the player hears from the game while he is away.</summary>
public class NoticeTests : LevelFixture
{
    /// <summary>
    /// A fixed noon keeps the planned times the same on every run.
    /// </summary>
    protected override DateTime? StartTime => new DateTime(2026, 5, 1, 12, 0, 0);

    private static ITimerManager Timers => AGame.Service<ITimerManager>();

    /// <summary>Minutes from now, by the numbers of the notices.</summary>
    private static Dictionary<string, double> Planned => LocalNotifications.Planned.ToDictionary(notice => notice.Id, notice => Math.Round((notice.Time - Clock.Now).TotalMinutes, 1));

    [Fact]
    public void Who_leaves_hears_when_his_energy_is_back_and_who_is_back_hears_nothing()
    {
        var energy = Assets.Load<CurrencyDefinitionRegenInt>("CurrencyEnergy")!;
        // Three short of full, so the wait is three times the minutes of one unit: at 48 a day
        // that would be 90.
        AGame.Service<ICurrencyManager>().SetCurrency(energy, energy.RegenMax - 3, DirtyFlag.OnEndOfFrame);
        Leave();
        Assert.Equal(3 * 24 * 60 / energy.RegenPerDay, Planned["101"]);
        Assert.Equal("All rested", LocalNotifications.Planned.Single(notice => notice.Id == "101").Title);
        // Coming back must clear the whole plan, not just the energy notice.
        Host.Resume();
        Host.Step();
        Assert.Empty(LocalNotifications.Planned);

        // With nothing left to refill there is no moment to announce.
        AGame.Service<ICurrencyManager>().SetCurrency(energy, energy.RegenMax, DirtyFlag.OnEndOfFrame);
        Leave();
        Assert.DoesNotContain("101", Planned.Keys);
    }

    /// <summary>
    /// Timers 50 minutes apart leave only 106; at 60 apart both are kept.
    /// </summary>
    [Theory]
    [InlineData(300, 250, "106")]
    [InlineData(300, 240, "105 106")]
    public void Of_two_that_come_at_nearly_the_same_time_the_weightier_counts(int season, int quests, string told)
    {
        Timers.CreateTimer("season", TimeSpan.FromMinutes(season));
        Timers.CreateTimer("questsRefill", TimeSpan.FromMinutes(quests));
        Leave();
        Assert.Equal(told, string.Join(' ', Planned.Keys.Where(id => id is "105" or "106").Order()));
    }

    [Fact]
    public void A_new_player_hears_of_his_first_gift_and_of_the_chest_that_opens()
    {
        Timers.CreateTimer("ChestSlot2", TimeSpan.FromHours(2));
        Leave();
        Assert.Equal((15, 120), (Planned["102"], Planned["104"]));
    }

    /// <summary>
    /// The plan is read only after the step that follows the pause.
    /// </summary>
    private void Leave()
    {
        Host.Pause();
        Host.Step();
    }
}
