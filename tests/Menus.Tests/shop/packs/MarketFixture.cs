/*
 * Gives shop tests a fixed start on the clock and short ways to open windows, press buttons and
 * pay. Open and Press let a second pass, so that a test can go on with the result at once. TakeIt
 * confirms at the counter, which a purchase must have opened before.
 */
using Larkmere.Tests.Levels;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>Base of tests that buy at the test counter.</summary>
public abstract class MarketFixture : LevelFixture
{
    /// <summary>A Saturday.</summary>
    protected static readonly DateTime Start = new(2026, 3, 7, 10, 0, 0);

    protected override DateTime? StartTime => Start;

    protected static int OpenedWindows(string name) => VevIvaz.WindowManager.OpenedWindows.Count(window => window.WindowDefinition!.ID == name);

    protected void Open(string window, object? context = null)
    {
        Assert.NotNull(VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>(window), context));
        Host.StepSeconds(1);
    }

    protected void Press(string path)
    {
        Host.Click("WindowLayer/" + path);
        Host.StepSeconds(1);
    }

    protected void TakeIt() => Press("TestCounter/Frame/Body/Buttons/Take");

    /// <summary>Closes the windows, and comes back at another time.</summary>
    protected void ComeBack(DateTime time)
    {
        // Windows go before the clock jumps, so none of them lives through the change of time; a
        // test that needs one open sets the clock itself.
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.SetNow(time, TimeZoneInfo.Utc);
        Host.StepSeconds(1);
    }
}
