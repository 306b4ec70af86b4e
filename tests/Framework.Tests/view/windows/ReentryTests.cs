/*
 * Runs each deed, such as closing or opening a window, and also exceptions, inside the hooks of a
 * window that opens above another one named "Below". On attaches an action to a hook, OpenCounted
 * opens a window and records its callbacks, and Settle lets movements end before CheckOrder
 * compares the manager, the windows and the recorded calls. Hooks must be attached before the
 * window is opened, as some of them run during the opening. _calls and _opened grow with each
 * window that OpenCounted opens, and Try empties them at its end.
 */
using Engine.Ui;
using Tavu.View.Window.Animation.Tween;
using Tavu.View.Window.Animation.Tween.Base;
using Xunit;
using static Tavu.View.Window.WindowDetail;

namespace Larkmere.Tests.Views.Windows;

/// <summary>Windows open and close others, and themselves, in the middle of everything that happens to them.</summary>
public class ReentryTests : WindowFixture
{
    /// <summary>
    /// Do switches on these exact words; one that it doesn't know would do nothing and the run
    /// would still pass.
    /// </summary>
    private static readonly string[] Deeds = ["close", "close at once", "close all at once", "open another", "open a child", "open the same again"];

    private readonly List<WindowDetail> _opened = [];
    /// <summary>
    /// One list per call of OpenCounted, holding "opened" and "closed" in the order in which the
    /// callbacks came.
    /// </summary>
    private readonly List<List<string>> _calls = [];

    /// <summary>
    /// Plain names are those that TestWindow tells, "event" ones come from the manager's signal,
    /// "opened" and "closed" from the window's record, and "Below: " ones belong to the window
    /// underneath. Each hook is tried with 6 deeds, 2 templates and 2 ways of keeping, which makes
    /// 24 runs.
    /// </summary>
    [Theory]
    [InlineData("prepare")]
    [InlineData("state")]
    [InlineData("opening")]
    [InlineData("focus")]
    [InlineData("show")]
    [InlineData("open")]
    [InlineData("ready")]
    [InlineData("closing")]
    [InlineData("hide")]
    [InlineData("gone")]
    [InlineData("no focus")]
    [InlineData("will be destroyed")]
    [InlineData("event Opening")]
    [InlineData("event Open")]
    [InlineData("event Closing")]
    [InlineData("event Closed")]
    [InlineData("opened")]
    [InlineData("closed")]
    [InlineData("Below: no focus")]
    [InlineData("Below: covered")]
    [InlineData("Below: hide")]
    [InlineData("Below: uncovered")]
    [InlineData("Below: show")]
    [InlineData("Below: focus")]
    public void Whatever_is_done_in_a_hook_everybody_hears_each_thing_once_and_in_order(string hook)
    {
        Host.Expect("Can't close window");
        foreach (var deed in Deeds)
            foreach (var template in new[] { "Still", "Moving" })
                foreach (var keeping in new[] { WindowPreloadSetting.LoadAndDestroy, WindowPreloadSetting.LoadAndStore })
                    Try(hook, deed, template, keeping);
    }

    /// <summary>
    /// An exception in a hook must not stop the window, or the one below it, from reaching its end
    /// state.
    /// </summary>
    [Theory]
    [InlineData("state", "opening", "focus", "show", "open", "ready", "closing", "hide", "gone", "no focus", "will be destroyed")]
    [InlineData("event Opening", "event Open", "event Closing", "event Closed", "opened", "closed", "widget shows", "widget hides")]
    [InlineData("Below: no focus", "Below: covered", "Below: hide", "Below: uncovered", "Below: show", "Below: focus")]
    public void Whatever_fails_windows_open_and_close_to_their_end(params string[] hooks)
    {
        Host.Expect("broken");
        foreach (var hook in hooks)
            foreach (var template in new[] { "Still", "Moving" })
            {
                var hasFailed = false;
                void Fail()
                {
                    hasFailed = true;
                    throw new InvalidOperationException("broken");
                }

                // The ID differs in each run, because listeners that On adds to the manager stay
                // there and tell windows apart by ID.
                var definition = Define($"{hook}, {template}", template);
                OpenCounted(Define("Below", template));
                Settle();
                On(definition.ID, hook, Fail);
                // The widget has to be a child before the window shows, so it is added during
                // "prepare". Unlike an action of TestWindow, which is removed when it runs, its
                // hook fails each time that it is reached.
                if (hook.StartsWith("widget"))
                    TestWindow.When(definition.ID, "prepare", window => new SceneObject("Widget", window.Transform, rect: true).Add<Widget>().Hook = (hook, Fail));
                OpenCounted(definition);
                Settle();
                CheckOrder();
                Manager.CloseWindow(definition);
                Settle();
                CheckOrder();
                // Without this a hook that never ran would count as a failure survived.
                Assert.True(hasFailed, hook);
                Manager.CloseAllWindows();
                Settle();
                Assert.Empty(Manager.OpenedWindows);
                Assert.All(_calls, calls => Assert.Equal("closed", calls[^1]));
            }
    }

