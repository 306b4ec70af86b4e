using Newtonsoft.Json;
using Shop;

namespace Levels;

/// <summary>The packs that are sold today and in this week, with all their offers.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("_currentDailyPackOffer")] private TimedOfferPack? _currentDailyPackOffer;
    [JsonProperty("_currentLimitedTimePackOffer")] private TimedOfferPack? _currentLimitedTimePackOffer;

    public TimedOfferPack? CurrentDailyPackOffer { get => _currentDailyPackOffer; set => Change(ref _currentDailyPackOffer, value); }
    public TimedOfferPack? CurrentLimitedTimePackOffer { get => _currentLimitedTimePackOffer; set => Change(ref _currentLimitedTimePackOffer, value); }
}
