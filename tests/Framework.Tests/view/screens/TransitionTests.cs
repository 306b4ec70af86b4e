/*
 * Checks how TransitionManager picks a transition and what the transitions do to the covers under
 * BottomUI and to the cameras of both screens. The constructor adds the manager to the scene, Use
 * sets its default transition, and a real screen change then runs it. Tests that need only the end
 * result call Go; the swipe test calls Screens.ChangeScreen and steps the host, so that it can
 * stop halfway.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.CameraUtils;
using Tavu.View;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Views;

public class TransitionTests : ScreenFixture
{
    private readonly TransitionManager _transitions;

    public TransitionTests() => _transitions = new SceneObject("Transitions").Add<TransitionManager>();

    /// <summary>
    /// Presets are tried in order and both names must match exactly: A to B passes over the A to C
    /// preset and takes 1 frame, not the later 2. A lower-case "a", a null old screen or the
    /// unlisted way from B to A gets the default's 9 frames, or 0 when the default is turned off.
    /// </summary>
    [Theory]
    [InlineData("A", "B", true, 1)]
    [InlineData("B", "A", true, 9)]
    [InlineData("a", "B", true, 9)]
    [InlineData(null, "B", true, 9)]
    [InlineData("B", "A", false, 0)]
    public void The_first_preset_that_names_both_screens_counts(string? from, string to, bool useDefault, int frames)
    {
        _transitions.UseDefaultTransition = useDefault;
        _transitions.DefaultTransition = Preset("", "", 9);
        _transitions.TransitionPresets = [Preset("A", "C", 0), Preset("A", "B", 1), Preset("A", "B", 2)];
        Assert.Equal(frames, _transitions.PrepareTransition(from, to).WaitFramesAfterLoad);
        // Preset gives each of them a transition, so the controller is null only in the row that
        // expects 0 frames, where nothing was picked.
        Assert.Equal(frames > 0, _transitions.GetCustomController(Screens) != null);

        static TransitionPreset Preset(string from, string to, int frames) =>
            new() { FromScreen = from, ToScreen = to, WaitFramesAfterLoad = frames, Transition = new FadeOutTransition() };
    }

    /// <summary>
    /// 0.01 seconds is less than one frame of 1/60 second, yet the cover must still reach full
    /// alpha before the old screen is reported hidden.
    /// </summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.01f)]
    public void A_fade_hides_the_old_screen_wholly_before_it_goes(float seconds)
    {
        Go("A");
        Use(new FadeOutTransition { HideDuration = seconds, ShowDuration = seconds });
        var covered = 0f;
        // Read inside the signal, because the cover is disabled again by the time Go returns.
        Screens.OnOldScreenHiddenSignal.AddListener(_ => covered = Cover!.IsEnabled ? Cover.Alpha : 0);
        Go("B");
        Assert.Equal(1, covered);
        Assert.False(Cover!.IsEnabled);
    }

    [Fact]
    public void Nothing_of_a_transition_stays_when_the_new_screen_cannot_be_loaded()
    {
        Go("A");
        Use(new FadeOutTransition());
        Host.Expect("Nowhere");
        Go("Nowhere");
        Assert.Equal("A", Screens.CurrentScreenID);
        Assert.False(Cover!.IsEnabled);
        Use(new ScreenshotFadeOut());
        Go("Nowhere");
        Assert.False(Windows.BottomUI!.FindChild("ScreenTransitionRawImage")!.Require<RawImage>().IsEnabled);
    }

    /// <summary>
    /// After a quarter of a Left swipe the old screen fills 0 to 0.75 of the window with its own
    /// view from 0.25 on, and the new one fills the rest with the first quarter of its view. Right
    /// mirrors this; Down and Up repeat the numbers of Left and Right on the y axis.
    /// </summary>
    [Theory]
    [InlineData(SwipeDirection.Left, 0, 0.75, 0.25, 0)]
    [InlineData(SwipeDirection.Right, 0.25, 0, 0, 0.75)]
    [InlineData(SwipeDirection.Down, 0, 0.75, 0.25, 0)]
    [InlineData(SwipeDirection.Up, 0.25, 0, 0, 0.75)]
    public void Both_screens_of_a_swipe_share_the_window(SwipeDirection direction, float leavingPlace, float arrivingPlace, float leavingView, float arrivingView)
    {
        WriteSwiping("Old");
        WriteSwiping("New");
        // The old camera is examined again after the change, so its screen has to be kept.
        Keep("Old", ScreenPreloadType.StoreOnFirstLoad);
        Go("Old");
        var old = CameraOf("Old");
        var place = old.Transform.Position;
        // A quarter of the way after one frame.
        Use(new SwipeTransition { Direction = direction, Duration = 4 / 60f, Ease = Ease.Linear });
        Screens.ChangeScreen("New");
        // Stops at the first frame in which the old camera has given up part of the window.
        Host.StepUntil(() => old.ViewportRect != Whole);

        var isHorizontal = direction is SwipeDirection.Left or SwipeDirection.Right;
        Assert.Equal(Part(leavingPlace, 0.75f), old.ViewportRect);
        Assert.Equal(Part(arrivingPlace, 0.25f), CameraOf("New").ViewportRect);
        Assert.Equal(Part(leavingView, 0.75f), old.Require<CameraCutout>().CameraCutoutRect);
        Assert.Equal(Part(arrivingView, 0.25f), CameraOf("New").Require<CameraCutout>().CameraCutoutRect);

        Host.StepUntil(() => Screens.NextScreenName == null);
        Assert.Equal((Whole, place), (old.ViewportRect, old.Transform.Position));
        Assert.Equal((Whole, CanvasMode.Screen), (CameraOf("New").ViewportRect, Host.Find("New/Canvas")!.Require<Canvas>().Mode));
        Assert.True(Host.Find("New/Canvas")!.Require<CanvasRaycaster>().IsEnabled);

        Rect Part(float start, float size) => isHorizontal ? new Rect(start, 0, size, 1) : new Rect(0, start, 1, size);
    }

    [Fact]
    public void A_swipe_to_a_screen_that_cannot_move_leads_there_all_the_same()
    {
        WriteSwiping("Old");
        Go("Old");
        Use(new SwipeTransition());
        Host.Expect("SwipeTransition Animate() - ISwipeTransitionController not found on new screen!");
        Go("A");
        Assert.Contains("A ready", Heard);
    }

    /// <summary>
    /// The anchors shift by the part travelled and stay one window apart: a leaving picture goes
    /// from 0 to -0.25 on a Left swipe, an arriving one from 1 to 0.75.
    /// </summary>
    [Theory]
    [InlineData(SwipeDirection.Left, SwipeMode.Leaving, -0.25, 0)]
    [InlineData(SwipeDirection.Left, SwipeMode.Arriving, 0.75, 0)]
    [InlineData(SwipeDirection.Right, SwipeMode.Leaving, 0.25, 0)]
    [InlineData(SwipeDirection.Down, SwipeMode.Arriving, 0, 0.75)]
    [InlineData(SwipeDirection.Up, SwipeMode.Leaving, 0, 0.25)]
    [InlineData(SwipeDirection.Up, SwipeMode.Arriving, 0, -0.75)]
    public void A_picture_of_the_old_screen_can_move_instead(SwipeDirection direction, SwipeMode mode, float x, float y)
    {
        var side = new ImageSwipeTransitionController { Direction = direction, Mode = mode };
        side.PrepareAnimation();
        side.Animate(0.25f);
        var picture = Windows.BottomUI!.FindChild("ScreenTransitionRawImage")!.Require<RectTransform>();
        Assert.Equal((new Vector2(x, y), new Vector2(1 + x, 1 + y)), (picture.AnchorMin, picture.AnchorMax));
        side.CleanUpAfterAnimation();
        Assert.False(picture.Require<RawImage>().IsEnabled);
    }

    private static Rect Whole => new(0, 0, 1, 1);

    private Image? Cover => Windows.BottomUI!.FindChild("ScreenTransitionImage")?.Get<Image>();

    /// <summary>
    /// Works for any pair of screens as long as no preset names both, since a matching preset would
    /// win over the default.
    /// </summary>
    private void Use(AScreenTransition transition)
    {
        _transitions.UseDefaultTransition = true;
        _transitions.DefaultTransition = new TransitionPreset { Transition = transition };
    }

    private Camera CameraOf(string screen) => Host.Find(screen + "/Camera")!.Require<Camera>();

    /// <summary>
    /// CameraOf and the canvas checks find these objects by path, so the names "Camera" and
    /// "Canvas" must stay.
    /// </summary>
    private void WriteSwiping(string screen) => Write($"scenes/{screen}.xml", $"""
        <scene><object name="{screen}"><RecordingScreen/><CameraSwipeTransitionController _cameraCutout="#Camera" RootCanvas="#Canvas"/>
          <object name="Camera"><Camera Orthographic="true"/><CameraCutout/></object>
          <object name="Canvas" rect="center 0 0 10 10"><Canvas Camera="#Camera"/><CanvasRaycaster/></object>
        </object></scene>
        """);
}
