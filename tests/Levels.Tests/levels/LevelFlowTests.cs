/*
 * Follows matches from their start in the menu to their result, through the Levels service, the
 * screens and the save files. The constructor notes the names of quest and notification events in
 * _news, and tests compare that list or wait for a notification in it. Many cases first play a
 * turn and return to PlayView, which leaves a saved match to resume, damage or give up. TestTasks
 * and TestTask supply a daily task whose level and reward the tests control.
 */
using System.IO;
using Analytics;
using Questboard;
using Questboard.Events;
using Shop;
using Tavu.View.Notifications;
using Tavu.View.Screen;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>What happens around matches: those that cannot be played, those that are given up, and what their end counts for.</summary>
public class LevelFlowTests : PlayedLevelFixture
{
    /// <summary>
    /// Type names of the events heard, in the order they came; cleared again by tests whose setup
    /// already made news.
    /// </summary>
    private readonly List<string> _news = [];

    public LevelFlowTests()
    {
        Listen<EventQuestboardMatchPlayed>();
        Listen<EventQuestboardNormalMatchWin>();
        Listen<EventQuestboardHardMatchWin>();
        Listen<EventQuestboardEventPlayed>();
        Listen<CustomLocalizedNotificationEvent>();
        ChangeScreen("PlayView");
        // Starting the menu can make news too, so the list is emptied last.
        _news.Clear();
    }

    [Fact]
    public void A_level_without_a_map_leads_back_to_the_menu()
    {
        var level = World("World01").GetLevelDefinition(0);
        // Only this copy of the generator loses its terrain input; the asset stays intact, and the
        // last line of the test starts the same level with it.
        level.MapGenerator = EngineObject.Copy(level.MapGenerator);
        var input = level.MapGenerator.Nodes.First(node => node.Name == "TerrainResult").GetPort("TerrainMapData")!;
        input.Disconnect(input.Connections[0]);
        Host.Expect("Terrain Map is invalid");
        Levels.StartSingleMap(level, "Nowhere");
        AwaitNews();
        Assert.Equal(("PlayView", false), (VevIvaz.ScreenManager.CurrentScreenID, Levels.HasSavedMap));
        Assert.Null(Levels.CurrentLevelContext);
        // A failed start must not stand in the way of the next one.
        StartLevel("World01", 0);
    }

    [Fact]
    public void What_was_paid_for_a_match_that_cannot_be_made_comes_back()
    {
        // Cuts the generator asset itself, because StartClassicMap takes a world and an index and
        // leaves no way to pass in an altered level.
        var input = World("World01").GetLevelDefinition(0).MapGenerator.Nodes.First(node => node.Name == "TerrainResult").GetPort("TerrainMapData")!;
        input.Disconnect(input.Connections[0]);
        Host.Expect("Terrain Map is invalid");
        var gold = AGame.Service<PlayerManager>().GetSoftCurrencyBalance();
        // Only notes a price and takes nothing, so the refund leaves the balance 7 higher than
        // before.
        Levels.NotePaidStart(new CurrencyAmountInt("Gold", 7));
        Levels.StartClassicMap(World("World01"), 0);
        AwaitNews();
        Assert.Equal(gold + 7, AGame.Service<PlayerManager>().GetSoftCurrencyBalance());
    }

    [Fact]
    public void Only_the_first_of_two_clicks_starts_a_match()
    {
        LetTestsPlay(World("World01"), 0);
        Levels.StartClassicMap(World("World01"), 0);
        // This start and the resume below come while the first is still under way; both have to be
        // ignored, so that level 1-1 is the one that opens.
        Levels.StartClassicMap(World("World01"), 1);
        Levels.ResumeCurrentLevel();
        // Two clicks may queue only one wheel: the first attempt takes it and the second finds
        // none.
        Assert.True(Levels.AttemptToDequeuePendingLuckyWheel());
        Assert.False(Levels.AttemptToDequeuePendingLuckyWheel());
        AwaitHuman();
        Assert.Equal("1-1", Levels.CurrentLevelContext!.UniqueID);
    }

    [Fact]
    public void The_game_can_be_left_while_a_map_is_made()
    {
        Levels.StartClassicMap(World("World12"), 9);
        // The game ends before the map could be saved, so the level is still remembered but there
        // is no match to resume. Index 9 appears as 10 in the ID, which counts from 1.
        Restart();
        Assert.Equal("12-10", Levels.CurrentLevelContext!.UniqueID);
        Assert.False(Levels.HasSavedMap);
    }

