namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>How many of an object are put on the map, as a number or as a share of the free cells.</summary>
public sealed class ObjectReplacement
{
    public enum ReplacementType { Count, Ratio }

    [Authored] public MapObjectRestrictionPreset? RestrictionPreset;
    /// <summary>Whether <see cref="Count"/> or <see cref="Ratio"/> counts.</summary>
    [Authored] public ReplacementType ReplacementBy;
    [Authored] public int Count;
    [Authored] public float Ratio;

    public ObjectReplacement GetCopy() => (ObjectReplacement)MemberwiseClone();

    /// <summary>For pictures of the map.</summary>
    public Color GetColor() => RestrictionPreset.OrNull()?.MapObject.OrNull()?.Color ?? Color.White;
}
