/*
 * Keeps the offers of each guest in a group and finds the one on sale. TryGetAvailableOffer goes
 * through the group's list in order and takes the first offer whose check succeeds, so the order
 * of the list is the order of preference. The generator holds all groups, flattens them for
 * RealCurrencyOffers and swaps the whole list on a remote update.
 */
using InventorySystem;
using Newtonsoft.Json;

namespace Shop.PremiumUnits;

/// <summary>A guest who can be hired.</summary>
[JsonTypeName("PremUnitOffDef")]
public sealed class PremiumUnitOfferDefinition : AConditionalOfferDefinition
{
    public PremiumUnitOfferDefinition() { }
    public PremiumUnitOfferDefinition(string offerID) : base(offerID) { }

    /// <summary>
    /// Goes by the id of this offer, not by the guest.
    /// </summary>
    public bool TryGetLastBoughtTimeStamp(out DateTime time) => Levels.SaveData.ApplicationData.TryGetLastBoughtTimeStamp(OfferID, out time);
}

/// <summary>All offers of one guest. The first that is available is the one on sale.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PremiumUnitGroupDefinition
{
    [Authored, JsonProperty] private UnitItemDefinition unitGroupID = null!;
    [Authored, JsonProperty] private List<PremiumUnitOfferDefinition> premiumUnitDefinitions = [];

    public UnitItemDefinition UnitGroupID => unitGroupID;
    public List<PremiumUnitOfferDefinition> PremiumUnitDefinitions => premiumUnitDefinitions;

    public bool HasAvailableOffer() => TryGetAvailableOffer(out _);

    /// <summary>
    /// If B and C of the offers A, B and C are available, B is given; C has its turn only when B no
    /// longer is.
    /// </summary>
    public bool TryGetAvailableOffer([NotNullWhen(true)] out PremiumUnitOfferDefinition? offer) =>
        (offer = premiumUnitDefinitions.Find(candidate => candidate.CheckAvailability())) != null;
}

/// <summary>The guests of the shop.</summary>
public sealed class PremiumUnitsOfferGenerator : AIAPOfferGenerator
{
    [Authored] private List<PremiumUnitGroupDefinition> definitions = [];
    [Authored] private RemoteConfigValueUpdater packsRemoteUpdater = new();

    public List<PremiumUnitGroupDefinition> Definitions => definitions;
    /// <summary>
    /// Includes offers that are not available now.
    /// </summary>
    public override List<IAPOfferDefinition> RealCurrencyOffers => [.. definitions.SelectMany(group => group.PremiumUnitDefinitions)];

    public override void UpdateOffers() => packsRemoteUpdater.ReplaceValue<List<PremiumUnitGroupDefinition>>(groups => definitions = groups);
}
