namespace UI.Menu.Shop;

/// <summary>The shop as a screen. The page stays here until somebody else takes it.</summary>
public sealed class ShopScreenController : ScreenControllerExtended
{
    [Authored] private ShopHost Host = null!;

    /// <summary>Whoever comes in begins at the top; whoever only closes a window stands where he was.</summary>
    public override void PrepareScreen(object[]? list)
    {
        base.PrepareScreen(list);
        Host.Page?.TabScroller.ScrollToTop(immediate: true);
    }

    /// <summary>The page must not end with the screen.</summary>
    public override void OnScreenWillDestroy()
    {
        Host.GiveBack();
        base.OnScreenWillDestroy();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Host.Borrow();
    }

    protected override void OnHide()
    {
        Host.StopListening();
        base.OnHide();
    }
}
