using Newtonsoft.Json;
using Tavu.I2Utils;
using Tavu.Offers;

namespace Shop.ChapterPacks;

/// <summary>Provisions for an isle, sold from the day on which the player reaches it.</summary>
[JsonTypeName("ChapPackOffDef")]
public sealed class ChapterPackOfferDefinition : AConditionalOfferDefinition
{
    [Authored, JsonProperty] private WorldDefinition? world;

    public WorldDefinition? World => world;
    public override string OfferNameLocalized =>
        offerNameLocalized.WithLocalizedParameters(new Dictionary<string, string> { ["world"] = world?.WorldNumber.ToString() ?? "Undefined" });

    public override bool CheckAvailability() => world?.WorldData.Unlocked == true && base.CheckAvailability();
}

/// <summary>The packs of all isles.</summary>
public sealed class ChapterPackOfferGenerator : AIAPOfferGenerator
{
    [Authored] private List<ChapterPackOfferDefinition> chapterPacks = [];
    [Authored] private RemoteConfigValueUpdater packsRemoteUpdater = new();

    public List<ChapterPackOfferDefinition> ChapterPacks => chapterPacks;
    public override List<IAPOfferDefinition> RealCurrencyOffers => [.. chapterPacks];

    /// <summary>Who lacks gems is shown a purse, no provisions for an isle that may still be out of reach.</summary>
    public override IOfferDefinition? GetClosestOfferForCurrency(ICurrencyAmount currencyAmount) => null;

    public override void UpdateOffers() => packsRemoteUpdater.ReplaceValue<List<ChapterPackOfferDefinition>>(packs => chapterPacks = packs);
}
