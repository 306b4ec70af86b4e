using Engine.Rendering;
using Newtonsoft.Json;
using Tavu.Offers;
using Tavu.Offers.Definitions;
using Tavu.Offers.Generators;

namespace Shop;

/// <summary>Something that is sold for money.</summary>
[JsonTypeName("IAPOffDef")]
public class IAPOfferDefinition : AOfferDefinition
{
    [Authored, JsonProperty("RewDef")] private IRewardDefinition? _rewardDefinition;
    /// <summary>From then on nothing is shown that the player has not asked for.</summary>
    [Authored] public bool RemoveAds;

    /// <summary>Without one it shows what it gives.</summary>
    [Authored] public Sprite? OfferSprite;

    public IAPOfferDefinition() { }
    public IAPOfferDefinition(string offerID) : base(offerID) { }

    public override IRewardDefinition? RewardDefinition => _rewardDefinition;
}

/// <summary>Its offers are sold for money.</summary>
public abstract class AIAPOfferGenerator : AOfferGenerator
{
    public abstract List<IAPOfferDefinition> RealCurrencyOffers { get; }

    public override IOfferDefinition? GetOffer(string offerID) => RealCurrencyOffers.Find(offer => offer.OfferID == offerID);
    public override IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount) => GetClosestOfferForCurrency(currencyAmount, RealCurrencyOffers);
}

/// <summary>A list of them, such as the purses of gems.</summary>
public sealed class IAPOfferGenerator : AIAPOfferGenerator
{
    [Authored] private List<IAPOfferDefinition> offers = [];

    public override List<IAPOfferDefinition> RealCurrencyOffers => [.. offers];
}
