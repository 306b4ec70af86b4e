/*
 * Starts a match from the menu with the wheel talent switched on, hands it to autoplay and waits
 * for turn 3. In one case autoplay begins at once, in the other after four seconds, when the wheel
 * is already open and the test has to spin and leave it by hand.
 */
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>A player may let others play before the wheel has come, or below it.</summary>
public class AutoplayWheelTests : StartedGameFixture
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(4, true)]
    public void The_match_goes_on_without_the_player(float secondsBefore, bool hasWheel)
    {
        var talent = Assets.Load<BoolPlayerAttribute>("AttrLuckyWheel")!;
        // The talent is set before Play is clicked, so that the match starts with it.
        talent.DefaultValue = true;
        talent.Recalculate();
        Await(() => VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController { HasFocus: true });
        Host.StepSeconds(1);
        Host.Click("Play");
        Await(() => AGame.IsServiceRegistered<AStrategyAutoplayManager>());
        Host.StepSeconds(secondsBefore);
        AGame.Service<AStrategyAutoplayManager>().SetAutoplayMode(AStrategyAutoplayManager.AutoplayModeType.Continuous);
        Host.StepSeconds(5);
        if (hasWheel)
        {
            Host.Click("Spin");
            Host.StepSeconds(7);
            Host.Click("Leave");
        }
        Await(() => SceneManager.FindFirst<AGameStateController>()!.World.TurnNumber == 3);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);

        // A wait that reaches its limit of 300 fails the test.
        void Await(Func<bool> test) => Assert.True(Host.StepUntil(test, 300));
    }
}
