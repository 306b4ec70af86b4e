using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>Knows what else must be true of the content for an authored object to do its work. Only the check of the content asks.</summary>
public interface IContentRule
{
    /// <summary>A line for each mistake.</summary>
    IEnumerable<string> FindMistakes();

    /// <summary>Names all assets of a kind that a list should have and has not. By name, since the check has read the list anew.</summary>
    protected static IEnumerable<string> FindMissing<T>(IEnumerable<T?> list) where T : DataAsset
    {
        var all = new List<T>();
        Assets.GetAll(all);
        return all.Select(asset => asset.AssetName).Except(list.Select(asset => asset?.AssetName ?? ""));
    }
}
