/*
 * Sets the progress of two worlds and opens the window of stage rewards over the play view. The
 * progress is written before the window opens, so that the window is built from it.
 */
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The way over the isles, with a reward that waits.</summary>
public class StageRewardsPicture : PictureFixture
{
    [ScreenFact]
    public void A_reward_waits_on_the_second_isle() => Play("Start", 1600, 900, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { ActiveSceneController: PlayViewController { HasFocus: true } }, 60));
        // The first world has 10 levels won and rewards claimed up to 10, so nothing waits. The
        // second has 8 won but claimed only up to 3, which leaves a reward waiting.
        foreach (var (name, won, claimed) in new[] { ("World01", 10, 10), ("World02", 8, 3) })
        {
            var data = Assets.Load<WorldDefinition>(name)!.WorldData;
            (data.Unlocked, data.LevelsCompleted, data.MaxLevelRewardClaimed) = (true, won, claimed);
        }
        VevIvaz.WindowManager.OpenWindowOnRoot(AGame.Service<StageRewardsManager>().WindowDefinition);
        host.StepSeconds(1);
        Save(host, "StageRewards");
    });
}
