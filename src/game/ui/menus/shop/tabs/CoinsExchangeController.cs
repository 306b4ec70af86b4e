using Tavu.Purchasing.Display;

namespace Shop;

/// <summary>Chooses purses of gold by the gems that the player has: who is rich is shown larger ones.</summary>
public sealed class CoinsExchangeController : Component
{
    [Authored] private CurrencyDefinitionInt holdingsRequirementsCurrency = null!;
    [Authored] private List<VCOfferExchangeDisplay> exchangeButtons = [];
    /// <summary>The first that fits is shown.</summary>
    [Authored] private List<CoinsExchangeOfferGroup> offerGroups = [];

    public void UpdateOffers()
    {
        var holdings = AGame.Service<ICurrencyManager>().GetAmount(holdingsRequirementsCurrency);
        var group = offerGroups.FindIndex(group => group.diamondHoldingRequirements < holdings);
        if (group < 0)
            return;
        foreach (var (button, offer) in exchangeButtons.Zip(offerGroups[group].offers))
            button.SetOffer(offer, createAndShowInstance: true, updateGraphic: true);
    }
}

/// <param name="diamondHoldingRequirements">For players who have more than that.</param>
/// <param name="offers">Their ids, one for each button.</param>
public readonly record struct CoinsExchangeOfferGroup([property: Authored] int diamondHoldingRequirements, [property: Authored] List<string> offers);
