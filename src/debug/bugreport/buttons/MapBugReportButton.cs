using System.IO;
using Map.Rules;

namespace Tavu.BugReport;

/// <summary>Sends the match along as it was saved, with what the player has done since: <see cref="BugReportUtils"/> makes a map of it that can be played.</summary>
public sealed class MapBugReportButton : BugReportButton
{
    protected override void OnClick() => SubmitBug(ReadMatch());

    /// <summary>Null outside a match, and when a part of it cannot be read.</summary>
    private static Dictionary<string, string>? ReadMatch()
    {
        if (!AGame.TryGetService(out AGameController? game) || game.GameStateController.World.MapData is not SinglePlayerMapData { MapDS: { } mapStore, RevealedAreaDS: { } fogStore } match)
            return null;
        try
        {
            if (!mapStore.DirectLoad(out var map) || !fogStore.DirectLoad(out var fog))
                return null;
            var data = new Dictionary<string, string> { [BugReportUtils.MapSaveDataName] = map, [BugReportUtils.FogSaveDataName] = fog };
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
}
