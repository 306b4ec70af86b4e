using Tavu.Timer;

namespace Larkmere.Tests.Modules;

/// <summary>A game with timers, on a day on which the clock can be set.</summary>
public abstract class TimerFixture : GameFixture
{
    protected static readonly DateTime Noon = new(2030, 5, 6, 12, 0, 0);

    protected TimerFixture()
    {
        Host.SetNow(Noon);
        Timers = MakeTimers();
        Follow();
    }

    protected LocalTimerManager Timers { get; private set; }

    /// <summary>What the service has announced, as "Added egg".</summary>
    protected List<string> Told { get; } = [];

    /// <summary>Closes the game and opens it again later.</summary>
    protected void RestartAt(DateTime time)
    {
        Restart();
        Host.SetNow(time);
        Timers = MakeTimers();
        Follow();
    }

    protected void SetNow(double secondsAfterNoon) => Host.SetNow(Noon.AddSeconds(secondsAfterNoon));

    private static LocalTimerManager MakeTimers() => new SceneObject("Timers").Add<LocalTimerManager>();
    private void Follow() => Timers.OnRefreshSignal.AddListener((change, timer) => Told.Add($"{change} {timer?.ID}".TrimEnd()));
}
