using Engine.Ui;
using Shop;
using Tavu.Currency;
using Tavu.Offers;
using Tavu.StateControls.Toggle;
using Tavu.View.Window;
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
        videoButton?.SignalVideoWatched.AddListener(OnVideoWatched);
        videoButton?.SignalVideoCanceled.AddListener(OnVideoCanceled);
    }

    private void OnVideoWatched()
    {
        if (CurrentPrice is AdPrice)
            PaymentSuccessful.Dispatch(SuccessfulPaymentType.AdWatched);
    }

    private void OnVideoCanceled()
    {
        if (CurrentPrice is AdPrice)
            PaymentFailed.Dispatch(FailedPaymentType.AdCanceled);
    }

    private void OnButtonClicked()
    {
        if (CurrentPrice is not CurrencyPrice { Price: var price } || TryPay(price))
            return;
        if (!showOfferWhenNotEnoughCurrency)
        {
            PaymentFailed.Dispatch(FailedPaymentType.NotEnoughCurrency);
            return;
        }
        var currency = price.CurrencyDefinition;
        var missing = price.Value - AGame.Service<ICurrencyManager>().GetAmount(currency);
        if (currency?.SaveID == EnergyID && EnergyWindow.Exists())
            AGame.Service<WindowManager>().OpenWindowOnRoot(EnergyWindow, missing, _ => TryAgain(price));
        else if (!AGame.TryGetService(out IOfferManager? offers))
            AGame.Service<WindowManager>().OpenWindowOnRoot(ShopWindow, currency, _ => TryAgain(price));
        else if (!offers.DisplayOffer([new CurrencyAmountInt(currency, missing)]) && AGame.TryGetService(out MessagesManager? messages))
            messages.SpawnHintMessage(currency?.SaveID == EnergyID ? messages.TermNotEnoughEnergy : messages.TermNotEnough, messages.ColorNegative, Transform.Position, MessageLayerType.UI);
    }

    private void TryAgain(CurrencyAmountInt price)
    {
        if (!TryPay(price))
            PaymentFailed.Dispatch(FailedPaymentType.NotEnoughCurrency);
    }

    private bool TryPay(CurrencyAmountInt price)
    {
        var currencies = AGame.Service<ICurrencyManager>();
        if (!currencies.HasEnoughCurrency((ICurrencyAmount)price))
            return false;
        currencies.GlobalWallet.SpendCurrency(price, DirtyFlag.OnEndOfFrame);
        PaymentSuccessful.Dispatch(SuccessfulPaymentType.CurrencyPaid);
        return true;
    }
}
