using Newtonsoft.Json;

namespace Levels;

/// <summary>What was bought for money.</summary>
public sealed partial class AppDataSO
{
    /// <summary>When each offer was bought last, by its id.</summary>
    [JsonProperty("_boughtOffers")] private Dictionary<string, DateTime> _boughtOffers = [];

    public bool IsOfferBought(string offerID) => _boughtOffers.ContainsKey(offerID);
    public bool TryGetLastBoughtTimeStamp(string offerID, out DateTime time) => _boughtOffers.TryGetValue(offerID, out time);

    public void RegisterOfferBought(string offerID, DateTime time)
    {
        _boughtOffers[offerID] = time;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }
}
