namespace Tavu.Core;

/// <summary>One authored entry of the registry.</summary>
public sealed class DataAssetData
{
    [Authored] private DataSettings _Settings;
    [Authored] private DataAsset? _DataAsset;

    public DataSettings Settings => _Settings;
    public DataAsset DataAsset => _DataAsset ?? throw new InvalidOperationException("[GlobalData] An entry names no asset");

    /// <summary>The type to look the asset up by; null when the name is unknown.</summary>
    public Type? Type => string.IsNullOrEmpty(_Settings._TypeID) ? DataAsset.GetType() : ReflectionHelper.FindType(_Settings._TypeID);
}

public struct DataSettings
{
    /// <summary>The name of the type under which the asset is found; left out, its own class.</summary>
    [Authored] public string? _TypeID;
}
