/*
 * Holds the state of the rating window, the count of rewarded ads watched and the purchase that
 * removes ads, as plain values in the application save. Each property hands its private field by
 * reference to Change, so a write must go through the property to be reported; setting the field
 * directly would bypass that.
 */
using Newtonsoft.Json;

namespace Levels;

/// <summary>The rating of the game, and songs that were listened to.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("_ratedApp")] private bool _ratedApp;
    [JsonProperty("_ratingRewardsCollected")] private int _ratingRewardsCollected;
    [JsonProperty("_rateWindowOfferedTimes")] private int _rateWindowOfferedTimes;
    [JsonProperty("_rateWindowTimestamp")] private int _rateWindowTimestamp;
    [JsonProperty("_numRewardedAdsWatched")] private int _numRewardedAdsWatched;

    [JsonProperty("_removeAds")] private bool _hasRemoveAds;

    /// <summary>Bought: nothing is shown that the player has not asked for.</summary>
    public bool HasRemoveAds { get => _hasRemoveAds; set => Change(ref _hasRemoveAds, value); }

    public bool RatedApp { get => _ratedApp; set => Change(ref _ratedApp, value); }
    public int RatingRewardsCollected { get => _ratingRewardsCollected; set => Change(ref _ratingRewardsCollected, value); }
    public int RateWindowOfferedTimes { get => _rateWindowOfferedTimes; set => Change(ref _rateWindowOfferedTimes, value); }
    public int RateWindowTimestamp { get => _rateWindowTimestamp; set => Change(ref _rateWindowTimestamp, value); }
    /// <summary>
    /// Names WithinOneSecond itself, where the other properties here leave the flag to Change.
    /// </summary>
    public int NumRewardedAdsWatched { get => _numRewardedAdsWatched; set => Change(ref _numRewardedAdsWatched, value, DirtyFlag.WithinOneSecond); }
}
