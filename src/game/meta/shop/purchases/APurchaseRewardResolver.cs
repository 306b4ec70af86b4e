using Tavu.Offers;

namespace Shop;

/// <summary>Something that was bought for money.</summary>
/// <param name="ProductID">Names it in the store and in statistics.</param>
public sealed record PurchasedProduct(string ProductID);

/// <summary>Grants what a purchase for money has brought.</summary>
public abstract class APurchaseRewardResolver : DataAsset
{
    /// <summary>False when nothing was granted; the purchase then is still open.</summary>
    public abstract bool ApplyReward(IOfferDefinition offer, PurchasedProduct product);
}
