namespace Tavu.TurnBasedGame.Map;

/// <summary>What a thing on the map is: a kind of terrain, biome, city, unit or object. Things are told apart by their preset.</summary>
public abstract class AMapObjectPreset : DataAsset
{
    /// <summary>Words that rules ask for.</summary>
    [Authored] public List<string>? Tags;
    /// <summary>In pictures of whole maps.</summary>
    [Authored] public Color Color;

    public void AddToTagsUnique(string? tag)
    {
        if (tag != null)
            AddToTagsUnique([tag]);
    }

    public void AddToTagsUnique(IReadOnlyList<string>? tags)
    {
        if (tags is { Count: > 0 })
            Tags = Tags is { Count: > 0 } known ? [.. known, .. tags.Where(tag => !known.Contains(tag))] : [.. tags];
    }
}
