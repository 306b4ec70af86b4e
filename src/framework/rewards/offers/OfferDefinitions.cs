/*
 * Describes an offer before it is taken: an id, a reward definition and, for currency offers, a
 * price. An offer is itself a reward definition, so CreateReward and TryCreateReward lead to
 * CreateOfferInstance and TryCreateOfferInstance, which make the reward and hand it to
 * NewInstance. VirtualCurrencyOfferDefinition overrides NewInstance so that the instance also
 * carries the price.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;

namespace Tavu.Offers.Definitions;

/// <summary>
/// Only members marked with JsonProperty reach the JSON, in subclasses too, so a new field without
/// it is not saved.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AOfferDefinition : IOfferDefinition
{
    /// <summary>Stands in save files and never changes.</summary>
    [Authored, JsonProperty("ID")] private string _offerID = "";

    protected AOfferDefinition() { }
    protected AOfferDefinition(string offerID) => _offerID = offerID;

    public virtual string OfferID => _offerID;
    public abstract IRewardDefinition? RewardDefinition { get; }
    public virtual bool IsValid => true;

    /// <summary>What the offer pays of a currency, looking no deeper than into the entries of its reward.</summary>
    public virtual bool TryGetRewardWithDefinition(ABaseCurrencyDefinition? targetCurrency, [NotNullWhen(true)] out ICurrencyAmount? reward) =>
        (reward = RewardDefinition.RewardDefinitionType<ACurrencyRewardDefinition>(1)
            .FirstOrDefault(definition => EngineObject.Same(definition.CurrencyDefinition, targetCurrency))?.CompareCurrencyAmount) != null;

    /// <summary>
    /// Without a reward definition this still gives an instance, whose reward is null;
    /// TryCreateOfferInstance gives none then.
    /// </summary>
    public virtual OfferInstance CreateOfferInstance(bool noConditionalCheck = false) => NewInstance(RewardDefinition?.CreateReward(noConditionalCheck));

    public virtual bool TryCreateOfferInstance([NotNullWhen(true)] out OfferInstance? offerInstance) =>
        (offerInstance = RewardDefinition?.TryCreateReward(out var reward) == true ? NewInstance(reward) : null) != null;

    public IRewardInstance CreateReward(bool noConditionalCheck = false) => CreateOfferInstance(noConditionalCheck);

    public bool TryCreateReward([NotNullWhen(true)] out IRewardInstance? rewardInstance)
    {
        // An out argument must have exactly the parameter's type, so the OfferInstance passes
        // through a local.
        var isCreated = TryCreateOfferInstance(out var offerInstance);
        rewardInstance = offerInstance;
        return isCreated;
    }

    protected virtual OfferInstance NewInstance(IRewardInstance? reward) => new(OfferID, reward);
}

public abstract class AVirtualCurrencyOfferDefinition : AOfferDefinition, IVirtualCurrencyOfferDefinition
{
    protected AVirtualCurrencyOfferDefinition() { }
    protected AVirtualCurrencyOfferDefinition(string offerID) : base(offerID) { }

    public abstract ICurrencyAmount GetPrice();
}

/// <summary>A reward for an amount of a currency.</summary>
[JsonTypeName("VCOffDef")]
public class VirtualCurrencyOfferDefinition : AVirtualCurrencyOfferDefinition
{
    [Authored, JsonProperty("Pr")] public CurrencyAmountInt? Price;
    [Authored, JsonProperty("Rew")] private IRewardDefinition? _rewardDefinition;

    public VirtualCurrencyOfferDefinition() { }

    public VirtualCurrencyOfferDefinition(string offerID, CurrencyAmountInt? price, IRewardDefinition? rewardDefinition) : base(offerID)
    {
        Price = price;
        _rewardDefinition = rewardDefinition;
    }

    public override IRewardDefinition? RewardDefinition => _rewardDefinition;
    /// <summary>
    /// A missing price is replaced by a default amount that stays in the field, so instances made
    /// later receive it instead of null.
    /// </summary>
    public override ICurrencyAmount GetPrice() => Price ??= new CurrencyAmountInt();
    public override OfferInstance CreateOfferInstance(bool noConditionalCheck = false) => CreateVCOfferInstance(noConditionalCheck);

    /// <summary>
    /// The cast relies on NewInstance below; an override that returns another class would make it
    /// throw. Calling CreateOfferInstance here instead would recurse without end.
    /// </summary>
    public VirtualCurrencyOfferInstance CreateVCOfferInstance(bool noConditionalCheck = false) =>
        (VirtualCurrencyOfferInstance)NewInstance(RewardDefinition?.CreateReward(noConditionalCheck));

    /// <summary>
    /// Hands on Price as it stands, possibly null; the instance fills the gap in its own GetPrice.
    /// </summary>
    protected override OfferInstance NewInstance(IRewardInstance? reward) => new VirtualCurrencyOfferInstance(OfferID, reward, Price);
}