    [Fact]
    public void A_match_that_cannot_be_opened_leads_back_to_the_menu()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        _news.Clear();
        var match = new SinglePlayerMapData(LevelManager.SaveName);
        // The save itself loads well; without a wallet for player 1 the match fails only while it
        // is being opened.
        match.GamePersistentData.Players[1].PlayerWalletData = null;
        Host.Expect("Exception");

        Levels.StartMap(match);
        AwaitNews();
        // Nothing half open may remain: no overlay, no Dungeon scene and no save that would fail
        // again at the next try.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        Host.StepSeconds(1);
        Assert.False(Levels.HasSavedMap);
        Assert.False(Host.Find("TopUI/LevelLoading")!.Active || Host.Find("TopUI/InputShield")!.Active, "The player is stuck behind an overlay");
        Assert.Null(SceneManager.Find("Dungeon"));
    }

    [Fact]
    public void A_match_whose_files_are_gone_is_not_offered()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        Assert.True(Levels.HasSavedMap);
        // Removes only the files, while the saved progress still names the match, so HasSavedMap
        // cannot go by the progress alone.
        MapDataUtils.DeleteSave(LevelManager.SaveName);
        Assert.False(Levels.HasSavedMap);
        Levels.ResumeCurrentLevel();
        AwaitNews();
        Assert.Equal("PlayView", VevIvaz.ScreenManager.CurrentScreenID);
    }

    [Fact]
    public void A_damaged_match_is_offered_as_long_as_its_copy_is_whole()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        var files = ReadFiles();
        // Flipping a single bit is enough to make decryption fail. The match stays on offer
        // through its copy, until that is damaged as well and nothing is left to fall back on.
        files["GameInProgress.map"][5000] ^= 1;
        RestartFrom(files);
        Host.Expect("Unable to Decrypt");
        Assert.True(Levels.HasSavedMap);
        files[Path.Combine("copies", "GameInProgress.map")][7000] ^= 1;
        RestartFrom(files);
        Host.Expect("Unable to");
        Assert.False(Levels.HasSavedMap);
    }

    [Theory]
    [InlineData("1.0.0.0", true)]
    [InlineData("0.9.7.3", false)]
    public void Matches_of_older_games_are_given_up(string version, bool isPlayable)
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        _news.Clear();
        // Only the version in the progress differs between the two cases; the map files are made
        // the same way.
        SaveData.ApplicationData.SavedProgress = new ProgressSaveData(new WorldLevelContext(World("World01"), 1, Version.Parse(version, null)));
        Assert.Equal(isPlayable, Levels.HasSavedMap);
        // Asking for the saved match is what gives up one that is too old: it then counts as
        // played, hence the one piece of news, and its map can no longer be loaded.
        Assert.Equal(isPlayable ? [] : [nameof(EventQuestboardMatchPlayed)], _news);
        using var match = new SinglePlayerMapData(LevelManager.SaveName);
        Assert.Equal(isPlayable, match.MapDS != null);
    }

    /// <summary>The menu may show another world by the time the result is made.</summary>
    [Theory]
    [InlineData("WorldH04", WorldLevelResultType.Won, "EventQuestboardMatchPlayed EventQuestboardHardMatchWin")]
    [InlineData("World02", WorldLevelResultType.Won, "EventQuestboardMatchPlayed EventQuestboardNormalMatchWin")]
    [InlineData("World02", WorldLevelResultType.Lost, "EventQuestboardMatchPlayed")]
    public void A_result_counts_for_the_world_of_its_match(string world, WorldLevelResultType result, string news)
    {
        StartLevel(world, 4);
        Worlds.SetWorld(World("World09"));
        var runs = new List<EventRunFinished>();
        VevIvaz.EventAggregator.Register<EventRunFinished>(runs.Add);
        var context = Levels.CreateEndGameContext(result);
        // The same context goes through SettleLevel and DeleteSavedLevel, and one more delete
        // follows at the end, yet the run may be reported only once.
        Levels.SettleLevel(context);
        Levels.DeleteSavedLevel(context);

        // StartLevel counts levels from 0 and the report from 1, so 4 becomes 5.
        Assert.Equal((world, 5, World(world).WorldModeDiff), (runs.Single().WorldDefinition!.UniqueID, runs[0].WorldLevelIndex, runs[0].WorldModeDiffType));
        Assert.Equal(news, string.Join(' ', _news));
        Assert.Equal(result == WorldLevelResultType.Won, LevelManager.WonLastPlayedLevelInSession);
        Levels.DeleteSavedLevel(null);
        Assert.Single(runs);
    }

    /// <summary>
    /// The second button answers the confirmation and is null where none is asked. Resuming returns
    /// true, a confirmed drop false and closing null; after a refused confirmation the window stays
    /// open, so no result arrives and the match is kept.
    /// </summary>
    [Theory]
    [InlineData("ResumeWindow/Frame/Body/Answers/Resume", null, true, true)]
    [InlineData("ResumeWindow/Frame/Body/Answers/Drop", "Confirm/Frame/Body/Right", false, false)]
    [InlineData("ResumeWindow/Frame/Body/Answers/Drop", "Confirm/Frame/Body/Left", "none", true)]
    [InlineData("ResumeWindow/Frame/Close", null, null, true)]
    public void A_match_that_waits_is_played_given_up_or_left_waiting(string button, string? sure, object? answer, bool isKept)
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        // Starts as a text that no window returns, to tell a window that is still open from one
        // closed with null.
        object? result = "none";
        AGame.Service<WindowManager>().OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowResume"), new ResumeProgressContext(Levels.CurrentLevelContext, IsWarning: false), closed => result = closed.Result);
        Host.StepSeconds(2);
        // OfType leaves out null, so cases without a confirmation press one button only.
        foreach (var pressed in new[] { button, sure }.OfType<string>())
        {
            Host.Click("WindowLayer/" + pressed);
            Host.StepSeconds(2);
        }
        Assert.Equal((answer, isKept), (result, Levels.HasSavedMap));
    }

    [Fact]
    public void Nobody_can_go_on_with_a_match_that_he_has_given_up_for_another()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        Assert.True(GoOn.Active);
        // No change of screen follows, so the open menu has to notice the loss by itself and hide
        // its button.
        Levels.DeleteSavedLevel(null);
        Assert.False(GoOn.Active);
    }

    [Fact]
    public void The_hand_of_new_players_points_at_the_match_that_waits()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        var start = SceneManager.FindFirst<StartMatchButtonHandEnabler>()!.Transform.FindChild("Hand")!.SceneObject;
        var goOn = GoOn.Transform.Parent!.FindChild("Hand")!.SceneObject;
        // There is a hand at each of the two buttons, and just one shows: at the resume button
        // while a match waits, at the start button once it is gone.
        Assert.Equal((false, true), (start.Active, goOn.Active));
        Levels.DeleteSavedLevel(null);
        Assert.Equal((true, false), (start.Active, goOn.Active));
    }

    [Fact]
    public void Who_gives_up_a_match_for_one_task_may_play_any()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("EventsView");
        // The waiting match is none of the tasks', yet it turns all three cards to Resume; giving
        // it up from one card has to free the other two as well.
        Assert.Equal((3, 0), (Count("Resume"), Count("Start")));
        // The card's button opens the window, the second click drops the match and the third
        // confirms it.
        foreach (var pressed in new[] { "Canvas/Events/Long/LongCard/Resume", "WindowLayer/ResumeWindow/Frame/Body/Answers/Drop", "WindowLayer/Confirm/Frame/Body/Right" })
        {
            Host.Click(pressed);
            Host.StepSeconds(2);
        }
        Assert.Equal((0, 3), (Count("Resume"), Count("Start")));

        static int Count(string button)
        {
            var cards = new List<DailyTaskDisplay>();
            SceneManager.FindAll(cards);
            return cards.Count(card => card.Transform.FindChild(button)!.SceneObject.Active);
        }
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_match_alive()
    {
        StartLevel("World01", 0);
        EndTurn();
        VevIvaz.EventAggregator.Register<EventRunFinished>(_ => throw new InvalidOperationException("a broken quest"));
        // Listeners fail on both ways by which the end of a match is told, the event aggregator
        // and OnLevelFinished. The save has to go all the same, and the quest event for the win
        // must still be heard.
        Levels.OnLevelFinished.AddListener(_ => throw new InvalidOperationException("a broken lesson"));
        Host.Expect("a broken");
        Levels.DeleteSavedLevel(Levels.CreateEndGameContext(WorldLevelResultType.Won));
        Assert.False(Levels.HasSavedMap);
        Assert.Contains(nameof(EventQuestboardNormalMatchWin), _news);
    }

    [Fact]
    public void A_match_of_the_players_own_making_leaves_the_saved_level_alone()
    {
        StartLevel("World01", 0);
        EndTurn();
        ChangeScreen("PlayView");
        var own = Tests.World.GeneratedMatch.Create("C_1");
        CustomMapMenuScreenController.StartClassicGame(own);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "Dungeon", NextScreenName: null }));
        Host.Step();
        // Autoplay, an enemy recruitment and a win would each leave a mark on a level's stats or
        // progress. They happen in the player's own match, so the waiting level must show zero for
        // all three.
        VevIvaz.Tell(new AutoplaySingleTurnUse());
        AGame.Service<AggregativeLevelStatsManager>().RegisterEnemyUnitRecruitment(2);
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        Levels.DeleteSavedLevel(Levels.CreateEndGameContext(WorldLevelResultType.Won));
        ChangeScreen("PlayView");
        Assert.True(GoOn.Active);
        var waiting = SaveData.WorldData.LevelRunAggregativeStats!;
        Assert.Equal((0, 0), (waiting.AmountOfTurnsAutoplayEnabled, waiting.EnemyPlayersAggregativeStats[0].Units));
        Assert.Equal(0, World("World01").WorldData.LevelsCompleted);
        Assert.True(Levels.HasSavedMap);
    }

    /// <summary>
    /// The player's score is 101 in each case: a win counts it in full, a loss counts 71, and a
    /// surrender brings no reward at all.
    /// </summary>
    [Theory]
    [InlineData(WorldLevelResultType.Won, 101)]
    [InlineData(WorldLevelResultType.Lost, 71)]
    [InlineData(WorldLevelResultType.Surrender, null)]
    public void A_daily_task_pays_by_its_score(WorldLevelResultType result, int? countedScore)
    {
        var task = DataAsset.Make<TestTask>("Task");
        task.SaveID = "TaskSkirmish";
        GlobalData.RegisterData(DataAsset.Make<TestTasks>("Tasks"));
        task.Level = World("World02").GetLevelDefinition(0);
        LetTestsPlay(World("World02"), 0);
        Levels.StartDailyTask(task);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "Dungeon", NextScreenName: null }));
        var runs = new List<EventEventFinished>();
        VevIvaz.EventAggregator.Register<EventEventFinished>(runs.Add);
        // Starting raises the task's own count, and the context carries the task's ID in place of
        // one like 2-1.
        Assert.Equal((1, "TaskSkirmish", 15), (task.CurrentStartCount, Levels.CurrentLevelContext!.UniqueID, Match.GameWorld.MapData.MaxTurnsLimit));

        var player = Match.GameWorld.Players[1];
        // Adds only what is missing, since the player may already have points: with 20 there, 81
        // are added and the total is 101.
        player.Score.AddScore("test", 101 - player.GetTotalScore());
        var context = Levels.CreateEndGameContext(result, player);
        Levels.SettleLevel(context);
        Levels.DeleteSavedLevel(context);
        // The cast gives null where there is no reward, which is what the surrender case expects.
        Assert.Equal(countedScore, (runs.Single().RunRewards as ExperiencePointsRewardInstance)?.ExperiencePoints);
        Assert.Same(context.TaskReward, runs[0].RunRewards);
        // A task counts as an event played, and neither as a match nor as a win.
        Assert.Equal([nameof(EventQuestboardEventPlayed)], _news);
    }

    private static SceneObject GoOn => SceneManager.FindFirst<ResumeProgressController>()!.Transform.FindChild("GoOn")!.SceneObject;

    private void Listen<T>() where T : IEvent => VevIvaz.EventAggregator.Register<T>(_ => _news.Add(typeof(T).Name));
    /// <summary>
    /// A notification already in the list ends the wait at once, so clear _news before provoking a
    /// new one.
    /// </summary>
    private void AwaitNews() => Assert.True(Host.StepUntil(() => _news.Contains(nameof(CustomLocalizedNotificationEvent)), 60));

    /// <summary>
    /// Returns only when no next screen is pending, so callers can use the new one right away.
    /// </summary>
    private void ChangeScreen(string name)
    {
        AGame.Service<ScreenManager>().ChangeScreen(name);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
    }
}

/// <summary>Lets save files name tasks.</summary>
public sealed class TestTasks : ADefinitionsTranslator<DailyTaskDefinition>;

/// <summary>Pays a point of experience for each point of score.</summary>
public sealed class TestTask : DailyTaskDefinition
{
    public TestTask() => startPricing = [new AdPrice()];

    /// <summary>
    /// Has to be set before the task is started, as LevelDefinition hands out whatever is held
    /// here.
    /// </summary>
    public LevelDefinition Level { get; set; }
    public override LevelDefinition LevelDefinition => Level;

    public override bool TryGetRewardForWorld(WorldDefinition? world, int score, [NotNullWhen(true)] out IRewardDefinition? reward)
    {
        reward = new ExperiencePointsDefinition(score);
        // Only World01 is paid, although the test takes its level from World02: what counts is the
        // world passed in, not that of the level.
        return world?.UniqueID == "World01";
    }
}
