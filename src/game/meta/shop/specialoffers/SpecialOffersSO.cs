/*
 * Keeps the saved history of special offers: the present pack, and by offer ID when each was shown
 * or bought and how often it was bought or expired. The Register methods write it, and the lookups
 * answer from the same dictionaries. All times come from the local clock of ITimerManager, so
 * CorrectTimes exists for a clock that was set back.
 */
using Newtonsoft.Json;
using Tavu.SpecialOffers.Core;
using Tavu.Timer;

namespace Tavu.SpecialOffers.Impl;

[JsonObject(MemberSerialization.OptIn)]
public sealed class SpecialOffersSO : ISpecialOffersSO
{
    [JsonProperty("_activeRewardPack")] public ISpecialOfferRewardPack? ActiveRewardPack { get; set; }
    [JsonProperty("_lastShownSpecialOfferTime")] public DateTime? LastShownSpecialOfferTime { get; private set; }
    [JsonProperty] private Dictionary<string, DateTime> _boughtSpecialOfferTimeStamps = [];
    [JsonProperty] private Dictionary<string, int> _specialOfferBoughtCounts = [];
    [JsonProperty] private Dictionary<string, int> _specialOfferExpiredCounts = [];
    [JsonProperty] private Dictionary<string, DateTime> _shownSpecialOfferTimeStamps = [];

    private static DateTime Now => AGame.Service<ITimerManager>().GetCurrentLocalDateTime();

    public bool TryGetSpecialOfferLastShownTime(string offerID, out DateTime time) => _shownSpecialOfferTimeStamps.TryGetValue(offerID, out time);
    public bool TryGetSpecialOfferLastBoughtTime(string offerID, out DateTime time) => _boughtSpecialOfferTimeStamps.TryGetValue(offerID, out time);
    /// <summary>
    /// An ID that was never registered counts as 0, which also lets the first purchase start at 1.
    /// </summary>
    public int GetNumTimesSpecialOfferBought(string offerID) => _specialOfferBoughtCounts.GetValueOrDefault(offerID);
    public int GetNumTimesSpecialOfferExpired(string offerID) => _specialOfferExpiredCounts.GetValueOrDefault(offerID);
    public int GetTotalTimesSpecialOfferBought() => _specialOfferBoughtCounts.Values.Sum();

    /// <summary>
    /// One reading of the clock goes to both places, so the general time equals that of this offer.
    /// </summary>
    public void RegisterSpecialOfferShown(string offerID) => LastShownSpecialOfferTime = _shownSpecialOfferTimeStamps[offerID] = Now;
    public void RegisterSpecialOfferExpired(string offerID) => _specialOfferExpiredCounts[offerID] = GetNumTimesSpecialOfferExpired(offerID) + 1;

    public void RegisterSpecialOfferBought(string offerID)
    {
        _boughtSpecialOfferTimeStamps[offerID] = Now;
        _specialOfferBoughtCounts[offerID] = GetNumTimesSpecialOfferBought(offerID) + 1;
    }

    public bool CorrectTimes()
    {
        var now = Now;
        // A missing time is never later than now, so null stays null.
        var isWrong = LastShownSpecialOfferTime > now;
        if (isWrong)
            LastShownSpecialOfferTime = now;
        // ToArray takes a snapshot, because the loop writes to the dictionary it has searched.
        foreach (var times in new[] { _boughtSpecialOfferTimeStamps, _shownSpecialOfferTimeStamps })
            foreach (var (id, _) in times.Where(entry => entry.Value > now).ToArray())
            {
                // A time of 15:00 becomes 14:00 when the clock says 14:00; past times stay.
                times[id] = now;
                isWrong = true;
            }
        return isWrong;
    }

    public void WipeData()
    {
        ActiveRewardPack = null;
        LastShownSpecialOfferTime = null;
        _boughtSpecialOfferTimeStamps.Clear();
        _specialOfferBoughtCounts.Clear();
        _shownSpecialOfferTimeStamps.Clear();
    }
}
