/*
 * Keeps settings, tutorial marks, shop state and cross promotion history in one saved object.
 * Single values mostly go through setters that call Change, while methods that edit a list in
 * place call SetDirty themselves. The start of the game depends on it: RemoteConfigInitializator
 * reads AppOpenCount and the played versions to recognise a first start, and GameLoadFinalization
 * raises the count and registers the version at its end. The history is a list of entries looked
 * up by package and made on demand. WriteDefaults takes its values from the field initialisers.
 */
using System.Reflection;
using InventorySystem;
using Newtonsoft.Json;
using Tavu.Offers;

namespace Levels;

/// <summary>Save files hold these numbers.</summary>
public enum SpecialPopupOfferType { ChapterPack, BattlePass, KeyChest, Diamonds, TimedPack, PremiumUnit }

/// <summary>
/// Settings and marks that belong to no feature with a store of its own: the match that waits to be played on, lessons, offers of the shop,
/// and what the player has seen of the world around the game.
/// </summary>
public sealed class AppDataSO : AJsonNetSaveObjectDirty
{
    [JsonProperty("_playedVersions")] private List<Version> _playedVersions = [];
    /// <summary>
    /// The stored key reads like a switch for the music, but the value is the mute: true means that
    /// the music is off. The two keys below work the same way.
    /// </summary>
    [JsonProperty("music")] private bool _muteMusic;
    [JsonProperty("sfx")] private bool _muteEffects;
    [JsonProperty("audio")] private bool _muteAll;
    [JsonProperty("_userChangedFPS")] private bool _userChangedFPS;
    [JsonProperty("_communityWindowOpened")] private bool _communityWindowOpened;
    [JsonProperty("_screenRecordingEnabled")] private bool? _screenRecordingEnabled;
    /// <summary>
    /// This is a struct, so it cannot be null. Its default value has HasSavedProgress false and
    /// stands for no waiting match.
    /// </summary>
    [JsonProperty("SavedProg")] private ProgressSaveData _savedProgress;
    /// <summary>
    /// nameof ties the stored key to the property, so renaming FreeAutoplayUsedCount changes the
    /// key too, and the value in an existing save is no longer found. Keys written as literals
    /// survive a rename.
    /// </summary>
    [JsonProperty(nameof(FreeAutoplayUsedCount))] private int _freeAutoplayUsedCount;
    [JsonProperty("TutFlags")] private List<string> _completedTutorialFlags = [];
    [JsonProperty(nameof(DisabledTutorials))] private bool _disabledTutorials;
    /// <summary>
    /// The type has no value for "none yet", so a new player starts out as if Diamonds had been
    /// shown last.
    /// </summary>
    [JsonProperty("_lastShowedSpecialOfferPopup")] private SpecialPopupOfferType _lastShowedSpecialOfferPopup = SpecialPopupOfferType.Diamonds;
    [JsonProperty(nameof(DailyDealsAdRefreshLeft))] private int _dailyDealsAdRefreshLeft;
    [JsonProperty(nameof(CurrentFreeDailyDeal))] private VirtualCurrencyOfferInstance? _currentFreeDailyDeal;
    [JsonProperty(nameof(CurrentCurrencyDailyDeals))] private List<VirtualCurrencyOfferInstance> _currentCurrencyDailyDeals = [];
    [JsonProperty("_dailyPouchClaimedFirstTime")] private bool _dailyPouchClaimedFirstTime;
    [JsonProperty("_weeklyPouchClaimedFirstTime")] private bool _weeklyPouchClaimedFirstTime;
    [JsonProperty(nameof(AdvertisingDealsAdRefreshLeft))] private int _advertisingDealsAdRefreshLeft;
    /// <summary>
    /// The key is singular although a list is stored under it. Existing saves depend on this
    /// spelling.
    /// </summary>
    [JsonProperty("CurrentFreeAdvertisingDeal")] private List<VirtualCurrencyOfferInstance> _currentFreeAdvertisingDeals = [];
    [JsonProperty("_currentDailyRewardIndex")] private int _currentDailyRewardIndex = -1;
    [JsonProperty("_dailyRewardOpenedTicks")] private long _dailyRewardOpenedTicks;
    [JsonProperty("_dailyRewNotifEnabled")] private bool _dailyRewNotifEnabled;
    [JsonProperty("currPrUnDisp")] private UnitItemDefinition? _currentPremiumUnitDisplayed;
    [JsonProperty("_ratedApp")] private bool _ratedApp;
    [JsonProperty("_ratingRewardsCollected")] private int _ratingRewardsCollected;
    [JsonProperty("_rateWindowOfferedTimes")] private int _rateWindowOfferedTimes;
    [JsonProperty("_rateWindowTimestamp")] private int _rateWindowTimestamp;
    [JsonProperty("_numRewardedAdsWatched")] private int _numRewardedAdsWatched;
    [JsonProperty("_crossPromotionHistoryEntries")] private List<CrossPromotionHistoryEntry> _crossPromotionHistoryEntries = [];

