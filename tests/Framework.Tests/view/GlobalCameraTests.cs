/*
 * Tests how GlobalCamera switches between its default camera and overrides, and how a linked
 * canvas follows. The constructor writes two templates, each with a camera that its own component
 * refers to, and makes the default camera from the first. Tests then add overrides through
 * GlobalCameraOverride or by setting OverrideBaseCamera directly.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.GlobalCamera;
using Xunit;

namespace Larkmere.Tests.Views;

public class GlobalCameraTests : ContentFixture
{
    private readonly GlobalCamera _global;
    private readonly Camera _default;

    public GlobalCameraTests()
    {
        new SceneObject("Root").Add<DefaultGame>();
        Write("templates/Ground.xml", """<object name="Ground"><Camera/><GlobalCamera DefaultBaseCamera="#Ground"/></object>""");
        Write("templates/Screen.xml", """<object name="Screen"><Camera/><GlobalCameraOverride TargetCamera="#Screen"/></object>""");
        _global = Make("Ground").Require<GlobalCamera>();
        _default = _global.Require<Camera>();
    }

    [Fact]
    public void The_newest_override_counts_and_only_its_end_brings_the_default_camera_back()
    {
        var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
        canvas.SceneObject.Add<GlobalCameraLinkToCanvas>();
        var (first, second) = (Make("Screen"), Make("Screen"));
        Host.Step();
        Assert.Same(second.Get<Camera>(), canvas.Camera);
        // The first override is no longer the current one, so its end must not bring back the
        // default camera while the second is still active.
        first.SetActive(false);
        Assert.False(_default.IsEnabled);
        second.SetActive(false);
        Assert.True(_default.IsEnabled);
        Assert.Same(_default, canvas.Camera);
    }

    [Fact]
    public void The_default_camera_comes_back_when_the_override_was_destroyed()
    {
        var lost = new SceneObject("Lost").Add<Camera>();
        _global.OverrideBaseCamera = lost;
        EngineObject.DestroyNow(lost.SceneObject);
        // ActiveCamera has to notice the destroyed override by itself, as nothing has cleared it
        // yet. Setting it to null afterwards must still enable the default camera.
        Assert.Same(_default, _global.ActiveCamera);
        _global.OverrideBaseCamera = null;
        Assert.True(_default.IsEnabled);
    }

    /// <summary>
    /// Copies the template, so two calls with one name give two separate objects.
    /// </summary>
    private static SceneObject Make(string template) => EngineObject.Copy(Assets.Load<SceneObject>(template)!);
}
