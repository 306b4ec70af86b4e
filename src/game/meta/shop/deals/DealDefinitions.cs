/*
 * Defines the deals, the packs that hold them and the weights by which both are drawn. A generator
 * first draws a pack, then a deal from that pack's BagOfDeals; in both steps only those whose
 * condition holds take part. For a priced deal it then calls SetCoinPrice or SetGemPrice, and the
 * instance made afterwards gets that price, so the order matters. The price is kept in the
 * definition itself, so the next draw of the same deal overwrites it.
 */
using Engine.Ui;
using Newtonsoft.Json;
using Tavu.Offers;
using Tavu.Offers.Definitions;
using Utils.Modifiers;

namespace Shop;

/// <summary>Something that the shop or a trader may have today.</summary>
public abstract class AShopDealsDefinition : AOfferDefinition
{
    [Authored, JsonProperty] private LocalizedString description;
    [Authored, JsonProperty] private IRewardDefinition? _rewardDefinition;
    /// <summary>Its chance beside the others of its pack.</summary>
    [Authored, JsonProperty] private float baseWeight = 1;
    /// <summary>What the last draw has made of its prices.</summary>
    [JsonProperty] private protected CurrencyAmountInt? _currentPrice;
    /// <summary>Change the weight, one after the other.</summary>
    [Authored, JsonProperty] private List<AFloatValueModifier> weightModifiers = [];
    /// <summary>None: always.</summary>
    [Authored, JsonProperty] private ICondition? availabilityCondition;

    protected AShopDealsDefinition(string offerID) : base(offerID) { }

    public LocalizedString Description => description;
    public override IRewardDefinition? RewardDefinition => _rewardDefinition;
    public float BaseWeight => baseWeight;

    public bool CheckAvailability() => availabilityCondition?.Evaluate() ?? true;
    /// <summary>
    /// The order of the modifiers counts: a base weight of 2 with "add 1, multiply by 3" gives (2 +
    /// 1) * 3 = 9, the other way round 2 * 3 + 1 = 7. The base weight itself is not changed.
    /// </summary>
    public float CalculateWeight() => weightModifiers.Modify(baseWeight);

    /// <summary>
    /// Makes a deal even without a reward definition, with null as its reward;
    /// TryCreateOfferInstance fails in that case.
    /// </summary>
    public override OfferInstance CreateOfferInstance(bool noConditionalCheck = false) => NewDeal(_rewardDefinition?.CreateReward(noConditionalCheck));

    /// <summary>
    /// Without a reward definition the comparison is null == true, which is false, so a missing
    /// definition and a failed reward both end in null and false.
    /// </summary>
    public override bool TryCreateOfferInstance([NotNullWhen(true)] out OfferInstance? offerInstance) =>
        (offerInstance = _rewardDefinition?.TryCreateReward(out var reward) == true ? NewDeal(reward) : null) != null;

    /// <summary>
    /// Free deals pass through here too. They get the same type of instance, with a null price
    /// unless their data holds one.
    /// </summary>
    private VirtualCurrencyOfferInstance NewDeal(IRewardInstance? reward) => new(OfferID, reward, _currentPrice);
}

/// <summary>A deal for gold or gems.</summary>
[JsonTypeName("CurrDealDef")]
public sealed class CurrencyDealDefinition : AShopDealsDefinition, IVirtualCurrencyOfferDefinition
{
    [Authored, JsonProperty] private int coinPrice;
    [Authored, JsonProperty] private int gemPrice;

    public CurrencyDealDefinition() : this("Unnamed Offer") { }
    public CurrencyDealDefinition(string offerID) : base(offerID) { }

    /// <summary>
    /// A price of 0 or less means that the deal is not sold for this currency. The generator asks
    /// for coins first, so a deal with 100 coins and 5 gems gets the price of 100 coins.
    /// </summary>
    public bool HasCoinPrice => coinPrice > 0;
    public bool HasGemPrice => gemPrice > 0;