    /// <summary>
    /// The panel of a "Moving" window has no CanvasGroup for the tween to change. With 0 frames of
    /// delay the movement starts without waiting, with 2 it starts later, and the window has to
    /// reach Opened both ways.
    /// </summary>
    [Fact]
    public void A_window_whose_movement_fails_opens_and_closes_without_it()
    {
        Host.Expect("CanvasGroup");
        var fade = DataAsset.Make<TweenCanvasGroupAnimation>("TweenBroken");
        var preset = DataAsset.Make<TweenWindowAnimationPreset>("MoveBroken");
        preset.Content = [fade];
        foreach (var frames in new[] { 0, 2 })
        {
            // Set again in each round, since the action is removed once it has run.
            TestWindow.When("A", "prepare", window =>
            {
                var movement = window.Require<WindowAnimationPresetsController>();
                (movement.OpenAnimationPreset, movement.OpenAnimationFramesDelay) = (preset, frames);
            });
            var window = Open(Define("A", "Moving"));
            Settle();
            Assert.Equal(WindowState.Opened, window!.State);
            Manager.CloseWindow(window);
            Settle();
            Assert.Empty(Manager.OpenedWindows);
        }
    }

    /// <summary>
    /// The close asked for before the exception still delivers its result, "early", and no
    /// half-opened window is left.
    /// </summary>
    [Fact]
    public void A_window_that_closes_itself_and_then_cannot_be_filled_is_simply_closed()
    {
        Host.Expect("broken");
        Host.Expect("PrepareToOpenWindow");
        TestWindow.When("A", "prepare", window =>
        {
            window.CloseWindow("early");
            throw new InvalidOperationException("broken");
        });
        Open(Define("A"));
        Assert.Equal("A: closed with early", Told[^1]);
        Assert.Empty(Manager.OpenedWindows);
    }

    private sealed class Widget : AViewBehaviour
    {
        /// <summary>
        /// Its name is null until a test sets it, so a widget that shows earlier does nothing.
        /// </summary>
        public (string Name, Action Fail) Hook;

        protected override void OnShow() => Do("widget shows");
        protected override void OnHide() => Do("widget hides");

        private void Do(string hook)
        {
            if (Hook.Name == hook)
                Hook.Fail();
        }
    }

    /// <summary>
    /// One run: open "Below", open the window whose hook does the deed, close what is left of it,
    /// then close everything. The order is checked after each settling, and the end state must be
    /// empty whatever the deed has opened.
    /// </summary>
    private void Try(string hook, string deed, string template, WindowPreloadSetting keeping)
    {
        var definition = Define($"{deed}, {template}, {keeping}", template, keeping);
        OpenCounted(Define("Below", template, keeping));
        Settle();
        var isDone = false;
        On(definition.ID, hook, () =>
        {
            // Set before the deed, because the deed may lead to the same hook again, for instance
            // by opening another window, and would otherwise repeat itself without end.
            if (isDone)
                return;
            isDone = true;
            Do(deed, definition);
        });

        OpenCounted(definition);
        Settle();
        CheckOrder();
        // The deed may have closed the window already.
        if (Manager.GetOpenedWindow(definition) is { } window)
            Manager.CloseWindow(window);
        Settle();
        CheckOrder();
        // A stored window isn't destroyed on closing, so that one hook may stay silent.
        Assert.True(isDone || hook == "will be destroyed" && keeping == WindowPreloadSetting.LoadAndStore, "The hook was not called");

        // What the first call has closed may have opened another.
        Manager.CloseAllWindowsImmediately();
        Manager.CloseAllWindowsImmediately();
        Settle();
        Assert.Empty(Manager.OpenedWindows);
        Assert.Null(Manager.WindowDetailInFocus);
        Assert.False(Manager.ViewOccluded);
        // AllClosed carries no window, so the fixture writes it without an ID. News also empties
        // the record for the next run.
        Assert.Equal("event AllClosed", News().Last(told => told.Contains("event")));
        Assert.All(_calls, calls => Assert.Equal("closed", calls[^1]));
        _calls.Clear();
        _opened.Clear();
    }

