using Newtonsoft.Json;

namespace Levels;

/// <summary>
/// What has left the present match during its running turn: paid, won, taken and counted. The saved match goes on at the start of that turn and knows
/// nothing of it. The next turn begins a new page. <see cref="LevelManager"/> settles it when a turn begins once more.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TurnLedger
{
    private const int FirstTurn = 1;

    [JsonProperty("T")] private int _turn = FirstTurn;
    [JsonProperty("G")] private List<string> _gifts = [];
    [JsonProperty("P")] private List<CurrencyAmountInt> _prices = [];
    [JsonProperty("D")] private List<string> _taken = [];
    [JsonProperty("Q")] private Dictionary<string, int> _counts = [];
    [JsonProperty("K")] private int _kills;

    /// <summary>Of the match that is played, or else of the level that waits.</summary>
    public static TurnLedger Current => LevelManager.IsOwnMatch ? SaveData.WorldData.OwnMatchLedger : SaveData.WorldData.TurnLedger;

    /// <summary>The names of the help for the match that the player keeps: he gets it again whenever the turn begins again.</summary>
    public IReadOnlyList<string> Gifts => _gifts;

    /// <summary>Nothing changes while the turn is the same.</summary>
    public void TurnTo(int turn)
    {
        if (turn == _turn)
            return;
        (_turn, _gifts, _prices, _taken, _counts, _kills) = (turn, [], [], [], [], 0);
        SaveLater();
    }

    public void AddGift(string name)
    {
        _gifts.Add(name);
        SaveData.WorldData.SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>For what is gone with the turn: its price comes back then.</summary>
    public void AddPrice(CurrencyAmountInt price)
    {
        _prices.Add(price);
        SaveLater();
    }

    public List<CurrencyAmountInt> TakePrices()
    {
        var prices = _prices;
        _prices = [];
        SaveLater();
        return prices;
    }

    /// <summary>For what the player keeps: there is no second one in this turn.</summary>
    /// <param name="offer">What was taken there, where there is a choice.</param>
    public void Take(int placeID, string? offer = null)
    {
        _taken.Add(NameOf(placeID, offer));
        SaveLater();
    }

    public bool IsTaken(int placeID, string? offer = null) => _taken.Contains(NameOf(placeID, offer));

    /// <summary>To be called before something that was done in the match counts for a quest.</summary>
    public void KeepCount(string questID, int count)
    {
        if (_counts.TryAdd(questID, count))
            SaveLater();
    }

    /// <summary>How far the quest was when the turn began. Asked once.</summary>
    public bool TryTakeCount(string questID, out int count)
    {
        if (!_counts.Remove(questID, out count))
            return false;
        SaveLater();
        return true;
    }

    /// <summary>For the season.</summary>
    public void AddKill()
    {
        _kills++;
        SaveLater();
    }

    public int TakeKills()
    {
        var kills = _kills;
        _kills = 0;
        SaveLater();
        return kills;
    }

    private static string NameOf(int placeID, string? offer) => $"{placeID} {offer}";

    /// <summary>With what it belongs to: whatever is written in a frame takes it along.</summary>
    private static void SaveLater() => SaveData.WorldData.SetDirty(DirtyFlag.OnApplicationPause);
}
