using ItemRewards;

namespace Shop;

/// <summary>Pays an offer of a pack of the day or the week. No id leads to it, so its button names it.</summary>
public sealed class TimedPackPurchaseResolver : GlobalRewardResolver
{
    /// <summary>What is being bought.</summary>
    public TimedOfferDefinition? CurrentPurchasingOffer { get; set; }

    public bool ApplyReward(PurchasedProduct product)
    {
        if (CurrentPurchasingOffer == null)
            Debug.LogError($"[{GetType().Name}] Current purchasing offer null");
        else if (CurrentPurchasingOffer.ProductID != product.ProductID)
            Debug.LogError($"[{GetType().Name}] Current purchasing offers product ID does not match purchased product ID");
        else if (ApplyReward(CurrentPurchasingOffer, product))
        {
            CurrentPurchasingOffer = null;
            return true;
        }
        return false;
    }
}
