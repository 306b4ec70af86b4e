using Currency;
using Engine.Ui;
using Shop;

namespace UI.Menu;

/// <summary>Asks before a bundle is bought. The answer is whether the player wants it; who has opened the window sells it.</summary>
public sealed class ConfirmClaimChestWindowController : WindowControllerExtended<BundleInfo>
{
    [Authored] private ShopCurrencyExchange CurrencyDisplay = null!;
    [Authored] private Button ClaimCloseButton = null!;
    [Authored] private Button CloseButton = null!;

    public override void HandleBackKeyPress() => CloseWindow(false);

    /// <summary>Above it stands what the player has of both currencies.</summary>
    protected override void Prepare(BundleInfo bundle)
    {
        CurrenciesInOverlay = [.. bundle.ContentCurrencies.Concat(bundle.VirtualPrices).Select(amount => amount.CurrencyDefinition!)];
        CurrencyDisplay.SetBundleInfo(bundle);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ClaimCloseButton.Clicked.Add(Buy);
        CloseButton.Clicked.Add(Leave);
    }

    protected override void OnHide()
    {
        ClaimCloseButton.Clicked.Remove(Buy);
        CloseButton.Clicked.Remove(Leave);
        base.OnHide();
    }

    private void Buy() => CloseWindow(true);
    private void Leave() => CloseWindow(false);
}
