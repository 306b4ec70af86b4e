using Engine.Ui;
using Shop;
using Tavu.Purchasing;
using Tavu.View.Window.Behaviour;

namespace Currency;

/// <summary>A bundle of the shop: shows one currency and what it costs in another, and sells it at once.</summary>
public class ShopCurrencyExchange : AWindowBehaviour
{
    [Authored] private CurrencyDisplay? ExchangePriceDisplay;
    [Authored] private CurrencyDisplay? BoughtCurrencyDisplay;
    /// <summary>Without one it only shows what it is given.</summary>
    [Authored] private string BundleID = "";
    /// <summary>What was bought flies from there to its counter.</summary>
    [Authored] private Transform? StartFlyPosition;

    private Button? _button;
    private bool _setupDone;

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    public BundleInfo? BundleInfo { get; private set; }
    /// <summary>None as long as there is nothing to sell, like what is bought for it.</summary>
    public CurrencyAmountInt? ExchangePrice { get; private set; }
    public CurrencyAmountInt? BoughtCurrency { get; private set; }

    protected bool IsAffordable => ExchangePrice != null && Currencies.HasEnoughCurrency(ExchangePrice);

    /// <summary>Sells another bundle than the authored one.</summary>
    public void SetBundleInfo(BundleInfo? bundle)
    {
        BundleInfo = bundle;
        SetUpByBundles();
        UpdateGraphic();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button = Get<Button>();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (!_setupDone)
            Setup();
        _setupDone = true;
        _button?.Clicked.Add(OnButtonClicked);
        UpdateGraphic();
    }

    protected override void OnHide()
    {
        _button?.Clicked.Remove(OnButtonClicked);
        base.OnHide();
    }

    protected virtual void Setup()
    {
        if (BundleID != "")
            SetBundleInfo(AGame.Service<OrbitanneCurrencyManager>().GetBundleInfo(BundleID));
        else if (BundleInfo == null)
            Debug.LogError("Not set gameBackendID", this);
    }

    /// <summary>Sells nothing that the player cannot pay, and nothing without a content.</summary>
    protected virtual void OnButtonClicked()
    {
        if (BundleID == "")
        {
            Debug.LogError("Missing BundleID! Purchase ignored", this);
            return;
        }
        if (BoughtCurrency is not { } goods || ExchangePrice == null)
            return;
        CurrencyPocketChangeEntry<int>? bought = null;
        if (Trade.TryBuy(ExchangePrice, () => bought = Currencies.AddCurrencySilent(goods, DirtyFlag.OnEndOfFrame)))
            bought!.Animate((StartFlyPosition ?? Transform).Position, delay: 0);
    }

    private void SetUpByBundles()
    {
        (ExchangePrice, BoughtCurrency) = (null, null);
        if (BundleInfo is not { } bundle)
        {
            Debug.LogError("Not load bundles", this);
            return;
        }
        if (bundle is { ContentCurrencies: [var content], ContentItems.Count: 0 })
            BoughtCurrency = content;
        else if (bundle is { ContentCurrencies: [], ContentItems.Count: 1 })
            Debug.LogError("Shop bundle try set items for bought ", this);
        else
            Debug.LogError($" Try add multiple curenties to shop: {List([.. bundle.ContentCurrencies, .. bundle.ContentItems.Keys])}", this);
        if (bundle.VirtualPrices is [var price])
            ExchangePrice = price;
        else
            Debug.LogError($" Try add multiple curenties price to shop: {List(bundle.VirtualPrices)}", this);

        static string List(IEnumerable<object> things) => string.Concat(things.Select(thing => $"{thing}, "));
    }

    private void UpdateGraphic()
    {
        ExchangePriceDisplay.OrNull()?.SetAmount(ExchangePrice);
        BoughtCurrencyDisplay.OrNull()?.SetAmount(BoughtCurrency);
    }
}
