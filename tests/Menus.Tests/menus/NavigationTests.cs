/*
 * Walks between the main screens by the bar at the bottom and checks where a tab leads, what a
 * locked one says, when the locks open and when the bar hides. Tests that need the bar first
 * change to PlayView and call AwaitScreen, which returns when the change is over and the movement
 * has settled. The fixture itself does not start there, so a new test has to do the same.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Questboard;
using TalentSystem;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>The way between the main screens.</summary>
public class NavigationTests : LevelFixture
{
    /// <summary>
    /// The order matters: the first test pairs these names with its list of screens by position.
    /// </summary>
    private static readonly string[] Tabs = ["Shop", "Army", "Play", "Talents", "Events"];

    private SceneObject Bar => Host.Find("BottomUI/Navigation")!;

    [Fact]
    public void Each_tab_leads_to_its_screen_and_stands_out_there()
    {
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        AwaitScreen("PlayView");
        foreach (var (tab, screen) in Tabs.Zip(["ShopView", "EquipmentView", "PlayView", "TalentView", "EventsView"]))
        {
            // Takes the lock off the tab, so the test does not depend on how far the player has
            // come.
            Host.Find($"BottomUI/Navigation/Row/{tab}")!.Require<UIViewSelectButton>().SetButtonLockedOverlayActive(false);
            Host.Click($"BottomUI/Navigation/Row/{tab}");
            AwaitScreen(screen);
            // Compares with a list of one, so a second tab left highlighted fails as well.
            Assert.Equal([tab], Tabs.Where(other => Host.Find($"BottomUI/Navigation/Row/{other}/Chosen")!.Active));
        }
        // From the last tab, Events, the back key returns to the play screen.
        Host.Press(Key.Back);
        AwaitScreen("PlayView");
    }

    [Fact]
    public void A_locked_tab_leads_nowhere_and_says_what_opens_it()
    {
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        AwaitScreen("PlayView");
        AGame.Service<ViewExtensions>().SetTalentsLocked(true);
        Host.Click("BottomUI/Navigation/Row/Talents");
        Host.Step(2);
        // No next screen and the same current one: a change has not even begun.
        Assert.Equal((null, "PlayView"), (VevIvaz.ScreenManager.NextScreenName, VevIvaz.ScreenManager.CurrentScreenID));
        Assert.Equal("Opens at your level 3: win matches for experience", SceneManager.FindFirst<MessageController>()!.GetBelow<Text>()!.Value);
    }

    /// <summary>The words of the locks name these numbers.</summary>
    [Fact]
    public void Talents_open_at_level_3_and_events_with_level_8_of_the_first_isle()
    {
        var (talents, events) = (AGame.Service<TalentManager>(), AGame.Service<GameEventsManager>());
        // Runs twice, just below and just at both limits: level 2 with 7 wins opens neither, level
        // 3 with 8 wins opens both.
        for (var (level, won) = (2, 7); level <= 3; level++, won++)
        {
            SaveData.PlayerProfileData.CurrentPlayerLevel = level;
            for (var i = 0; i < won; i++)
                World("World01").WorldData.AddLevelData(i, turnCount: 10, won: true);
            // The save data is written directly, so both managers are told to look again.
            talents.CheckSystemUnlocked();
            events.CheckSystemUnlocked();
            Assert.Equal((level == 3, won == 8), (talents.SystemUnlocked, events.SystemUnlocked));
        }
    }

    [Fact]
    public void The_bar_leaves_with_its_screen_and_is_there_again_after_a_short_look_elsewhere()
    {
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        AwaitScreen("PlayView");
        var shell = AGame.Service<ViewExtensions>();
        var place = Bar.Transform.LocalPosition;
        shell.SetNavigationVisibility(false);
        // After 0.2 seconds the bar is still on its way out. Calling it back then must bring it to
        // its exact old place, not to where it was interrupted.
        Host.StepSeconds(0.2f);
        shell.SetNavigationVisibility(true);
        Host.StepSeconds(1);
        Assert.Equal((true, place), (Bar.Active, Bar.Transform.LocalPosition));

        VevIvaz.ScreenManager.ChangeScreen("CustomMap");
        AwaitScreen("CustomMap");
        Host.StepSeconds(1);
        Assert.False(Bar.Active);
        // The plate is made invisible by its alpha, while the bar is switched off.
        Assert.Equal(0, Host.Find("BottomUI/PlayerPlate")!.Require<CanvasGroup>().Alpha);
    }

    private void AwaitScreen(string screen)
    {
        // Both conditions are needed: the name of the screen and no further change under way. The
        // screen is also the message of a failure.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null } screens && screens.CurrentScreenID == screen, 30), screen);
        Host.StepSeconds(0.6f);
    }
}
