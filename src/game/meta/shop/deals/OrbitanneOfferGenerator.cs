/*
 * Holds the authored currency offers of the shop's pages, each with a picture and a term that is
 * translated when its description is asked for.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Offers.Definitions;
using Tavu.Offers.Generators;

namespace Offers;

/// <summary>The offers of the shop's own pages.</summary>
public sealed class OrbitanneOfferGenerator : ABasicOfferGenerator
{
    [Authored] private List<OrbitanneVCOfferDefinition> virtualCurrencyOffers = [];

    /// <summary>
    /// A list of the derived type cannot stand in for a list of the base type, so each read builds
    /// a new one.
    /// </summary>
    public override List<AVirtualCurrencyOfferDefinition> VirtualCurrencyOffers => [.. virtualCurrencyOffers];
}

/// <summary>An offer with a picture and a line about it.</summary>
[JsonTypeName("OrbVCOffDef")]
public sealed class OrbitanneVCOfferDefinition : VirtualCurrencyOfferDefinition
{
    [Authored, Term] public string DescriptionTerm = "";
    /// <summary>
    /// Null when no picture is authored; GetOfferSprite passes that on.
    /// </summary>
    [Authored] public Sprite? OfferSprite;

    public OrbitanneVCOfferDefinition() { }
    public OrbitanneVCOfferDefinition(string offerID, CurrencyAmountInt? price, IRewardDefinition? rewardDefinition) : base(offerID, price, rewardDefinition) { }

    public string GetTranslatedDescription() => Localization.Translate(DescriptionTerm);
    public Sprite? GetOfferSprite() => OfferSprite;
}
