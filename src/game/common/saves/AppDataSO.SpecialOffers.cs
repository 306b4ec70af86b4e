using Newtonsoft.Json;
using Tavu.SpecialOffers.Impl;

namespace Levels;

/// <summary>The special offer that is there, and what became of those before.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("_specialOffers")] private SpecialOffersSO _specialOffers = new();

    public SpecialOffersSO SpecialOffers => _specialOffers;
}
