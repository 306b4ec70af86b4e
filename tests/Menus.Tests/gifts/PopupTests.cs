/*
 * Checks what opens by itself on the isles' screen, and in which order. The first test takes a
 * bare task queue apart; the others prepare progress or time, arrive with ComeHome and compare the
 * open windows. The helpers wait for a fixed time after each step, as popups come only some frames
 * after the screen is reached or a window is closed. The last two tests cover the rating gift and
 * the chosen level.
 */
using Analytics;
using Engine.Ui;
using Larkmere.Tests.Levels;
using Shop;
using Newtonsoft.Json;
using Tavu.Services;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Gifts;

/// <summary>What greets the player on the isles: one thing after the other, and nothing over anything else.</summary>
public sealed class PopupTests : PlayedLevelFixture
{
    private static readonly DateTime Start = new(2026, 3, 1, 12, 0, 0);

    /// <summary>
    /// Names of the tasks in the order they ran. The tasks of the first test write here, and it is
    /// cleared between the two runs.
    /// </summary>
    private readonly List<string> _ran = [];

    protected override DateTime? StartTime => Start;

    private static int Gems => Owned("CurrencyGems");

    private string Chosen => Host.Find("Canvas/Chapters/Title/About")!.Require<Text>().Value;
    private IEnumerable<Transform> LevelButtons => Host.Find("Canvas/Chapters/Levels/LevelRow")!.Transform.Children;

    /// <summary>
    /// Low numbers run first, and equal ones in the order they were added. The first run stops at
    /// "0", so "0 too" and "5" are not reached; the second run begins again from the front and also
    /// repeats what had already run.
    /// </summary>
    [Fact]
    public void Tasks_run_by_their_priority_and_one_that_breaks_off_leaves_the_others_for_the_next_run()
    {
        var queue = DataAsset.Make<TaskQueue>("Queue");
        // The tasks read this variable when they run, so setting it to false later changes how "0"
        // ends.
        var breaksOff = true;
        foreach (var (name, priority) in new[] { ("5", 5), ("-10", -10), ("0", 0), ("0 too", 0) })
            queue.AddTask(new Task(priority, task =>
            {
                _ran.Add(name);
                (name == "0" && breaksOff ? task.InterruptQueueSignal : task.TaskFinished).Dispatch();
            }));
        // Stands between "0 too" and "5". Its exception is logged, and "5" still runs.
        queue.AddOnceTask(new Task(1, _ => throw new InvalidOperationException("a broken task")));
        Assert.True(queue.TryStartExecution());
        Assert.Equal(("-10 0", false), (string.Join(" ", _ran), queue.IsExecuting));
        breaksOff = false;
        _ran.Clear();
        Host.Expect("a broken task");
        Assert.True(queue.TryStartExecution());
        Assert.Equal(["-10", "0", "0 too", "5"], _ran);
    }

    [Fact]
    public void The_calendar_opens_by_itself_once_and_not_over_another_window()
    {
        ComeHome();
        Assert.Empty(Windows);
        ChangeScreen("EquipmentView");
        Host.SetNow(Start.AddDays(1), TimeZoneInfo.Utc);
        Host.Step(12);
        // Called without the helper, which would let frames pass: the settings have to be open
        // before the popups get their turn.
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowSettings"));
        Host.StepSeconds(4);
        CloseAll();
        Host.StepSeconds(3);
        // This also shows that the calendar did not open over the settings. CloseAll would have
        // closed it as well, and since it opens only once it would be missing here.
        Assert.Equal("WindowCalendar", Windows);
        CloseAll();
        ChangeScreen("EquipmentView");
        ComeHome();
        Assert.Empty(Windows);
    }

    [Fact]
    public void Who_comes_from_his_first_match_sees_the_isles_first()
    {
        Levels.FinishWorldLevelRun(Levels.CreateEndGameContext(WorldLevelResultType.Won));
        Host.SetNow(Start.AddDays(1), TimeZoneInfo.Utc);
        ComeHome();
        // The gift could be claimed, so its absence is not for want of a gift. The calendar comes
        // only after RunStartCount has gone up.
        Assert.Equal(("", true), (Windows, AGame.Service<DailyRewardManager>().CanClaimReward));
        SaveData.PlayerProfileData.RunStartCount++;
        ChangeScreen("EquipmentView");
        ComeHome();
        Assert.Equal("WindowCalendar", Windows);
    }

    /// <summary>
    /// Within the same session the waiting match is not offered; only a restart brings the
    /// question. Closing it keeps the saved map and lets the calendar follow.
    /// </summary>
    [Fact]
    public void A_match_that_waits_is_offered_after_a_start_and_the_calendar_when_the_player_does_not_want_it()
    {
        ComeHome();
        StartLevel("World01", 0);
        ComeHome();
        Assert.Empty(Windows);
        Restart();
        Host.SetNow(Start.AddDays(1), TimeZoneInfo.Utc);
        ComeHome();
        Assert.Equal("WindowResume", Windows);
        CloseAll();
        Host.StepSeconds(3);
        Assert.Equal(("WindowCalendar", true), (Windows, Levels.HasSavedMap));
    }

