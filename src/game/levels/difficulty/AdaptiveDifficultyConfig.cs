using InventorySystem;
using Newtonsoft.Json;
using Tavu.TurnBasedGame.AI;

namespace Levels;

/// <summary>How hard each world and daily task is. A text from outside may replace all of it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AdaptiveDifficultyConfig
{
    /// <summary>By the id of the world or task.</summary>
    [Authored, JsonProperty("world_setups")] private Dictionary<string, AdaptiveDifficultyWorldSetup> worldSetups = [];
    [Authored, JsonProperty("unit_scale")] private AdaptiveDifficultyUnitLevelScaler? unitScaler;

    public bool TryGetWorldSetup(string worldId, [NotNullWhen(true)] out AdaptiveDifficultyWorldSetup? setup) => worldSetups.TryGetValue(worldId, out setup);

    /// <summary>The level at which a card of that type is as strong as an ordinary one of the base level.</summary>
    public int GetScaledLevelFromBaseLevel(int baseLevel, ItemTypeDefinition? itemType) => unitScaler?.GetScaledLevelFromBaseLevel(baseLevel, itemType) ?? baseLevel;
    public int GetBaseLevel(int currentLevel, ItemTypeDefinition? itemType) => unitScaler?.GetBaseLevel(currentLevel, itemType) ?? currentLevel;
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class AdaptiveDifficultyWorldSetup
{
    /// <summary>So many of the player's best cards make the level of the world.</summary>
    [Authored, JsonProperty("pla_max_u_lvl_inp_c")] public int PlayerMaxUnitLevelInputsCount;
    /// <summary>Levels above these cards.</summary>
    [Authored, JsonProperty("wrld_s_u_lvl_off")] public int WorldStartUnitLevelOffset;
    /// <summary>Levels more from each level of the world to the next.</summary>
    [Authored, JsonProperty("u_lvl_per_wrld_lvl_incr")] public int UnitLevelPerWorldLevelIncrement;
    /// <summary>Single units may be so much weaker or stronger.</summary>
    [Authored, JsonProperty("min_u_lvl_rnd_var")] public int MinUnitLevelRandomVariation;
    [Authored, JsonProperty("max_u_lvl_rnd_var")] public int MaxUnitLevelRandomVariation;
    /// <summary>The level of nature's units as a part of a rival's.</summary>
    [Authored, JsonProperty("nat_to_ai_pow_mult")] public float NatureToAIPowerMultiplier;

    /// <summary>Cells of the first level's map, and how many more each further one has on each side.</summary>
    [Authored, JsonProperty("s_x_wrld_s")] public int StartingXWorldSize;
    [Authored, JsonProperty("s_y_wrld_s")] public int StartingYWorldSize;
    [Authored, JsonProperty("world_s_incr")] public int WorldSizeIncrement;

    /// <summary>Gold and experience for a victory on the first level.</summary>
    [Authored, JsonProperty("meta_curr_base_rew")] public int MetaCurrencyBaseReward;
    [Authored, JsonProperty("xp_base_rew")] public int ExperienceBaseReward;

    [Authored, JsonProperty("world_enemy_s_coi_bon")] public int WorldEnemyStartingCoinsBonus;
    [Authored, JsonProperty("base_enemy_players_count")] public int BaseEnemyPlayersCount;
    /// <summary>The rivals are allies.</summary>
    [Authored, JsonProperty("enemy_players_in_team")] public bool EnemyPlayersInTeam;
    /// <summary>How often rivals miss the best target, from 0 to 1.</summary>
    [Authored, JsonProperty("enemy_ai_stupidity")] public float Stupidity;
    [Authored, JsonProperty("max_trns_enabled_base")] public bool MaxTurnsLimitEnabled = true;
    [Authored, JsonProperty("max_turns_base")] public int MaxTurnsLimit = 30;

    [JsonProperty("lvl_setups")] private List<AdaptiveDifficultyLevelSetup>? _levelSetups;
    [JsonProperty("lvl_rew_setups")] private List<AfterMatchRewardsLevelSetup>? _levelRewardSetups;

    /// <summary>What the levels of several worlds have in common, where no text from outside brings its own.</summary>
    [Authored] private AdaptiveDifficultyLevels? Levels;

    public IReadOnlyList<AdaptiveDifficultyLevelSetup> LevelSetups => _levelSetups ?? Levels?.LevelSetups ?? [];
    public IReadOnlyList<AfterMatchRewardsLevelSetup> LevelRewardSetups => _levelRewardSetups ?? Levels?.LevelRewardSetups ?? [];
}

/// <summary>What changes from level to level, the same in several worlds.</summary>
public sealed class AdaptiveDifficultyLevels : DataAsset
{
    /// <summary>In the order of the levels.</summary>
    [Authored] public List<AdaptiveDifficultyLevelSetup> LevelSetups { get; private set; } = [];
    [Authored] public List<AfterMatchRewardsLevelSetup> LevelRewardSetups { get; private set; } = [];
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class AdaptiveDifficultyLevelSetup
{
    /// <summary>Off: the level is as its world says.</summary>
    [Authored, JsonProperty("ready_to_use")] public bool ReadyToUse;
    [Authored, JsonProperty("use_en_hp_mult_ovrr")] public bool UseEnemyHitPointsMultiplierOverride;
    [Authored, JsonProperty("en_hp_mult")] public float EnemyHitPointsMultiplier;
    /// <summary>For each rival.</summary>
    [Authored, JsonProperty("s_coi_bon")] public int StartingCoinsBonus;
    [Authored, JsonProperty("add_enemy_player_count")] public int AdditionalEnemyPlayersCount;
    /// <summary>Cells that each side of the map has more than the world gives it; fewer, if negative.</summary>
    [Authored, JsonProperty("world_s_off")] public int WorldSizeOffset;
    [Authored, JsonProperty("use_max_trns_ovrr")] public bool UseMaxTurnsOverride;
    [Authored, JsonProperty("max_trns_ovrr")] public int MaxTurnsOverride;
    /// <summary>Of the first rival, the second and so on.</summary>
    [Authored, JsonProperty("enemy_brain_types")] public List<PlayerBrain> EnemyBrainTypes = [];
}

/// <summary>Factors on what a victory pays.</summary>
[JsonObject(MemberSerialization.OptIn)]
public record struct AfterMatchRewardsLevelSetup
{
    [Authored, JsonProperty("meta_curr_base_mult")] public float MetaCurrencyBaseMultiplier;
    [Authored, JsonProperty("xp_base_mult")] public float ExperienceBaseMultiplier;
}

/// <summary>Keeps the difficulty of all worlds, as it is authored or as it comes from outside.</summary>
public sealed class AdaptiveDifficultyHandler : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private AdaptiveDifficultyConfig _config = new();
    [Authored] private RemoteConfigValueUpdater updater = new();

    public AdaptiveDifficultyConfig Config => _config;

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => updater.ReplaceValue<AdaptiveDifficultyConfig>(value => _config = value);
}

/// <summary>Makes the levels of cards comparable: some types are worth more at the same level than others.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AdaptiveDifficultyUnitLevelScaler
{
    /// <summary>Levels of the type for each level of an ordinary card, by the id of the type.</summary>
    [Authored, JsonProperty("scalings")] private Dictionary<string, float> _unitScalings = [];

    public float GetScaling(ItemTypeDefinition? itemType)
    {
        if (itemType != null && _unitScalings.TryGetValue(itemType.SaveID, out var scale))
            return scale;
        Debug.LogWarning($"[{GetType().Name}] Trying to get scaling for unit without defined scale value: {itemType}");
        return 1;
    }

    public int GetScaledLevelFromBaseLevel(int baseLevel, ItemTypeDefinition? itemType) => Scale(baseLevel, GetScaling(itemType));
    public int GetBaseLevel(int currentLevel, ItemTypeDefinition? itemType) => Scale(currentLevel, 1 / GetScaling(itemType));

    private static int Scale(int level, float scale) => scale > 0 && float.IsFinite(scale) ? Maths.Round(scale * level) : 0;
}
