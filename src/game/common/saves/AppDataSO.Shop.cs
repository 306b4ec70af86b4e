/*
 * Remembers the shop's current deals, refresh counts, pouch claims and daily reward position
 * between sessions. It only stores them: which deal comes next or when one runs out is decided by
 * whoever sets the properties. Reads return the field itself, and writes go through Change. The
 * initial values at the fields are also those that WriteDefaults restores, since it copies the
 * fields of a new AppDataSO.
 */
using InventorySystem;
using Newtonsoft.Json;
using Tavu.Offers;

namespace Levels;

/// <summary>What the shop offers at the moment, and what of it was taken.</summary>
public sealed partial class AppDataSO
{
    /// <summary>
    /// Saved as a number given by the place in the enum, here 3. A new offer type belongs at the
    /// end of the enum, or the numbers in existing saves would point to other types.
    /// </summary>
    [JsonProperty("_lastShowedSpecialOfferPopup")] private SpecialPopupOfferType _lastShowedSpecialOfferPopup = SpecialPopupOfferType.Diamonds;
    /// <summary>
    /// The key follows the property's name through nameof, so renaming the property also changes
    /// the key, and values saved under the old one are no longer found.
    /// </summary>
    [JsonProperty(nameof(DailyDealsAdRefreshLeft))] private int _dailyDealsAdRefreshLeft;
    [JsonProperty(nameof(CurrentFreeDailyDeal))] private VirtualCurrencyOfferInstance? _currentFreeDailyDeal;
    [JsonProperty(nameof(CurrentCurrencyDailyDeals))] private List<VirtualCurrencyOfferInstance> _currentCurrencyDailyDeals = [];
    [JsonProperty("_dailyPouchClaimedFirstTime")] private bool _dailyPouchClaimedFirstTime;
    [JsonProperty("_weeklyPouchClaimedFirstTime")] private bool _weeklyPouchClaimedFirstTime;
    [JsonProperty(nameof(AdvertisingDealsAdRefreshLeft))] private int _advertisingDealsAdRefreshLeft;
    /// <summary>
    /// The key is singular although the property is plural; it has to stay so for existing saves to
    /// load.
    /// </summary>
    [JsonProperty("CurrentFreeAdvertisingDeal")] private List<VirtualCurrencyOfferInstance> _currentFreeAdvertisingDeals = [];
    /// <summary>
    /// Starts at -1 because 0 is already the index of a first reward.
    /// </summary>
    [JsonProperty("_currentDailyRewardIndex")] private int _currentDailyRewardIndex = -1;
    [JsonProperty("_dailyRewardOpenedTicks")] private long _dailyRewardOpenedTicks;
    [JsonProperty("_dailyRewNotifEnabled")] private bool _dailyRewNotifEnabled;
    [JsonProperty("currPrUnDisp")] private UnitItemDefinition? _currentPremiumUnitDisplayed;

    public SpecialPopupOfferType LastShowedSpecialOfferPopup { get => _lastShowedSpecialOfferPopup; set => Change(ref _lastShowedSpecialOfferPopup, value); }
    public int DailyDealsAdRefreshLeft { get => _dailyDealsAdRefreshLeft; set => Change(ref _dailyDealsAdRefreshLeft, value); }
    public VirtualCurrencyOfferInstance? CurrentFreeDailyDeal { get => _currentFreeDailyDeal; set => Change(ref _currentFreeDailyDeal, value); }
    /// <summary>
    /// Hands out the stored list, not a copy. Adding or removing deals in it does not pass through
    /// Change, so assign a list here or call SetDirty afterwards.
    /// </summary>
    public List<VirtualCurrencyOfferInstance> CurrentCurrencyDailyDeals { get => _currentCurrencyDailyDeals; set => Change(ref _currentCurrencyDailyDeals, value); }
    public bool DailyPouchClaimedFirstTime { get => _dailyPouchClaimedFirstTime; set => Change(ref _dailyPouchClaimedFirstTime, value); }
    public bool WeeklyPouchClaimedFirstTime { get => _weeklyPouchClaimedFirstTime; set => Change(ref _weeklyPouchClaimedFirstTime, value); }
    public int AdvertisingDealsAdRefreshLeft { get => _advertisingDealsAdRefreshLeft; set => Change(ref _advertisingDealsAdRefreshLeft, value); }
    public List<VirtualCurrencyOfferInstance> CurrentFreeAdvertisingDeals { get => _currentFreeAdvertisingDeals; set => Change(ref _currentFreeAdvertisingDeals, value); }

    /// <summary>-1 before the first one.</summary>
    public int CurrentDailyRewardIndex { get => _currentDailyRewardIndex; set => Change(ref _currentDailyRewardIndex, value); }
    public long DailyRewardOpenedTicks { get => _dailyRewardOpenedTicks; set => Change(ref _dailyRewardOpenedTicks, value); }
    public bool DailyRewNotifEnabled { get => _dailyRewNotifEnabled; set => Change(ref _dailyRewNotifEnabled, value); }
    public UnitItemDefinition? CurrentPremiumUnitDisplayed { get => _currentPremiumUnitDisplayed; set => Change(ref _currentPremiumUnitDisplayed, value, DirtyFlag.WithinOneSecond); }
}

/// <summary>Save files hold these numbers.</summary>
public enum SpecialPopupOfferType { ChapterPack, BattlePass, KeyChest, Diamonds, TimedPack, PremiumUnit }
