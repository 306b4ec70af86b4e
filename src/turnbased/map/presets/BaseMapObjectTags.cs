/*
 * Fixes the tag texts that rules compare with those on presets, and tests whether two tag lists
 * share one.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>The tags that rules know. Content may use others.</summary>
public static class BaseMapObjectTags
{
    public const string Unit = "_Unit";
    public const string Resource = "_Res";
    public const string City = "_City";
    public const string AbstractObject = "_AbObj";
    public const string PhysicalObject = "_PhObj";
    public const string Building = "_Bild";
    public const string Water = "_Wtr";
    public const string Hills = "_Hills";
    public const string Trees = "_Trees";
    public const string Road = "_Road";

    /// <summary>
    /// Null and empty lists share nothing, so the answer is false. Texts must match exactly,
    /// including case: "_City" and "_city" differ.
    /// </summary>
    public static bool Intersects(IReadOnlyList<string>? tags1, IReadOnlyList<string>? tags2)
    {
        for (var i = 0; i < tags1?.Count; i++)
            for (var other = 0; other < tags2?.Count; other++)
                if (tags1[i] == tags2[other])
                    return true;
        return false;
    }
}
