using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using Tavu.TurnBasedGame.Map.NodeGenerator;
using UI.Menu;

namespace Levels;

/// <summary>The two campaigns. Save files hold these numbers.</summary>
public enum WorldModeDiffType { Normal = 0, Hard = 1, Undefined = -1 }

/// <summary>A world of a campaign: what its levels have in common.</summary>
public sealed class WorldDefinition : SavedDefinition
{
    /// <summary>From 1, in the order in which the worlds open.</summary>
    [Authored] private int _worldNumber;
    [Authored] private PlayersColorScheme _playerColorScheme = null!;
    [Authored] private PlayerNamesPool _playerNamesPool = null!;
    [Authored] private WorldModeDiffType worldModeDiff;
    [Authored] private LocalizedString _nameLocalized;
    [Authored] private Sprite? _image;
    [Authored] private GameMode _gameMode = null!;
    /// <summary>The seed of a level picks one of them.</summary>
    [Authored] private NodeMapGenerator[] _nodeMapGenerators = [];
    /// <summary>Takes the biomes below in place of the generator's.</summary>
    [Authored] private bool _overrideBiomes;
    [Authored] private BiomeTilePreset[] _overridenBiomes = [];
    [Authored] private LevelsDefinition _levels = null!;
    /// <summary>For the player who gets so and so far.</summary>
    [Authored] public StageRewardWorldDefinition Rewards = null!;
    /// <summary>Cards that can be found from now on, and that rivals may have.</summary>
    [Authored] private List<UnitItemDefinition> _unlockedUnits = [];
    [Authored] public CurrencyAmountInt? StartingCoinsBonus;

    private WorldDataAdapter? _worldData;

    /// <summary>0 for one that the game has lost.</summary>
    public int WorldNumber => IsValid ? _worldNumber : 0;
    public PlayersColorScheme PlayerColorScheme => _playerColorScheme;
    public PlayerNamesPool PlayerNamesPool => _playerNamesPool;
    public WorldModeDiffType WorldModeDiff => worldModeDiff;
    public string NameLocalized => _nameLocalized;
    public Sprite? Image => _image;
    public GameMode GameMode => _gameMode;
    public bool OverrideBiomes => _overrideBiomes;
    public BiomeTilePreset[] OverridenBiomes => _overridenBiomes;
    public IReadOnlyList<UnitItemDefinition> UnlockedUnits => _unlockedUnits;
    public WorldLevelSettings[] Levels => _levels.LevelSettings;

    /// <summary>What the player has reached in it.</summary>
    public WorldDataAdapter WorldData => _worldData ??= new WorldDataAdapter(this);

    /// <summary>Those that the player has reached and not taken yet.</summary>
    public List<StageRewardDefinition> GetUnclaimedStageRewards()
    {
        var progress = WorldData.GetProgress();
        return [.. Rewards.Definitions.Where(reward => reward.LevelsCompletedNeeded > progress.MaxLevelRewardClaimed && reward.LevelsCompletedNeeded <= progress.LevelsCompleted)];
    }

    /// <summary>Of two that need as many levels, the later one.</summary>
    public bool TryGetLowestUnclaimedStageRewardForWorld([NotNullWhen(true)] out StageRewardDefinition? reward)
    {
        reward = Enumerable.Reverse(GetUnclaimedStageRewards()).MinBy(unclaimed => unclaimed.LevelsCompletedNeeded);
        return reward != null;
    }

    /// <summary>The match of a level as it is authored. Its seed decides over the land, and which generator makes it.</summary>
    public LevelDefinition GetLevelDefinition(int levelIndex)
    {
        var level = Levels[levelIndex];
        var seed = level.Seed;
        return new LevelDefinition
        {
            MapGenerator = level.OverrideMapGenerator ? level.OverridenMapGenerator! : GetRandomGenerator(seed),
            GameMode = _gameMode,
            MapTypeSettings = level.MapTypeSettings,
            Biomes = _overrideBiomes ? _overridenBiomes : null,
            OverrideInteractibleObjects = level.OverrideInteractableObjects,
            InteractibleObjectSettings = level.InteractableObjectSettings,
            PlayersColors = _playerColorScheme,
            PlayerNames = _playerNamesPool,
            Seed = seed,
            MainPlayer = level.MainPlayer,
            NaturePlayer = level.NaturePlayer,
            AIPlayers = level.AIPlayers,
            StartingUnitSlot = level.StartingUnitSlot,
            FallbackStartingUnit = level.FallbackStartingUnit,
            MaxTurnsLimitEnabled = level.MaxTurnsLimitEnabled,
            MaxTurnsLimit = level.MaxTurnsLimit,
        };
    }

    /// <summary>Equal seeds pick equal generators.</summary>
    public NodeMapGenerator GetRandomGenerator(int seed) => _nodeMapGenerators[RandomXS.GetNewWithZeroCheck(seed).NextInt(0, _nodeMapGenerators.Length)];
}

/// <summary>Lists all worlds and finds those that a save file names.</summary>
public sealed class WorldDefinitions : ADefinitionsTranslator<WorldDefinition>
{
    /// <summary>Like the first world but for its id and number, so that whoever still knows the lost one can ask it.</summary>
    protected override WorldDefinition CreateInvalidatedDefinition(string saveID)
    {
        var standIn = Copy(_definitions[0]);
        standIn.Invalidate(saveID);
        return standIn;
    }
}
