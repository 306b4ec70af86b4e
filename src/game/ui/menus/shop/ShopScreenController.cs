namespace UI.Menu.Shop;

/// <summary>The shop as a screen. The page stays here until somebody else takes it.</summary>
public sealed class ShopScreenController : ScreenControllerExtended
{
    [Authored] private ShopHost Host = null!;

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
