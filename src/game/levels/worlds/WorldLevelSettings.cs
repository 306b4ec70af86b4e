using InventorySystem;
using Tavu.TurnBasedGame.Map.NodeGenerator;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Levels;

/// <summary>One level: its map, who plays on it, and how long.</summary>
public record struct WorldLevelSettings
{
    [Authored] public MapTypeSettings MapTypeSettings;
    /// <summary>Each match is played on the same map.</summary>
    [Authored] private bool _overrideSeed;
    [Authored] private int _seed;
    [Authored] private bool _maxTurnsLimitEnabled;
    [Authored] private int _maxTurnsLimit;
    /// <summary>Takes the generator below in place of one of the world's.</summary>
    [Authored] private bool _overrideMapGenerator;
    [Authored] private NodeMapGenerator? _overridenMapGenerator;
    /// <summary>Takes the places below in place of the generator's.</summary>
    [Authored] public bool OverrideInteractableObjects;
    [Authored] public List<InteractableSpawnSettingsPreset> InteractableObjectSettingsPresets = [];
    [Authored] public PlayerDefinition MainPlayer;
    [Authored] public PlayerDefinition NaturePlayer;
    [Authored] public List<PlayerDefinition> AIPlayers = [];
    /// <summary>Each player begins with his unit of this slot, or with the <see cref="FallbackStartingUnit"/>.</summary>
    [Authored] public ItemTypeDefinition? StartingUnitSlot;
    [Authored] public BaseUnitPreset? FallbackStartingUnit;

    public WorldLevelSettings() { }

    /// <summary>With lists of its own.</summary>
    public readonly WorldLevelSettings GetCopyWithSeed(int seed) => this with
    {
        _overrideSeed = true,
        _seed = seed,
        AIPlayers = [.. AIPlayers],
        InteractableObjectSettingsPresets = [.. InteractableObjectSettingsPresets],
    };

    /// <summary>Without an authored one, another at every call.</summary>
    public readonly int Seed => _overrideSeed ? _seed : GlobalRandom.Range(int.MinValue, int.MaxValue);
    public bool MaxTurnsLimitEnabled { readonly get => _maxTurnsLimitEnabled; set => _maxTurnsLimitEnabled = value; }
    public int MaxTurnsLimit { readonly get => _maxTurnsLimit; set => _maxTurnsLimit = value; }
    public readonly bool OverrideMapGenerator => _overrideMapGenerator;
    public readonly NodeMapGenerator? OverridenMapGenerator => _overridenMapGenerator;
    public readonly List<InteractableObjectSettings> InteractableObjectSettings => InteractableObjectSettingsPresets.ConvertAll(preset => preset.Settings);
}
