using Engine.Rendering;
using Offers;
using Tavu.Offers;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Shop;

internal static class OfferExtensions
{
    /// <summary>The first amount that the offer pays.</summary>
    public static ICurrencyAmount? GetGivenCurrency(this IOfferDefinition offer) =>
        offer.RewardDefinition.RewardDefinitionType<ACurrencyRewardDefinition>(1).FirstOrDefault()?.CompareCurrencyAmount;

    /// <summary>The offer's own picture, or that of the currency.</summary>
    public static Sprite? GetPicture(this IOfferDefinition offer, CurrencySpriteID pictureOfCurrency) =>
        (offer as IAPOfferDefinition)?.OfferSprite ?? (offer as OrbitanneVCOfferDefinition)?.OfferSprite ?? offer.GetGivenCurrency()?.CurrencyDefinition?.GetSprite(pictureOfCurrency);
}
