using InventorySystem;
using Tavu.TurnBasedGame.Map.NodeGenerator;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Levels;

/// <summary>All that is needed to make one match.</summary>
public record struct LevelDefinition
{
    [Authored] public NodeMapGenerator MapGenerator = null!;
    [Authored] public GameMode GameMode = null!;
    [Authored] public MapTypeSettings MapTypeSettings;
    /// <summary>Without any, the generator has its own.</summary>
    [Authored] public BiomeTilePreset[]? Biomes;
    /// <summary>Takes the places below in place of the generator's.</summary>
    [Authored] public bool OverrideInteractibleObjects;
    [Authored] public List<InteractableObjectSettings> InteractibleObjectSettings = [];
    [Authored] public PlayersColorScheme PlayersColors = null!;
    [Authored] public PlayerNamesPool PlayerNames = null!;
    [Authored] public int Seed;
    [Authored] public PlayerDefinition MainPlayer;
    /// <summary>Number 0, who owns villages and animals.</summary>
    [Authored] public PlayerDefinition NaturePlayer;
    [Authored] public List<PlayerDefinition> AIPlayers = [];
    /// <summary>Each player begins with his unit of this slot, or with the <see cref="FallbackStartingUnit"/>. Without a slot nobody has any.</summary>
    [Authored] public ItemTypeDefinition? StartingUnitSlot;
    [Authored] public BaseUnitPreset? FallbackStartingUnit;
    [Authored] public bool MaxTurnsLimitEnabled;
    [Authored] public int MaxTurnsLimit;

    public LevelDefinition() { }
}

/// <summary>A match whose generator already says where everything stands.</summary>
public record struct PredefinedLevelDefinition
{
    [Authored] public NodeMapGenerator predefinedMapGenerator = null!;
    /// <summary>In the order of their numbers.</summary>
    [Authored] public List<PlayerDefinition> players = [];
    [Authored] public GameMode mode = null!;
    [Authored] public PlayersColorScheme playerColors = null!;
    [Authored] public PlayerNamesPool playerNames = null!;

    public PredefinedLevelDefinition() { }
}

/// <summary>A match that several places offer.</summary>
public sealed class SharedLevelDefinition : DataAsset
{
    [Authored] public LevelDefinition Level;
}

/// <summary>A match that is played on one of several maps.</summary>
public record struct LevelSeedPoolDefinition
{
    [Authored] public SharedLevelDefinition levelDefinition;
    /// <summary>Without any, the level keeps its own.</summary>
    [Authored] public int[]? seedPool;

    public readonly void GetRandomLevelDefinition(out LevelDefinition definition) => definition = RandomHelper.RandomItem(GetAllLevelDefinitions());

    public readonly List<LevelDefinition> GetAllLevelDefinitions()
    {
        var level = levelDefinition.Level;
        return seedPool is { Length: > 0 } ? [.. seedPool.Select(seed => level with { Seed = seed })] : [level];
    }
}
