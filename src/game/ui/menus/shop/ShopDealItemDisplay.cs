using Tavu.Offers;
using Tavu.View.Behaviour;

namespace Shop;

/// <summary>Shows a deal of the shop, and sells it.</summary>
public abstract class ShopDealItemDisplay : ParentViewBehaviour
{
    /// <summary>Null changes nothing.</summary>
    public abstract void SetOffer(IVirtualCurrencyOfferInstance? offer);
}
