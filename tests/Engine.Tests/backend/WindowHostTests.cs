/*
 * Runs the host with a real window and looks at what only a running one can show: memory used per
 * frame, limits of the driver, real mouse input and its end. Each test makes its own folder and
 * deletes it after the host has ended.
 */
using System.IO;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Backend;

public sealed class WindowHostTests
{
    [ScreenFact]
    public void A_picture_that_stands_still_costs_no_memory()
    {
        var folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
        using (var host = new WindowHost(new HostSettings("", [], folder, 160, 90)))
        {
            new SceneObject("Camera").Add<Camera>().Transform.Position = new Vector3(0, 0, -5);
            new SceneObject("Sun").Add<Sun>();
            var shape = new MeshBuilder();
            shape.Box(Vector3.One);
            new SceneObject("Box").Add<MeshRenderer>().Require<MeshFilter>().SharedMesh = shape.ToMesh("Box");
            new SceneObject("Line").Add<LineRenderer>().Points.AddRange([Vector3.Zero, Vector3.UnitX]);
            var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
            new SceneObject("Panel", canvas.Transform).Add<Panel>().Add<Button>();
            new SceneObject("Text", canvas.Transform).Add<Text>().Value = "Still";
            // These steps let the scene settle, so that what the first frames set up is not
            // counted in the 20 that follow.
            host.Step(30);
            Assert.Equal(0, Allocations.Of(() => host.Step(20)));
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Each driver for OpenGL 3.3 can do so much at least.</summary>
    [ScreenFact]
    public void The_driver_tells_its_limits()
    {
        var folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
        using (new WindowHost(new HostSettings("", [], folder, 64, 64)))
        {
            Assert.InRange(int.Parse(Device.Facts["Graphics largest texture"]), 1024, 1 << 20);
            Assert.InRange(int.Parse(Device.Facts["Graphics samples"]), 1, 64);
        }
        Directory.Delete(folder, true);
    }

    [ScreenFact]
    public void A_tap_shorter_than_a_frame_is_a_click()
    {
        // Returns early, and so passes, where the pointer cannot be moved.
        if (!DesktopMouse.IsThere)
            return;
        var folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
        using (var host = new WindowHost(new HostSettings("", [], folder, 200, 200)) { DrawsEachStep = true })
        {
            new SceneObject("Camera").Add<Camera>().Orthographic = true;
            var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
            var button = new SceneObject("Button", canvas.Transform).Add<Panel>().Add<Button>();
            // The button fills the canvas, so the middle of the window is sure to hit it.
            button.Require<RectTransform>().Fill();
            var clicks = 0;
            button.Clicked.Add(() => clicks++);
            host.Step(3);
            using var mouse = new DesktopMouse();
            // The pointer moves in desktop coordinates, hence the window's position; 100 is half
            // of its 200 pixels.
            mouse.MoveTo(Raylib_cs.Raylib.GetWindowPosition() + new Vector2(100));
            // Lets the host see the pointer over the button before it is pressed.
            host.Step(2);
            for (var taps = 1; taps <= 3; taps++)
            {
                // Press and release are both sent before the next step, so a look at the button's
                // state once a frame would find it up each time. The equal counts show that a tap
                // is neither lost nor counted twice.
                mouse.Tap();
                host.Step(4);
                Assert.Equal(taps, clicks);
            }
        }
        Directory.Delete(folder, true);
    }

    [ScreenFact]
    public void Ending_it_twice_does_no_harm()
    {
        var folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
        using (var host = new WindowHost(new HostSettings("", [], folder, 64, 64)))
        {
            new SceneObject("Camera").Add<Camera>();
            host.Step();
            // The using block disposes it a second time.
            host.Dispose();
        }
        Directory.Delete(folder, true);
    }
}
