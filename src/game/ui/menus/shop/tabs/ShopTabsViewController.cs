namespace Shop;

/// <summary>Keeps the sections of the shop in their order, and hides those that have nothing to sell.</summary>
public sealed class ShopTabsViewController : AViewBehaviour
{
    /// <summary>From the top to the bottom.</summary>
    [Authored] private List<ShopTabViewItem> tabs = [];
    /// <summary>Brings another order: a list of ids.</summary>
    [Authored] private RemoteConfigValueUpdater currencyPacksRemoteUpdater = new();
    [Authored] private CoinsExchangeController coinsExchangeController = null!;
    [Authored] private ShopTabRows Rows = null!;

    /// <summary>Sections that are named come first, those that only the page knows follow in their own order.</summary>
    public static List<string> Merge(IReadOnlyList<string> own, IReadOnlyList<string> wanted) => [.. wanted.Intersect(own).Union(own)];

    public void UpdateVisibleTabs()
    {
        tabs.ForEach(tab => tab.SceneObject.SetActive(tab.EvaluateCondition()));
        Rows.Show(tabs.FindAll(tab => tab.SceneObject.ActiveSelf));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        List<string> order = [.. tabs.Select(tab => tab.TabID)];
        // One that comes only later counts at the next start: sections do not jump about under the pointer.
        currencyPacksRemoteUpdater.ReplaceValue<List<string>>(wanted => order = Merge(order, wanted));
        tabs = [.. order.Select(id => tabs.Find(tab => tab.TabID == id)!)];
        for (var i = tabs.Count - 1; i >= 0; i--)
            tabs[i].Transform.MoveFirst();
    }

    protected override void OnShow()
    {
        base.OnShow();
        UpdateVisibleTabs();
        coinsExchangeController.UpdateOffers();
    }
}
