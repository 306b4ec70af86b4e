using UI.Window;
using Xunit;

namespace Larkmere.Tests.MatchUi;

public class ResearchInMatchTests : OwnMatchFixture
{
    [Fact]
    public void The_back_key_leaves_the_board_at_once_also_while_it_explains_a_research()
    {
        Host.StepSeconds(1);
        Host.Click("MainUI/Above/Research");
        Host.StepSeconds(1);
        SceneManager.FindFirst<ResearchTreeWindowController>()!.ResearchItems![0].HandleOnClick();
        Host.StepSeconds(1);
        Assert.IsType<ResearchWindowController>(VevIvaz.WindowManager.GetTopWindow()!.WindowController);

        Host.Press(Key.Back);
        Host.StepSeconds(1);
        Assert.Equal((null, true), (VevIvaz.WindowManager.GetTopWindow(), Rules.GameState is WaitingForInputState));
    }
}
