/*
 * Checks that a screen which loads in the background does not disturb the one the player sees. The
 * constructor waits until the first screen has the focus; then PreloadNext starts the loading, and
 * the tests tap, open a window, watch the cameras or change the language in the meantime. Opener
 * and CameraWatch are components because they have to act within the frames of the engine, where a
 * test that merely steps the host cannot reach.
 */
using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Tavu.View.Screen;
using Tavu.View.Window.Blur;
using Xunit;

namespace Larkmere.Tests.Menus;

public class FirstVisitTests : StartedGameFixture
{
    private readonly ScreenManager _screens;

    public FirstVisitTests()
    {
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        _screens = VevIvaz.ScreenManager;
    }

    [Fact]
    public void A_tap_is_for_the_screen_that_is_seen_while_another_gets_ready()
    {
        // True means that a screen really began to load; otherwise the tap would meet no loading
        // at all.
        Assert.True(_screens.PreloadNext());
        Host.Click("OwnMap");
        Assert.True(Host.StepUntil(() => _screens is { CurrentScreenID: "CustomMap", NextScreenName: null }));
    }

    /// <summary>A window that opens in that moment takes a picture of all that cameras see.</summary>
    [Fact]
    public void No_camera_sees_a_screen_that_gets_ready()
    {
        Assert.True(_screens.PreloadNext());
        // Added before the host steps on, because it takes the scenes loaded at this moment as the
        // known ones.
        var watch = new SceneObject("Watch").Add<CameraWatch>();
        Host.StepSeconds(1);
        // Proves that a further scene did arrive during that second. Without it an empty Seen
        // would say nothing.
        Assert.True(SceneManager.Loaded.Count > watch.Before);
        Assert.Empty(watch.Seen);
    }

    [Fact]
    public void A_window_that_opens_while_a_screen_gets_ready_has_the_seen_one_behind_it()
    {
        var behind = new List<string>();
        // Notes the scenes of the cameras at the very moment the blurred picture is taken; looking
        // after the step could be too late.
        CachedRenderTextures.SignalWillRenderBlurredBackground.AddListener(() => behind.AddRange(Camera.All.Select(camera => camera.SceneObject.Scene.Name)));
        new SceneObject("Opener").Add<Opener>();
        Assert.True(_screens.PreloadNext());
        Host.Step();
        Assert.Equal(["PlayView", "Services"], behind.Order());
    }

    /// <summary>
    /// Opens the window in its first frame, which falls into the single step after the loading
    /// began. It then destroys itself, as it would open another window in the next frame.
    /// </summary>
    private sealed class Opener : Component
    {
        protected override void EachFrame()
        {
            base.EachFrame();
            VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowSettings"));
            Destroy(this);
        }
    }

    [Fact]
    public void An_army_that_gets_ready_while_the_language_changes_speaks_the_new_one()
    {
        var inventory = AGame.Service<InventoryManager>();
        var card = new ItemInstance(Assets.Load<ItemDefinition>("CardBowman"), Assets.Load<ItemRarityDefinition>("RarityCommon"), 1, 0);
        inventory.AddItemToInventory(card);
        // Asks for one screen after another until the inventory has its display or nothing is left
        // to load. The language must change after that, so that the card has already been written
        // in the old one.
        Assert.True(Host.StepUntil(() => !_screens.PreloadNext() || inventory.CurrentDisplayController != null));
        Localization.Language = "German (Germany)";
        _screens.ChangeScreen("EquipmentView");
        Assert.True(Host.StepUntil(() => _screens is { CurrentScreenID: "EquipmentView", NextScreenName: null }));
        Assert.True(inventory.CurrentDisplayController!.TryGetInventoryItemDisplay(card, out var display));
        // The text on the card made beforehand has to follow the language, although its screen had
        // not been shown when it changed.
        Assert.Equal(card.Definition!.NameLocalized, display.Transform.FindChild("Name")!.Require<Text>().Value);
    }

    private sealed class CameraWatch : Component
    {
        /// <summary>
        /// Taken once when the component is created, so scenes that load later count as new.
        /// </summary>
        private readonly HashSet<string> _known = [.. SceneManager.Loaded.Select(scene => scene.Name)];

        public int Before => _known.Count;
        public HashSet<string> Seen { get; } = [];

        protected override void EachFrame() =>
            Seen.UnionWith(Engine.Rendering.Camera.All.Where(camera => !camera.Target.Exists()).Select(camera => camera.SceneObject.Scene.Name).Except(_known));
    }
}
