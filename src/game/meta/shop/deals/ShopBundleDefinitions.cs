using Shop;

namespace Data
{
    /// <summary>Currencies that the shop gives for another one.</summary>
    public sealed class ShopBundleDefinitions : DataAsset
    {
        [Authored] public List<ShopData> ShopDefinitions = [];

        public ShopData? GetShopBundleDefinition(string id) => ShopDefinitions.FindIndex(bundle => bundle.Id == id) is var index and >= 0 ? ShopDefinitions[index] : null;
    }
}

namespace Shop
{
    /// <param name="ShopPriceID">The currency that is paid.</param>
    /// <param name="ShopContentID">The currency that the player gets.</param>
    public readonly record struct ShopData(
        [property: Authored] string Id,
        [property: Authored] CurrencyDefinitionInt ShopPriceID,
        [property: Authored] int ShopPrice,
        [property: Authored] CurrencyDefinitionInt ShopContentID,
        [property: Authored] int ShopContent);

    /// <summary>What a bundle costs and holds.</summary>
    public sealed class BundleInfo
    {
        public List<CurrencyAmountInt> VirtualPrices { get; } = [];
        public List<CurrencyAmountInt> ContentCurrencies { get; } = [];
        /// <summary>By the ids of the items.</summary>
        public Dictionary<string, long> ContentItems { get; } = [];
    }
}
