/*
 * Takes pictures of the menu, of windows and of controls in several sizes, and of two movements
 * step by step. Each test first makes LandPhotos from the open land, then loads a scene over it
 * and puts the photos into its RawImages. Touches and wheel turns are aimed through PlaceOf, which
 * asks UiCamera where an object stands on the screen. The helpers rely on one camera being left to
 * find, so the order of taking photos, opening and unloading counts.
 */
using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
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
        // Must come before any scene is opened: the photos are taken with the land's camera, which
        // is destroyed afterwards, so that UiCamera finds the one of the interface.
        var photos = new LandPhotos(width, height);

        var menu = OpenMenu(host, photos);
        Save(host, $"menu-{width}x{height}");
        // The upper bound fails the test if the menu falls apart into too many separate draws, the
        // lower one if hardly anything is drawn.
        Assert.InRange(host.DrawList(UiCamera()).Count, 2, 40);
        // Unloaded before the window opens, because UiCamera takes the first camera that it finds.
        SceneManager.Unload(menu);

        OpenWindow(host, photos);
        Save(host, $"window-{width}x{height}");

        host.Find("Windows/Unit")!.SetActive(false);
        var army = host.Find("Windows/Army")!;
        army.SetActive(true);
        Part<RawImage>(host, "Windows/Army/Back/Picture").Texture = photos.Blurry;
        var portraits = new List<RawImage>();
        army.Transform.FindChild("Frame/Body/Cards")!.GetAllBelow(portraits);
        foreach (var portrait in portraits)
            portrait.Texture = photos.Swordsman;
        Save(host, $"cards-{width}x{height}");

        army.SetActive(false);
        var controls = host.Find("Windows/Controls")!;
        controls.SetActive(true);
        var list = controls.GetBelow<RecyclingList>()!;
        // The list needs its source before Reload, since number, size and content of the rows come
        // from there.
        list.Source = list.Require<NamesList>();
        list.Reload(0.25f);
        host.Step();
        // A wheel turn of 0 only brings the pointer over the first button, and a touch that begins
        // without ending holds the second one down, so one picture shows both states.
        host.Wheel(0, PlaceOf(host, "Windows/Controls/Panel/Buttons/Over"));
        host.Touch(1, TouchPhase.Began, PlaceOf(host, "Windows/Controls/Panel/Buttons/Pressed"));
        host.Step(20);
        Save(host, $"controls-{width}x{height}");

        var choice = PlaceOf(host, "Windows/Controls/Panel/Fields/Choice");
        // Lifts the finger still held from the picture before, by cancelling and not by ending, so
        // that the tap after it stands alone.
        host.Touch(1, TouchPhase.Cancelled, choice);
        host.Step();
        host.Tap(choice);
        host.Step(20);
        Save(host, $"controls-open-{width}x{height}");
    });

    [ScreenFact]
    public void Cards_come_to_rest_in_the_middle_and_windows_pop_open() => Play("LandPicture", 1600, 900, host =>
    {
        var photos = new LandPhotos(1600, 900);
        var menu = OpenMenu(host, photos);
        var scroller = Part<Scroller>(host, "Menu/Worlds");
        var start = PlaceOf(host, "Menu/Worlds");
        host.Touch(1, TouchPhase.Began, start);
        // Eight moves of 35 pixels, with a step after each so that the strip can follow. They add
        // up to the 280 at which the touch ends.
        for (var i = 1; i <= 8; i++)
        {
            host.Touch(1, TouchPhase.Moved, start - new Vector2(i * 35, 0));
            host.Step();
        }
        Save(host, "moves-cards-dragged");
        host.Touch(1, TouchPhase.Ended, start - new Vector2(280, 0));
        host.Step(60);
        Save(host, "moves-cards-at-rest");
        // The strip began at position 1, set by WorldCards.Show, and the drag to the left must
        // leave it exactly on the next card.
        Assert.Equal(2, scroller.Position);
        SceneManager.Unload(menu);

        OpenWindow(host, photos);
        var (frame, back) = (Part<RectTransform>(host, "Windows/Unit/Frame"), Part<CanvasGroup>(host, "Windows/Unit/Back"));
        // Both start values are set before the tweens begin, which run from there. OutBack carries
        // the frame a little beyond full size before it settles, and the four pictures, four steps
        // apart, catch this.
        back.Alpha = 0;
        frame.LocalScale = new Vector3(0.6f);
        back.TweenAlpha(1, 0.15f);
        frame.TweenScale(Vector3.One, 0.25f).Eased(Ease.OutBack);
        for (var i = 1; i <= 4; i++)
        {
            host.Step(4);
            Save(host, $"moves-window-{i}");
        }
    });

    private static string OpenMenu(SteppedHost host, LandPhotos photos)
    {
        var scene = Open(host, "MenuPicture");
        Part<RawImage>(host, "Menu/Ground").Texture = photos.Soft;
        Part<WorldCards>(host, "Menu/Worlds").Show(photos.Worlds);
        // Gives the cards time to take their places before a picture or a touch; the name returned
        // is what the caller needs to unload the scene.
        host.Step(20);
        return scene;
    }

    private static void OpenWindow(SteppedHost host, LandPhotos photos)
    {
        Open(host, "WindowPicture");
        Part<RawImage>(host, "Windows/Unit/Back/Picture").Texture = photos.Blurry;
        Part<RawImage>(host, "Windows/Unit/Frame/Body/Card/Picture").Texture = photos.Swordsman;
    }

    private static Vector2 PlaceOf(SteppedHost host, string path)
    {
        // Touches are given in screen pixels, so the depth in Z is dropped.
        var place = UiCamera().WorldToScreen(host.Find(path)!.Transform.Position);
        return new Vector2(place.X, place.Y);
    }

    private static Camera UiCamera()
    {
        var camera = SceneManager.FindFirst<Camera>()!;
        // Asking for the camera also switches it on, so a caller can draw or measure with it at
        // once.
        camera.IsEnabled = true;
        return camera;
    }

    private static string Open(SteppedHost host, string scene)
    {
        var loading = SceneManager.Load(scene);
        // Loading goes on only while the host steps, and nothing in the scene may be looked for
        // before it is done.
        Assert.True(host.StepUntil(() => loading.Done));
        return scene;
    }

    private static T Part<T>(SteppedHost host, string path) where T : class => host.Find(path)!.Require<T>();
}
