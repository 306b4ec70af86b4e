using Engine.Ui;
using Shop;

namespace UI.Menu.Shop;

/// <summary>What the shop's screen and its window have in common: the place for the shared page, and which section sells what is missing.</summary>
public sealed class ShopHost
{
    [Authored] private RectTransform shopViewRoot = null!;
    [Authored] private ABaseCurrencyDefinition goldCurrency = null!;
    [Authored] private ABaseCurrencyDefinition gemCurrency = null!;

    /// <summary>The page, as long as there is one.</summary>
    public ShopViewController? Page => AGame.TryGetService(out ViewExtensions? view) ? view.ShopViewController.OrNull() : null;

    public ShopTab DetermineTab(ABaseCurrencyDefinition? currency) =>
        currency?.UniqueID == goldCurrency.UniqueID ? ShopTab.Coins : currency?.UniqueID == gemCurrency.UniqueID ? ShopTab.Diamonds : ShopTab.Chests;

    public void ScrollTo(ShopTab tab) => Page?.TabScroller.ScrollToTab(tab, immediate: false);
    public void ScrollTo(ABaseCurrencyDefinition? currency) => ScrollTo(DetermineTab(currency));

    /// <summary>Takes the page from wherever it is, and listens for what the player is short of.</summary>
    public void Borrow()
    {
        AGame.Service<ViewExtensions>().NotEnoughCurrencyHandler.AddListener(ScrollTo);
        Page?.AssignTo(shopViewRoot);
    }

    /// <summary>Unless somebody else has taken it since.</summary>
    public void GiveBack()
    {
        if (Page is { } page && page.Transform.Parent == shopViewRoot)
            page.Release();
    }

    public void StopListening()
    {
        if (AGame.TryGetService(out ViewExtensions? view))
            view.NotEnoughCurrencyHandler.RemoveListener(ScrollTo);
    }
}
