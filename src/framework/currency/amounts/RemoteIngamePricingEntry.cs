/*
 * Holds a price read from JSON, null when the data has no "price".
 */
using Newtonsoft.Json;
using Tavu.Currency;

namespace Tavu.Modules;

/// <summary>A price from outside.</summary>
[JsonTypeName("remoteIPE"), JsonObject(MemberSerialization.OptIn)]
public sealed class RemoteIngamePricingEntry
{
    [JsonProperty("price")] public CurrencyAmountInt? Price { get; private set; }
}