    /// <summary>Starts of the game that came to their end.</summary>
    [JsonProperty("_appOpenCount")] public int AppOpenCount { get; set; }
    /// <summary>
    /// This setter and that of AppOpenCount do not go through Change, so a new value needs a
    /// SetDirty after it, as GameLoadFinalization does when it counts a start.
    /// </summary>
    [JsonProperty("_userMigrated")] public bool UserMigrated { get; set; }
    // Whoever changes these says so with SetDirty.
    /// <summary>Whether the camera of a match can be turned.</summary>
    [JsonProperty("RotEnabled")] public bool RotationEnabled;
    [JsonProperty("PreregRewShown")] public bool PreregRewardNotificationShown;
    [JsonProperty("PreregRewReceived")] public bool PreregRewardReceived;

    public bool MuteMusic { get => _muteMusic; set => Change(ref _muteMusic, value); }
    public bool MuteEffects { get => _muteEffects; set => Change(ref _muteEffects, value); }
    public bool MuteAll { get => _muteAll; set => Change(ref _muteAll, value); }
    public bool UserChangedFPS { get => _userChangedFPS; set => Change(ref _userChangedFPS, value); }
    public bool CommunityWindowOpened { get => _communityWindowOpened; set => Change(ref _communityWindowOpened, value); }
    /// <summary>No value until it was decided for this player.</summary>
    public bool? ScreenRecordingEnabled { get => _screenRecordingEnabled; set => Change(ref _screenRecordingEnabled, value); }
    public int FreeAutoplayUsedCount { get => _freeAutoplayUsedCount; set => Change(ref _freeAutoplayUsedCount, value); }

    /// <summary>The match that was begun last and is not over.</summary>
    public ProgressSaveData SavedProgress { get => _savedProgress; set => Change(ref _savedProgress, value); }

    /// <summary>
    /// The list is handed out for reading only. New versions enter through
    /// TryRegisterPlayedVersion, which refuses duplicates and marks the store.
    /// </summary>
    public IReadOnlyList<Version> PlayedVersions => _playedVersions;

    public bool HasPlayedVersion(Version version) => _playedVersions.Contains(version);
    /// <summary>
    /// A played version matches when CompareTo, told how far down to look, returns 0. The overload
    /// above relies on the equality of Version instead.
    /// </summary>
    public bool HasPlayedVersion(Version version, Version.Category lowestTested) => _playedVersions.Exists(played => played.CompareTo(version, lowestTested) == 0);

    /// <summary>False when it was there already.</summary>
    public bool TryRegisterPlayedVersion(Version version)
    {
        // The test comes first so that a version is listed once and a repeated start does not mark
        // the store for writing.
        if (HasPlayedVersion(version))
            return false;
        _playedVersions.Add(version);
        // Add changes the list in place and passes through no setter, so the mark has to be set by
        // hand. The other methods that edit a list here do the same.
        SetDirty(DirtyFlag.OnEndOfFrame);
        return true;
    }

    public bool DisabledTutorials => _disabledTutorials;
    /// <summary>
    /// Returns a copy, so changes to it do not reach the store. MarkTutorialFlagCompleted and
    /// ClearTutorialFlag are the way in.
    /// </summary>
    public List<string> CompletedTutorialFlags => [.. _completedTutorialFlags];

