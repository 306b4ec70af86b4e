using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using Tavu.View.Behaviour;

namespace Shop;

/// <summary>Shows a deal of the shop, and sells it.</summary>
public class ShopDealItemDisplay : ParentViewBehaviour
{
    /// <summary>The one beside it if left empty.</summary>
    [Authored] private AVCOfferExchangeButton? purchaseButton;

    /// <summary>Null changes nothing.</summary>
    public virtual void SetOffer(IVirtualCurrencyOfferInstance? offer)
    {
        purchaseButton ??= Get<AVCOfferExchangeButton>();
        if (offer == null || !purchaseButton.Exists())
            return;
        purchaseButton.ClearDisplays();
        purchaseButton.SetOffer(offer, updateGraphic: true);
    }
}
