using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>From "Play" to the first turn, with a player who cannot wait.</summary>
public class WayIntoMatchTests : StartedGameFixture
{
    public WayIntoMatchTests() =>
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController { HasFocus: true }, 60));

    [Fact]
    public void Once_a_match_is_paid_nothing_comes_between()
    {
        Host.StepSeconds(1);
        Host.Click("Play");
        var news = Assets.Load<WindowDefinition>("WindowSimpleInfo")!;
        while (VevIvaz.ScreenManager.NextScreenName == null)
        {
            Assert.Null(VevIvaz.WindowManager.OpenWindowOnRoot(news));
            Host.Press(Key.Back);
        }
        // One that slips in while the screen changes goes with it.
        VevIvaz.WindowManager.OpenWindowOnRoot(news);
        Assert.True(Host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState, 60));
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        Assert.True(VevIvaz.ScreenManager.ActiveSceneController!.HasFocus);
        Host.Press(Key.Back);
        Assert.Single(VevIvaz.WindowManager.OpenedWindows);
    }
}
