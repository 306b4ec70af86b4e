/*
 * Opens research windows in a running match, from the board and by an event over the map, and
 * checks that a single press of the back key returns the player to the map.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Research;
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

    /// <summary>
    /// The second window is raised while the first is still open. Since one press of the back key
    /// then leaves no window at all, the second must have replaced the first and not been stacked
    /// on it.
    /// </summary>
    [Fact]
    public void A_research_over_the_map_takes_the_place_of_the_last_one_and_of_the_turn_buttons()
    {
        Host.StepSeconds(1);
        var player = (ATechPlayer)Rules.World.CurrentPlayer!;
        var turnButtons = Host.Find("MainUI/Turn")!.Require<CanvasGroup>();
        foreach (var research in player.ResearchTree.ResearchItems.Take(2))
        {
            MapEvents.Raise(new ShowResearchWindowEvent(player, research.Preset!));
            Host.StepSeconds(1);
            Assert.Equal(0, turnButtons.Alpha);
        }

        Host.Press(Key.Back);
        Host.StepSeconds(1);
        Assert.Equal((null, 1f), (VevIvaz.WindowManager.GetTopWindow(), turnButtons.Alpha));
    }
}
