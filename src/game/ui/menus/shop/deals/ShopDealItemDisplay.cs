using Engine.Animation;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;

namespace Shop;

/// <summary>Shows a deal of the shop, and sells it. Another deal in its place turns over as soon as it is seen.</summary>
public class ShopDealItemDisplay : ParentViewBehaviour
{
    /// <summary>The one beside it if left empty.</summary>
    [Authored] private AVCOfferExchangeButton? purchaseButton;

    private bool _isOther;

    /// <summary>Null changes nothing.</summary>
    public virtual void SetOffer(IVirtualCurrencyOfferInstance? offer)
    {
        purchaseButton ??= Get<AVCOfferExchangeButton>();
        if (offer == null || !purchaseButton.Exists())
            return;
        _isOther |= purchaseButton.OfferInstance is { } before && before != offer;
        purchaseButton.ClearDisplays();
        purchaseButton.SetOffer(offer, updateGraphic: true);
        TurnOver();
    }

    protected override void OnShow()
    {
        base.OnShow();
        TurnOver();
    }

    private void TurnOver()
    {
        if (!_isOther || !IsVisible)
            return;
        _isOther = false;
        Get<ClipPlayer>()?.Play();
    }
}
