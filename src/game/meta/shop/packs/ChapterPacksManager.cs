/*
 * Answers which chapter packs exist and which are available by asking the generator at each call,
 * so it holds no list of its own that could fall behind a remote update.
 */
using Tavu.Offers;

namespace Shop.ChapterPacks;

/// <summary>Knows which packs of the isles are sold now.</summary>
public sealed class ChapterPacksManager : AServiceManager<ChapterPacksManager>
{
    public List<ChapterPackOfferDefinition> GetAllOffers() => AGame.Service<IOfferManager>().GetOfferGenerator<ChapterPackOfferGenerator>()?.ChapterPacks ?? [];

    public List<ChapterPackOfferDefinition> GetAllAvailableOffers() => GetAllOffers().FindAll(offer => offer.CheckAvailability());
    public bool HasAnyAvailableOffers() => GetAllOffers().Exists(offer => offer.CheckAvailability());

    /// <summary>
    /// Finds packs that are not available now, too.
    /// </summary>
    public bool TryGetOffer(string id, [NotNullWhen(true)] out ChapterPackOfferDefinition? definition) =>
        (definition = GetAllOffers().Find(offer => offer.OfferID == id)) != null;
}