    [Fact]
    public void A_won_isle_opens_the_next_one_in_its_turn()
    {
        // Ten completed levels finish the first isle; the second becomes the current one as its
        // window shows.
        SetWon("World01", 10);
        ComeHome();
        Assert.Equal(("WindowNewWorld", "World02"), (Windows, Worlds.CurrentWorld.UniqueID));
        CloseAll();
        Host.StepSeconds(3);
        Assert.DoesNotContain("WindowNewWorld", Windows);
    }

    [Fact]
    public void The_window_of_a_new_isle_closes_when_nobody_says_which()
    {
        ComeHome();
        CloseAll();
        Host.Expect("invalid context World02");
        // A plain string is not the context this window takes, so it logs the message and closes
        // itself.
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowNewWorld"), "World02");
        Host.StepSeconds(2);
        Assert.DoesNotContain("WindowNewWorld", Windows);
    }

    /// <summary>
    /// Each answer pays 20 gems, closing the window included. Only "Rate" marks the game as rated
    /// and leads to the rating window, with or without the wish for a review.
    /// </summary>
    [Theory]
    [InlineData("Buttons/Take", false)]
    [InlineData("Buttons/Rate", true)]
    [InlineData("Buttons/Rate", true, false)]
    [InlineData("../Close", false)]
    public void Whoever_is_asked_for_a_rating_gets_his_gems_once_whatever_he_answers(string answer, bool isRated, bool isReviewWanted = true)
    {
        // Without a page in a store there is no other place for his stars than the game.
        JsonConvert.PopulateObject($$"""{ "UseInAppReview": {{(isReviewWanted ? "true" : "false")}} }""", Assets.Load<RatingRemoteConfigValues>("Rating")!.RemoteConfigData);
        var rating = AGame.Service<RatingManager>();
        SetWon("World01", 10);
        Assert.False(rating.CanShowPlacement(RatingType.Primary));
        SetWon("World02", 4);
        Assert.True(rating.CanShowPlacement(RatingType.Primary));
        var gems = Gems;
        Assert.True(rating.ShowRatingWindow(RatingType.Primary));
        // While one question is pending a second is refused.
        Assert.False(rating.ShowRatingWindow(RatingType.Primary));
        Host.StepSeconds(1);
        Host.Click(answer.StartsWith("..") ? "WindowLayer/RateGift/Frame/Close" : "WindowLayer/RateGift/Frame/Body/" + answer);
        Host.StepSeconds(1);
        // The gems are paid at once, but the process stays pending until the windows are closed.
        Assert.Equal((gems + 20, true), (Gems, rating.PendingRatingProcess));
        CloseAll();
        Host.StepSeconds(1);
        Assert.Equal((isRated, false, false), (SaveData.ApplicationData.RatedApp, rating.PendingRatingProcess, rating.CanShowPlacement(RatingType.Primary)));
        Assert.Equal(isRated ? "WindowRating" : "", Windows);
    }

    /// <summary>A window hides the isles for a while.</summary>
    [Fact]
    public void The_chosen_level_stays_while_the_player_looks_at_a_window()
    {
        SetWon("World01", 4);
        ComeHome();
        // With four levels won the fifth would be next, so "Level 2" can only come from this
        // click.
        LevelButtons.ElementAt(1).GetBelow<Button>()!.Clicked.Invoke();
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowSettings"));
        Host.StepSeconds(1);
        CloseAll();
        Assert.Contains("Level 2", Chosen);

        SetWon("World01", 5);
        ChangeScreen("EquipmentView");
        ChangeScreen("PlayView");
        Assert.Contains("Level 6", Chosen);
        // Leaves the screen again after a short moment instead of the four seconds of ComeHome;
        // the buttons must still end at full size.
        Host.StepSeconds(0.3f);
        ChangeScreen("EquipmentView");
        ComeHome();
        Assert.All(LevelButtons, button => Assert.Equal(1, button.LocalScale.X, 3));
    }

    /// <summary>
    /// Writes the progress directly, without playing a match.
    /// </summary>
    private static void SetWon(string world, int levels)
    {
        World(world).WorldData.Unlocked = true;
        World(world).WorldData.LevelsCompleted = levels;
    }

    private void ComeHome()
    {
        ChangeScreen("PlayView");
        Host.StepSeconds(4);
    }

    /// <summary>
    /// Steps until no next screen is waiting and fails if that does not happen, so callers continue
    /// only after the change is complete.
    /// </summary>
    private void ChangeScreen(string screen)
    {
        VevIvaz.ScreenManager.ChangeScreen(screen);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
    }

    private void CloseAll()
    {
        VevIvaz.WindowManager.CloseAllWindows();
        Host.StepSeconds(0.5f);
    }

    /// <summary>
    /// Inside this class the name hides the Task of System.Threading.Tasks. The action receives the
    /// task itself, so that it can send the signal that ends it or breaks off the queue.
    /// </summary>
    private sealed class Task(int priority, Action<AQueueableTask> run) : AQueueableTask(priority)
    {
        public override void Execute() => run(this);
    }
}
