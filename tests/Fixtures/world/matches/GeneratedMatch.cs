/*
 * Creates matches from generated maps and loads them into a world. Create lets TestMaps make the
 * map, adds rules, players and first units, and has SinglePlayerMapDataFactory write the result
 * into the match data. Load then takes such data and brings a copy of the world scene to life with
 * it.
 */
using Larkmere.Tests.Generator;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Tests.World;

/// <summary>New matches as the game makes them: a generated map, peoples in turn, a unit in every capital.</summary>
public static class GeneratedMatch
{
    public static SinglePlayerMapData Create(string saveName, string generatorName = "GeneratorClassic", int side = 20, int players = 3, int seed = 5, int bonusCoins = 0)
    {
        var map = TestMaps.For(generatorName, players).Make(side, side, seed);
        map.GameMode = Assets.Load<GameMode>("ModeClassic");
        map.TeamRelationsManager = new TeamRelationsManager { DefaultRelation = EntityRelation.Enemy };
        map.GameMode = Assets.Load<GameMode>("ModeClassic");
        map.PlayersColorScheme = Assets.Load<PlayersColorScheme>("ColoursMain");
        map.PlayerNamesPool = Assets.Load<PlayerNamesPool>("NamesMain");
        // One more than the players asked for, because number 0 is nature: 3 players give the
        // numbers 0 to 3.
        map.Players = [.. Enumerable.Range(0, players + 1).Select(NewPlayer)];
        // Cities numbered 0 or below get no unit. Odd numbers get a Swordsman and even ones an
        // Axeman, in step with the peoples that NewPlayer deals out.
        foreach (var city in map.Cities)
            if (city.PlayerNumber > 0)
                map.Units.Add(new MapGeneratedUnit(Unit(city.PlayerNumber % 2 == 1 ? "Swordsman" : "Axeman"), city.OffsetPosition, city.PlayerNumber, 0));

        var settings = Assets.Load<MapSettingsPreset>("MapSettingsMain")!;
        var match = new SinglePlayerMapData(saveName, settings.Settings.MapObjectDictionary!.FillPresetsToDictionary());
        var definitions = map.Players.ConvertAll(player => new PlayerDefinition { mapGenPlayer = player, startingCoinsBonus = bonusCoins });
        new SinglePlayerMapDataFactory(definitions).CreateMapPersistentData(settings, map, match.Data, match.Data, match.RevealedAreaDS!.Data);
        return match;
    }

    /// <summary>
    /// Gives the world an event aggregator and a sequencer of its own, so two loaded matches do not
    /// share them.
    /// </summary>
    public static GameWorld Load(AMapData match)
    {
        var world = EngineObject.Copy(Assets.Load<SceneObject>("map/World")!).Require<GameWorld>();
        world.LoadWorld([match, new MapEventAggregator(), new MapSequencer()]);
        return world;
    }

    public static HexUnitPreset Unit(string name) => Assets.Load<HexUnitPreset>("Unit" + name)!;

    /// <summary>
    /// With 3 players, 1 gets BrainPlayer and PeopleVale, 2 gets BrainBasic and PeopleFen, 3 gets
    /// BrainBasic and PeopleVale.
    /// </summary>
    private static MapGeneratedPlayer NewPlayer(int number) => new(number, number,
        Assets.Load<PlayerBrain>(number switch { 0 => "BrainNature", 1 => "BrainPlayer", _ => "BrainBasic" })!,
        Assets.Load<PlayerPreset>(number == 0 ? "PeopleNature" : number % 2 == 1 ? "PeopleVale" : "PeopleFen")!);
}
