/*
 * Loads map generators, sets their cities for a number of players and runs them. A test calls For,
 * then Make on its result with a size and a seed.
 */
using Tavu.DataStructures.Amount;
using Tavu.TurnBasedGame.Map.NodeGenerator;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Larkmere.Tests.Generator;

/// <summary>Maps as matches ask for them.</summary>
public static class TestMaps
{
    /// <summary>Loads a kind of map and tells it for how many players it is.</summary>
    public static NodeMapGenerator For(string generatorName, int players)
    {
        var generator = Assets.Load<NodeMapGenerator>(generatorName)!;
        // Player 0 comes on top of the players, so 2 players give three definitions, and a
        // player's number is also the index.
        generator.GetNode<CityPositionEvaluateNode>()!.PlayerCityDefinitions = [.. Enumerable.Range(0, players + 1).Select(CitiesOf)];
        return generator;
    }

    public static MapGenerationResult Make(this NodeMapGenerator generator, int width, int height, int seed)
    {
        MapGenerationResult? map = null;
        // The map arrives through a callback, which must have run before GenerateMap returns, or
        // the result is null.
        generator.GenerateMap(Square(width, height), seed, (_, result) => map = result);
        return map!;
    }

    public static MapTypeSettings Square(int width, int height) => new(new Size(width, height), HexGridType.even_q);

    /// <summary>Spread like those of the game's levels.</summary>
    public static int Seed(int number) => (int)((uint)(number + 101) * 2654435761u);

    /// <summary>
    /// Player 0 gets villages in a relative amount. The others get exactly one city each, odd
    /// numbers from Vale and even ones from Fen.
    /// </summary>
    private static PlayerCityDefinition CitiesOf(int player)
    {
        var people = Assets.Load<PlayerPreset>(player == 0 ? "PeopleNature" : player % 2 == 1 ? "PeopleVale" : "PeopleFen")!;
        var site = Assets.Load<CityGeneratorSettings>(player == 0 ? "CitySiteVillage" : player % 2 == 1 ? "CitySiteVale" : "CitySiteFen");
        var amount = player == 0 ? new Amount(AmountType.Relative, 0.025f) : new Amount(AmountType.Absolute, 1);
        return new PlayerCityDefinition(site, people.CityPreset!, player, 0, 1, amount, Assets.Load<PlayersColorScheme>("ColoursMain")!.GetColor(player));
    }
}
