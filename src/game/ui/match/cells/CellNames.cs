namespace UI.LevelUI;

/// <summary>What a cell is called after: the building on it, else its trees and what can be gathered there.</summary>
internal sealed class CellNames
{
    private readonly string? _forest;
    private readonly string? _resource;

    public CellNames(IReadOnlyList<ISelectableMapObject> things)
    {
        foreach (var thing in things)
            switch (thing)
            {
                case AUniqueBuildableMapObject or IInteractableMO:
                    Building = thing.SelectablePreset.TitleTerm;
                    break;
                case Forest forest:
                    _forest = thing.SelectablePreset.TitleTerm;
                    Subject ??= forest;
                    break;
                case MapObject resource when IsResource(resource):
                case HiddenMapResource when _resource == null && IsResource((IMapObject)thing):
                    _resource = thing.SelectablePreset.TitleTerm;
                    Subject = (IMapObject)thing;
                    break;
            }
    }

    public string? Building { get; }

    /// <summary>The thing that there is most to tell about: a resource rather than the trees around it.</summary>
    public IMapObject? Subject { get; }

    /// <summary>One or two; none for empty land.</summary>
    public string[] All => Building != null ? [Building] : [.. new[] { _forest, _resource }.OfType<string>()];

    private static bool IsResource(IMapObject thing) =>
        thing.PersistentData.MapObjectPreset is MapObjectPreset { Tags: { } tags } && tags.Contains(BaseMapObjectTags.Resource);
}
