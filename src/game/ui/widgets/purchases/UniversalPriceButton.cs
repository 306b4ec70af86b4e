using Engine.Ui;
using Shop;
using Tavu.Offers;
using Tavu.Purchasing;
using Tavu.StateControls.Toggle;
using UI.Menu;

namespace Offers.Pricing;

public enum SuccessfulPaymentType { CurrencyPaid, AdWatched }

public enum FailedPaymentType { NotEnoughCurrency, AdCanceled }

/// <summary>Takes a price, in a currency or as a song that is heard, and tells its owner how that went.</summary>
public sealed class UniversalPriceButton : Component
{
    private const string EnergyID = "EnergyRegen";

    [Authored] private Button? currencyButton;
    [Authored] private VideoButton? videoButton;
    /// <summary>For who is short of energy. Opened with the missing amount.</summary>
    [Authored] private WindowDefinition? EnergyWindow;
    /// <summary>For who is short of anything else, where nobody has an offer.</summary>
    [Authored] private WindowDefinition? ShopWindow;
    [Authored] private CurrencyDisplay? currencyDisplay;
    /// <summary>On for a song, off for a currency.</summary>
    [Authored] private AToggleableBehaviour? adDisplayToggle;
    [Authored] private bool showOfferWhenNotEnoughCurrency = true;

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    /// <summary>The player has pressed it. Until he has paid, its owner may already sell something else.</summary>
    public Signal Pressed { get; } = new();
    public Signal<SuccessfulPaymentType> PaymentSuccessful { get; } = new();
    public Signal<FailedPaymentType> PaymentFailed { get; } = new();

    /// <summary>Setting it changes nothing that is seen.</summary>
    public IUniversalPrice? CurrentPrice { get; set; }

    public void SetPrice(IUniversalPrice? price)
    {
        CurrentPrice = price;
        currencyButton?.SceneObject.SetActive(price is CurrencyPrice);
        videoButton?.SceneObject.SetActive(price is AdPrice);
        if (price != null && adDisplayToggle.Exists())
            adDisplayToggle.State = price is AdPrice;
        if (price is CurrencyPrice currency)
            currencyDisplay.OrNull()?.SetAmount(currency.Price);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        currencyButton?.Clicked.Add(OnButtonClicked);
        videoButton?.Button.Clicked.Add(Pressed.Dispatch);
        // Whoever has heard a song has paid with it, also when the price is another one by then.
        videoButton?.SignalVideoWatched.AddListener(() => PaymentSuccessful.Dispatch(SuccessfulPaymentType.AdWatched));
        videoButton?.SignalVideoCanceled.AddListener(() => PaymentFailed.Dispatch(FailedPaymentType.AdCanceled));
    }

    private void OnButtonClicked()
    {
        Pressed.Dispatch();
        if (CurrentPrice is not CurrencyPrice { Price: var price } || TryPay(price))
            return;
        if (!showOfferWhenNotEnoughCurrency)
        {
            PaymentFailed.Dispatch(FailedPaymentType.NotEnoughCurrency);
            return;
        }
        var currency = price.CurrencyDefinition;
        if (currency?.SaveID == EnergyID && EnergyWindow.Exists())
            VevIvaz.WindowManager.OpenWindowOnRoot(EnergyWindow, price.Value - Currencies.GetAmount(currency), _ => TryAgain(price));
        else if (!AGame.IsServiceRegistered<IOfferManager>())
            VevIvaz.WindowManager.OpenWindowOnRoot(ShopWindow, currency, _ => TryAgain(price));
        else if (!Trade.OfferMissing(price) && AGame.TryGetService(out MessagesManager? messages))
            messages.SpawnHintMessage(currency?.SaveID == EnergyID ? messages.TermNotEnoughEnergy : messages.TermNotEnough, messages.ColorNegative,
                Transform.Position, MessageLayerType.UI);
    }

    private void TryAgain(CurrencyAmountInt price)
    {
        if (!TryPay(price))
            PaymentFailed.Dispatch(FailedPaymentType.NotEnoughCurrency);
    }

    private bool TryPay(CurrencyAmountInt price)
    {
        var canPay = Currencies.HasEnoughCurrency((ICurrencyAmount)price);
        if (canPay)
            Trade.TryBuy(price, () => PaymentSuccessful.Dispatch(SuccessfulPaymentType.CurrencyPaid));
        return canPay;
    }
}
