/*
 * Carries prices and unit numbers out of JSON, where opt-in serialization reads only properties
 * marked with JsonProperty, whose attribute also lets Json.NET fill the private setters.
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

/// <summary>The numbers of a unit from outside. What the text leaves out is null.</summary>
[JsonTypeName("remoteIUSE"), JsonObject(MemberSerialization.OptIn)]
public sealed class RemoteIngameUnitStatsEntry
{
    /// <summary>
    /// A sent zero differs from a missing number: {"hp":0} gives HealthPoints 0 and leaves Attack
    /// null.
    /// </summary>
    [JsonProperty("hp")] public int? HealthPoints { get; private set; }
    [JsonProperty("att")] public int? Attack { get; private set; }
    [JsonProperty("def")] public int? Defense { get; private set; }
    [JsonProperty("range")] public int? AttackRange { get; private set; }
    [JsonProperty("counter")] public int? CounterAttack { get; private set; }
    [JsonProperty("movement")] public int? Movement { get; private set; }
    [JsonProperty("viewDist")] public int? ViewDistance { get; private set; }
}
