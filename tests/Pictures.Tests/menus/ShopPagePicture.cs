/*
 * Follows the shop's one page as it moves between parents. The first test sees it pass from its
 * shelf to the screen, on to the window and back to the shelf. The second visits the shop, returns
 * to the play view, unloads the screen manager and checks that the page still exists.
 */
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The one page of the shop goes to whoever shows it.</summary>
public class ShopPagePicture : PictureFixture
{
    [ScreenFact]
    public void The_window_borrows_the_page_from_the_screen_and_shows_what_is_missing() => Play("Start", 1600, 900, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { ActiveSceneController: PlayViewController { HasFocus: true } }, 60));
        // Found once and kept, because the path holds only while the page lies on the shelf.
        var page = host.Find("BottomUI/ShopShelf/ShopPage")!.Transform;
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.SHOP_SCREEN);
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: ScreenIDs.SHOP_SCREEN, NextScreenName: null }));
        // The page hangs two levels below the object whose name tells the owner: Canvas for the
        // screen, Whole for the window.
        Assert.Equal("Canvas", page.Parent!.Parent!.SceneObject.Name);
        host.StepSeconds(1);
        Save(host, "ShopPage-screen");

        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowShop"), Assets.Load<ABaseCurrencyDefinition>("CurrencyGems"));
        host.StepSeconds(1.5f);
        Assert.Equal("Whole", page.Parent!.Parent!.SceneObject.Name);
        Save(host, "ShopPage-window");
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        // One frame passes before the check, which expects the page on its shelf although the shop
        // is still the screen last opened.
        host.Step();
        Assert.Equal("ShopShelf", page.Parent!.SceneObject.Name);
    });

    [ScreenFact]
    public void The_page_outlives_a_screen_that_is_thrown_away() => Play("Start", 1600, 900, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { ActiveSceneController: PlayViewController { HasFocus: true } }, 60));
        var page = host.Find("BottomUI/ShopShelf/ShopPage")!;
        // The shop is opened first so that the page has been lent out, then left, before the
        // screens are unloaded.
        foreach (var screen in new[] { ScreenIDs.SHOP_SCREEN, ScreenIDs.PLAY_SCREEN })
        {
            VevIvaz.ScreenManager.ChangeScreen(screen);
            Assert.True(host.StepUntil(() => VevIvaz.ScreenManager.CurrentScreenID == screen && VevIvaz.ScreenManager.NextScreenName == null));
        }
        VevIvaz.ScreenManager.UnloadManager();
        host.StepSeconds(1);
        Assert.True(page.Exists());
    });
}
