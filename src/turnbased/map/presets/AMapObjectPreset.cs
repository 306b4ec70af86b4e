namespace Tavu.TurnBasedGame.Map;

/// <summary>What a thing on the map is: a kind of terrain, biome, city, unit or object. Things are told apart by their preset.</summary>
public abstract class AMapObjectPreset : DataAsset
{
    /// <summary>Words that rules ask for.</summary>
    [Authored] public List<string>? Tags;
    /// <summary>In pictures of whole maps.</summary>
    [Authored] public Color Color;
}
