namespace Tavu.Offers;

/// <summary>Something that the player can get, for a price or for free.</summary>
public interface IOfferDefinition
{
    string OfferID { get; }
}
