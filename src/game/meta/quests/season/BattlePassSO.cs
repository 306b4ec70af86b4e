using Newtonsoft.Json;

namespace Questboard;

/// <summary>The two gifts of each step of a season.</summary>
public enum PremiumRewardType { Free, Pass }

/// <summary>How far the player has come in the season, and which gifts he has taken.</summary>
public sealed class BattlePassSO : AJsonNetSaveObjectDirty
{
    private const int KeptSeasons = 6;

    [JsonProperty(nameof(CurrentSeasonId))] private string? _currentSeasonId;
    [JsonProperty(nameof(CurrentTier))] private int _currentTier;
    [JsonProperty(nameof(HasSeenLatestSeason))] private bool _hasSeenLatestSeason;
    [JsonProperty(nameof(CurrentKilledEnemies))] private int _currentKilledEnemies;
    [JsonProperty(nameof(TierStates))] private List<BattlePassTierData> _tierStates = [];
    [JsonProperty(nameof(BonusBankBuffer))] private int _bonusBankBuffer;
    /// <summary>The last one stands last.</summary>
    [JsonProperty("PastSeasons")] private List<PastSeason> _pastSeasons = [];

    public string? CurrentSeasonId { get => _currentSeasonId; set => Change(ref _currentSeasonId, value); }

    /// <summary>From 1. What lies above the last tier are fillings of the bank.</summary>
    public int CurrentTier { get => _currentTier; set => Change(ref _currentTier, value); }
    public bool HasSeenLatestSeason { get => _hasSeenLatestSeason; set => Change(ref _hasSeenLatestSeason, value); }

    /// <summary>Since the last tier.</summary>
    public int CurrentKilledEnemies { get => _currentKilledEnemies; set => Change(ref _currentKilledEnemies, value); }

    /// <summary>Material that waits to be taken. It outlives the season.</summary>
    public int BonusBankBuffer { get => _bonusBankBuffer; set => Change(ref _bonusBankBuffer, value); }

    public IReadOnlyList<BattlePassTierData> TierStates => _tierStates;

    public BattlePassTierData GetDataForTier(int tier) => tier > 0 && tier <= _tierStates.Count ? _tierStates[tier - 1] : default;

    public void SetDataForTier(int tier, BattlePassTierData data)
    {
        if (tier <= 0)
            return;
        while (_tierStates.Count < tier)
            _tierStates.Add(default);
        _tierStates[tier - 1] = data;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>From its first step on, or where the player has left it: the clock may have shown a wrong date for a while.</summary>
    public void ChangeSeason(string seasonId)
    {
        if (_currentSeasonId != null)
            _pastSeasons.Add(new PastSeason(_currentSeasonId, _currentTier, _hasSeenLatestSeason, _currentKilledEnemies, [.. _tierStates]));
        var known = _pastSeasons.Find(season => season.Id == seasonId);
        _pastSeasons.RemoveAll(season => season.Id == seasonId);
        if (_pastSeasons.Count > KeptSeasons)
            _pastSeasons.RemoveAt(0);
        ClearCurrentData();
        _currentSeasonId = seasonId;
        if (known != null)
            (_currentTier, _hasSeenLatestSeason, _currentKilledEnemies, _tierStates) = (known.Tier, known.IsSeen, known.KilledEnemies, known.TierStates);
    }

    /// <summary>For the next season.</summary>
    public void ClearCurrentData()
    {
        _tierStates.Clear();
        (_currentTier, _currentKilledEnemies, _hasSeenLatestSeason) = (1, 0, false);
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    public override void WriteDefaults() =>
        (_currentSeasonId, _currentTier, _hasSeenLatestSeason, _currentKilledEnemies, _tierStates, _bonusBankBuffer, _pastSeasons) = (null, 0, false, 0, [], 0, []);
}

/// <summary>How far the player had come when a season ended for him.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record PastSeason(
    [property: JsonProperty] string Id,
    [property: JsonProperty] int Tier,
    [property: JsonProperty] bool IsSeen,
    [property: JsonProperty] int KilledEnemies,
    [property: JsonProperty] List<BattlePassTierData> TierStates);

/// <summary>Which gifts of a tier were taken.</summary>
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct BattlePassTierData(
    [property: JsonProperty] bool FreeRewardClaimed,
    [property: JsonProperty] bool PassRewardClaimed);
