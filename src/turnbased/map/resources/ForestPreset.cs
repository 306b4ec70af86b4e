/*
 * Chooses the tree models and the number of trees of a forest by the biome it stands in. Model and
 * number are looked up separately in the same list of overrides, and each falls back to its own
 * default. New persistent data gets only this preset and a direction.
 */
namespace Tavu.TurnBasedGame.Map;

public sealed class ForestPreset : ABuildableMapObjectPreset<ForestPersistentData, Forest>, ISinglePrefabBiomeGraphic
{
    /// <summary>On one cell.</summary>
    [Authored] private byte _TreeCount = 3;
    /// <summary>Where the biome has no trees of its own.</summary>
    [Authored] private TreePreset? _DefaultPreset;
    [Authored] private BiomeOverride[] _BiomePresets = [];

    public TreePreset? DefaultPreset => _DefaultPreset;

    public SceneObject? GetPrefab(BiomeTilePreset? biomeTilePreset) => GetPrefab(biomeTilePreset, null);

    public SceneObject? GetPrefab(BiomeTilePreset? biomeTilePreset, IRandom? random) =>
        (TryGetBiomeOverride(biomeTilePreset, out var biomeOverride) ? biomeOverride._BiomeTreePreset : _DefaultPreset).OrNull()?.GetPrefab(random);

    public bool TryGetBiomeOverride(BiomeTilePreset? biomeTilePreset, out BiomeOverride biomeOverride)
    {
        // With no match, Find gives an empty struct whose tree preset is null, so the result is
        // false.
        biomeOverride = Array.Find(_BiomePresets, candidate => candidate.IsFor(biomeTilePreset));
        return biomeOverride._BiomeTreePreset != null;
    }

    public int GetTreeCountForBiome(BiomeTilePreset? biomeTilePreset)
    {
        // Entries without the flag are skipped here, so they still supply trees while the count
        // stays at _TreeCount, 3 unless authored otherwise.
        var index = Array.FindIndex(_BiomePresets, candidate => candidate._OverrideTreeCount && candidate.IsFor(biomeTilePreset));
        return index < 0 ? _TreeCount : _BiomePresets[index]._OverridenTreeCount;
    }

    public override ForestPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) => new() { Preset = this, Direction = direction };

    public struct BiomeOverride
    {
        [Authored] public BiomeTreePreset? _BiomeTreePreset;
        [Authored] public bool _OverrideTreeCount;
        /// <summary>Counts only with <see cref="_OverrideTreeCount"/>.</summary>
        [Authored] public int _OverridenTreeCount;

        /// <summary>
        /// The biome is read from the tree preset, so an entry without one matches nothing, not
        /// even a null biome.
        /// </summary>
        internal readonly bool IsFor(BiomeTilePreset? biome) => _BiomeTreePreset.Exists() && _BiomeTreePreset.BiomeTilePreset == biome;
    }
}
