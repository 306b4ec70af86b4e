/*
 * Checks the rewards for levels won on the isles: which state each step has, how the strip of
 * isles follows the list, and how a claim is paid. SetProgress writes levels and claims straight
 * into the world data, so it has to run before a StageRewardsWay is built or the window is opened.
 * Shown turns the steps into short texts and reverses them, since the way lists the last isle
 * first.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Tavu.Services;
using Tavu.Tutorials;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>What the isles give on the way to their last levels.</summary>
public class StageRewardsTests : LevelFixture
{
    [Fact]
    public void Only_the_lowest_open_reward_can_be_taken_and_the_next_one_stands_out()
    {
        SetProgress("World01", won: 10, claimed: 6);
        // Four wins pass the step at 3, yet it is not ready to claim while 1-10 is still open.
        SetProgress("World02", won: 4, claimed: 0);
        var way = new StageRewardsWay(WorldModeDiffType.Normal);
        // Case matters here: "Claimed" is skipped, but "Unclaimed" is not. The fill is the
        // player's way between two steps: (4 - 3) / (6 - 3) gives 0.33.
        Assert.Equal(["1-10 ReadyToClaim", "2-3 NextClaimable", "2-6 Unclaimed here 0.33", "2-10 Unclaimed"], Shown(way).SkipWhile(step => step.EndsWith("Claimed")).Take(4));
        // The current index points to the reward that can be taken, 1-10, and not to the player's
        // place at 2-4.
        Assert.Equal(("2-4", 10), (way.Progress, ((StageRewardsPartItemData)way.Items[way.CurrentIndex]).Definition.LevelsCompletedNeeded));

        SetProgress("World01", won: 10, claimed: 10);
        SetProgress("World02", won: 4, claimed: 3);
        Assert.Equal(["2-6 NextClaimable here 0.33", "2-10 Unclaimed"], Shown(new StageRewardsWay(WorldModeDiffType.Normal)).SkipWhile(step => step.EndsWith("Claimed")).Take(2));
    }

    [Fact]
    public void A_campaign_that_is_won_shows_nothing_as_still_to_come()
    {
        foreach (var world in Worlds.GetWorlds(WorldModeDiffType.Normal))
            SetProgress(world.UniqueID, won: 10, claimed: 10);
        var way = new StageRewardsWay(WorldModeDiffType.Normal);
        // Contains rather than EndsWith, because the step where the player stands has " here" and
        // its fill behind the state.
        Assert.All(Shown(way), step => Assert.Contains("Claimed", step));
        Assert.Equal("12-10", way.Progress);
    }

    [Fact]
    public void The_strip_of_isles_names_the_one_that_is_seen_and_a_tap_leads_to_it()
    {
        var way = new StageRewardsWay(WorldModeDiffType.Normal);
        foreach (var (index, item) in way.Items.Index())
            if (item is StageRewardsPartItemData { World: var world })
                Assert.Same(world, way.GetWorldAt(index));

        VevIvaz.WindowManager.OpenWindowOnRoot(AGame.Service<StageRewardsManager>().WindowDefinition);
        Host.StepSeconds(1);
        var cards = Host.Find("StageRewards/Frame/Body/Isles/Row")!.Require<Tavu.View.RowList>().Rows.Select(card => card.Transform.FindChild("Whole")!).ToList();
        Assert.Equal((1, 0.7f), (cards[0].LocalScale.X, cards[3].LocalScale.X));
        // The button sits on the parent of the part whose scale is read.
        cards[3].Parent!.Require<Button>().Clicked.Invoke();
        Host.StepSeconds(2);
        Assert.Equal((0.7f, 1), (cards[0].LocalScale.X, cards[3].LocalScale.X));
    }

    [Fact]
    public void Taking_a_reward_pays_it_once_and_counts_it_off()
    {
        // Four wins reach the step at 3 but not the next one, so one reward waits.
        SetProgress("World01", won: 4, claimed: 0);
        Host.Step();
        var badge = Assets.Load<GlobalNotificationHolder>("WaitingStageRewards")!;
        Assert.Equal(1, badge.TotalNotificationsCount);

        VevIvaz.WindowManager.OpenWindowOnRoot(AGame.Service<StageRewardsManager>().WindowDefinition);
        Host.StepSeconds(1);
        var ready = Assets.Load<TutorialStoredObjectReference>("RefStageReward")!.GetValue()!.Require<Button>();
        ready.Clicked.Invoke();
        // The second press comes before any frame has passed, and must not pay again.
        ready.Clicked.Invoke();
        Host.StepSeconds(1.5f);
        Host.Click("WindowLayer/Claim/Frame/Body/Ways/Continue");
        Host.StepSeconds(2);
        Assert.Equal((750, 3, 0), (Owned("CurrencyGold"),
            World("World01").WorldData.MaxLevelRewardClaimed, badge.TotalNotificationsCount));
    }

    /// <summary>From the first isle on.</summary>
    private static IEnumerable<string> Shown(StageRewardsWay way) => way.Items.Reverse().OfType<StageRewardsPartItemData>().Select(step =>
        $"{step.World.WorldNumber}-{step.Definition.LevelsCompletedNeeded} {step.State}{(step.IsPlayerHere ? FormattableString.Invariant($" here {step.Fill:0.##}") : "")}");

    /// <summary>
    /// The claimed value is the level of the highest reward taken, not a number of rewards: 3 means
    /// that the step at three levels is paid.
    /// </summary>
    private static void SetProgress(string world, int won, int claimed)
    {
        var data = World(world).WorldData;
        (data.Unlocked, data.LevelsCompleted, data.MaxLevelRewardClaimed) = (true, won, claimed);
    }
}
