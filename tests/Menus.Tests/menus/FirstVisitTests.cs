using Xunit;

namespace Larkmere.Tests.Menus;

public class FirstVisitTests : StartedGameFixture
{
    [Fact]
    public void A_tap_is_for_the_screen_that_is_seen_while_another_gets_ready()
    {
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        var screens = VevIvaz.ScreenManager;
        Assert.True(screens.PreloadNext());
        Host.Click("OwnMap");
        Assert.True(Host.StepUntil(() => screens is { CurrentScreenID: "CustomMap", NextScreenName: null }));
    }
}
