/*
 * Checks the timing of tween animations and how WindowAnimationController joins several segments
 * into one opening or closing. Grow makes a scale tween, Segment binds it to the shared panel, and
 * Controller builds a window from segments. Progress is read from the panel's scale through Size,
 * and callbacks and signals go to _told, whose order the tests compare.
 */
using Engine.Animation;
using Tavu.DataStructures.MinMax;
using Tavu.View.Window.Animation;
using Tavu.View.Window.Animation.Tween;
using Tavu.View.Window.Animation.Tween.Base;
using Xunit;

namespace Larkmere.Tests.Views.Windows;

public class WindowAnimationTests : HostFixture
{
    private readonly List<string> _told = [];
    private readonly SceneObject _panel;

    public WindowAnimationTests() => _panel = new SceneObject("Panel");

    /// <summary>
    /// The last argument stretches the tween's times: 0.5 to 1.5 becomes 1 to 3 seconds, so the
    /// size is 0 at 0.95, about 0.5 at 2 and 1 after 3 seconds.
    /// </summary>
    [Fact]
    public void A_movement_has_its_own_time_and_comes_back_after_a_while()
    {
        var grow = Grow(0.5f, 1.5f);
        grow.Animate(_panel, () => _told.Add("there"), 2);
        Host.StepSeconds(0.95f);
        Assert.Equal(0, Size);
        Host.StepSeconds(1.05f);
        Assert.Equal(0.5f, Size, 1);
        Host.StepSeconds(1.05f);
        Assert.Equal((1, "there"), (Size, _told.Single()));

        // The way back waits for ReverseDelay, which isn't stretched, and not for the tween's
        // minimum: 0.3 seconds of rest and 2 of movement are over after 2.38.
        grow.ReverseDelay = 0.3f;
        grow.AnimateBack(_panel, () => _told.Add("back"), 2);
        Assert.Equal(1, Size);
        Host.StepSeconds(0.28f);
        Assert.Equal(1, Size);
        Host.StepSeconds(2.1f);
        Assert.Equal((0, "back"), (Size, _told[^1]));
    }

    /// <summary>
    /// The segments end after 0.1 and 0.3 seconds, so nothing is told at 0.25. The null entry and
    /// the bridge without an animator must not hold the window up.
    /// </summary>
    [Fact]
    public void A_window_is_open_when_the_last_of_its_parts_is_there()
    {
        var window = Controller(Segment(Grow(0, 0.1f)), null, Segment(Grow(0, 0.3f)), new SceneObject("No animator").Add<WindowAnimationBridge>());
        Host.Step();
        Assert.True(window.IsOpened);

        Assert.True(window.StartOpenAnimation(() => _told.Add("callback")));
        Assert.Equal(0, Size);
        Host.StepSeconds(0.25f);
        Assert.Empty(_told);
        Host.StepSeconds(0.15f);
        Assert.Equal(["callback", "signal open"], _told);

        window.StartCloseAnimation(() => _told.Add("callback"));
        Host.Step();
        window.FinishAnimation();
        // FinishAnimation ends the closing at once. Here the signal comes before the callback, the
        // reverse of opening.
        Assert.Equal(["signal closed", "callback"], _told[2..]);
        Assert.Equal(0, Size);
    }

    /// <summary>
    /// The object stays inactive from here on, and each later start must still end in its signal.
    /// </summary>
    [Fact]
    public void A_window_that_is_put_to_sleep_before_it_moves_opens_all_the_same()
    {
        var window = Controller(Segment(Grow(0, 0.1f)));
        window.StartOpenAnimation(null);
        window.SceneObject.SetActive(false);
        Host.StepSeconds(0.2f);
        window.StartCloseAnimation(null);
        Host.StepSeconds(0.2f);
        window.StartOpenAnimation(null);
        Host.StepSeconds(0.2f);
        Assert.Equal(["signal open", "signal closed", "signal open"], _told);
    }

    /// <summary>
    /// The host is never stepped, so with no delay the signals have to come within the start calls
    /// themselves.
    /// </summary>
    [Fact]
    public void A_window_without_parts_or_with_broken_ones_does_not_wait()
    {
        Host.Expect("[WindowTweenSegment] in 'Segment' AnimationTarget or TweenAnimation is null! Skipping animation!");
        foreach (var window in new[] { Controller(), Controller(Segment(null)) })
        {
            window.OpenAnimationFramesDelay = 0;
            window.StartOpenAnimation(null);
            window.StartCloseAnimation(null);
        }
        Assert.Equal(["signal open", "signal closed", "signal open", "signal closed"], _told);
    }

    [Fact]
    public void A_panel_slides_to_the_place_that_it_was_given()
    {
        var slide = DataAsset.Make<TweenAnchoredPos3DAnimation>("Slide");
        (slide.IsRelative, slide.StartState, slide.EndState) = (true, new Vector3(0, -200, 0), Vector3.Zero);
        var panel = new SceneObject("Frame", rect: true);
        var rect = (Engine.Ui.RectTransform)panel.Transform;
        rect.AnchoredPosition = new Vector2(30, 50);
        slide.SetToStartState(panel);
        // The start state is an offset from the panel's place: 50 - 200 = -150. The later shift of
        // 7 must survive the movement, which therefore ends at 57 and not at 50.
        Assert.Equal(new Vector2(30, -150), rect.AnchoredPosition);
        // The window finds out how high it is while it waits to move.
        rect.AnchoredPosition += new Vector2(0, 7);
        slide.Animate(panel, null, 1);
        Host.StepSeconds(1.1f);
        Assert.Equal(new Vector2(30, 57), rect.AnchoredPosition);
    }

    private float Size => _panel.Transform.LocalScale.X;

    /// <summary>
    /// A linear ease makes the size equal to the share of time passed between from and to.
    /// </summary>
    private static TweenScaleAnimation Grow(float from, float to)
    {
        var grow = DataAsset.Make<TweenScaleAnimation>("Grow");
        (grow.StartState, grow.EndState, grow.Duration) = (Vector3.Zero, Vector3.One, new MinMaxPair(from, to));
        (grow.OpenEaseType, grow.OpenEase) = (EaseType.TweenEase, Ease.Linear);
        return grow;
    }

    private WindowTweenSegment Segment(ATweenAnimation? animation)
    {
        var segment = new SceneObject("Segment").Add<WindowTweenSegment>();
        (segment.AnimationTarget, segment.TweenAnimation) = (_panel, animation);
        return segment;
    }

    private WindowAnimationController Controller(params AWindowAnimationSegment?[] segments)
    {
        var at = new SceneObject("Window");
        // Kept inactive until the segments and listeners are set, so that the controller doesn't
        // wake up without them.
        at.SetActive(false);
        var controller = at.Add<WindowAnimationController>();
        controller.AnimationSegments = segments;
        controller.OnOpenAnimationFinishedSignal.AddListener(() => _told.Add("signal open"));
        controller.OnCloseAnimationFinishedSignal.AddListener(() => _told.Add("signal closed"));
        at.SetActive(true);
        return controller;
    }
}
