using Engine.Rendering;
using Engine.Ui;
using Tavu.Currency;
using Tavu.Offers;
using Tavu.Offers.Definitions;
using Tavu.Offers.Generators;
using Tavu.Rewards.Interface;

namespace Shop;

/// <summary>A timed chest, and what it costs to open it at once.</summary>
public sealed class TimedChestOfferDefinition : AVirtualCurrencyOfferDefinition
{
    /// <summary>While it does not open by itself yet.</summary>
    [Authored] public CurrencyAmountInt Price = new();
    [Authored, Term] public string DescriptionTerm = "";
    /// <summary>Seconds.</summary>
    [Authored] public int UnlockTime;
    [Authored] public TimedChest ChestDefinition = null!;

    /// <summary>What it holds where the player is now.</summary>
    public override IRewardDefinition RewardDefinition => ChestDefinition.ChestDropDefinition.GetRewardDefinition(AGame.Service<TimedChestsManager>().GetCurrentTier());

    public override ICurrencyAmount GetPrice() => Price;
}

/// <summary>The kinds of timed chests.</summary>
public sealed class ChestOfferGenerator : AVirtualCurrencyOfferGenerator
{
    [Authored] private List<TimedChestOfferDefinition> chestOffers = [];

    public IReadOnlyList<TimedChestOfferDefinition> ChestOffers => chestOffers;
    public override List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers => [.. chestOffers];

    public TimedChestOfferDefinition? GetChestOffer(string offerID) => chestOffers.Find(offer => offer.OfferID == offerID);

    /// <summary>None: a chest must be won before it can be opened, and is never sold to who lacks gold.</summary>
    public override IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount) => null;
}
