/*
 * Builds the level to be played from an authored one and the setup of its world. The constructor
 * makes the copies, AdjustPlayers creates the rivals and gives them their units, and Finish
 * applies the level setup and map size and returns the result. AdjustPlayers may be left out, but
 * must come before Finish, which also has to reach the created rivals. Use an instance for one
 * level only, since Finish adds to the coin bonuses each time it runs.
 */
using InventorySystem;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Levels;

/// <summary>
/// Rewrites a level for the player as he is now. The authored level stays as it is: players, their units and the numbers of their
/// brains are copies. Which units rivals bring follows from the seed of the level, how strong they are does not.
/// </summary>
internal sealed class LevelAdjustment
{
    private readonly AdaptiveDifficultyWorldSetup _world;
    /// <summary>
    /// Null when the world has no setup for this level or it is not ready. Then only the values of
    /// the world apply.
    /// </summary>
    private readonly AdaptiveDifficultyLevelSetup? _levelSetup;
    private readonly AdaptiveDifficultyConfig _config;
    /// <summary>
    /// Counted from 0, so the first level gets no growth from it.
    /// </summary>
    private readonly int _levelIndex;
    private readonly string _worldId;
    /// <summary>
    /// Started from the level's seed and used for drawing unit types. The order of draws matters:
    /// one more in between changes all that follow.
    /// </summary>
    private readonly RandomXS _random;
    private LevelDefinition _level;

    private static WorldManager Worlds => AGame.Service<WorldManager>();

    public LevelAdjustment(LevelDefinition level, AdaptiveDifficultyWorldSetup world, int levelIndex, string worldId, AdaptiveDifficultyConfig config)
    {
        (_world, _levelIndex, _worldId, _config) = (world, levelIndex, worldId, config);
        _levelSetup = levelIndex < world.LevelSetups.Count && world.LevelSetups[levelIndex] is { ReadyToUse: true } setup ? setup : null;
        _random = RandomXS.GetNewWithZeroCheck(level.Seed);
        // Copying the struct alone would share the player list with the authored level, so players
        // are copied one by one. Biomes and object settings are still shared and must not be
        // changed in place.
        _level = level with
        {
            AIPlayers = level.AIPlayers.ConvertAll(GetOwnCopy),
            NaturePlayer = GetOwnCopy(level.NaturePlayer),
            MaxTurnsLimitEnabled = world.MaxTurnsLimitEnabled,
            MaxTurnsLimit = world.MaxTurnsLimit,
        };
    }

    /// <summary>Gives the level its rivals, made after its first one, and all of them their units.</summary>
    public void AdjustPlayers(UnitStrength strength, List<UnitItemDefinition> heroes)
    {
        // The level needs at least one authored rival, the model for the others. Any further
        // authored ones are dropped below.
        var first = _level.AIPlayers[0];
        // Set before the others are made, because they copy this number from the first.
        first.mapGenPlayer.BrainParams!.Stupidity = _world.Stupidity;
        // The base count includes the first rival: 3 with 1 additional gives 3 - 1 + 1 = 3 more, 4
        // in all. A negative result is raised to 0 below, as Range would throw.
        var more = _world.BaseEnemyPlayersCount - 1 + (_levelSetup?.AdditionalEnemyPlayersCount ?? 0);
        var units = Worlds.GetAvailableUnits().ToLookup(unit => unit.Type);
        _level.AIPlayers = [first, .. Enumerable.Range(1, Math.Max(0, more)).Select(step => CreateRival(first, step, units, heroes))];
        // Runs after all rivals exist, because CreateRival needs the first one's units in their
        // authored form.
        for (var i = 0; i < _level.AIPlayers.Count; i++)
            _level.AIPlayers[i] = _level.AIPlayers[i] with { overriddenUnits = GetStrongUnits(_level.AIPlayers[i].overriddenUnits, strength) };
        if (_level.NaturePlayer.overriddenUnits is not MultiUnitInitializer animals)
            return;
        // Animals share one draw and are not scaled by type. A drawn 8 with a multiplier of 0.6
        // gives 4.8, so level 5.
        animals.Level = Math.Max(0, Maths.Round(strength.DrawLevel() * _world.NatureToAIPowerMultiplier));
        animals.Rarity = strength.Rarity;
    }

    public LevelDefinition Finish()
    {
        if (_levelSetup != null)
            ApplyLevelSetup(_levelSetup);
        // With index 3, increment 2 and offset 1 both sides grow by 7, so 20 by 16 becomes 27 by
        // 23.
        var growth = _levelIndex * _world.WorldSizeIncrement + (_levelSetup?.WorldSizeOffset ?? 0);
        _level.MapTypeSettings = new MapTypeSettings(new Size(_world.StartingXWorldSize + growth, _world.StartingYWorldSize + growth), _level.MapTypeSettings.HexGridType);
        return _level;
    }

    private static PlayerDefinition GetOwnCopy(PlayerDefinition player)
    {
        var copy = player.GetCopy();
        // A new object keeps later changes of Stupidity away from the authored player. Only that
        // number is carried over, with 0 when there was none.
        copy.mapGenPlayer.BrainParams = new PlayerBrainParams { Stupidity = player.mapGenPlayer.BrainParams?.Stupidity ?? 0 };
        return copy;
    }

