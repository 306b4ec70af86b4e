/*
 * Checks the screen manager through whole changes of screen: the order of calls and signals,
 * preloading and keeping, failures, and the interplay with windows. Most tests use Go to finish a
 * change, and call ChangeScreen directly when something must happen on the way. Results are read
 * from the recorded steps, the loaded scenes and the state of the active controller. Host.Expect
 * names a message that the test causes on purpose.
 */
using Engine.Ui;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Views;

public class ScreenManagerTests : ScreenFixture
{
    [Fact]
    public void Both_screens_hear_of_a_change_in_its_order()
    {
        Go("A", 7, " with a gift", " and another");
        Assert.Equal("A hidden, A initialized, A shown, A prepared with a gift, A opened, A focused, A ready", TakeHeard());

        // The signals are written into the same list as the screens' own steps, so one text shows
        // how they interleave.
        Screens.OnNewScreenShownSignal.AddListener(screen => Heard.Add("signal shown " + screen.ScreenName));
        Screens.OnScreenStartChangingSignal.AddListener(names => Heard.Add($"signal {names.OldScreenName} to {names.NewScreenName}"));
        Screens.OnOldScreenHiddenSignal.AddListener(screen => Heard.Add("signal hidden " + screen.ScreenName));
        Screens.OnScreenChangedSignal.AddListener(name => Heard.Add("signal changed " + name));
        Go("B");
        // The old screen is told first that it closes, but stays visible until the new one is
        // initialized, shown and prepared. Focus leaves "A" before "B" is prepared, and reaches
        // "B" only once it is opened.
        Assert.Equal(
            "A closing, A ending, B hidden, B initialized, B shown, A unfocused, B prepared, signal shown B, signal A to B, "
            + "signal hidden A, A hidden, B opened, B focused, B ready, signal changed B", TakeHeard());
        // The scene of "A" is unloaded after the change is reported, which takes further steps.
        Host.Step(2);
        Assert.Null(SceneManager.Find("A"));
        Assert.Equal("B", SceneManager.Active.Name);
    }

    [Fact]
    public void One_change_runs_at_a_time()
    {
        Assert.True(Screens.ChangeScreen("A"));
        // While "A" is on its way a second request is refused, not queued.
        Assert.False(Screens.ChangeScreen("B"));
        Host.StepUntil(() => Screens.NextScreenName == null);
        Assert.Equal("A", Screens.CurrentScreenID);
        Host.Expect("Screen name is null or empty");
        Assert.False(Screens.ChangeScreen(""));
    }

