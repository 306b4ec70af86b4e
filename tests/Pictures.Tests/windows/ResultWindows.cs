/*
 * Goes from the play view or the events screen into a match and back, and checks what the player
 * then sees. Tests that play a match wait for a settled menu screen, click their way in, wait for
 * WaitingForInputState and only then raise ForceWinGameEvent, which spares them the playing. The
 * two tests of results switch through all languages with the result window open and collect layout
 * problems in one list. The last test stays in the menu and measures what quests and gifts change
 * in the managers.
 */
using Engine.Ui;
using Questboard;
using Map.Rules;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The way from a won match back to the menu, in all languages and shapes of screen. The pictures stay under artifacts/pictures/windows.</summary>
public class ResultWindows : PictureFixture
{
    /// <summary>
    /// The row lost-4x3 hands the victory to player 2; the other rows leave winner at 1. Its shape
    /// differs from 4x3 only in name, which keeps its pictures from overwriting those of the won
    /// match.
    /// </summary>
    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    [InlineData("21x9", 2560, 1080)]
    [InlineData("lost-4x3", 1024, 768, 2)]
    public void The_result_of_a_match_can_be_read(string shape, int width, int height, int winner = 1) => Play("Start", width, height, host =>
    {
        // Both conditions must hold in the same frame: the play view is active and no other screen
        // is waiting to replace it.
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        host.StepSeconds(6);
        Save(host, $"windows/play-{shape}");
        host.Click("Play");
        Assert.True(host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        MapEvents.Raise(new ForceWinGameEvent(winner));
        // This picture has to be taken before the wait below, which ends only when the play view
        // is back in place of the match.
        host.StepSeconds(4.5f);
        Save(host, $"windows/word-{shape}");
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        host.StepSeconds(2);
        List<string> problems = [];
        // The loop runs over a copy of the languages, so setting the language inside it cannot
        // disturb the enumeration.
        foreach (var language in Localization.Languages.ToArray())
        {
            Localization.Language = language;
            host.Step(2);
            Save(host, $"windows/result-{language.Split(' ')[0]}-{shape}");
            // Single also checks that exactly one window is open; with none or two it throws and
            // the test fails.
            problems.AddRange(WindowInspector.Inspect(VevIvaz.WindowManager.OpenedWindows.Single().RootObject!).Select(problem => $"{language}: {problem}"));
        }
        Assert.Empty(problems);
        host.Click("AfterLevel/Frame/Continue");
        host.StepSeconds(2);
        Save(host, $"windows/back-{shape}");
    });

    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    public void A_daily_task_is_played_from_its_card_and_its_result_can_be_read(string shape, int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        GoalWindows.Prepare(host);
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.EVENTS_SCREEN);
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: EventScreenController }));
        host.StepSeconds(1);
        Save(host, $"windows/events-{shape}");
        host.Click("ShortCard/Start/Play");
        Assert.True(host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        MapEvents.Raise(new ForceWinGameEvent(1));
        // A match begun from a card leads back to the events screen, while one begun with Play
        // leads back to the play view.
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: EventScreenController }));
        host.StepSeconds(2);
        List<string> problems = [];
        foreach (var language in Localization.Languages.ToArray())
        {
            Localization.Language = language;
            host.Step(2);
            Save(host, $"windows/task-result-{language.Split(' ')[0]}-{shape}");
            problems.AddRange(WindowInspector.Inspect(VevIvaz.WindowManager.OpenedWindows.Single().RootObject!).Select(problem => $"{language}: {problem}"));
        }
        Assert.Empty(problems);
        host.Click("AfterEvent/Frame/Body/Continue");
        host.StepSeconds(2);
        Save(host, $"windows/events-back-{shape}");
    });

    /// <summary>
    /// The goal of the task is met by score alone while the match goes to player 2. Two windows
    /// follow one another, and both must speak of the goal and not of the defeat.
    /// </summary>
    [ScreenFact]
    public void A_task_that_earned_everything_without_a_victory_says_so_twice() => Play("Start", 1280, 720, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        GoalWindows.Prepare(host);
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.EVENTS_SCREEN);
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: EventScreenController }));
        host.StepSeconds(1);
        host.Click("ShortCard/Start/Play");
        Assert.True(host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        // The score goes straight to the current player before the match is ended. The with
        // expression makes a changed copy worth 100,000, so the score entry held by the manager
        // keeps its own value.
        var match = SceneManager.FindFirst<ClassicGameStateController>()!;
        ((HexPlayer)match.World.CurrentPlayer!).AddScore(match.ScoreManager!.CellExplored with { Value = 100_000 }, 1);
        MapEvents.Raise(new ForceWinGameEvent(2));
        // The order of the pairs is the order in which the windows must appear. Nothing is clicked
        // between them, so the first has to give way by itself while StepUntil waits for the
        // second.
        foreach (var (window, title) in new[] { ("WindowTaskReached", "Lost/Words"), ("WindowAfterEvent", "Lost/LostName") })
        {
            // With no window open SingleOrDefault gives null and the wait goes on; with two open
            // at once it throws.
            Assert.True(host.StepUntil(() => VevIvaz.WindowManager.OpenedWindows.SingleOrDefault()?.WindowDefinition?.ID == window));
            host.StepSeconds(0.8f);
            Save(host, $"windows/task-reached-{window}");
            Assert.Equal("Goal reached!", host.Find(title)!.Require<Text>().Value);
        }
    });

    [ScreenFact]
    public void Quests_and_gifts_are_taken_from_the_play_view() => Play("Start", 1280, 720, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        GoalWindows.Prepare(host);
        // Leaving the play view and coming back brings up the windows that are closed below,
        // before anything is counted.
        ChangeScreen(ScreenIDs.EVENTS_SCREEN);
        ChangeScreen(ScreenIDs.PLAY_SCREEN);
        // The party for the new levels comes before the calendar.
        for (var window = 0; window < 2; window++)
        {
            // Each pass closes what is open and then leaves a second for the next window to come
            // up.
            VevIvaz.WindowManager.CloseAllWindowsImmediately();
            host.StepSeconds(1);
        }
        // Read before the quest is taken, so that its reward can be checked as a difference of
        // 120, whatever the player already owned.
        var gold = AGame.Service<PlayerManager>().GetSoftCurrencyBalance();
        // Three reports of an upgrade complete a quest without any unit being upgraded.
        for (var i = 0; i < 3; i++)
            VevIvaz.Tell(new Questboard.Events.EventQuestboardUnitUpgrade());
        host.StepSeconds(1);
        Save(host, "windows/quest-done");
        Click("QuestDone/Strip");
        Assert.Equal("WindowQuests", VevIvaz.WindowManager.OpenedWindows.Single().WindowDefinition!.ID);
        // Counted just before the click, since other quests may be claimable too. Taking one must
        // lower the number by exactly one, not to zero.
        var waiting = AGame.Service<QuestboardManager>().ActiveQuests.Count(quest => quest.IsClaimable);
        Click("Entries/QuestRow/Take");
        Assert.Equal(waiting - 1, AGame.Service<QuestboardManager>().ActiveQuests.Count(quest => quest.IsClaimable));
        Assert.Equal(gold + 120, AGame.Service<PlayerManager>().GetSoftCurrencyBalance());
        Save(host, "windows/quest-taken");
        Click("Quests/Frame/Close");
        Click("Side/Season");
        // Counted the same way as the quests: one click on Take may use up one gift only.
        var gifts = AGame.Service<BattlePassManager>().CountUnclaimedRewards();
        Click("Steps/SeasonStep/Pass/Take");
        Assert.Equal(gifts - 1, AGame.Service<BattlePassManager>().CountUnclaimedRewards());
        Save(host, "windows/gift-taken");

        // Waits only until no change of screen is pending, without asking which controller has
        // become active, so it serves both screens.
        void ChangeScreen(string screen)
        {
            VevIvaz.ScreenManager.ChangeScreen(screen);
            Assert.True(host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
            host.StepSeconds(1);
        }

        // The pause after each click lets windows open and rewards arrive before the next
        // assertion reads them.
        void Click(string path)
        {
            host.Click(path);
            host.StepSeconds(1.5f);
        }
    });
}
