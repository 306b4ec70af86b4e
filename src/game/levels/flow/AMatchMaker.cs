using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.NodeGenerator;

namespace Levels;

/// <summary>Makes the match of a level: its map, and its players with all that they bring.</summary>
/// <param name="authoredGenerator">Stays as it is: the wishes of the level go into a copy.</param>
/// <param name="players">In the order of their numbers.</param>
public abstract class AMatchMaker(NodeMapGenerator authoredGenerator, List<PlayerDefinition> players, GameMode mode, PlayersColorScheme colors, PlayerNamesPool names)
{
    protected List<PlayerDefinition> Players => players;
    protected NodeMapGenerator Generator { get; } = EngineObject.Copy(authoredGenerator);

    /// <summary>May run on another thread. Null when there is no such map.</summary>
    public MapGenerationResult? MakeMap()
    {
        MapGenerationResult? map = null;
        Generate((_, result) => map = result);
        return map;
    }

    /// <param name="saveName">In place of what is saved there.</param>
    /// <param name="autoplayBrain">What the player can let play in his place, and what for gems.</param>
    public SinglePlayerMapData CreateMatch(MapGenerationResult map, string saveName, PlayerBrain? autoplayBrain, PlayerBrain[] premiumAutoplayBrains)
    {
        (map.GameMode, map.PlayersColorScheme, map.PlayerNamesPool) = (mode, colors, names);
        map.Players = players.ConvertAll(player => player.mapGenPlayer);
        AddUnits(map);
        var match = WriteMatch(map, players, Generator.MapSettingsPreset!, saveName, autoplayBrain, premiumAutoplayBrains);
        SetRules(match);
        return match;
    }

    /// <summary>For maps on which everything stands already.</summary>
    public static SinglePlayerMapData WriteMatch(MapGenerationResult map, List<PlayerDefinition> players, MapSettingsPreset settings, string saveName,
        PlayerBrain? autoplayBrain, PlayerBrain[] premiumAutoplayBrains)
    {
        var match = new SinglePlayerMapData(saveName, settings.Settings.MapObjectDictionary!.FillPresetsToDictionary())
        {
            AutoplayBasicPlayerBrain = autoplayBrain,
            AutoplaySelectedBrain = autoplayBrain,
            AutoplayPremiumPlayerBrains = premiumAutoplayBrains,
        };
        new SinglePlayerMapDataFactory(players).CreateMapPersistentData(settings, map, match.Data, match.Data, match.RevealedAreaDS!.Data);
        return match;
    }

    /// <summary>To be called when the map is made.</summary>
    public void Finish() => EngineObject.Destroy(Generator);

    protected abstract void Generate(MapGenerated callback);
    protected virtual void AddUnits(MapGenerationResult map) { }
    protected virtual void SetRules(SinglePlayerMapData match) { }
}

/// <summary>Makes matches whose generator says where everything stands.</summary>
public sealed class PredefinedMatchMaker(PredefinedLevelDefinition level)
    : AMatchMaker(level.predefinedMapGenerator, level.players, level.mode, level.playerColors, level.playerNames)
{
    protected override void Generate(MapGenerated callback) => Generator.GenerateMap(callback);
}
