using Tavu.SpecialOffers.Core;

namespace Tavu.SpecialOffers.Impl;

/// <summary>Grants the present special offer once it is paid.</summary>
public sealed class SpecialOfferPurchaseReward : DataAsset
{
    /// <summary>False when nothing was given.</summary>
    public bool ApplyReward(string offerID)
    {
        if (!AGame.TryGetService(out ASpecialOffersManager? offers))
        {
            Debug.LogError("Special offers manager is null! Can't apply reward.");
            return false;
        }
        if (offers.GetActiveOffer()?.OfferID == offerID && offers.GrantActiveOfferRewards())
            return true;
        Debug.LogError($"Active special offer for '{offerID}' not found!");
        return false;
    }
}
