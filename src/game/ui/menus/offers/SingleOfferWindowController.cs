/*
 * Opens with a list of offers as its context and sells the first suitable one. PrepareToOpenWindow
 * picks the offer, shows the one button that fits how it is paid, and fills in the title, picture
 * and gain from the currency it gives. Both buttons report to the same handler, so a completed
 * purchase or exchange closes the window.
 */
using Engine.Ui;
using Shop;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using UI.Menu;

namespace SingleOffer;

/// <summary>Sells what the player is short of: for money if there is such an offer, else for another currency.</summary>
public sealed class SingleOfferWindowController : WindowControllerExtended
{
    [Authored] private VCOfferExchangeButton CurrencyExchangeButton = null!;
    [Authored] private IAPOfferPurchaseButton CurrencyPurchaseButton = null!;
    [Authored] private Text Title = null!;
    /// <summary>Says what is missing, for each currency that can be bought.</summary>
    [Authored] private Dictionary<ABaseCurrencyDefinition, LocalizedString> MissingTerms = [];
    /// <summary>Takes the offer's own picture, or else that of the currency.</summary>
    [Authored] private Image Picture = null!;
    [Authored] private CurrencySpriteID PictureOfCurrency = null!;
    [Authored] private CurrencyDisplay Gain = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // A context of another type counts as an empty list, which ends in the exception below.
        var offers = context as IReadOnlyList<IOfferDefinition> ?? [];
        var forMoney = offers.OfType<IAPOfferDefinition>().FirstOrDefault();
        // Searched only when nothing is sold for money, so at most one of the two is set.
        var forCurrency = forMoney == null ? offers.OfType<IVirtualCurrencyOfferDefinition>().FirstOrDefault() : null;
        // The chosen offer must also give a currency, since title, picture and overlay are built
        // from it.
        if (((IOfferDefinition?)forMoney ?? forCurrency) is not { } offer || offer.GetGivenCurrency() is not { } gain)
            throw new ArgumentException($"[{GetType().Name}] Unable to display currency due to unexpected context", nameof(context));

        CurrencyPurchaseButton.SceneObject.SetActive(forMoney != null);
        CurrencyExchangeButton.SceneObject.SetActive(forCurrency != null);
        CurrenciesInOverlay = [gain.CurrencyDefinition!];
        if (forMoney != null)
            CurrencyPurchaseButton.SetPurchaseID(forMoney.OfferID);
        if (forCurrency != null)
        {
            CurrencyExchangeButton.SetOffer(forCurrency, createAndShowInstance: false, updateGraphic: true);
            // The price goes in front: an offer of coins for gems would list gems, then coins.
            CurrenciesInOverlay.Insert(0, forCurrency.GetPrice().CurrencyDefinition!);
        }
        // A currency without a term of its own falls back to its plain title.
        Title.Value = MissingTerms.TryGetValue(gain.CurrencyDefinition!, out var term) ? term : gain.CurrencyDefinition!.CurrencyTitle;
        Picture.Sprite = offer.GetPicture(PictureOfCurrency);
        Gain.SetAmount(gain);
        AGame.Service<ViewExtensions>().ShowShortage(gain.CurrencyDefinition);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CurrencyExchangeButton.OnOfferConsumedEvent += OnOfferConsumed;
        CurrencyPurchaseButton.OnOfferConsumedEvent += OnOfferConsumed;
    }

    private void OnOfferConsumed(object? sender, OfferConsumedArgs args) => CloseWindow();
}
