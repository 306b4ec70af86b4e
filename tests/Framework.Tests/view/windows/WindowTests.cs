/*
 * Drives the window manager through opening, covering, closing, pooling, preloading and failure,
 * with windows built from test templates. Open, Define, Controller and News come from the fixture.
 * The test windows write their callbacks into the shared list Told, and News hands out what was
 * collected and empties it, so a bare News() call discards earlier messages before the step under
 * test. Many tests compare exact message order, so a reordered callback in the manager shows up
 * here. Windows defined with "Moving" need time to pass before they are open or gone, the others
 * finish within the call.
 */
using Tavu.View.Window.ReturnValues;
using Xunit;
using static Tavu.View.Window.WindowDetail;

namespace Larkmere.Tests.Views.Windows;

public class WindowTests : WindowFixture
{
    [Fact]
    public void A_window_that_moves_hears_everything_in_its_order()
    {
        var window = Open(Define("A", "Moving"), "hello");
        // The call returns while the animation still runs, so the window is only Opening and the
        // "open" and "ready" messages must not have come yet.
        Assert.Equal(WindowState.Opening, window!.State);
        Assert.Equal([
            "A: prepare hello", "A: state Opening", "A: opening", "A: event Opening", "A: focus", "A: state Opening", "A: show",
        ], News());

        // Twice the animation's length leaves room for the frames in which it starts and ends.
        Host.StepSeconds(MovingSeconds * 2);
        Assert.Equal(["A: open", "A: state Opened", "A: opened", "A: event Open", "A: ready"], News());

        // This handler is added after opening, yet it must hear the answer 5 before the window's
        // own "closing" message.
        window.OnClosing += (_, answer) => Told.Add($"A: closes with {answer?.Result}");
        Assert.True(Manager.CloseWindow(window, 5));
        Assert.Equal(["A: state Closing", "A: closes with 5", "A: closing", "A: event Closing"], News());

        Host.StepSeconds(MovingSeconds * 2);
        Assert.Equal([
            "A: hide", "A: gone", "A: no focus", "A: state Closing", "A: state Closed", "A: will be destroyed",
            "A: event Closed", "event AllClosed", "A: closed with 5",
        ], News());
    }

    [Fact]
    public void A_window_that_does_not_move_is_open_and_gone_within_the_calls()
    {
        // LoadAndStore makes the window end as Pooled instead of Closed, which is why the list
        // after closing has no "will be destroyed".
        var window = Open(Define("A", keeping: WindowPreloadSetting.LoadAndStore));
        Assert.Equal([
            "A: prepare", "A: state Opening", "A: opening", "A: event Opening", "A: focus", "A: state Opening", "A: show",
            "A: open", "A: state Opened", "A: opened", "A: event Open", "A: ready",
        ], News());

        // The callback given with the request runs last, after the window's general "closed with"
        // message, and both get the same answer.
        Controller(window).CloseWindow("bye", answer => Told.Add("A: its own callback " + answer.Result));
        Assert.Equal([
            "A: state Closing", "A: closing", "A: event Closing", "A: hide", "A: gone", "A: no focus", "A: state Closing", "A: state Pooled",
            "A: event Closed", "event AllClosed", "A: closed with bye", "A: its own callback bye",
        ], News());
    }

    [Fact]
    public void The_highest_window_has_the_focus_and_covers_those_below_once_it_is_open()
    {
        var a = Open(Define("A"));
        News();
        var b = Open(Define("B", "Moving"));
        // The slice skips B's own four messages (prepare, state, opening, event). A loses the
        // focus before B gets it, while A stays visible because B is still moving.
        Assert.Equal(["A: no focus", "A: state Opened", "B: focus", "B: state Opening", "B: show"], News()[4..]);
        Host.StepSeconds(MovingSeconds * 2);
        // Here the four skipped messages are B's open, state, opened and event. A is hidden only
        // now that B fills the view, and before B is told it is ready.
        Assert.Equal(["A: covered", "A: hide", "A: state Opened", "B: ready"], News()[4..]);
        Assert.Same(b, Manager.WindowDetailInFocus);
        Assert.True(Manager.ViewOccluded);

        // A is already covered by B, so a second window above it must not tell it again, and
        // closing C must leave it covered.
        var c = Open(Define("C"));
        Assert.DoesNotContain("A: covered", News());
        Manager.CloseWindow(c!);
        Assert.True(Controller(a).IsOccluded);
        Manager.CloseWindow(b!);
        Assert.Contains("A: uncovered", News());
        Host.StepSeconds(MovingSeconds * 2);
        // News() has just emptied the list, so Told holds only what came since. A was uncovered as
        // soon as B began to close, but gets the focus back only after B's animation.
        Assert.Equal(["A: focus", "A: state Opened"], Told.Where(told => told.StartsWith('A')));
        Manager.CloseWindow(a!);
        Assert.False(Manager.ViewOccluded);
    }

