using Newtonsoft.Json;

namespace InventorySystem;

/// <summary>What the levels of a type of card cost.</summary>
public sealed class UpgradePricingDefinition : DataAsset, IRemoteConfigUpdatable
{
    /// <summary>By rising levels.</summary>
    [Authored] public List<UpgradePricingItem> Pricing = [];
    [Authored] public RemoteConfigValueUpdater RemoteCosts = new();

    /// <summary>Free when the table has no such level.</summary>
    public void GetPricingForLevel(int level, out int materialPrice, out int coinPrice)
    {
        var row = Pricing.Find(item => item.Level == level);
        (materialPrice, coinPrice) = (row.MaterialPrice, row.CoinPrice);
    }

    /// <summary>The material for all levels up to this one.</summary>
    public int GetSumMaterials(int level) => Pricing.TakeWhile(item => item.Level <= level).Sum(item => item.MaterialPrice);

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);

    public void RemoteUpdate() => RemoteCosts.ReplaceValue<List<UpgradePricingItem>>(pricing => Pricing = pricing);
}

/// <param name="Level">The level that is bought.</param>
/// <param name="CoinPrice">In gold.</param>
public readonly record struct UpgradePricingItem(
    [property: Authored, JsonProperty("level")] int Level,
    [property: Authored, JsonProperty("materialPrice")] int MaterialPrice,
    [property: Authored, JsonProperty("coinPrice")] int CoinPrice);
