using Newtonsoft.Json;

namespace Shop;

/// <summary>What a player gives for something: currency, or an ear for the bard.</summary>
public interface IUniversalPrice
{
    /// <summary>For statistics.</summary>
    string GetTypeString();
}

[JsonTypeName("CurPrice"), JsonObject(MemberSerialization.OptIn)]
public sealed class CurrencyPrice : IUniversalPrice
{
    [Authored, JsonProperty("P")] private CurrencyAmountInt price = new();

    public CurrencyAmountInt Price => price;

    public string GetTypeString() => price.CurrencyDefinition?.AssetName ?? "undefined";
}

[JsonTypeName("AdPrice"), JsonObject(MemberSerialization.OptIn)]
public sealed class AdPrice : IUniversalPrice
{
    public string GetTypeString() => "Advertisement";
}
