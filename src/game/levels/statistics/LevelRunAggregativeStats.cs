/*
 * Counts what the players do in one match, so that the totals can go into the save file. The
 * public mutators look up a record where they need one, by player number, placement id or card id,
 * and pass the change to one of the two Change helpers. Those apply it and mark
 * SaveData.WorldData, which holds this object, as dirty. Records of players have to be created
 * before anything is counted for them, since a count without a record is dropped. A recruited card
 * without an entry gets one.
 */
using InventorySystem;
using Newtonsoft.Json;

namespace Levels;

/// <summary>What has happened in the present match. It is written when the game is left, or earlier with the progress of the worlds.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class LevelRunAggregativeStats
{
    /// <summary>
    /// The word and not a null reference, so the texts that begin with it are saved as a string
    /// until something is set.
    /// </summary>
    private const string Nothing = "null";

    /// <summary>
    /// Null until CreateNewLocalPlayerAggStats is called. Units recruited before that still count
    /// for their card, but not here.
    /// </summary>
    [JsonProperty("lpas")] public PlayerAggregativeStats? LocalPlayerAggStats { get; private set; }
    [JsonProperty("epags")] private List<PlayerAggregativeStats> enemyPlayersAggregativeStats = [];
    [JsonProperty("ur")] private List<UnitRecruitedPair> recruitedUnits = [];

    [JsonProperty("asa")] public int AdsShownAmount { get; private set; }
    [JsonProperty("sasa")] public int SkippedAdsShownAmount { get; private set; }
    [JsonProperty("argpa")] public int AdRewardGemPurchaseShownAmount { get; private set; }
    [JsonProperty("pra")] public int PlacementsRejectedAmount { get; private set; }

    [JsonProperty("ape")] public bool AutoplayEnabled { get; private set; }
    [JsonProperty("aotae")] public int AmountOfTurnsAutoplayEnabled { get; private set; }
    [JsonProperty("labu")] public string LastAutoplayBrainUsed { get; private set; } = Nothing;

    [JsonProperty("baselwr")] public string BaseLuckyWheelResult { get; private set; } = Nothing;
    [JsonProperty("bonuslwr")] public string BonusLuckyWheelResult { get; private set; } = Nothing;

    /// <summary>
    /// Callers find a record by the id given here. If the two texts differ, even in case, their
    /// increments do nothing and raise no error.
    /// </summary>
    [JsonProperty("revpr")] public GameplayPlacementRecord RevivePlacementRecord { get; private set; } = new("ReviveUnit");
    [JsonProperty("ruinpr")] public GameplayPlacementRecord RuinsPlacementRecord { get; private set; } = new("RuinsAd");
    [JsonProperty("lookoutpr")] public GameplayPlacementRecord LookoutTowerPlacementRecord { get; private set; } = new("LookoutTowerAd");
    [JsonProperty("blacksmithpr")] public GameplayPlacementRecord BlacksmithPlacementRecord { get; private set; } = new("BlacksmithAd");
    [JsonProperty("prisonpr")] public GameplayPlacementRecord PrisonPlacementRecord { get; private set; } = new("PrisonAd");
    [JsonProperty("barrelspr")] public GameplayPlacementRecord BarrelsPlacementRecord { get; private set; } = new("BarrelsAd");

    public IReadOnlyList<PlayerAggregativeStats> EnemyPlayersAggregativeStats => enemyPlayersAggregativeStats;
    public IReadOnlyList<UnitRecruitedPair> RecruitedUnits => recruitedUnits;

    /// <summary>
    /// Builds a new array at each read, but with the same record objects, so changes made through
    /// it last. GetGameplayRecordById searches only here, so a new record has to be listed too.
    /// </summary>
    public GameplayPlacementRecord[] PlacementRecords =>
        [RevivePlacementRecord, RuinsPlacementRecord, LookoutTowerPlacementRecord, BlacksmithPlacementRecord, PrisonPlacementRecord, BarrelsPlacementRecord];

    /// <summary>
    /// A second call replaces the record, and its counts start again from zero.
    /// </summary>
    public void CreateNewLocalPlayerAggStats(int localPlayerNumber) => Change(() => LocalPlayerAggStats = new(localPlayerNumber));
    /// <summary>
    /// Numbers are not checked for duplicates. FindPlayer takes the first match, so a second record
    /// with the same number would get no counts.
    /// </summary>
    public void AddEnemyPlayer(int playerNumber) => Change(() => enemyPlayersAggregativeStats.Add(new(playerNumber)));

    /// <summary>Lists a card of the player, also if none of its units is ever recruited.</summary>
    public void AddEquippedCard(ItemDefinition card) => Change(() => recruitedUnits.Add(new(card.AnalyticsID)));

    /// <summary>
    /// Adds to the sum, whereas SetPlayerScoreReached overwrites: 2 and then 3 give 5 kills, but a
    /// score of 3.
    /// </summary>
    public void IncrementKillCount(bool localPlayer, int playerNumber, int amount) => Change(FindPlayer(localPlayer, playerNumber), player => player.Kills += amount);
    public void IncrementPlayerDeathCount(bool localPlayer, int playerNumber, int amount) =>
        Change(FindPlayer(localPlayer, playerNumber), player => player.Deaths += amount);
    public void IncrementBuildingCount(bool localPlayer, int playerNumber) => Change(FindPlayer(localPlayer, playerNumber), player => player.Buildings++);
    public void SetPlayerScoreReached(bool localPlayer, int playerNumber, int score) => Change(FindPlayer(localPlayer, playerNumber), player => player.Score = score);

    /// <summary>Of rivals only.</summary>
    public void SetPlayerBrainId(bool localPlayer, int playerNumber, string brainAnalyticsId)
    {
        if (!localPlayer)
            Change(FindPlayer(false, playerNumber), player => player.BrainId = brainAnalyticsId);
    }

    public void RegisterNewUnitRecruited(ItemDefinition unitDef)
    {
        Change(LocalPlayerAggStats, player => player.Units++);
        var recruited = recruitedUnits.Find(pair => pair.AnalyticsID == unitDef.AnalyticsID);
        // A card that was not equipped is listed at its first unit with 0, and the step below
        // raises that to 1. That step also marks the data dirty, so the Add needs no mark of its
        // own.
        if (recruited == null)
            recruitedUnits.Add(recruited = new(unitDef.AnalyticsID));
        Change(recruited, pair => pair.Amount++);
    }

    public void IncrementEnemyUnitRecruitment(int playerNumber) => Change(FindPlayer(false, playerNumber), player => player.Units++);

    public void IncrementAdsShownCount() => Change(() => AdsShownAmount++);
    public void IncrementSkippedAdsShownAmount() => Change(() => SkippedAdsShownAmount++);
    public void IncrementAdRewardGemPurchaseAmount() => Change(() => AdRewardGemPurchaseShownAmount++);
    public void IncrementPlacementsRejectedAmount() => Change(() => PlacementsRejectedAmount++);
    public void IncrementAutoplayTurns() => Change(() => AmountOfTurnsAutoplayEnabled++);
    public void SetAutoplayEnabledState(bool state) => Change(() => AutoplayEnabled = state);
    public void SetLastUsedAutoplayBrain(string brainId) => Change(() => LastAutoplayBrainUsed = brainId);
    public void SaveBaseLuckyWheelResult(string text) => Change(() => BaseLuckyWheelResult = text);
    public void SaveBonusLuckyWheelResult(string text) => Change(() => BonusLuckyWheelResult = text);

    public GameplayPlacementRecord? GetGameplayRecordById(string? id) => Array.Find(PlacementRecords, record => record.PlacementId == id);
    public void IncrementGameplayPlacementRecordOfferedCount(string id) => Change(GetGameplayRecordById(id), record => record.PlacementsOffered++);
    public void IncrementGameplayPlacementRecordGemPurchasesCount(string id) => Change(GetGameplayRecordById(id), record => record.PurchasesWithGems++);
    public void IncrementGameplayPlacementRecordAdPurchasesCount(string id) => Change(GetGameplayRecordById(id), record => record.PurchasesWithAds++);
    public void UpdateGameplayPlacementRecordTotalGemsSpend(string id, int increment) => Change(GetGameplayRecordById(id), record => record.TotalGemsSpend += increment);

    /// <summary>
    /// With localPlayer set and a local record present, the number is ignored. Without a local
    /// record the search goes on among the rivals, and a number found nowhere gives null, which
    /// Change skips.
    /// </summary>
    private PlayerAggregativeStats? FindPlayer(bool localPlayer, int playerNumber) =>
        localPlayer && LocalPlayerAggStats != null ? LocalPlayerAggStats : enemyPlayersAggregativeStats.Find(player => player.PlayerNumber == playerNumber);

    /// <summary>Nothing happens to a record that there is none of, such as nature's.</summary>
    private static void Change<T>(T? record, Action<T> change) where T : class
    {
        if (record != null)
            Change(() => change(record));
    }

    private static void Change(Action change)
    {
        // The change comes first, so one that throws leaves no dirty mark.
        change();
        SaveData.WorldData.SetDirty(DirtyFlag.OnApplicationPause);
    }
}
