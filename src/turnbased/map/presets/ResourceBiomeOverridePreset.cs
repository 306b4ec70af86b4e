/*
 * Picks the resource rules for a cell's biome from a list of overrides, or the default where none
 * names it.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>A resource that takes another form in some biomes.</summary>
public sealed class ResourceBiomeOverridePreset : DataAsset
{
    public sealed class Overrides
    {
        [Authored] public List<BiomeTilePreset> biomes = [];
        [Authored] public MapObjectRestrictionPreset? mapObject;
    }

    [Authored] private List<Overrides> mapObjectRestrictionPresets = [];
    /// <summary>In all other biomes.</summary>
    [Authored] private MapObjectRestrictionPreset? defaultPreset;

    public MapObjectRestrictionPreset? GetObjectForBiome(BiomeTilePreset? biome)
    {
        // The first entry that lists the biome wins, even if its mapObject is null; a null biome
        // goes straight to the default.
        foreach (var entry in mapObjectRestrictionPresets)
            if (biome != null && entry.biomes.Contains(biome))
                return entry.mapObject;
        return defaultPreset;
    }
}
