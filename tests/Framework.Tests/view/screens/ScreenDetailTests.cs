/*
 * Checks what happens to the scenes behind the screens: their root objects, a missing controller,
 * scenes joined from several others, and reloading. Tests write small scene files, go to them with
 * the fixture's Go, and look at the objects or loaded scenes afterwards. The recording screens of
 * the fixture serve as the other screen to go to.
 */
using Engine.Ui;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Views;

public class ScreenDetailTests : ScreenFixture
{
    [Fact]
    public void All_roots_of_a_scene_are_shown_and_hidden_with_its_screen()
    {
        Write("scenes/Roots.xml", """
            <scene>
              <object name="Canvas" rect="center 0 0 10 10"><Canvas/><ScreenRootCanvasBehaviour/></object>
              <object name="Screen"><RecordingScreen/></object>
              <object name="Land"><ScreenRootDeactivateBehaviour LinkType="Manual"/></object>
              <object name="Camera"><Camera/><ViewCameraBehaviour/></object>
            </scene>
            """);
        // The scene has to stay loaded after it is left; otherwise Seen would find no objects to
        // look at when "A" is open.
        Keep("Roots", ScreenPreloadType.StoreOnFirstLoad);
        Go("Roots");
        Assert.Equal((1, true, true, true), Seen());
        Go("A");
        Assert.Equal((0, false, false, false), Seen());

        (float, bool, bool, bool) Seen() => (
            Host.Find("Canvas")!.Require<CanvasGroup>().Alpha,
            Host.Find("Canvas")!.Require<CanvasRaycaster>().IsEnabled,
            Host.Find("Land")!.Active,
            Host.Find("Camera")!.Require<Engine.Rendering.Camera>().IsEnabled);
    }

    [Fact]
    public void A_scene_without_a_controller_gets_a_plain_one()
    {
        Write("scenes/Plain.xml", """<scene><object name="Land"><ScreenRootDeactivateBehaviour LinkType="Manual"/></object></scene>""");
        Go("Plain");
        // The scene holds no controller, so one is made on an object of its own inside that scene,
        // and it still shows the land.
        Assert.Equal("ScreenController", Screens.ActiveSceneController!.SceneObject.Name);
        Assert.Equal("Plain", Screens.ActiveSceneController.SceneObject.Scene.Name);
        Assert.True(Host.Find("Land")!.Active);
    }

    [Fact]
    public void A_screen_can_be_put_together_from_several_scenes()
    {
        // "Whole" loads "Half" and "A", and "Half" in turn loads "Quarter". The roots of all of
        // them end in "Whole", while "Parts" removes itself when done.
        Write("scenes/Whole.xml", """<scene><object name="Parts"><AdditionalScenesLoader AdditionalScenes='["Half", "A"]' DestroyObjectWhenDone="true"/></object></scene>""");
        Write("scenes/Half.xml", """<scene><object name="Half"><AdditionalScenesLoader AdditionalScenes='["Quarter"]'/></object></scene>""");
        Write("scenes/Quarter.xml", """<scene><object name="Quarter"/></scene>""");
        Go("Whole");
        Host.Step();
        var roots = new List<SceneObject>();
        SceneManager.Find("Whole")!.GetRoots(roots);
        Assert.Equal(["A", "Half", "Quarter"], roots.Select(root => root.Name).Order());
        // The controller of "A" came in with an additional scene, yet it is opened as the screen's
        // controller.
        Assert.Contains("A ready", Heard);
    }

    [Theory]
    [InlineData(ReloadMode.UnloadFullyBeforeLoad)]
    [InlineData(ReloadMode.UnloadAsyncAndLoadWaitForBoth)]
    [InlineData(ReloadMode.LoadThenUnloadAsync)]
    [InlineData(ReloadMode.LoadThenWaitForUnloadAsync)]
    public void A_reloaded_screen_is_a_fresh_copy(ReloadMode mode)
    {
        Go("A");
        var screen = Screens.ActiveScreen!;
        // The old scene is remembered before the reload, since LoadedScene must refer to another
        // one afterwards.
        var old = screen.LoadedScene;
        var reload = Screens.StartRoutine(screen.ReloadScene(mode));
        Assert.True(Host.StepUntil(() => !reload.IsRunning));
        // Two more steps pass before the checks, because the end of the routine is not taken to
        // mean that the old copy is gone.
        Host.Step(2);
        Assert.True(screen is { IsLoaded: true, IsUnloading: false });
        Assert.NotSame(old, screen.LoadedScene);
        Assert.Single(SceneManager.Loaded, scene => scene.Name == "A");
    }
}