    private PlayerDefinition CreateRival(PlayerDefinition first, int step, ILookup<ItemTypeDefinition?, UnitItemDefinition> units, List<UnitItemDefinition> heroes)
    {
        var rival = GetOwnCopy(first);
        rival.mapGenPlayer.PlayerNumber += step;
        // In a team all rivals keep the first one's number. Otherwise each step gets its own:
        // after team 2 come 3 and 4.
        if (!_world.EnemyPlayersInTeam)
            rival.mapGenPlayer.TeamNumber += step;
        if (rival.overriddenUnits is ManualSelectUnitInitializer cards)
        {
            // Rarity and level are only carried along here, GetStrongUnits replaces them. The
            // grade stays.
            cards.SetUnitItems(cards.UnitItems.ConvertAll(card => new ItemInstance(DrawSameType(card.Definition, units), card.Rarity, card.Level, card.Grade)));
            if (cards.HasSpecialHeroUnit)
                cards.SetHeroItem(new ItemInstance(RandomHelper.RandomItem(heroes), cards.HeroUnitItem!.Rarity, cards.HeroUnitItem.Level, cards.HeroUnitItem.Grade));
        }
        else if (rival.overriddenUnits is MultiUnitInitializer kinds)
        {
            kinds.SetUnitDefinitions([.. kinds.UnitItemDefinitions.Select(kind => (UnitItemDefinition)DrawSameType(kind, units)!)]);
            if (kinds.HasSpecialHeroUnit)
                kinds.SetHeroUnit(RandomHelper.RandomItem(heroes));
        }
        return rival;
    }

    /// <summary>
    /// A card stays as it is, without using up a draw, when it is null or no available unit shares
    /// its type.
    /// </summary>
    private ItemDefinition? DrawSameType(ItemDefinition? card, ILookup<ItemTypeDefinition?, UnitItemDefinition> units) =>
        card != null && units.Contains(card.Type) ? RandomHelper.RandomItem([.. units[card.Type]], _random) : card;

    /// <summary>Each card draws its own level.</summary>
    private ManualSelectUnitInitializer? GetStrongUnits(IHexPlayerUnitInitializer? units, UnitStrength strength)
    {
        switch (units)
        {
            case ManualSelectUnitInitializer cards:
                cards.SetUnitItems(cards.UnitItems.ConvertAll(card => GetStrongCard(card.Definition, card.Grade, strength)));
                if (cards.HasSpecialHeroUnit)
                    cards.SetHeroItem(GetStrongCard(cards.HeroUnitItem!.Definition, cards.HeroUnitItem.Grade, strength));
                return cards;
            case MultiUnitInitializer kinds:
                // MultiUnitInitializer has one level for all its units, so the kinds become single
                // cards that can each have their own. Only kinds, hero and grade go over.
                var made = new ManualSelectUnitInitializer();
                made.SetUnitItems([.. kinds.UnitItemDefinitions.Select(kind => GetStrongCard(kind, kinds.Grade, strength))]);
                if (kinds.HasSpecialHeroUnit)
                    made.SetHeroItem(GetStrongCard(kinds.HeroUnitDefinition, kinds.Grade, strength));
                return made;
            default:
                return null;
        }
    }

    /// <summary>
    /// The draw is a base level, turned into one of the card's type: 10 becomes 15 for a type
    /// scaled by 1.5.
    /// </summary>
    private ItemInstance GetStrongCard(ItemDefinition? card, int grade, UnitStrength strength) =>
        new(card, strength.Rarity, _config.GetScaledLevelFromBaseLevel(strength.DrawLevel(), card?.Type), grade);

    private void ApplyLevelSetup(AdaptiveDifficultyLevelSetup setup)
    {
        for (var i = 0; i < _level.AIPlayers.Count; i++)
        {
            var rival = _level.AIPlayers[i];
            // Brains go by position in the list. Rivals beyond its end get the fallback of the
            // world.
            rival.mapGenPlayer.Brain = i < setup.EnemyBrainTypes.Count ? setup.EnemyBrainTypes[i] : Worlds.GetFallbackDefaultPlayerBrain(_worldId);
            // Adds to the authored bonus and stops at 0: -50 + 20 + 10 gives 0.
            rival.startingCoinsBonus = Math.Max(0, rival.startingCoinsBonus + _world.WorldEnemyStartingCoinsBonus + setup.StartingCoinsBonus);
            if (setup.UseEnemyHitPointsMultiplierOverride)
                rival.overriddenUnits?.MaxHitPointsMultiplier = setup.EnemyHitPointsMultiplier;
            _level.AIPlayers[i] = rival;
        }
        // Replaces the world's limit set in the constructor, and turns the limit on even where the
        // world has none.
        if (setup.UseMaxTurnsOverride)
            (_level.MaxTurnsLimitEnabled, _level.MaxTurnsLimit) = (true, setup.MaxTurnsOverride);
    }
}
