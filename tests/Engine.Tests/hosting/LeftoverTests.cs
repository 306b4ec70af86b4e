/*
 * Plays a small interface in a host of its own, ends that host and checks that the garbage
 * collector can reclaim it. PlayAndLeave hands out only weak references, so whatever still keeps
 * the host or the button alive is a reference left behind elsewhere.
 */
using System;
using System.IO;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class LeftoverTests
{
    [Fact]
    public void Nothing_of_a_host_is_kept_after_its_end()
    {
        var folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
        var (host, button) = PlayAndLeave(folder);
        Directory.Delete(folder, true);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The second collection takes what had to wait for its finalizer after the first.
        GC.Collect();
        Assert.False(button.IsAlive, "The button is still referred to.");
        Assert.False(host.IsAlive, "The host is still referred to.");
    }

    /// <summary>
    /// Inlined, its locals could live on in the frame of the test and keep the objects reachable.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (WeakReference Host, WeakReference Button) PlayAndLeave(string folder)
    {
        using var host = new HeadlessHost(new HostSettings("", [], folder));
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 4.5f);
        var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
        var button = new SceneObject("Button", canvas.Transform).Add<Image>().Add<Button>();
        new SceneObject("Label", button.Transform).Add<Text>().Value = "Go";
        button.Clicked.Add(() => EngineObject.Copy(button.SceneObject, canvas.Transform));
        host.Step();
        host.Click("Button");
        // The tween lasts one second but only half of it is played, so the host ends with an
        // animation still running.
        button.Transform.TweenPunchScale(Vector3.One, 1);
        host.StepSeconds(0.5f);
        return (new WeakReference(host), new WeakReference(button));
    }
}
