using System.IO;
using Newtonsoft.Json;

namespace Map.World;

/// <summary>How a saved match stands, in a small file beside it: menus ask often, and the match itself takes a tenth of a second to read.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MatchSummary : ASaveObject
{
    private const int LocalPlayerNumber = 1;

    /// <summary>The file of a match that was looked at last.</summary>
    private static (string Name, DateTime Written, bool IsWhole) _lastLook;

    /// <summary>The turn that begins when the match is played on.</summary>
    [JsonProperty("T")] public int Turn { get; private set; }
    /// <summary>0 for a match without an end.</summary>
    [JsonProperty("TL")] public int MaxTurns { get; private set; }
    [JsonProperty("S")] public Size MapSize { get; private set; }
    [JsonProperty("O")] public int Opponents { get; private set; }
    [JsonProperty("P")] public int Score { get; private set; }
    [JsonProperty("C")] public CurrencyAmountInt? Coins { get; private set; }

    /// <summary>Null when there is no match that can be played on. One without a summary is read itself, once.</summary>
    public static MatchSummary? Find(string saveName)
    {
        if (!ADataStorage.Exists(saveName, MatchStores.MapExtension))
            return null;
        using var store = Open(saveName);
        store.Load(overrideExisting: true);
        if (store is { SaveFileExists: true, WasDamaged: false })
            return IsWhole(saveName) ? store.Data : null;
        using var match = new SinglePlayerMapData(saveName);
        if (match.MapDS == null)
            return null;
        store.Data.Take(match);
        store.Save();
        return store.Data;
    }

    public static void Save(SinglePlayerMapData match)
    {
        using var store = Open(match.MapDS!.SaveID);
        store.Data.Take(match);
        store.Save();
    }

    public override void WriteDefaults() => (Turn, MaxTurns, MapSize, Opponents, Score, Coins) = (0, 0, default, 0, 0, null);

    /// <summary>False when both copies of the match itself are damaged: only their letters are looked at.</summary>
    private static bool IsWhole(string saveName)
    {
        var written = File.GetLastWriteTimeUtc(ADataStorage.GetFilePath(saveName, MatchStores.MapExtension));
        if (_lastLook.Name != saveName || _lastLook.Written != written)
        {
            using var map = MatchStores.OpenMap<MapPersistentData>(saveName);
            _lastLook = (saveName, written, map.PreloadStringValue(MatchStores.SettingsName) != null);
        }
        return _lastLook.IsWhole;
    }

    [ResetStatics]
    private static void ResetStatics() => _lastLook = default;

    private static JsonNetDataStorage<MatchSummary> Open(string saveName) =>
        new(saveName, SaveKeys.Of(MatchStores.SummaryExtension), autoLoad: false, extension: MatchStores.SummaryExtension);

    private void Take(SinglePlayerMapData match)
    {
        var player = match.GamePersistentData.Players.Find(player => player.PlayerNumber == LocalPlayerNumber);
        Turn = match.TurnNumber;
        MaxTurns = match.MaxTurnsLimitEnabled ? match.MaxTurnsLimit : 0;
        MapSize = match.MapSize;
        Opponents = match.GamePersistentData.Players.Count(other => other.PlayerNumber > LocalPlayerNumber && !other.IsDefeated);
        Score = (player as HexPlayerPersistentData)?.TotalScore ?? 0;
        var coins = player?.PlayerWalletData?.CurrencyPocketSOs.OfType<CurrencyPocketIntSO>().FirstOrDefault(pocket => pocket.CurrencyID == match.MainCurrency.UniqueID);
        Coins = coins == null ? null : new CurrencyAmountInt(match.MainCurrency, coins.ProtectedValue);
    }
}
