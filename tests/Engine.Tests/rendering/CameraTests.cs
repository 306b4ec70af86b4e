/*
 * Checks the camera's conversions between world, viewport and screen, and the list of cameras.
 * Viewport points run from 0 to 1 across the camera's part of the screen, screen points count
 * pixels, and in both the third number is the distance ahead of the camera. The expected pixels
 * rest on a screen of 1600 by 900.
 */
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class CameraTests : HostFixture
{
    private readonly Camera _camera;

    public CameraTests() => _camera = new SceneObject("Camera").Add<Camera>();

    /// <summary>
    /// The last case lies outside the viewport, where the conversion must hold as well.
    /// </summary>
    [Theory]
    [InlineData(true, 0.2f, 0.7f, 6)]
    [InlineData(false, 0.2f, 0.7f, 6)]
    [InlineData(false, 1.4f, -0.5f, 20)]
    public void Viewport_points_go_into_the_world_and_back(bool orthographic, float x, float y, float distance)
    {
        _camera.Orthographic = orthographic;
        _camera.Transform.Position = new Vector3(3, 8, -5);
        _camera.Transform.EulerAngles = new Vector3(45, 30, 0);
        var world = _camera.ViewportToWorld(new Vector3(x, y, distance));
        Near(new Vector3(x, y, distance), _camera.WorldToViewport(world));
        // The distance is measured along the camera's forward direction, not along the slanted
        // line to the point.
        Assert.Equal(distance, Vector3.Dot(world - _camera.Transform.Position, _camera.Transform.Forward), 3);
    }

    [Fact]
    public void The_world_has_x_to_the_right_y_up_and_z_away()
    {
        _camera.FieldOfView = 90;
        Near(new Vector3(0.5f, 0.5f, 4), _camera.WorldToViewport(new Vector3(0, 0, 4)));
        // At 90 degrees the view reaches as far up as it is deep, so height 4 at distance 4 lies
        // on the upper edge.
        Near(new Vector3(0.5f, 1, 4), _camera.WorldToViewport(new Vector3(0, 4, 4)));
        Assert.True(_camera.WorldToScreen(new Vector3(1, 0, 4)).X > 800);

        // The matrices handed to the graphics card agree.
        var seen = Vector4.Transform(new Vector4(1, 2, 4, 1), _camera.View * _camera.Projection);
        var viewport = _camera.WorldToViewport(new Vector3(1, 2, 4));
        // Stretches the viewport's 0 to 1 to the -1 to 1 of clip space, so 0.5 becomes 0. Depth is
        // set to 0 on both sides because it is checked on its own below.
        Near(new Vector3(viewport.X * 2 - 1, viewport.Y * 2 - 1, 0), new Vector3(seen.X / seen.W, seen.Y / seen.W, 0));
        Assert.InRange(seen.Z / seen.W, -1, 1);
    }

    [Fact]
    public void Screen_points_count_pixels_within_the_cameras_part_of_the_screen()
    {
        _camera.ViewportRect = new Rect(0.5f, 0, 0.5f, 1);
        Assert.Equal(800f / 900, _camera.Aspect, 4);
        var middle = _camera.WorldToScreen(_camera.Transform.ToWorld(new Vector3(0, 0, 9)));
        // The right half starts at pixel 800 and is 800 wide, so its middle is 1200.
        Near(new Vector3(1200, 450, 9), middle);
        var ray = _camera.ScreenRay(new Vector2(1200, 450));
        Near(_camera.Transform.Forward, ray.Direction);
    }

    [Fact]
    public void Cameras_draw_by_depth_and_the_main_one_is_found_by_its_tag()
    {
        var second = new SceneObject("Second") { Tag = "MainCamera" }.Add<Camera>();
        second.Depth = -1;
        // The lower depth comes first, although this camera was made later.
        Assert.Equal([second, _camera], Camera.All);
        Assert.Same(second, Camera.Main);
        second.SceneObject.SetActive(false);
        Assert.Equal([_camera], Camera.All.ToArray());
        Assert.Null(Camera.Main);
    }

    private static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.002f, $"{actual} is not {expected}.");
}