    [Theory]
    [InlineData(ScreenPreloadType.StoreOnFirstLoad, true, true)]
    [InlineData(ScreenPreloadType.Preload, true, true)]
    [InlineData(ScreenPreloadType.UnloadOnExit, true, false)]
    [InlineData(ScreenPreloadType.StoreOnFirstLoad, false, false)]
    public void A_screen_stays_loaded_only_if_its_mode_and_the_player_want_it(ScreenPreloadType mode, bool playerWants, bool stays)
    {
        // This setting is static and shared by all managers, so the test states the value it
        // needs.
        ScreenManager.PreloadUserTurnedOn = playerWants;
        Keep("A", mode);
        Go("A");
        Go("B");
        Host.Step(2);
        Assert.Equal(stays, SceneManager.Find("A") != null);
        // Only the return to "A" matters from here. A kept screen is not initialized again, but it
        // becomes ready like a fresh one.
        Heard.Clear();
        Go("A");
        Assert.Equal(!stays, Heard.Contains("A initialized"));
        Assert.Contains("A ready", Heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Screens_that_stay_are_made_ready_unseen_while_the_player_only_looks(bool playerWants)
    {
        ScreenManager.PreloadUserTurnedOn = playerWants;
        Keep("B", ScreenPreloadType.StoreOnFirstLoad);
        Keep("C", ScreenPreloadType.UnloadOnExit);
        new SceneObject("Quiet").Add<QuietPreloading>().Home = "A";
        Go("A");
        Host.StepSeconds(0.3f);
        // Preloading waits for a while of quiet: nothing is loaded after 0.3 seconds, and "B" is
        // there after 2.3 if the player wants it.
        Assert.DoesNotContain("B initialized", Heard);
        Host.StepSeconds(2);
        Assert.Equal(playerWants, Heard.Contains("B initialized"));
        // "C" would be unloaded on leaving anyway, so it is not loaded ahead.
        Assert.Null(SceneManager.Find("C"));
        Assert.DoesNotContain("B shown", Heard);
        Go("B");
        Assert.Contains("B ready", Heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_begins_to_save_memory_gets_that_of_the_kept_screens_back(bool isOnTheWay)
    {
        Keep("A", ScreenPreloadType.StoreOnFirstLoad);
        Keep("B", ScreenPreloadType.StoreOnFirstLoad);
        Go("A");
        Go("B");
        if (isOnTheWay)
            Screens.ChangeScreen("C");
        // Turning the setting off frees the kept screens at once or when the current change ends.
        // Standing on "B", only "A" goes; on the way to "C", "B" is left behind and goes too.
        ScreenManager.PreloadUserTurnedOn = false;
        Host.StepUntil(() => Screens.NextScreenName == null);
        Host.Step(2);
        Assert.Equal((null, isOnTheWay), (SceneManager.Find("A"), SceneManager.Find("B") == null));
        Assert.Contains("A ending", Heard);
        Go("A");
        Assert.Equal("A", Screens.CurrentScreenID);
    }

    [Fact]
    public void Going_to_the_present_screen_gives_a_fresh_copy_of_it()
    {
        Go("A");
        var old = Screens.ActiveSceneController;
        Go("A");
        // The old controller must be gone, although the fresh copy has the same name.
        Assert.False(old.Exists());
        Assert.True(Screens.ActiveSceneController!.HasFocus);
        Assert.Single(SceneManager.Loaded, scene => scene.Name == "A");
    }

    [Fact]
    public void A_screen_that_cannot_be_loaded_leaves_the_player_where_he_is()
    {
        Go("A");
        TakeHeard();
        Host.Expect("Nowhere");
        var changed = false;
        Screens.OnScreenChangedSignal.AddListener(_ => changed = true);
        // Go succeeds here because the failed change also ends with no next screen; the checks
        // below prove that "A" remained, visible and without a changed signal.
        Go("Nowhere");
        Assert.False(changed);
        Assert.Equal("A", Screens.CurrentScreenID);
        Assert.True(Screens.ActiveSceneController!.IsVisible);
        Go("B");
        Assert.Contains("B ready", Heard);
    }

    [Theory]
    [InlineData("initialized")]
    [InlineData("prepared")]
    [InlineData("opened")]
    public void An_error_in_a_screen_does_not_keep_the_player_from_leaving(string step)
    {
        Go("A");
        Host.Expect("The test fails here");
        Host.Expect("Couldn't load screen [B]");
        // Set only after "A" has opened, since the failure applies to all recording screens, and
        // cleared again before going to "C".
        RecordingScreen.FailsIn = step;
        Go("B");
        RecordingScreen.FailsIn = "";
        Go("C");
        Host.Step(2);
        Assert.Equal("C", Screens.CurrentScreenID);
        // Neither "A" nor the broken "B" may remain loaded.
        Assert.Equal(["C"], SceneManager.Loaded.Select(scene => scene.Name).Where(name => name != ""));
    }

    [Fact]
    public void Screens_loaded_ahead_are_there_before_the_first_change()
    {
        Keep("C", ScreenPreloadType.Preload);
        // A screen that cannot be preloaded must not hold up the others or the first change.
        Keep("Nowhere", ScreenPreloadType.Preload);
        Host.Expect("Nowhere");
        Go("A");
        Assert.True(Screens.Preloaded);
        // "C" is hidden and initialized before anything of "A" exists, and it is not shown.
        Assert.Equal("C hidden, C initialized, A hidden", string.Join(", ", Heard.Take(3)));
        Go("C");
        Assert.Single(SceneManager.Loaded, scene => scene.Name == "C");
    }

    [Fact]
    public void The_back_key_and_the_focus_belong_to_the_windows_while_there_are_any()
    {
        Go("A");
        TakeHeard();
        Host.Press(Key.Back);
        Host.Step(2);
        // The window signals are sent by hand, without a real window. Only the first back key
        // reaches the screen; the second comes while a window has the focus.
        Windows.OnWindowEventSignal.Dispatch(WindowEventType.Opening, null);
        Host.Press(Key.Back);
        Host.Step(2);
        Windows.OnWindowEventSignal.Dispatch(WindowEventType.AllClosed, null);
        Assert.Equal("A back, A unfocused, A focused", TakeHeard());
    }

    [Theory]
    [InlineData(ScreenOcclusionMode.NoAction)]
    [InlineData(ScreenOcclusionMode.Hide)]
    public void A_kept_screen_that_was_left_behind_a_window_is_seen_again(ScreenOcclusionMode mode)
    {
        Keep("A", ScreenPreloadType.StoreOnFirstLoad);
        Go("A");
        var screen = Screens.ActiveSceneController!;
        screen.OcclusionMode = mode;
        Windows.OnViewOcclusionChangeSignal.Dispatch(true);
        Assert.Equal(mode == ScreenOcclusionMode.NoAction, screen.IsVisible);
        Go("B");
        // The window closes while "A" is kept out of sight, so "A" must not stay hidden as if it
        // were still covered when the player returns.
        Windows.OnViewOcclusionChangeSignal.Dispatch(false);
        TakeHeard();
        Go("A");
        Assert.Equal("B closing, B ending, A shown", string.Join(", ", Heard.Take(3)));
    }

    [Fact]
    public void Whoever_is_on_the_way_to_a_screen_cannot_choose_another()
    {
        Write("scenes/Hall.xml", """
            <scene><object name="Screen"><RecordingScreen/></object><object name="Camera"><Camera Orthographic="true" OrthographicSize="4.5"/></object>
              <object name="Hall" rect="center 0 0 900 900"><Canvas/><ScreenRootCanvasBehaviour/>
                <object name="Door" rect="center 0 0 200 200"><Panel/><Button/><ChangeScreenButton ScreenID="B"/></object>
              </object>
            </scene>
            """);
        // Keeping the hall means the second visit meets the same door, which shows whether it was
        // released after the first.
        Keep("Hall", ScreenPreloadType.StoreOnFirstLoad);
        Go("Hall");
        Windows.BottomUI!.Require<Canvas>().Order = 10;
        Host.Expect("Nowhere");
        // A failed change must leave the door usable, which the click below relies on.
        Go("Nowhere");

        Host.Click("Hall/Door");
        Assert.Equal("B", Screens.NextScreenName);
        // During a change the door cannot be clicked at all, and the back key that follows is not
        // passed to the screen either.
        Assert.Throws<InvalidOperationException>(() => Host.Click("Hall/Door"));
        Host.Press(Key.Back);
        Host.StepUntil(() => Screens.NextScreenName == null);
        Assert.Equal("B", Screens.CurrentScreenID);
        Assert.DoesNotContain("Screen back", Heard);
        Go("Hall");
        Host.Click("Hall/Door");
        Assert.Equal("B", Screens.NextScreenName);
    }

    [Fact]
    public void A_window_that_closes_on_a_way_that_leads_nowhere_gives_the_focus_back()
    {
        Go("A");
        Windows.OnWindowEventSignal.Dispatch(WindowEventType.Opening, null);
        Screens.ChangeScreen("Nowhere");
        Host.Expect("Nowhere");
        // The window closes while the change is still running. When that change fails, "A" has to
        // have the focus again although nothing new was opened.
        Windows.OnWindowEventSignal.Dispatch(WindowEventType.AllClosed, null);
        Host.StepUntil(() => Screens.NextScreenName == null);
        Assert.True(Screens.ActiveSceneController!.HasFocus);
    }

    [Theory]
    [InlineData("BaseWindowController", 0)]
    [InlineData("LastingWindow", 2)]
    public void Windows_go_with_their_screen_unless_one_asks_to_stay(string last, int remaining)
    {
        Write("templates/Note.xml", "<object name='Note' rect='fill 0 0 0 0'><BaseWindowController/></object>");
        Write("templates/Last.xml", $"<object name='Last' rect='fill 0 0 0 0'><{last}/></object>");
        Go("A");
        Open("Note");
        Open("Last");
        Screens.ChangeScreen("B");
        // Opened before the change has finished, so windows opened on the way are covered as well.
        Open("Note");
        Assert.True(Host.StepUntil(() => Screens.NextScreenName == null));
        Assert.Equal(remaining, Windows.OpenedWindows.Count);
        Assert.Equal(remaining == 0, Screens.ActiveSceneController!.HasFocus);

        void Open(string template)
        {
            var definition = DataAsset.Make<WindowDefinition>(template);
            definition.ResourcePath = template;
            Assert.NotNull(Windows.OpenWindowOnRoot(definition));
        }
    }

    [Fact]
    public void All_screens_can_be_let_go_even_while_the_player_is_on_the_way_to_one()
    {
        Keep("A", ScreenPreloadType.StoreOnFirstLoad);
        Go("A");
        Go("B");
        Screens.ChangeScreen("C");
        var isDone = false;
        // At this point "A" is kept, "B" is being left and "C" is coming; the callback may run
        // only when all of them are dealt with.
        Screens.UnloadManager(() => isDone = true);
        Assert.True(Host.StepUntil(() => isDone));
        Host.Step();
        Assert.DoesNotContain(SceneManager.Loaded, scene => scene.Name != "");
        // The manager can be used again after everything was unloaded.
        Go("A");
        Assert.Contains("A ready", Heard);
    }
}

/// <summary>Stays when the screen below it changes.</summary>
public sealed class LastingWindow : BaseWindowController
{
    /// <summary>
    /// The window test reaches this class by its name in a template.
    /// </summary>
    public override bool OutlivesScreen => true;
}