    public bool IsTutorialFlagCompleted(string flag) => _completedTutorialFlags.Contains(flag);

    public void MarkTutorialFlagCompleted(string flag)
    {
        // Duplicates are let in. A flag marked twice has two entries, and after one
        // ClearTutorialFlag it still counts as completed.
        _completedTutorialFlags.Add(flag);
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>Takes back one mark; a flag may have several.</summary>
    public void ClearTutorialFlag(string flag)
    {
        // Removes the first match and does nothing if there is none. The store is marked in both
        // cases.
        _completedTutorialFlags.Remove(flag);
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    public void ClearAllTutorialFlags()
    {
        _completedTutorialFlags.Clear();
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>
    /// Flips the switch and leaves the completed flags alone. IsTutorialFlagCompleted does not look
    /// at it, so callers that care must read DisabledTutorials too.
    /// </summary>
    public void ToggleTutorialsDisabledState() => Change(ref _disabledTutorials, !_disabledTutorials);

    public SpecialPopupOfferType LastShowedSpecialOfferPopup { get => _lastShowedSpecialOfferPopup; set => Change(ref _lastShowedSpecialOfferPopup, value); }
    public int DailyDealsAdRefreshLeft { get => _dailyDealsAdRefreshLeft; set => Change(ref _dailyDealsAdRefreshLeft, value); }
    public VirtualCurrencyOfferInstance? CurrentFreeDailyDeal { get => _currentFreeDailyDeal; set => Change(ref _currentFreeDailyDeal, value); }
    /// <summary>
    /// The getter returns the stored list itself. Editing that list bypasses Change, so such an
    /// edit needs its own SetDirty; assigning a list here goes through Change.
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
    /// <summary>
    /// Names its own DirtyFlag, as NumRewardedAdsWatched does, where the neighbouring setters leave
    /// the choice to Change.
    /// </summary>
    public UnitItemDefinition? CurrentPremiumUnitDisplayed { get => _currentPremiumUnitDisplayed; set => Change(ref _currentPremiumUnitDisplayed, value, DirtyFlag.WithinOneSecond); }

    public bool RatedApp { get => _ratedApp; set => Change(ref _ratedApp, value); }
    public int RatingRewardsCollected { get => _ratingRewardsCollected; set => Change(ref _ratingRewardsCollected, value); }
    public int RateWindowOfferedTimes { get => _rateWindowOfferedTimes; set => Change(ref _rateWindowOfferedTimes, value); }
    public int RateWindowTimestamp { get => _rateWindowTimestamp; set => Change(ref _rateWindowTimestamp, value); }
    public int NumRewardedAdsWatched { get => _numRewardedAdsWatched; set => Change(ref _numRewardedAdsWatched, value, DirtyFlag.WithinOneSecond); }

    /// <summary>Made at the first question about that game.</summary>
    public CrossPromotionHistoryEntry GetCrossPromotionHistoryEntry(string appPackage)
    {
        if (_crossPromotionHistoryEntries.Find(known => known.AppPackage == appPackage) is { } entry)
            return entry;
        // The variable of the pattern above is still in scope but unassigned on this path, so it
        // is filled here, stored and returned.
        _crossPromotionHistoryEntries.Add(entry = new CrossPromotionHistoryEntry(appPackage));
        SetDirty(DirtyFlag.OnEndOfFrame);
        return entry;
    }

    /// <summary>A game that the player has gone for, and not been rewarded for yet.</summary>
    public bool GetFirstPendingCrossPromotion([NotNullWhen(true)] out CrossPromotionHistoryEntry? entry)
    {
        // Either mark is enough, and a claimed reward rules out both. An entry with
        // DownloadLinkOpened true and RewardPending false is found until RewardClaimed turns true.
        // Entries are appended, so the one found is the earliest added that fits.
        entry = _crossPromotionHistoryEntries.Find(known => !known.RewardClaimed && (known.RewardPending || known.DownloadLinkOpened));
        return entry != null;
    }

    /// <summary>Written with the next change.</summary>
    public void ClearAllCrossPromotionPendingFlags() => _crossPromotionHistoryEntries.ForEach(entry => entry.RewardPending = false);

    /// <summary>
    /// Asking about an unknown package is not a pure read: the lookup adds an entry for it and
    /// marks the store, and the answer is then 0. The two questions with a package below do the
    /// same and answer false.
    /// </summary>
    public int GetHistoricalCrossPromotionImpressions(string appPackage) => GetCrossPromotionHistoryEntry(appPackage).Impressions;
    /// <summary>
    /// Works on the list as it stands and adds no entry. Games with 3 and 2 impressions give 5, an
    /// empty list gives 0.
    /// </summary>
    public int GetOverallCrossPromotionImpression() => _crossPromotionHistoryEntries.Sum(entry => entry.Impressions);
    /// <summary>
    /// Counts the games whose reward was claimed. Impressions and opened links do not add to it.
    /// </summary>
    public int GetCrossPromotionInteractionsCount() => _crossPromotionHistoryEntries.Count(entry => entry.RewardClaimed);
    public bool IsGameAlreadyRewarded(string appPackage) => GetCrossPromotionHistoryEntry(appPackage).RewardClaimed;
    public bool IsCrossPromotionRewardPending(string appPackage) => GetCrossPromotionHistoryEntry(appPackage).RewardPending;

    public void IncrementCrossPromotionImpressions(string appPackage) => Change(appPackage, entry => entry.Impressions++);
    public void FlagCrossPromotionAsDownloadLinkOpened(string appPackage) => Change(appPackage, entry => entry.DownloadLinkOpened = true);
    public void RaiseCrossPromotionRewardPendingFlag(string appPackage) => Change(appPackage, entry => entry.RewardPending = true);
    /// <summary>
    /// Both marks change together, so the entry is not left pending and claimed at once.
    /// DownloadLinkOpened stays set, but GetFirstPendingCrossPromotion passes over the entry
    /// because it is claimed.
    /// </summary>
    public void FlagCrossPromotionAsClaimed(string appPackage) => Change(appPackage, entry => (entry.RewardPending, entry.RewardClaimed) = (false, true));

    /// <summary>What a new player has stands at the members themselves.</summary>
    public override void WriteDefaults()
    {
        // The initialisers run on this instance, so _currentDailyRewardIndex comes out as -1 and
        // the lists come out new and empty. The instance is dropped afterwards, so sharing its
        // lists does no harm.
        var fresh = new AppDataSO();
        // DeclaredOnly leaves the fields of the base class as they are. The hidden fields behind
        // automatic properties are private instance fields and are copied too, so AppOpenCount
        // goes back to 0. A new field needs only an initialiser, no line here.
        foreach (var member in typeof(AppDataSO).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            member.SetValue(this, member.GetValue(fresh));
    }

    /// <summary>
    /// Stands beside the inherited Change, which takes a field of the store by reference. Here the
    /// change lies inside an entry, so a delegate makes it and the mark follows. An entry that is
    /// missing is made first.
    /// </summary>
    private void Change(string appPackage, Action<CrossPromotionHistoryEntry> change)
    {
        change(GetCrossPromotionHistoryEntry(appPackage));
        SetDirty(DirtyFlag.OnEndOfFrame);
    }
}

/// <summary>What the player did about another game of ours.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CrossPromotionHistoryEntry(string appPackage)
{
    /// <summary>
    /// Entries are found by this value, so it is fixed at construction. Json.NET fills it by
    /// matching the constructor parameter to the property name without regard to case, so the two
    /// names must stay alike.
    /// </summary>
    [JsonProperty] public string AppPackage { get; } = appPackage;
    /// <summary>
    /// An entry does not know the store it lies in, so setting its properties marks nothing. The
    /// methods of AppDataSO that take a package do both.
    /// </summary>
    [JsonProperty] public bool RewardPending { get; set; }
    [JsonProperty] public bool RewardClaimed { get; set; }
    /// <summary>How often it was shown.</summary>
    [JsonProperty] public int Impressions { get; set; }
    [JsonProperty] public bool DownloadLinkOpened { get; set; }
}
