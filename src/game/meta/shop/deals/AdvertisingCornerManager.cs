/*
 * Fills the bard's corner with up to six free deals by plugging it into the shared deals manager.
 * It names the generator to draw from and keeps both the deals and the refreshes left in the save
 * data. SetupGenerators has to succeed before DrawOffers, which takes the generator as not null.
 */
using Tavu.Offers;

namespace Shop;

/// <summary>What the bard gives today, each for a song.</summary>
public sealed class AdvertisingCornerManager : AShopDealsManager<AdvertisingCornerManager>
{
    private FreeDealsOfferGenerator? _freeOfferGenerator;

    public override int AdRefreshCountLeft { get => SaveData.ApplicationData.AdvertisingDealsAdRefreshLeft; set => SaveData.ApplicationData.AdvertisingDealsAdRefreshLeft = value; }

    protected override int FreeOfferCount => 6;

    protected override bool SetupGenerators(IOfferManager offers) => (_freeOfferGenerator = offers.GetOfferGenerator<FreeAdvertisingDealsOfferGenerator>()) != null;
    protected override void LoadSavedOffers() => CurrentFreeOffers = SaveData.ApplicationData.CurrentFreeAdvertisingDeals;
    protected override void SaveCurrentOffers() => SaveData.ApplicationData.CurrentFreeAdvertisingDeals = CurrentFreeOffers;
    protected override void DrawOffers() => ResolveFreeOffers(_freeOfferGenerator!);
    /// <summary>
    /// No deal here has a price, so drawing the others draws the free ones too.
    /// </summary>
    protected override void DrawOtherOffers() => DrawOffers();
}