    [Fact]
    public void Only_windows_that_cover_the_view_hide_what_is_below()
    {
        var a = Open(Define("A"));
        var b = Open(Define("B"));
        // The hook changes C during its preparation, before the manager works out which windows it
        // covers.
        TestWindow.When("C", "prepare", window => window.WindowOccludesView = WindowOccludingView.Never);
        var c = Open(Define("C"));
        // A lies under B, which covers the view. B has only C above it, and C covers nothing, so B
        // stays visible.
        Assert.Equal([true, false, false], new[] { a, b, c }.Select(window => Controller(window).IsOccluded));
        Manager.CloseWindow(b!);
        Assert.False(Controller(a).IsOccluded);
        // The view is still occluded by A itself. Once A is closed only C is left, which never
        // occludes.
        Assert.True(Manager.ViewOccluded);
        Manager.CloseWindow(a!);
        Assert.False(Manager.ViewOccluded);
    }

    [Fact]
    public void The_first_answer_of_a_closing_window_stands()
    {
        var window = Open(Define("A", "Moving", WindowPreloadSetting.LoadAndStore));
        var paid = 0;
        // A request during the opening animation is dropped together with its callback. The
        // callbacks that must not run add 100, so one wrong call cannot hide in the final count of
        // 1.
        Controller(window).CloseWindow("too early", _ => paid += 100);
        Host.StepSeconds(MovingSeconds * 2);
        // "yes" starts the closing. The later answers, and even the immediate closing that cuts
        // the animation short, must not replace it or run another callback.
        Controller(window).CloseWindow("yes", _ => paid++);
        Controller(window).CloseWindow("no", _ => paid += 100);
        Manager.CloseWindow(window!, "no");
        Manager.CloseAllWindowsImmediately();
        Assert.Equal("A: closed with yes", News()[^1]);
        Assert.Equal(1, paid);

        // Neither the answer nor a late request reach the next opening.
        Host.Expect("Can't close window 'A'");
        Controller(window).CloseWindow("late", _ => paid += 100);
        // The pooled window is opened again from the same definition, so an answer or callback
        // left over from the last round would show up here.
        Open(window!.WindowDefinition!);
        Manager.CloseAllWindowsImmediately();
        Assert.Equal("A: closed with nothing", News()[^1]);
        Assert.Equal(1, paid);
    }

    [Fact]
    public void A_window_that_is_closed_at_once_while_it_opens_has_been_open_before()
    {
        // In its first frames the animation still waits to start.
        foreach (var frames in new[] { 0, 1, 4 })
        {
            var window = Open(Define("A", "Moving", WindowPreloadSetting.LoadAndStore));
            Host.Step(frames);
            // Dropping the opening messages makes the first six entries below the ones that the
            // immediate closing causes.
            News();
            Assert.True(Manager.CloseWindowImmediately(window!));
            // The rest of the opening is caught up on before the closing starts, so code that
            // pairs opened with closed gets both, however few frames have passed.
            Assert.Equal(["A: open", "A: state Opened", "A: opened", "A: event Open", "A: ready", "A: state Closing"], News()[..6]);
            Host.StepSeconds(MovingSeconds * 2);
            Assert.Equal(WindowState.Pooled, window!.State);
        }
    }

    [Fact]
    public void A_window_that_is_closed_at_once_takes_its_children_along()
    {
        var parent = Open(Define("Parent", "Moving"));
        var child = Manager.OpenWindow(Define("Child", "Moving"), Controller(parent), null, _ => Told.Add("Child: closed"));
        Manager.OpenWindow(Define("Grandchild"), child);
        Open(Define("Other"));
        // The order of the children is the drawing order: each child window sits directly above
        // its parent, and the unrelated window comes on top.
        Assert.Equal(["Parent", "Child", "Grandchild", "Other"], Manager.MainUI!.Children.Select(at => at.Require<TestWindow>().ID));
        News();
        Manager.CloseWindowImmediately("Parent");
        // The deepest window closes first and the parent last. The filter "losed" matches both
        // "Closed" and "closed", and the second one removes the state messages.
        Assert.Equal(["Grandchild: event Closed", "Child: event Closed", "Child: closed", "Parent: event Closed", "Parent: closed with nothing"],
            News().Where(told => told.Contains("losed")).Where(told => !told.Contains("state")));
        Assert.Equal("Other", Manager.GetTopWindow()?.WindowDefinition?.ID);
        // The list names windows to ignore. Other is the only one left, so nothing remains to be
        // returned.
        Assert.Null(Manager.GetTopWindow(["Other"]));
    }

