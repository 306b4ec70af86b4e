using ChestRewards;
using Tavu.Offers;
using Tavu.Offers.Definitions;
using Tavu.Offers.Generators;

namespace Shop;

/// <summary>A timed chest, and what it costs to open it at once.</summary>
public sealed class TimedChestOfferDefinition : AVirtualCurrencyOfferDefinition
{
    /// <summary>While it does not open by itself yet.</summary>
    [Authored] public CurrencyAmountInt Price = new();
    /// <summary>Seconds.</summary>
    [Authored] public int UnlockTime;
    [Authored] public TimedChest ChestDefinition = null!;

    /// <summary>What it holds where the player is now.</summary>
    public override IRewardDefinition RewardDefinition => ChestDefinition.ChestDropDefinition.GetRewardDefinition(AGame.Service<TimedChestsManager>().GetCurrentTier());

    public override ICurrencyAmount GetPrice() => Price;

    /// <summary>What is missing or makes no sense leaves the authored value.</summary>
    public void TakeOver(TimedChestDefUpdatorData value)
    {
        Price = value.Price.IsPrice() ? value.Price : Price;
        UnlockTime = value.UnlockTime is > 0 and var seconds ? seconds : UnlockTime;
    }

    /// <summary>What it holds comes out of the chest.</summary>
    protected override OfferInstance NewInstance(IRewardInstance? reward) =>
        new VirtualCurrencyOfferInstance(OfferID, new ChestRewardInstance(ChestDefinition, reward), Price);
}

/// <summary>The kinds of timed chests.</summary>
public sealed class ChestOfferGenerator : AVirtualCurrencyOfferGenerator
{
    [Authored] private List<TimedChestOfferDefinition> chestOffers = [];
    [Authored] private RemoteConfigValueUpdater updater = new();

    public override List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers => [.. chestOffers];

    public TimedChestOfferDefinition? GetChestOffer(string offerID) => chestOffers.Find(offer => offer.OfferID == offerID);

    /// <summary>None: a chest must be won before it can be opened, and is never sold to who lacks gold.</summary>
    public override IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount) => null;

    public override void UpdateOffers() => updater.ReplaceValue<Dictionary<string, TimedChestDefUpdatorData>>(values =>
    {
        foreach (var offer in chestOffers)
            if (values.TryGetValue(offer.OfferID, out var value))
                offer.TakeOver(value);
    });
}
