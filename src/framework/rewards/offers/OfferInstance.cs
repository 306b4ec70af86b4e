/*
 * Holds the outcome of an offer: its id and the reward that was made for it. The claimed state
 * lives in the reward alone, and the offer only passes it through. VirtualCurrencyOfferInstance
 * adds the price, which it also has to carry into copies.
 */
using Newtonsoft.Json;
using Tavu.Currency;
using Tavu.Rewards.Comparing;
using Tavu.Rewards.Interface;

namespace Tavu.Offers;

/// <summary>An offer with what it gives. It is claimed when its reward is.</summary>
[JsonTypeName("OffInst"), JsonObject(MemberSerialization.OptIn)]
public class OfferInstance : IOfferInstance, IRewardComparable
{
    [Authored, JsonProperty("ID")] private string _offerID = "";
    [Authored, JsonProperty("Rew")] private IRewardInstance? _rewardInstance;

    /// <summary>
    /// Json.NET starts from this constructor and then fills the marked private fields.
    /// </summary>
    public OfferInstance() { }

    public OfferInstance(string offerID, IRewardInstance? rewardInstance)
    {
        _offerID = offerID;
        _rewardInstance = rewardInstance;
    }

    public virtual string OfferID => _offerID;
    public virtual IRewardInstance? RewardInstance => _rewardInstance;

    /// <summary>
    /// With no reward this reads false and setting it does nothing, so such an offer stays
    /// unclaimed.
    /// </summary>
    public virtual bool IsClaimed
    {
        get => _rewardInstance?.IsClaimed ?? false;
        set
        {
            if (_rewardInstance != null)
                _rewardInstance.IsClaimed = value;
        }
    }

    public virtual IRewardInstance GetCopy(bool deepCopy) => new OfferInstance(_offerID, _rewardInstance?.GetCopy(false));

    /// <summary>No two offers are the same.</summary>
    public virtual bool RewardEquals(IRewardComparable? other) => ReferenceEquals(this, other);
}

/// <summary>An offer for an amount of a currency.</summary>
[JsonTypeName("VCOffInst")]
public class VirtualCurrencyOfferInstance : OfferInstance, IVirtualCurrencyOfferInstance
{
    [Authored, JsonProperty("Pr")] private CurrencyAmountInt? Price;

    public VirtualCurrencyOfferInstance() { }
    public VirtualCurrencyOfferInstance(string offerID, IRewardInstance? rewardInstance, CurrencyAmountInt? price) : base(offerID, rewardInstance) => Price = price;

    /// <summary>
    /// The price may arrive as null; the first call stores a default amount, which is then also
    /// what gets serialized.
    /// </summary>
    public virtual ICurrencyAmount GetPrice() => Price ??= new CurrencyAmountInt();

    /// <summary>
    /// Without this override a copy would be a plain OfferInstance and lose its price.
    /// </summary>
    public override IRewardInstance GetCopy(bool deepCopy) => new VirtualCurrencyOfferInstance(OfferID, RewardInstance?.GetCopy(false), Price);
}
