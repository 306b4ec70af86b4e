/*
 * Checks what a finished match pays and what the windows after it show. Two theories ask
 * AfterLevelRewards for the amounts directly; the other tests open a window with an end-of-match
 * context, step the host and read balances or labels. No match is played: LevelManager makes the
 * context, and "with" puts in the world, task or score a case needs. Where a world is involved,
 * its history is written with AddLevelData beforehand, because the pay depends on earlier results.
 */
using Engine.Ui;
using Questboard;
using Tavu.Adverts;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>The first level pays 200 gold and 20 experience.</summary>
public class MatchPayTests : LevelFixture
{
    /// <summary>
    /// A second victory halves the pay and a defeat gives a tenth of it. Larger rewards of 15 add
    /// 15 percent: 200 becomes 230, and the 2 experience of a defeat become 2.3, which is rounded
    /// up to 3.
    /// </summary>
    [Theory]
    [InlineData(WorldLevelResultType.Won, 0, 1, 200, 20)]
    [InlineData(WorldLevelResultType.Won, 15, 1, 230, 23)]
    [InlineData(WorldLevelResultType.Won, 0, 2, 100, 10)]
    [InlineData(WorldLevelResultType.Lost, 0, 0, 20, 2)]
    [InlineData(WorldLevelResultType.Lost, 15, 0, 23, 3)]
    public void A_match_pays_by_its_result(WorldLevelResultType result, int largerRewards, int wins, int gold, int experience)
    {
        var world = World("World01");
        // The victory being paid is itself part of the history, so wins is 1 for a first victory.
        // AddLevelData counts levels from 0 while WorldLevelIndex counts from 1; both mean the
        // same level here.
        for (var i = 0; i < wins; i++)
            world.WorldData.AddLevelData(0, 10, won: true);
        AGame.Service<PlayerAttributesManager>().LocalLargerRewards.SetValueModifier("test", largerRewards, FloatAttributeModifierType.Flat);
        var match = AGame.Service<LevelManager>().CreateEndGameContext(result) with { WorldDefinition = world, WorldLevelIndex = 1 };
        var rewards = AfterLevelRewards.Of(match);
        Assert.Equal((gold, experience), (rewards.Gold.Value, rewards.Experience));
    }

