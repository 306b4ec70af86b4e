/*
 * Makes one record for each generated player, with its name, color, wallet and research progress.
 * CreatePlayers settles name and color, which depend on the other players, and hands them to
 * CreatePlayer, which fills the rest and can be overridden to add more. The ids are taken in the
 * order of the generated players.
 */
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>The records of the players.</summary>
public abstract partial class AMapDataFactory
{
    private const string NamelessPlayer = "Player";

    /// <summary>Adds to the given list, or to a new one.</summary>
    protected virtual List<IPlayerPersistentData> CreatePlayers(MapGenerationResult mapGenerationResult, IEntityIDProvider entityIDProvider, List<IPlayerPersistentData>? destList)
    {
        var players = mapGenerationResult.Players;
        destList ??= new(players.Count);
        // A name is drawn for every player, humans too, so that index i fits both lists. Without a
        // pool the list is null and rivals get the fallback name.
        var names = mapGenerationResult.PlayerNamesPool.OrNull()?.GenerateListOfRandomNames(players.Count);
        var humans = 0;
        for (var i = 0; i < players.Count; i++)
        {
            var player = players[i];
            // The counter rises only for local players: of a human, a rival and a second human,
            // the last is number 2, not 3.
            var name = player.Brain.IsLocalPlayer ? NameHuman(++humans) : names?[i] ?? NamelessPlayer;
            // The color index is the count of records in the list, so a player with its own color
            // still uses up a place in the scheme, and records already in a given list shift it.
            var color = player.OverrideColor ? player.Color : mapGenerationResult.PlayersColorScheme!.GetColor(destList.Count);
            destList.Add(CreatePlayer(player, name, color, entityIDProvider));
        }
        return destList;
    }

    /// <summary>Whoever shares the screen is told apart by his number.</summary>
    private static string NameHuman(int number) => number == 1 ? SaveData.PlayerProfileData.CurrentUsername : $"{SaveData.PlayerProfileData.CurrentUsername} {number}";

    protected virtual IPlayerPersistentData CreatePlayer(MapGeneratedPlayer mapGeneratedPlayer, string name, Color color, IEntityIDProvider entityIDProvider)
    {
        var wallet = new PlayerWalletData();
        // Defaults go in before the number, so they cannot overwrite it.
        wallet.WriteDefaults();
        wallet.PlayerNumber = mapGeneratedPlayer.PlayerNumber;
        var researchTree = mapGeneratedPlayer.PlayerPreset.ResearchTree!;
        return new HexPlayerPersistentData(entityIDProvider.GetNewUniqueEntityID())
        {
            PlayerNumber = mapGeneratedPlayer.PlayerNumber,
            TeamNumber = mapGeneratedPlayer.TeamNumber,
            Brain = mapGeneratedPlayer.Brain,
            BrainParams = mapGeneratedPlayer.BrainParams,
            PlayerPreset = mapGeneratedPlayer.PlayerPreset,
            PlayerWalletData = wallet,
            PlayerName = name,
            Color = color,
            ResearchPersistentData = ResearchSaveHelper.InitializeTreePersistentData(researchTree),
            ResearchTreePreset = researchTree,
        };
    }
}