    public void SetCoinPrice(ABaseCurrencyDefinition coins) => _currentPrice = new CurrencyAmountInt(coins, coinPrice);
    public void SetGemPrice(ABaseCurrencyDefinition gems) => _currentPrice = new CurrencyAmountInt(gems, gemPrice);
    public void SetFree() => _currentPrice = new CurrencyAmountInt();
    /// <summary>
    /// Before a price is set this gives a default amount, as it does after SetFree, so a caller
    /// cannot tell the two apart here.
    /// </summary>
    public ICurrencyAmount GetPrice() => _currentPrice ?? new CurrencyAmountInt();
}

/// <summary>A deal for nothing, or for hearing the bard.</summary>
[JsonTypeName("FreeDealDef")]
public sealed class FreeDealDefinition : AShopDealsDefinition
{
    public FreeDealDefinition() : this("Unnamed Offer") { }
    public FreeDealDefinition(string offerID) : base(offerID) { }
}

/// <summary>Deals that share a chance and a condition.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AShopDealsPack(string offerPackID)
{
    [Authored, JsonProperty] private string offerPackID = offerPackID;
    [Authored, JsonProperty] private float baseWeight = 1;
    /// <summary>Change the weight, one after the other.</summary>
    [Authored, JsonProperty] private List<AFloatValueModifier> weightModifiers = [];
    /// <summary>None: always.</summary>
    [Authored, JsonProperty] private ICondition? availabilityCondition;

    public string OfferPackID => offerPackID;

    /// <summary>In a new list.</summary>
    public abstract List<AShopDealsDefinition> Offers { get; }

    /// <summary>
    /// Concerns the pack alone: its deals have conditions of their own, which BagOfDeals checks.
    /// </summary>
    public bool CheckAvailability() => availabilityCondition?.Evaluate() ?? true;
    public float CalculateWeight() => weightModifiers.Modify(baseWeight);
}

/// <summary>
/// The generator uses the filter of BagOfDeals to leave out deals that have neither price. If
/// nothing remains, it goes on to another pack.
/// </summary>
public sealed class CurrencyDealsPack(string offerPackID) : AShopDealsPack(offerPackID)
{
    [Authored, JsonProperty] private List<CurrencyDealDefinition> offerDefinitions = [];

    /// <summary>
    /// Json.NET prefers a constructor without parameters and fills the fields afterwards, so this
    /// name remains only where the data gives none.
    /// </summary>
    public CurrencyDealsPack() : this("Unnamed currency offer pack") { }

    /// <summary>
    /// The pack's own list: a change to it changes the pack. Offers gives a copy of the list,
    /// though with the same deals in it.
    /// </summary>
    public List<CurrencyDealDefinition> CurrencyDealDefinitions => offerDefinitions;
    public override List<AShopDealsDefinition> Offers => [.. offerDefinitions];

    /// <summary>Those that are on offer now and are wanted, by their weights.</summary>
    public WeightedRandomBag<CurrencyDealDefinition> BagOfDeals(Predicate<CurrencyDealDefinition> isWanted) =>
        new(offerDefinitions, deal => deal.CalculateWeight(), deal => deal.CheckAvailability() && isWanted(deal));
}

/// <summary>
/// If the drawn pack has no available deal, the generator answers null and tries no other pack,
/// unlike with currency packs.
/// </summary>
public sealed class FreeDealsPack(string offerPackID) : AShopDealsPack(offerPackID)
{
    [Authored, JsonProperty] private List<FreeDealDefinition> offerDefinitions = [];

    public FreeDealsPack() : this("Unnamed free offer pack") { }

    public List<FreeDealDefinition> FreeDealDefinitions => offerDefinitions;
    public override List<AShopDealsDefinition> Offers => [.. offerDefinitions];

    /// <summary>Those that are on offer now, by their weights.</summary>
    public WeightedRandomBag<FreeDealDefinition> BagOfDeals() => new(offerDefinitions, deal => deal.CalculateWeight(), deal => deal.CheckAvailability());
}
