using Shop;

namespace UI.Menu.Shop;

/// <summary>The shop over any screen, opened with the currency that the player is short of, if any. Without the page it leads to the shop's screen.</summary>
public sealed class ShopWindowController : WindowControllerExtended
{
    [Authored] private ShopHost Host = null!;

    private ShopTab _currentTab;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _currentTab = context is ABaseCurrencyDefinition currency ? Host.DetermineTab(currency) : ShopTab.Unknown;
        Host.Page?.TabScroller.ScrollToTop(immediate: true);
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (Host.Page == null)
        {
            CloseWindowImmediately();
            VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.SHOP_SCREEN);
            return;
        }
        Host.Borrow();
        if (_currentTab != ShopTab.Unknown)
            Host.ScrollTo(_currentTab);
        _currentTab = ShopTab.Unknown;
    }

    protected override void OnHide()
    {
        Host.StopListening();
        Host.GiveBack();
        base.OnHide();
    }
}
