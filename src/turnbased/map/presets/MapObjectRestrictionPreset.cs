namespace Tavu.TurnBasedGame.Map;

/// <summary>An object of the map with the rules where it may appear.</summary>
public sealed class MapObjectRestrictionPreset : DataAsset
{
    [Authored] public AMapObjectPreset? MapObject;
}