    [Fact]
    public void A_child_that_was_kept_opens_just_above_its_parent()
    {
        var child = Define("Child", keeping: WindowPreloadSetting.LoadAndStore);
        // Opening and closing the child first leaves it in the pool, placed before Parent and
        // Other under the same layer. Without being moved on reuse it would open below its parent.
        Manager.CloseWindow(Open(child)!);
        var parent = Open(Define("Parent"));
        Open(Define("Other"));
        Manager.OpenWindow(child, parent);
        Assert.Equal(["Parent", "Child", "Other"], Manager.MainUI!.Children.Select(at => at.Require<TestWindow>().ID));
    }

    [Fact]
    public void A_window_that_cannot_be_filled_leaves_nothing_behind()
    {
        var definition = Define("A", keeping: WindowPreloadSetting.LoadAndStore);
        var below = Open(Define("Below"));
        News();
        Host.Expect("broken");
        Host.Expect("[WindowManager] ERROR caught in window A in method 'PrepareToOpenWindow' - Read exception above!");
        // The hook throws in one preparation only, so the second Open at the end can show that the
        // failure has not spoiled the definition.
        TestWindow.When("A", "prepare", _ => throw new InvalidOperationException("broken"));
        Assert.Null(Open(definition));
        Host.Step();
        // Only the preparation was heard: Below never lost the focus, and no state or closing
        // message was sent for the failed window.
        Assert.Equal(["A: prepare"], News());
        Assert.Single(Manager.MainUI!.Children);
        Assert.Same(below, Manager.WindowDetailInFocus);
        Assert.NotNull(Open(definition));
    }

    [Fact]
    public void Errors_of_a_window_do_not_keep_it_from_opening()
    {
        Exception? heard = null;
        Host.Expect("broken");
        TestWindow.When("A", "open", _ => throw new InvalidOperationException("broken"));
        TestWindow.When("A", "ready", _ => throw new InvalidOperationException("broken too"));
        WindowManager.OnWindowError.AddListener(error => heard = error);
        Assert.Equal(WindowState.Opened, Open(Define("A"))!.State);
        // Each error is passed to OnWindowError and the listener keeps the latest, so the one from
        // "ready" is left. The earlier one from "open" is looked up in the log instead.
        Assert.Equal("broken too", heard?.Message);
        Assert.Contains(Host.Log, entry => entry.Message.StartsWith("[WindowManager] ERROR caught in window A in method 'BaseWindowController.OnWindowOpened': broken\n"));
    }

    [Fact]
    public void Windows_that_are_missing_or_none_are_not_opened()
    {
        // Three ways to fail: no definition, a path without a template, and a template without a
        // window controller. Each returns null, logs its own message and leaves no object in the
        // layer.
        Host.Expect("parameter windowDefinition is null!");
        Host.Expect("[WindowDetail] \"A\" at \"Nowhere\" Is not a valid path!");
        Host.Expect("[WindowDetail] \"B\" at \"Nothing\" does not contain WindowController - window will not load!");
        Assert.Null(Manager.OpenWindowOnRoot(null));
        Assert.Null(Open(Define("A", "Nowhere")));
        Assert.Null(Open(Define("B", "Nothing")));
        Host.Step();
        Assert.Empty(Manager.MainUI!.Children);
        Assert.Empty(Told);
    }

    [Fact]
    public void The_back_key_gives_the_authored_answer()
    {
        var window = Open(Define("A"));
        // Without CloseWindowOnBackPress the key does nothing, and the window stays open.
        Controller(window).HandleBackKeyPress();
        Assert.True(Manager.IsWindowOpened(window!));
        Controller(window).CloseWindowOnBackPress = true;
        Controller(window).ReturnValue = DataAsset.Make<BoolReturnValue>("Yes");
        ((BoolReturnValue)Controller(window).ReturnValue!).Value = true;
        WindowReturnData? answer = null;
        window!.OnClosed += data => answer = data;
        Controller(window).HandleBackKeyPress();
        // The answer keeps the type of the authored value, so it can be read as a bool but not as
        // an int.
        Assert.True(answer!.TryCastResult<bool>(out var yes) && yes);
        Assert.False(answer.TryCastResult<int>(out _));
    }

