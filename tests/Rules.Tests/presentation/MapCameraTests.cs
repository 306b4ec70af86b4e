/*
 * Checks the map camera: dragging, keys, wheel, limits, shaking, turning, and how taps find their
 * target while the view moves. The constructor builds a pivot with the controller, its camera and
 * the tap components, looking straight down. With 18 units on 900 pixels, one unit is 50 pixels,
 * the screen's middle (800, 450) shows the origin, and the expected numbers follow from that.
 * Tests act through the host's input or the controller, let time pass, and then read the look-at
 * position, the scale or the Tapped targets.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.UI;
using Xunit;

namespace Larkmere.Tests.Presentation;

/// <summary>A camera that looks straight down on 18 units of land, as high as the picture of 900 pixels.</summary>
public sealed class MapCameraTests : GameFixture
{
    private readonly CameraController _controller;
    private readonly Camera _camera;
    private int _changesByPlayer;

    public MapCameraTests()
    {
        var pivot = new SceneObject("Pivot");
        // The pivot stays inactive until its components are wired together, so that nothing wakes
        // up without its camera or root.
        pivot.SetActive(false);
        pivot.Add<LevelControls>();
        _controller = pivot.Add<CameraController>();
        _controller.RootCameraTransform = new SceneObject("Root", pivot.Transform).Transform;
        _camera = new SceneObject("Camera", _controller.RootCameraTransform).Add<Camera>();
        _camera.Orthographic = true;
        _controller.Cameras = [_camera];
        _controller.MainCamera = _camera;
        pivot.Add<TapControlRaycaster>().Camera = _camera;
        pivot.Add<SteadyPointer>().Camera = _camera;
        pivot.SetActive(true);
        // The final 9 is the scale, half the height of the view: 18 units from top to bottom and
        // 32 across.
        _controller.SetCameraPreset(new CameraPreset(new CameraState(90, 50, 0, 9), Vector3.Zero));
        _controller.OnPlayerChangedCameraEvent += () => _changesByPlayer++;
        Host.Step();
    }

    [Fact]
    public void The_land_stays_under_the_finger_and_glides_on_when_it_is_let_go()
    {
        Host.Drag(new Vector2(400, 400), new Vector2(800, 500), 20);
        Assert.True(_changesByPlayer > 5);
        // The finger moves 400 pixels to the right, which is 8 units, so the look-at point moves
        // about 8 to the left to keep the land under it.
        Assert.InRange(_controller.LookAtPosition.X, -8.5f, -7);
        var let = _controller.LookAtPosition;
        Host.StepSeconds(1);
        Assert.True(_controller.LookAtPosition.X < let.X - 0.5f && _controller.LookAtPosition.Z < let.Z);
        var rest = _controller.LookAtPosition;
        Host.StepSeconds(0.2f);
        // Exact equality is meant: after a second the glide must have ended, not just slowed down.
        Assert.Equal(rest, _controller.LookAtPosition);
    }

    [Theory]
    [InlineData(Key.Left, -1, 0)]
    [InlineData(Key.D, 1, 0)]
    [InlineData(Key.Up, 0, 1)]
    [InlineData(Key.S, 0, -1)]
    public void Keys_lead_over_the_land_until_they_are_let_go(Key key, int east, int north)
    {
        Host.Hold(key, 1);
        var way = _controller.LookAtPosition;
        Assert.Equal((east, north), (Math.Sign(way.X), Math.Sign(way.Z)));
        Assert.InRange(way.Length(), 15, 22);
        Host.StepSeconds(1);
        var rest = _controller.LookAtPosition;
        // After the key is let go the camera may coast, but by 3 units at most.
        Assert.InRange(Vector3.Distance(way, rest), 0, 3);
        Host.StepSeconds(0.2f);
        Assert.Equal(rest, _controller.LookAtPosition);
    }

    [Fact]
    public void Nobody_can_drag_or_zoom_beyond_the_limits()
    {
        (_controller.LimitX, _controller.LimitScale) = (true, true);
        _controller.SetUpLimits(new Vector2(-1, 5), new Vector2(0, 5));
        // A positive move leads towards lower X, so 30 runs into the limit at -1.
        _controller.MoveRightOrLeft(30);
        Assert.Equal(-1, _controller.LookAtPosition.X);
        _controller.Zoom(0.5f);
        Assert.Equal((10, 10), (_controller.CameraScale, _camera.OrthographicSize));
    }

    [Fact]
    public void The_wheel_brings_what_lies_under_the_pointer_nearer()
    {
        var pointer = new Vector2(1200, 700);
        // Looking straight down, the ray starts right above the land it points at, so X and Z of
        // its origin name the place under the pointer. Y is left out of the comparison.
        var before = _camera.ScreenRay(pointer).Origin;
        Host.Wheel(3, pointer);
        Host.StepSeconds(1);
        Assert.True(_controller.CameraScale < 8);
        var after = _camera.ScreenRay(pointer).Origin;
        Assert.Equal((before.X, before.Z), (after.X, after.Z), (a, b) => Math.Abs(a.X - b.X) + Math.Abs(a.Z - b.Z) < 0.05f);
    }

    /// <summary>
    /// The view reaches 16 units to each side and 9 up and down, but a place counts as well seen
    /// only within 9.6 sideways, 3.96 upwards and 3.6 downwards. So X 16 needs a look at 16 - 9.6 =
    /// 6.4, Z 9 one at 5.04 and Z -9 one at -5.4, while (5, 3) needs no move.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(5, 3, 0, 0)]
    [InlineData(16, 0, 6.4f, 0)]
    [InlineData(0, 9, 0, 5.04f)]
    [InlineData(0, -9, 0, -5.4f)]
    public void The_map_moves_only_as_far_as_a_place_needs_to_be_seen(float x, float z, float lookX, float lookZ) =>
        Assert.Equal(new Vector3(lookX, 0, lookZ), _controller.GetNearestView(new Vector3(x, 0, z)), (a, b) => Vector3.Distance(a, b) < 0.02f);

    /// <summary>
    /// Room is added to the place's distance: 16 + 3 - 9.6 = 9.4. A room of 100 cannot fit, and the
    /// view then stops with the place in its middle, at 16.
    /// </summary>
    [Theory]
    [InlineData(3, 9.4f)]
    [InlineData(100, 16)]
    public void Room_around_a_place_is_kept_free_as_far_as_the_screen_allows(float room, float lookX) =>
        Assert.Equal(lookX, _controller.GetNearestView(new Vector3(16, 0, 0), room).X, 0.02f);

    [Fact]
    public void A_cover_always_fills_the_view()
    {
        var cover = new SceneObject("Cover");
        cover.SetActive(false);
        cover.Add<CoverAlphaQuad>().CameraController = _controller;
        cover.SetActive(true);
        Assert.Equal(new Vector3(32, 18, 1), cover.Transform.LocalScale, (a, b) => Vector3.Distance(a, b) < 0.01f);
        // No step follows, so the cover has to take the new height of 2 × 10 as soon as the scale
        // changes.
        _controller.CameraScale = 10;
        Assert.Equal(20, cover.Transform.LocalScale.Y, 3);
    }

    [Fact]
    public void A_blow_shakes_the_camera_for_a_moment()
    {
        _controller.Shake(0.5f);
        Host.StepSeconds(0.1f);
        Assert.NotEqual(Vector3.Zero, _camera.Transform.LocalPosition);
        Host.StepSeconds(0.5f);
        Assert.Equal(Vector3.Zero, _camera.Transform.LocalPosition);
        // A second shake proves that the first one's end leaves the camera able to shake again.
        _controller.Shake(0.5f);
        Host.StepSeconds(0.1f);
        Assert.NotEqual(Vector3.Zero, _camera.Transform.LocalPosition);
    }

    [Fact]
    public void Without_the_right_to_turn_the_camera_stands_straight()
    {
        _controller.RotationEnabled = true;
        _controller.RotateAroundY(30);
        _controller.RotationEnabled = false;
        // Taking the right away undoes the turn at once, without a step, and sets the vertical
        // angle to 35.
        Assert.Equal((0, 35), (_controller.CameraRotation, _controller.CameraVerticalAngle));
    }

    [Fact]
    public void A_place_near_the_side_is_brought_in()
    {
        var sequencer = new MapSequencer();
        AGame.RegisterService<IMapSequencer>(sequencer);
        _controller.MoveFromScreenEdge(new Vector3(2, 0, 0));
        Assert.False(sequencer.IsMapEventPlaying);
        _controller.MoveFromScreenEdge(new Vector3(10, 0, 3));
        Host.StepSeconds(0.3f);
        // The place ends 0.32 × 9 = 2.88 from the middle, so the camera looks at X 7.12. Z stays
        // 0, as 3 is not near the upper edge.
        Assert.Equal(new Vector3(10 - 0.32f * 9, 0, 0), _controller.LookAtPosition);
    }

    [Fact]
    public void On_a_turned_map_the_side_is_that_of_the_picture()
    {
        AGame.RegisterService<IMapSequencer>(new MapSequencer());
        _controller.RotationEnabled = true;
        _controller.RotateAroundY(90);
        // The step lets the pivot take on the turn before its right-hand direction is read.
        Host.Step();
        var right = _controller.Transform.Right;

        _controller.MoveFromScreenEdge(right * 10);
        Host.StepSeconds(0.3f);

        Assert.Equal(10 - 0.32f * 9, Vector3.Dot(_controller.LookAtPosition, right), 0.001f);
    }

    [Fact]
    public void A_tap_reaches_what_lies_under_it()
    {
        var tapped = MakeTarget(new Vector3(3, 0, 0));
        Host.Tap(new Vector2(800, 450));
        Host.Step(2);
        Assert.Null(tapped.Point);
        // Three units at 50 pixels each lie 150 pixels right of the middle.
        Host.Tap(new Vector2(800 + 3 * 50, 450));
        Host.Step(2);
        Assert.Equal(3, tapped.Point!.Value.X, 0.1f);
    }

    [Fact]
    public void The_second_tap_on_a_panel_that_the_first_has_closed_does_not_reach_the_map()
    {
        var tapped = MakeTarget(Vector3.Zero);
        var canvas = new SceneObject("Canvas", rect: true);
        canvas.Add<Canvas>();
        var panel = new SceneObject("Panel", canvas.Transform, rect: true);
        panel.Add<Panel>();
        panel.Add<Button>().Clicked.Add(() => panel.SetActive(false));
        Host.Step();

        // This tap closes the panel. The next one comes only a few frames later at the same spot,
        // where the map now lies open, and must be swallowed. Half a second on, a tap counts for
        // the map again.
        Host.Tap(new Vector2(800, 450));
        Host.Step(4);
        Assert.False(panel.Active);
        Host.Tap(new Vector2(800, 450));
        Host.Step(2);
        Assert.Null(tapped.Point);

        Host.StepSeconds(0.5f);
        Host.Tap(new Vector2(800, 450));
        Host.Step(2);
        Assert.NotNull(tapped.Point);
    }

    [Fact]
    public void While_the_camera_glides_a_tap_reaches_what_lay_there_before()
    {
        var (first, second) = (MakeTarget(Vector3.Zero), MakeTarget(new Vector3(3, 0, 0)));
        Tweens.To(() => _controller.LookAtPosition, value => _controller.LookAtPosition = value, new Vector3(3, 0, 0), 0.5f).On(_controller);
        Host.StepSeconds(0.45f);
        // After 0.45 of 0.5 seconds the second target is almost in the middle, yet the tap must
        // reach the first, which lay there when the short glide began.
        Host.Tap(new Vector2(800, 450));
        Host.Step(2);
        Assert.NotNull(first.Point);
        Assert.Null(second.Point);

        Host.StepSeconds(0.5f);
        Host.Tap(new Vector2(800, 450));
        Host.Step(2);
        Assert.NotNull(second.Point);
    }

    /// <summary>A match opens near, and the camera draws back for two seconds.</summary>
    [Fact]
    public void In_a_long_glide_a_tap_hits_what_stands_there_now()
    {
        _controller.CameraScale = 8;
        Host.StepSeconds(1);
        var (near, far) = (MakeTarget(new Vector3(3, 0, 0)), MakeTarget(new Vector3(6, 0, 0)));
        Tweens.To(() => _controller.CameraScale, value => _controller.CameraScale = value, 18, 2).Eased(Ease.InOutQuad).On(_controller);
        // Three quarters of the eased way give 87.5 percent, so the scale is about 16.75 and the
        // far target stands some 161 pixels from the middle. In the view before the glide that
        // spot showed X 2.9, the near target, so a tap judged by the old view would hit the wrong
        // one.
        Host.StepSeconds(1.5f);
        var seen = _camera.WorldToScreen(new Vector3(6, 0, 0));
        Host.Tap(new Vector2(seen.X, seen.Y));
        Host.Step(2);
        Assert.Equal((false, true), (near.Point != null, far.Point != null));
    }

    private static Tapped MakeTarget(Vector3 position)
    {
        var target = new SceneObject("Target") { Transform = { Position = position } };
        target.Add<BoxCollider>();
        return target.Add<Tapped>();
    }

    /// <summary>
    /// Remembers where the last tap hit it. Point is null until then and is never reset, so a
    /// target can prove only its first tap.
    /// </summary>
    private sealed class Tapped : Component, ITapHandler
    {
        public Vector3? Point { get; private set; }
        public void OnTap(Vector2 screenPosition, RayHit hit) => Point = hit.Point;
    }
}
