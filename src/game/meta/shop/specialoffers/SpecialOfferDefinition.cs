/*
 * Describes a special offer through authored values, and can also create its reward like other
 * reward definitions. The base class yields no pack to sell; the market variant builds one from
 * its values and a newly created reward.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Rewards;
using Tavu.SpecialOffers.Core;

namespace Tavu.SpecialOffers.Impl;

public class SpecialOfferDefinition : ARewardDefinition, ISpecialOfferDefinition
{
    /// <summary>Stands in save files and never changes.</summary>
    [Authored] private string _offerID = "";
    [Authored] private LocalizedString _offerName;
    /// <summary>How long it stays, in hours.</summary>
    [Authored] private double _hourDuration = 1;
    [Authored] private int _percentDiscount = 75;
    [Authored] public MultiRewardDefinition RewardDefinition { get; private set; } = null!;

    public virtual string OfferID => _offerID;
    public virtual LocalizedString OfferName => _offerName;
    public virtual double HourDuration => _hourDuration;
    public virtual int PercentDiscount => _percentDiscount;

    public virtual bool IsAvailable() => true;
    /// <summary>
    /// With null the special offers manager starts no offer and records none as shown.
    /// </summary>
    public virtual ISpecialOfferRewardPack? CreateSpecialOfferPack() => null;

    protected override IRewardInstance? GetRewardInstance() => RewardDefinition.CreateReward();
}

/// <summary>A special offer that the market sells.</summary>
public sealed class MarketSpecialOfferDefinition : SpecialOfferDefinition
{
    [Authored] public Sprite Picture { get; private set; } = null!;
    /// <summary>Why it is so cheap.</summary>
    [Authored] public LocalizedString Description { get; private set; }

    /// <summary>
    /// The reward is created now and travels with the pack. The manager takes the running time from
    /// the pack too: 1 hour starts a timer of 3600 seconds.
    /// </summary>
    public override ISpecialOfferRewardPack CreateSpecialOfferPack() =>
        new SpecialOfferRewardPack(OfferID, OfferName, HourDuration, PercentDiscount) { RewardInstance = CreateReward() };
}
