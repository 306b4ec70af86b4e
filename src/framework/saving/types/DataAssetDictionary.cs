namespace Tavu.Saving;

/// <summary>The key texts by which a store names data assets.</summary>
public sealed class DataAssetDictionary
{
    public Dictionary<string, DataAsset> GuidToAsset { get; } = [];
    public Dictionary<DataAsset, string> AssetToGuid { get; } = [];

    public void AddEntry(DataAsset asset) => AddEntry(asset.AssetName, asset);

    /// <summary>An asset that is known keeps its key.</summary>
    public void AddEntry(string guid, DataAsset asset)
    {
        if (AssetToGuid.ContainsKey(asset))
            return;
        GuidToAsset.Add(guid, asset);
        AssetToGuid.Add(asset, guid);
    }

    public bool RemoveEntry(string guid) => GuidToAsset.Remove(guid, out var asset) && AssetToGuid.Remove(asset);
    public bool RemoveEntry(DataAsset asset) => AssetToGuid.Remove(asset, out var guid) && GuidToAsset.Remove(guid);
}