    /// <summary>The window, or the manager's event about it.</summary>
    private void On(string window, string hook, Action action)
    {
        // "Below: " has 7 characters, so "Below: no focus" becomes the hook "no focus" of the
        // window "Below".
        if (hook.StartsWith("Below: "))
            (window, hook) = ("Below", hook[7..]);
        TestWindow.When(window, hook, _ => action());
        if (hook.StartsWith("event "))
            Manager.OnWindowEventSignal.AddListener((kind, about) =>
            {
                // The kind is compared first, so the window is only read for an event that the
                // hook names, and not for AllClosed, which has none.
                if (hook == $"event {kind}" && about!.WindowDefinition!.ID == window)
                    action();
            });
        // The record exists only once the window is being opened, so the action is tied to it from
        // within "prepare".
        if (hook is "opened" or "closed")
            TestWindow.When(window, "prepare", controller =>
            {
                var detail = controller.GetOpenedWindowDetail()!;
                if (hook == "opened")
                    detail.OnOpened += _ => action();
                else
                    detail.OnClosed += _ => action();
            });
    }

    private void Do(string deed, WindowDefinition definition)
    {
        // Null when the hook runs after the window has left the manager. Closing it then does
        // nothing, and a child is opened without a parent.
        var window = Manager.GetOpenedWindow(definition);
        switch (deed)
        {
            case "close" when window != null:
                Manager.CloseWindow(window);
                break;
            case "close at once" when window != null:
                Manager.CloseWindowImmediately(window);
                break;
            case "close all at once":
                Manager.CloseAllWindowsImmediately();
                break;
            case "open another":
                OpenCounted(Define("Another", definition.ResourcePath, definition.PreloadSetting));
                break;
            case "open a child":
                OpenCounted(Define("Child", definition.ResourcePath, definition.PreloadSetting), window);
                break;
            case "open the same again":
                OpenCounted(definition);
                break;
        }
    }

    private void OpenCounted(WindowDefinition definition, WindowDetail? parent = null)
    {
        List<string> calls = [];
        _calls.Add(calls);
        var window = Manager.OpenWindow(definition, parent, null, _ => calls.Add("closed"), _ => calls.Add("opened"));
        Assert.NotNull(window);
        _opened.Add(window);
    }

    /// <summary>
    /// 0.3 seconds, enough for a movement of 0.1 seconds and for others that it sets off.
    /// </summary>
    private void Settle() => Host.StepSeconds(MovingSeconds * 3);

    private void CheckOrder()
    {
        // A window closed before it was open may report only "closed"; "closed opened" or a
        // repeated call fails.
        Assert.All(_calls, calls => Assert.Contains(string.Join(' ', calls), new[] { "", "opened", "closed", "opened closed" }));
        Assert.All(Manager.OpenedWindows, window => Assert.Equal(WindowState.Opened, window.State));

        // Only the highest window has the focus, and it can be used.
        var top = Manager.GetTopWindow();
        Assert.Same(top, Manager.WindowDetailInFocus);
        Assert.All(_opened, window => Assert.Equal(window == top, window.HasFocus));
        // Windows whose objects are already destroyed have nothing left to look at.
        foreach (var window in _opened.Where(window => window.RootObject.Exists()))
        {
            var group = window.RootObject!.Require<CanvasGroup>();
            // A window that is closed but stored, or covered by another, must be invisible and let
            // the pointer through.
            var isSeen = Manager.IsWindowOpened(window) && !window.WindowController!.IsOccluded;
            Assert.Equal((isSeen ? 1 : 0, isSeen, isSeen), (group.Alpha, group.Interactable, group.BlocksPointer));
        }

        // The newest window covers all others.
        Assert.Equal(Manager.OpenedWindows.Count > 0, Manager.ViewOccluded);
        Assert.All(Manager.OpenedWindows, window => Assert.Equal(window != Manager.OpenedWindows[^1], window.WindowController!.IsOccluded));
    }
}
