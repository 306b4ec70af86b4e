namespace Tavu.TurnBasedGame.Map;

/// <summary>Something in the ground that only those see who know how.</summary>
public sealed class HiddenResourcePreset : MapObjectPreset
{
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        AddToTagsUnique([BaseMapObjectTags.Resource, BaseMapObjectTags.PhysicalObject]);
    }
}
