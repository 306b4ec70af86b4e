/*
 * Clicks through the whole game from the menu into a match and back, by leaving, surrendering or
 * winning. Play starts a match and waits for the human's turn, Leave goes through the settings and
 * their confirmation, and Await waits until a screen has fully changed. The waits between clicks
 * give windows time to open or close.
 */
using Map.Rules;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>The way of a player into a match and back, with the mouse.</summary>
public class MatchSceneTests : StartedGameFixture
{
    public MatchSceneTests()
    {
        Await<PlayViewController>();
        Host.StepSeconds(1.5f);
    }

    protected override float FrameSeconds => 0.05f;

    private static ClassicGameStateController Rules => (ClassicGameStateController)AGame.Service<AGameController>().GameStateController;

    [Fact]
    public void The_back_key_takes_a_selection_back()
    {
        Play();
        // Something must be selected first, since the back key is to undo just that and not to
        // leave the match.
        Rules.SelectCell(Rules.GameWorld.Cells.First(cell => cell.IsRevealed));
        Host.Press(Key.Back);
        Host.Step(2);
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    [Fact]
    public void A_match_that_is_left_waits_for_the_player()
    {
        Play();
        Leave("Leave");
        Await<PlayViewController>();
        Host.StepSeconds(1);
        // The menu offers the waiting match, and a second window has to be answered before it is
        // resumed.
        Host.Click("GoOn");
        Host.StepSeconds(1);
        Host.Click("ResumeWindow/Frame/Body/Answers/Resume");
        AwaitTurn();
    }

    /// <summary>Whoever gives up, even in the middle of an action, is not paid, can do nothing more, and finds no match waiting.</summary>
    [Fact]
    public void Who_surrenders_comes_back_with_nothing()
    {
        var gold = Gold;
        Play();
        // A queued event with a long delay keeps the sequencer busy, so the surrender falls into
        // the middle of an action and must not wait for it.
        Rules.World.MapSequencer.AppendMapEvent(() => { }, delay: 30);
        Rules.WaitForActions();
        Leave("Surrender");
        Assert.IsType<GameOverState>(Rules.GameState);
        // After the surrender the back key must not open a window any more.
        Host.Press(Key.Back);
        Host.StepSeconds(1);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        Await<PlayViewController>();
        Host.StepSeconds(1);
        Host.Click("AfterLevel/Frame/Continue");
        Host.StepSeconds(1);
        // Neither gold nor a saved match is left: what was owned before is unchanged and there is
        // nothing to go on with.
        Assert.Equal((gold, false), (Gold, AGame.Service<LevelManager>().HasSavedMap));
    }

    [Fact]
    public void A_victory_is_paid_once_and_opens_the_next_level()
    {
        var gold = Gold;
        Play();
        MapEvents.Raise(new ForceWinGameEvent(1));
        Host.StepSeconds(1);
        // The victory is raised a second time while the first is being handled; even so 200 gold
        // is paid once and one level is completed.
        MapEvents.Raise(new ForceWinGameEvent(1));
        Await<PlayViewController>();
        Assert.False(AGame.Service<LevelManager>().HasSavedMap);
        Host.StepSeconds(3);
        Host.Click("AfterLevel/Frame/Continue");
        Host.StepSeconds(3);
        Assert.Equal((gold + 200, 1), (Gold, AGame.Service<WorldManager>().CurrentWorld.WorldData.LevelsCompleted));
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
    }

    [Fact]
    public void One_match_after_the_other_leaves_nothing_behind()
    {
        List<(int Listeners, int Objects)> left = [];
        for (var match = 1; match <= 4; match++)
        {
            Play();
            MapEvents.Raise(new EndTurnClickedEvent());
            // A full round with the rivals is played before the victory, so that what their turn
            // creates is part of the count too.
            Assert.True(Host.StepUntil(() => Rules.World.TurnNumber == 2 && Rules.GameState is WaitingForInputState, 300), "The turn does not come back");
            MapEvents.Raise(new ForceWinGameEvent(1));
            Await<PlayViewController>();
            Host.StepSeconds(3);
            Host.Click("AfterLevel/Frame/Continue");
            Host.StepSeconds(5);
            Assert.Equal(match, AGame.Service<WorldManager>().CurrentWorld.WorldData.LevelsCompleted);
            List<Transform> objects = [];
            // Inactive objects count as well, as one that is merely hidden would still be left
            // behind.
            SceneManager.FindAll(objects, inactive: true);
            // Taken back in the menu after each match. Listeners or objects that a match leaves
            // would make these pairs grow from one to the next.
            left.Add((VevIvaz.EventAggregator.GetNumberOfHandlers(), objects.Count));
        }
        // The first victory opens features that listen from then on.
        Assert.Single(left.Skip(1).Distinct());
    }

    private static int Gold => AGame.Service<PlayerManager>().GetSoftCurrencyBalance()!.Value;

    private void Play()
    {
        Host.Click("Play");
        AwaitTurn();
    }

    private void Leave(string button)
    {
        Host.Click("Canvas/Settings");
        Host.StepSeconds(1);
        Host.Click("Settings/Frame/Body/Match/" + button);
        Host.StepSeconds(1);
        Host.Click("Confirm/Frame/Body/Right");
        Host.StepSeconds(1);
    }

    private void AwaitTurn()
    {
        // While the level loads there may be no game controller yet, so the service is tried for
        // and not demanded.
        Assert.True(Host.StepUntil(() => AGame.TryGetService(out AGameController? game) && game.GameStateController.GameState is WaitingForInputState, 120));
        Host.StepSeconds(3);
    }

    /// <summary>
    /// The controller alone is not enough: only without a next screen is the change over, and
    /// clicks reach the screen that is meant.
    /// </summary>
    private void Await<T>() => Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: T }, 60));
}
