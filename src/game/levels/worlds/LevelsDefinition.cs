using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Levels;

/// <summary>The levels of a world in the order in which they are played. A level's index is its place here, its number one more.</summary>
public sealed class LevelsDefinition : DataAsset
{
    [Authored] private LevelsBasis _basis = null!;
    /// <summary>Of each level's map, so that a lost level can be learnt.</summary>
    [Authored] private int[] _seeds = [];

    private WorldLevelSettings[]? _levelSettings;

    public WorldLevelSettings[] LevelSettings => _levelSettings ??= [.. _seeds.Select((seed, i) => _basis.GetLevel(i + 1, seed))];
}

/// <summary>What levels of many worlds have in common.</summary>
public sealed class LevelsBasis : DataAsset
{
    [Authored] private WorldLevelSettings _level = new();
    /// <summary>The levels of these numbers have other places to discover than the rest.</summary>
    [Authored] private Dictionary<int, List<InteractableSpawnSettingsPreset>> _places = [];

    public WorldLevelSettings GetLevel(int number, int seed)
    {
        var level = _level.GetCopyWithSeed(seed);
        return _places.TryGetValue(number, out var places) ? level with { OverrideInteractableObjects = true, InteractableObjectSettingsPresets = places } : level;
    }
}
