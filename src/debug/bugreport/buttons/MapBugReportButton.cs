using System.IO;
using Map.Rules;
using Newtonsoft.Json;

namespace Tavu.BugReport;

/// <summary>Sends the match along as it was saved, with what the player has done since: <see cref="BugReportUtils"/> makes a map of it that can be played.</summary>
public sealed class MapBugReportButton : BugReportButton
{
    protected override void OnClick() => SubmitBug(ReadMatch());

    /// <summary>Null outside a match, and when a part of it cannot be read.</summary>
    public static Dictionary<string, string>? ReadMatch()
    {
        if (!AGame.TryGetService(out AGameController? game)
            || game.GameStateController.World.MapData is not SinglePlayerMapData { MapDS: { } mapStore, RevealedAreaDS: { } fogStore } match)
            return null;
        try
        {
            if (!mapStore.DirectLoad(out var map) || !fogStore.DirectLoad(out var fog))
                return null;
            var data = new Dictionary<string, string> { [BugReportUtils.MapSaveDataName] = HideNames(map, game.GameStateController.World), [BugReportUtils.FogSaveDataName] = fog };
            if (AGame.TryGetService(out ActionRecorder? recorder))
                data[BugReportUtils.EventSaveDataName] = recorder.SerializeTurnEvents(match.DataAssetDictionary);
            return data;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(error);
            return null;
        }
    }

    /// <summary>The names that players have typed stay with them.</summary>
    private static string HideNames(string map, IGameWorldState world) => world.Players.Where(player => player.IsLocalPlayer)
        .Aggregate(map, (text, player) => text.Replace(Named(player.PlayerName), Named("Player"), StringComparison.Ordinal));

    private static string Named(string? name) => $"\"{BasePlayerPersistentData.NameKey}\":{JsonConvert.ToString(name)}";
}
