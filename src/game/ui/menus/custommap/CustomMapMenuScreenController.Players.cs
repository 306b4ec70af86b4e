/*
 * Translates the slots of the screen into the data that the map generator and the match need.
 * GetChosenPlayers reads the pickers, and its result has to be in PickedPlayersWithBrain before
 * GetPlayers and GetCities run, since both number the players by their place in that array. Once
 * the map is generated, AddPlayers joins players and units to it by those numbers, and CreateMatch
 * packs it for showing or playing.
 */
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

namespace UI.Menu;

/// <summary>Turns the choices for each player into players, cities and first units of a match.</summary>
public sealed partial class CustomMapMenuScreenController
{
    [Authored] private PlayerPickerController[] PlayerPickers = [];
    [Authored] private PlayersColorScheme TeamColors = null!;

    [Authored] private PlayerNamesPool PlayerNames = null!;
    [Authored] private GameMode ClassicGameMode = null!;
    [Authored] private string ClassicModeSaveName = "C_1";

    [Authored] private PlayerBrain NatureBrain = null!;
    [Authored] private PlayerBrain HumanBrain = null!;
    /// <summary>Can hand its turns over to the other autoplay brains.</summary>
    [Authored] private PlayerBrain HumanAutoplayBrain = null!;
    [Authored] private PlayerBrain? AutoplayBasicBrain;
    [Authored] private PlayerBrain[] AutoplayPremiumBrains = [];
    [Authored] private PlayerBrain AIBasicBrain = null!;
    [Authored] private PlayerBrain AIAdvancedBrain = null!;

    [Authored] private PlayerPreset HumanPlayerPreset = null!;
    [Authored] private PlayerPreset OrcPlayerPreset = null!;
    [Authored] private PlayerPreset NaturePlayerPreset = null!;
    [Authored] private BaseUnitPreset HumanStartingUnit = null!;
    [Authored] private BaseUnitPreset OrcStartingUnit = null!;

    /// <summary>Of the last map.</summary>
    public PlayerWithBrain[] PickedPlayersWithBrain { get; private set; } = [];

    /// <summary>Leaves out the slots in which nobody plays.</summary>
    public PlayerWithBrain[] GetChosenPlayers() =>
        [.. PlayerPickers.Select(picker => new PlayerWithBrain(BrainOf(picker.GetPlayerType()), PresetOf(picker.GetPlayerRace()), picker.GetTeamNumber()))
            .Where(player => player.playerAI != null)];

    /// <summary>
    /// The texts have to match those of the picker exactly. Any other text gives null, which
    /// GetChosenPlayers takes for an empty slot.
    /// </summary>
    private PlayerBrain? BrainOf(string type) => type switch
    {
        "Human" => HumanBrain,
        "Basic AI" => AIBasicBrain,
        "Advanced AI" => AIAdvancedBrain,
        _ => null,
    };

    /// <summary>
    /// A null from here is not sorted out as a missing brain is, and GetCities reads the preset's
    /// city, so a new race in the picker needs its case here.
    /// </summary>
    private PlayerPreset? PresetOf(string race) => race switch
    {
        "Human" => HumanPlayerPreset,
        "Orc" => OrcPlayerPreset,
        _ => null,
    };

    /// <summary>Nature is number 0, the others follow in the order of their slots.</summary>
    private List<MapGeneratedPlayer> GetPlayers() =>
    [
        new(0, 0, NatureBrain, NaturePlayerPreset) { Color = TeamColors.GetColor(0) },
        .. PickedPlayersWithBrain.Select((player, i) =>
            new MapGeneratedPlayer(i + 1, player.TeamNumber, player.playerAI!, player.playerPreset!)
            {
                Color = TeamColors.GetColor(player.TeamNumber),
            }),
    ];

    /// <summary>The generator names the kinds of cities: first that of players, third the villages.</summary>
    private PlayerCityDefinition[] GetCities()
    {
        // Read from ClassicMapGenerator, not from the screen's copy: there the list is replaced by
        // the result of this method, in which the third entry is no longer the village.
        var kinds = ClassicMapGenerator.GetNode<CityPositionEvaluateNode>()!.PlayerCityDefinitions;
        // Empty slots take no number: if the first and third slots are played, their cities get 1
        // and 2, as in GetPlayers. Each is a changed copy, so the first kind stays as it was.
        return
        [
            kinds[2],
            .. PickedPlayersWithBrain.Select((player, i) => kinds[0] with
            {
                CityPreset = player.playerPreset!.CityPreset!,
                PlayerNumber = i + 1,
                EditorColor = TeamColors.GetColor(player.TeamNumber),
            }),
        ];
    }

    /// <summary>Everybody who has a city begins with one unit in it.</summary>
    private void AddPlayers(MapGenerationResult map, List<MapGeneratedPlayer> players)
    {
        map.Players = players;
        map.TeamRelationsManager = new TeamRelationsManager { DefaultRelation = EntityRelation.Enemy };
        foreach (var player in players)
        {
            var unit = player.PlayerPreset == HumanPlayerPreset ? HumanStartingUnit : player.PlayerPreset == OrcPlayerPreset ? OrcStartingUnit : null;
            // Gives -1 when the map has no city for this player, who then gets no unit. Nature's
            // preset matches neither of the two above, so it has none either.
            var city = map.Cities.FindIndex(city => city.PlayerNumber == player.PlayerNumber);
            if (unit != null && city >= 0)
                map.Units.Add(new MapGeneratedUnit(unit, map.Cities[city].OffsetPosition, player.PlayerNumber, 0));
        }
    }

    private SinglePlayerMapData CreateMatch(MapGenerationResult map, string saveName)
    {
        (map.GameMode, map.PlayersColorScheme, map.PlayerNamesPool) = (ClassicGameMode, TeamColors, PlayerNames);
        // Taken from map.Players as they are now, so a change of brain, as in StartNewGame, has to
        // come before this call.
        var players = map.Players.ConvertAll(player => new PlayerDefinition { mapGenPlayer = player });
        return AMatchMaker.WriteMatch(map, players, ClassicMapGenerator.MapSettingsPreset!, saveName, AutoplayBasicBrain, AutoplayPremiumBrains);
    }
}