    [Fact]
    public void Closed_windows_are_kept_or_destroyed_as_their_definition_says()
    {
        var stored = Define("Stored", keeping: WindowPreloadSetting.LoadAndStore);
        var first = Open(stored);
        var second = Open(stored);
        // Two windows of one definition can be open together. Both are pooled on closing and come
        // back in the order in which they were created.
        Assert.Equal(first!.UniqueID + 1, second!.UniqueID);
        Manager.CloseAllWindows();
        Assert.Same(first, Open(stored));
        Assert.Same(second, Open(stored));
        Manager.CloseAllWindows();

        // With the switch off, a window already in the pool is still reused, but closing destroys
        // it. First is taken and lost this way, while second stays in the pool untouched.
        WindowManager.PreloadUserTurnedOn = false;
        Open(stored);
        Manager.CloseAllWindows();
        Host.Step();
        Assert.Equal(second.RootObject, Manager.MainUI!.Children.Single().SceneObject);
        Assert.Null(first.RootObject);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Some_windows_are_there_before_they_are_needed(bool overFrames)
    {
        var ahead = new[] { "A", "B", "C" }.Select(id => Define(id, keeping: WindowPreloadSetting.Preload)).ToArray();
        // D does not ask for preloading, so three windows are expected although four are defined.
        Manager.WindowDefinitions = [.. ahead, Define("D")];
        var isDone = false;
        List<float> progress = [];
        // The manager has looked for such windows at its start, when there were none.
        var manager = Restarted(Manager);
        if (overFrames)
            manager.PreloadWindowsAsync(() => isDone = true, progress.Add);
        else
            manager.PreloadWindows();
        Assert.True(Host.StepUntil(() => manager.WindowsPreloadDone));
        Assert.Equal(overFrames, isDone);
        // Progress is reported after each window as a share of the three. The immediate form
        // reports nothing and calls no completion callback.
        Assert.Equal(overFrames ? [1 / 3f, 2 / 3f, 1] : [], progress);
        Assert.Equal(3, manager.MainUI!.ChildCount);
        Assert.Equal(3, News().Count(told => told.EndsWith("gone ahead")));

        // The manager finds all windows of the content by itself.
        Assert.Equal("windows/Confirm", manager.GetWindowDefinitionFromID("WindowConfirm")?.ResourcePath);
        var window = manager.GetPreloadedWindow(ahead[1]);
        // Opening hands out the very window that was prepared and removes it from the preloaded
        // ones, so a second opening cannot get the same object.
        Assert.Same(window, manager.OpenWindowOnRoot(ahead[1]));
        Assert.False(manager.IsWindowPreloaded(ahead[1]));
    }

    [Fact]
    public void Windows_that_nobody_can_close_are_mistakes()
    {
        // A has its close button switched off and no back key, so it is reported. B keeps the
        // button and passes, and C points to a template without a window.
        Write("templates/Closed.xml", "<include template='ui/WindowFrame' name='Closed'><TestWindow/><set path='Frame/Close' active='false'/></include>");
        Write("templates/Open.xml", "<include template='ui/WindowFrame' name='Open'><TestWindow/></include>");
        Write("assets/more.json", """
            { "A": { "$type": "WindowDefinition", "ResourcePath": "Closed" }, "B": { "$type": "WindowDefinition", "ResourcePath": "Open" },
              "C": { "$type": "WindowDefinition", "ResourcePath": "ui/Panel" } }
            """);
        Restart();
        Assert.Equal(["A: nobody can close this window, neither with a button nor with the back key", "C: 'ui/Panel' is not the template of a window"], WindowsCheck.Run());
    }

    [Fact]
    public void A_view_can_live_above_all_windows_for_a_while()
    {
        var bar = new SceneObject("Bar", rect: true).Add<ParentViewBehaviour>();
        Manager.AddViewToTopUI(bar.Transform, bar, asFirstChild: true);
        Assert.Same(Manager.TopUI, bar.Transform.Parent);
        Assert.True(bar.IsVisible);
        Manager.RemoveViewFromTopUI(bar);
        // Removal detaches the view's links as well as taking it out of the layer, so the search
        // for the last child finds nothing.
        Assert.False(bar.IsLinked);
        Assert.Null(Manager.TopUI!.Require<BaseParentViewBehaviour>().GetLastChildBehaviourOfType<ParentViewBehaviour>());
    }

    [Fact]
    public void The_end_of_the_manager_is_the_end_of_all_windows()
    {
        // One window is open, one is still moving and one is only preloaded, so the manager has to
        // clean up three different states.
        Open(Define("Open"));
        Open(Define("Moving", "Moving"));
        Manager.PreloadWindow(Define("Waiting"));
        // The layer is fetched beforehand so that its destruction can be checked once the manager
        // is gone.
        var layer = Manager.MainUI!.SceneObject;
        Manager.DestroyManager();
        Host.Step();
        Assert.Empty(Manager.OpenedWindows);
        Assert.False(layer.Exists());
        Assert.Contains("Open: closed with nothing", Told);
    }

    /// <summary>
    /// Makes a second manager that shares the layers and definitions of the old one. Its automatic
    /// preloading is switched off before the first frame runs, so the test decides when and how
    /// windows are preloaded.
    /// </summary>
    private WindowManager Restarted(WindowManager old)
    {
        var manager = new SceneObject("Other windows").Add<WindowManager>();
        manager.PreloadWindowsOnStart = false;
        (manager.MainUI, manager.TopUI, manager.WindowDefinitions) = (old.MainUI, old.TopUI, old.WindowDefinitions);
        Host.Step();
        return manager;
    }
}
