/*
 * Photographs the land, then sets that picture behind a menu and a window and saves the menu, the
 * window and the controls in four sizes of screen. The scenes follow one another in one host: the
 * land's camera goes after its photograph, and the menu is unloaded before the window scene opens.
 * UiCamera takes the first camera it finds, so it depends on this order.
 */
using Engine.Hosting;
using Engine.Rendering;
using Engine.Tests;
using Engine.Ui;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The menu, a window and all controls, made of the shared templates.</summary>
public class InterfacePicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1280, 720)]
    [InlineData(1600, 900)]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    public void A_menu_and_a_window_stand_before_the_land(int width, int height) => Play("LandPicture", width, height, host =>
    {
        // Has to come first, because it needs the land's camera and destroys it afterwards.
        var (land, blurred) = PhotographLand(width, height);

        var menu = Open(host, "MenuPicture");
        Part<RawImage>(host, "Menu/Ground").Texture = land;
        Part<WorldCards>(host, "Menu/Worlds").Show(land);
        Save(host, $"menu-{width}x{height}");
        // The lower bound catches a menu that draws next to nothing, the upper one a draw list
        // that has grown too long.
        Assert.InRange(host.DrawList(UiCamera()).Count, 2, 40);
        SceneManager.Unload(menu);

        Open(host, "WindowPicture");
        Part<RawImage>(host, "Windows/Unit/Back/Picture").Texture = blurred;
        Part<RawImage>(host, "Windows/Unit/Frame/Body/Card/Picture").Texture = land;
        Save(host, $"window-{width}x{height}");

        host.Find("Windows/Unit")!.SetActive(false);
        var controls = host.Find("Windows/Controls")!;
        controls.SetActive(true);
        var list = controls.GetBelow<RecyclingList>()!;
        // The list needs its source before Reload, which fills it from there.
        list.Source = list.Require<NamesList>();
        list.Reload(0.25f);
        Touch(host, controls);
        Save(host, $"controls-{width}x{height}");
    });

    /// <summary>The mouse stands over one button, a finger presses another.</summary>
    private static void Touch(WindowHost host, SceneObject controls)
    {
        var camera = UiCamera();
        host.Step();
        // A wheel turn of zero puts the mouse over the button without scrolling anything.
        host.Wheel(0, PlaceOf("Over"));
        // The touch begins and is not ended, so the button is still held down when the picture is
        // saved.
        host.Touch(1, TouchPhase.Began, PlaceOf("Pressed"));
        host.Step(10);

        Vector2 PlaceOf(string button)
        {
            var place = camera.WorldToScreen(controls.Transform.FindChild("Panel/Buttons/" + button)!.Position);
            return new Vector2(place.X, place.Y);
        }
    }

    /// <summary>The land as it is and as a window shows it behind itself.</summary>
    private static (Texture Sharp, Texture Blurred) PhotographLand(int width, int height)
    {
        var camera = Camera.Main ?? SceneManager.FindFirst<Camera>()!;
        // The small ones have an eighth of each side, 160x90 for 1280x720, so the blur has few
        // pixels to work on and looks wider when stretched.
        RenderTexture land = new(width, height), small = new(width / 8, height / 8, 0), other = new(width / 8, height / 8, 0);
        camera.Target = land;
        camera.Render();
        // Otherwise UiCamera could find this camera instead of the one that belongs to the
        // interface.
        EngineObject.DestroyNow(camera.SceneObject);

        var blur = new Material("Blur");
        blur.SetFloat("_Radius", 1);
        RenderTexture.Copy(land, small);
        // Each round goes from small to other and back, as a texture is not read and written in
        // the same copy. The result therefore ends up in small.
        for (var i = 0; i < 2; i++)
        {
            RenderTexture.Copy(small, other, blur, 5);
            RenderTexture.Copy(other, small, blur, 6);
        }
        return (land, small);
    }

    private static Camera UiCamera()
    {
        var camera = SceneManager.FindFirst<Camera>()!;
        // Cameras are switched off between saved pictures, so this one is switched on before it is
        // asked for a draw list or a place on the screen.
        camera.IsEnabled = true;
        return camera;
    }

    private static string Open(SteppedHost host, string scene)
    {
        var loading = SceneManager.Load(scene);
        // Loading takes some frames, and nothing in the scene can be found before it is done.
        Assert.True(host.StepUntil(() => loading.Done));
        return scene;
    }

    private static T Part<T>(SteppedHost host, string path) where T : class => host.Find(path)!.Require<T>();
}
