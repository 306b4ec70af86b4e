/*
 * Builds a match from a level definition. The constructor gives the base class the level's players
 * and sets cities, biomes and objects in the generator's nodes. Generate then grows the land from
 * the seed, AddUnits places starting units on the resulting map, and SetRules copies the turn
 * limit to the match.
 */
using Tavu.DataStructures.Amount;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Levels;

/// <summary>Makes matches on land that grows from the level's seed.</summary>
public sealed class LevelMatchMaker : AMatchMaker
{
    private const int Nature = 0;

    private static readonly Amount OneCity = new(AmountType.Absolute, 1);
    /// <summary>Of the cells of the map.</summary>
    private static readonly Amount Villages = new(AmountType.Relative, 0.025f);

    private readonly LevelDefinition _level;

    public LevelMatchMaker(LevelDefinition level)
        : base(level.MapGenerator, [level.NaturePlayer, level.MainPlayer, .. level.AIPlayers], level.GameMode, level.PlayersColors, level.PlayerNames)
    {
        // Set before the next line, because CitiesOf reads the players' colours from it.
        _level = level;
        Generator.GetNode<CityPositionEvaluateNode>()!.PlayerCityDefinitions = [.. Players.Select(player => CitiesOf(player.mapGenPlayer))];
        Generator.GetNode<BiomeSettingsNode>()!.SetBiomes(level.Biomes ?? Generator.DefaultBiomes);
        // Without the override the node keeps its own settings, and a generator that lacks the
        // node is passed over.
        if (level.OverrideInteractibleObjects)
            Generator.GetNode<InteractableObjectsSettingsNode>()?.SetInteractibleObjects(level.InteractibleObjectSettings);
    }

    protected override void Generate(MapGenerated callback) => Generator.GenerateMap(_level.MapTypeSettings, _level.Seed, callback);

    /// <summary>One in the first city of each player.</summary>
    protected override void AddUnits(MapGenerationResult map)
    {
        if (_level.StartingUnitSlot == null)
            return;
        foreach (var player in Players)
        {
            var number = player.mapGenPlayer.PlayerNumber;
            var city = map.Cities.FindIndex(city => city.PlayerNumber == number);
            if (number != Nature && city >= 0 && GetStartingUnit(player) is { } unit)
                map.Units.Add(new MapGeneratedUnit(unit, map.Cities[city].OffsetPosition, number, 0));
        }
    }

    protected override void SetRules(SinglePlayerMapData match)
    {
        match.MaxTurnsLimit = _level.MaxTurnsLimit;
        match.MaxTurnsLimitEnabled = _level.MaxTurnsLimitEnabled;
    }

    /// <summary>
    /// Nature's share follows the size of the map, 10 villages on 400 cells, while each other
    /// player gets one city.
    /// </summary>
    private PlayerCityDefinition CitiesOf(MapGeneratedPlayer player) => new(player.PlayerPreset.CityGenSettings, player.PlayerPreset.CityPreset!, player.PlayerNumber,
        level: 0, cityLandRadius: 1, player.PlayerNumber == Nature ? Villages : OneCity, _level.PlayersColors.GetColor(player.PlayerNumber));

    /// <summary>
    /// The first fitting unit of the player wins, then a fitting hero, then the level's fallback.
    /// If that is null too, AddUnits gives him none.
    /// </summary>
    private BaseUnitPreset? GetStartingUnit(PlayerDefinition player)
    {
        var units = player.overriddenUnits;
        var unit = units?.GetPlayerUnits().Find(IsInSlot) ?? default;
        if (!unit.IsValid() && units?.TryGetPlayerHeroUnit(out var hero) == true && IsInSlot(hero))
            unit = hero;
        return unit.UnitPreset ?? _level.FallbackStartingUnit;
    }

    /// <summary>
    /// A unit without an item yields null, which matches nothing, as AddUnits has already left when
    /// the slot is null.
    /// </summary>
    private bool IsInSlot(PlayerUnitDefinition unit) => unit.ItemDefinition?.Type == _level.StartingUnitSlot;
}
