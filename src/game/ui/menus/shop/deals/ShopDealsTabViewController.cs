/*
 * Puts the offers of a deals manager into the displays laid out for them. Follow receives the
 * manager through the service callback, keeps it and listens to its OffersRefreshed. That signal
 * and each showing of the section lead to UpdateOffers, which fills the free and the currency
 * displays by position.
 */
using Tavu.Offers;

namespace Shop;

/// <summary>A section with the deals of today.</summary>
public abstract class ShopDealsTabViewController<T> : ShopTabViewItem where T : AShopDealsManager<T>
{
    [Authored] private List<ShopDealItemDisplay> freeOfferDisplays = [];
    [Authored] private List<ShopDealItemDisplay> currencyOfferDisplays = [];

    protected T? Manager { get; private set; }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<T>(Follow);
    }

    protected override void WhenDestroyed()
    {
        AGame.RemoveOnServiceCallback<T>(Follow);
        Manager?.OffersRefreshed.RemoveListener(UpdateOffers);
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        UpdateOffers();
    }

    /// <summary>
    /// Can run before Follow has set Manager. The early return ends only this base part, so an
    /// override that goes on must bear a null Manager itself.
    /// </summary>
    protected virtual void UpdateOffers()
    {
        if (Manager == null)
            return;
        Fill(freeOfferDisplays, Manager.CurrentFreeOffers);
        Fill(currencyOfferDisplays, Manager.CurrentCurrencyOffers);
    }

    private void Follow(T manager)
    {
        Manager = manager;
        manager.OffersRefreshed.AddListener(UpdateOffers);
        UpdateOffers();
    }

    /// <summary>A place without a deal stays empty.</summary>
    private void Fill(List<ShopDealItemDisplay> displays, List<VirtualCurrencyOfferInstance> offers)
    {
        if (offers.Count > displays.Count)
            Debug.LogWarning($"[{Manager!.SceneObject.Name}] Not enough offer displays!", this);
        // Goes over the displays, not the offers, so that places left over are switched off: with
        // three displays and two offers, the third goes inactive and gets null, which SetOffer
        // ignores. With more offers than displays, the surplus is not shown.
        for (var i = 0; i < displays.Count; i++)
        {
            displays[i].SceneObject.SetActive(i < offers.Count);
            displays[i].SetOffer(i < offers.Count ? offers[i] : null);
        }
    }
}

/// <summary>A gift, and what costs gold or gems.</summary>
public sealed class DailyDealsTabViewController : ShopDealsTabViewController<DailyDealsManager>;
