/*
 * Checks how positions are converted between world, screen, viewport and canvas, and how a camera
 * shows only part of its picture. The constructor creates a game, of which services are asked, and
 * an orthographic camera with a half height of 4.5, which most tests then attach their component
 * to. The expected numbers assume a screen of 1600 by 900. Tests with a canvas step the host
 * before they measure.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.CameraUtils;
using Tavu.Utils.PositionTranslator;
using Xunit;

namespace Larkmere.Tests.Utils;

public class PositionTests : HostFixture
{
    private sealed class MapPositions : ACameraPositionTranslator;
    private sealed class WindowPositions : ACanvasPositionTranslator;

    private readonly Camera _camera;

    public PositionTests()
    {
        new SceneObject("Game").Add<DefaultGame>();
        _camera = new SceneObject("Camera").Add<Camera>();
        _camera.Orthographic = true;
        _camera.OrthographicSize = 4.5f;
    }

    [Fact]
    public void A_translator_is_a_service_only_as_long_as_it_wants()
    {
        var first = _camera.Add<MapPositions>();
        Assert.Equal(new Vector3(0.5f, 0.5f, 10), first.WorldToViewport(new Vector3(0, 0, 10)));
        first.RegisterAsService = true;
        // Setting the flag twice must do no harm.
        first.RegisterAsService = true;
        Assert.Same(first, AGame.Service<MapPositions>());

        var second = _camera.SceneObject.Add<MapPositions>();
        second.RegisterAsService = true;
        // The second translator has taken over the registration, so the first one signing off must
        // not remove it.
        first.RegisterAsService = false;
        Assert.Same(second, AGame.Service<MapPositions>());
        EngineObject.DestroyNow(second);
        Assert.False(AGame.IsServiceRegistered<MapPositions>());
    }

    [Fact]
    public void Points_of_the_screen_land_on_the_canvas()
    {
        var canvas = new SceneObject("Canvas", null, rect: true).Add<Canvas>();
        canvas.Camera = _camera;
        canvas.PlaneDistance = 20;
        var positions = canvas.Add<WindowPositions>();
        Host.Step();
        // By default the plane distance of 20 replaces the given depth of 5; without clamping, the
        // 5 is kept.
        Assert.Equal(20, positions.ScreenToWorld(new Vector3(800, 450, 5)).Z, 3);
        Assert.Equal(5, positions.ScreenToWorld(new Vector3(800, 450, 5), clampToPlane: false).Z, 3);
    }

    [Fact]
    public void A_cutout_shows_part_of_the_picture_and_gives_the_rest_back()
    {
        _camera.Transform.Position = new Vector3(1, 2, 3);
        var aspect = _camera.Aspect;
        var cutout = _camera.Add<CameraCutout>();
        // With both rectangles at their defaults, Apply must change nothing.
        cutout.Apply();
        Assert.Equal((4.5f, aspect, new Vector3(1, 2, 3)), (_camera.OrthographicSize, _camera.Aspect, _camera.Transform.Position));

        // The right half slides in from the right edge.
        cutout.ViewportCutoutRect = new Rect(0.5f, 0, 0.5f, 1);
        cutout.CameraCutoutRect = new Rect(0, 0, 0.5f, 1);
        cutout.Apply();
        Assert.Equal(aspect / 2, _camera.Aspect, 4);
        // The full view is 9 * aspect wide. The centre of its left half lies a quarter of that,
        // 4.5 * aspect / 2, to the left of the old x of 1.
        Assert.Equal(1 - 4.5f * aspect / 2, _camera.Transform.Position.X, 4);
        Assert.Equal(2, _camera.Transform.Position.Y, 4);

        cutout.RestoreSettingsSnapshot();
        Assert.Equal((aspect, new Vector3(1, 2, 3), new Rect(0, 0, 1, 1)), (_camera.Aspect, _camera.Transform.Position, _camera.ViewportRect));
    }

    [Fact]
    public void Elements_know_where_they_are_on_the_screen()
    {
        var canvas = new SceneObject("Canvas", null, rect: true).Add<Canvas>();
        canvas.Camera = _camera;
        canvas.Add<CanvasScaler>();
        var element = (RectTransform)new SceneObject("Element", canvas.Transform, rect: true).Transform;
        element.SetAnchor(AnchorPresets.TopLeft, 100, -50);
        element.SetPivot(PivotPresets.TopLeft);
        element.SizeDelta = new Vector2(200, 80);
        Host.Step();

        // ToScreenSpaceRect counts y downwards from the top, so the anchored offset of -50 becomes
        // 50.
        AssertNear(new Vector2(100, 50), element.ToScreenSpaceRect().Min);
        AssertNear(new Vector2(200, 80), element.ToScreenSpaceRect().Size);
        // GetScreenRect counts y upwards from the bottom. The lower edge is 50 + 80 = 130 below
        // the top, hence 900 - 130.
        AssertNear(new Vector2(100, 900 - 130), element.GetScreenRect().Min);
        AssertNear(new Vector2(110, 70), element.PointLocalToScreenSpace(new Vector2(10, 20)));
        // The relative point is a share of the size from the lower left corner: x is 100 + 0.5 *
        // 200 = 200, and y is 0.25 * 80 = 20 above the lower edge, so 110 below the top.
        AssertNear(_camera.WorldToScreen(element.PointRelativeLocalToWorldSpace(new Vector3(0.5f, 0.25f, 0))).xy(), new Vector2(200, 900 - 110));
        // Canvas positions count from the centre: 100 - 800 = -700 and 450 - 50 = 400.
        AssertNear(new Vector2(-700, 400), element.GetCanvasPosition().xy());
    }

    private static void AssertNear(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 0.05f, $"{actual} is not {expected}");
}