    /// <summary>
    /// A victory straight after a victory pays half, but a defeat in between brings the full 200
    /// back.
    /// </summary>
    [Theory]
    [InlineData("", 200)]
    [InlineData("won", 100)]
    [InlineData("lost", 200)]
    [InlineData("won lost", 200)]
    public void What_a_level_promises_is_what_the_next_victory_pays(string matches, int gold)
    {
        var world = World("World01");
        foreach (var match in matches.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            world.WorldData.AddLevelData(0, 10, won: match == "won");
        // Must be asked before the victory is recorded: OfVictory has to reckon with the coming
        // win itself, whereas Of below expects to find it in the history.
        var promised = AfterLevelRewards.OfVictory(world, 1);
        world.WorldData.AddLevelData(0, 10, won: true);
        var paid = AfterLevelRewards.Of(AGame.Service<LevelManager>().CreateEndGameContext(WorldLevelResultType.Won) with { WorldDefinition = world, WorldLevelIndex = 1 });
        Assert.Equal((gold, promised.Gold.Value, promised.Experience), (paid.Gold.Value, paid.Gold.Value, paid.Experience));
    }

    [Fact]
    public void A_daily_task_pays_gold_and_experience_once_and_shows_both()
    {
        var player = AGame.Service<PlayerManager>();
        var gold = player.GetSoftCurrencyBalance();
        var reward = new MultiRewardInstance { Rewards = { new CurrencyIntRewardInstance("Gold", 50), new ExperiencePointsRewardInstance(7) } };
        var match = AGame.Service<LevelManager>().CreateEndGameContext(WorldLevelResultType.Won) with
        {
            LevelContext = new DailyTaskLevelContext(Assets.Load<DailyTaskDefinition>("TaskSkirmish")!, null),
            TaskReward = reward,
        };
        // The same match object is shown twice. The second opening must leave the balance at gold
        // + 50 and the experience at 7.
        for (var time = 0; time < 2; time++)
        {
            AGame.Service<WindowManager>().OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowAfterEvent")!, match);
            Host.StepSeconds(1);
            Assert.Equal((gold + 50, 7), (player.GetSoftCurrencyBalance(), player.CurrentExperience));
            if (time == 0)
                Assert.Equal(["50", "7"], Numbers("WindowLayer/AfterEvent/Frame/Body/Rewards"));
            // Closed so that the second pass opens the window anew.
            AGame.Service<WindowManager>().WindowDetailInFocus!.WindowController!.CloseWindowImmediately();
            Host.StepSeconds(1);
        }
    }

    [Theory]
    [InlineData(1199, "Not this time")]
    [InlineData(1200, "Goal reached!")]
    public void Who_reaches_the_goal_of_a_daily_task_without_a_victory_is_not_told_that_he_failed(int score, string title)
    {
        // The result is Lost in both cases, so only the score can change the title: 1199 falls one
        // short of the goal and 1200 meets it exactly.
        var match = AGame.Service<LevelManager>().CreateEndGameContext(WorldLevelResultType.Lost) with
        {
            LevelContext = new DailyTaskLevelContext(Assets.Load<DailyTaskDefinition>("TaskSkirmish")!, null),
            TaskScore = score,
        };
        AGame.Service<WindowManager>().OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowAfterEvent")!, match);
        Host.StepSeconds(1);
        Assert.Equal(title, Host.Find("AfterEvent/Frame/Lost/LostName")!.Require<Text>().Value);
    }

    [Fact]
    public void Who_hears_the_bard_is_paid_twice_and_no_third_time()
    {
        var player = AGame.Service<PlayerManager>();
        var gold = player.GetSoftCurrencyBalance();
        // Recorded first so that the match counts as the first victory and pays the full 200.
        World("World01").WorldData.AddLevelData(0, 10, won: true);
        var match = AGame.Service<LevelManager>().CreateEndGameContext(WorldLevelResultType.Won) with { WorldDefinition = World("World01"), WorldLevelIndex = 1 };
        AGame.Service<WindowManager>().OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowAfterLevel")!, match);
        Host.StepSeconds(2);
        // The ordinary pay has arrived before the bard is asked; the song only adds the same
        // amount once more.
        Assert.Equal((gold + 200, 20), (player.GetSoftCurrencyBalance(), player.CurrentExperience));

        Host.Click("AfterLevel/Frame/Body/Rewards/Song/Offered/Double");
        Host.StepSeconds(5);
        // The test reports the end of the advert itself, as watched to the end. The click alone is
        // not what doubles the pay.
        AGame.Service<IAds>().OnRewardedVideoResultSignal.Dispatch("MatchDouble", true);
        // With 40 points the player reaches the next level.
        Assert.Equal((gold + 400, 2, 0, true), (player.GetSoftCurrencyBalance(), player.CurrentLevel, player.CurrentExperience, match.DoubledForAd));
        // With the offer hidden there is nothing left to click for a third payment.
        Assert.False(Host.Find("AfterLevel/Frame/Body/Rewards/Song")!.Active);
        Assert.Equal("+200", Host.Find("AfterLevel/Frame/Body/Rewards/Prizes/Gold/Double/Number")!.Require<Text>().Value);
    }

    [Fact]
    public void A_match_of_the_players_own_making_costs_nothing_and_pays_nothing()
    {
        var player = AGame.Service<PlayerManager>();
        var gold = player.GetSoftCurrencyBalance();
        // The context is used just as it was made, with neither world nor task put in, and that is
        // what leaves the match without pay.
        AGame.Service<WindowManager>().OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowAfterLevel")!, AGame.Service<LevelManager>().CreateEndGameContext(WorldLevelResultType.Won));
        Host.StepSeconds(2);
        Assert.Equal((gold, 0, false), (player.GetSoftCurrencyBalance(), player.CurrentExperience, Host.Find("AfterLevel/Frame/Body/Rewards")!.Active));
    }

    /// <summary>
    /// Reads the labels of the visible tiles in their order in the scene. Hidden tiles are skipped,
    /// so comparing the list also checks how many prizes are shown. A visible tile without a Number
    /// child makes the test fail.
    /// </summary>
    private List<string> Numbers(string path) =>
        [.. Host.Find(path)!.Transform.Children.Where(tile => tile.SceneObject.Active).Select(tile => tile.FindChild("Number")!.SceneObject.Require<Text>().Value)];
}
