/*
 * Keeps a history entry for each advertised game, found by its package name, inside the
 * application save. Questions and changes about one game go through GetCrossPromotionHistoryEntry,
 * which adds a missing entry, so even a question can alter the save. Changes then run through
 * Change, which marks the save dirty. The search for a pending reward, the totals and the clearing
 * of flags walk the whole list and add nothing.
 */
using Newtonsoft.Json;

namespace Levels;

/// <summary>Other games of ours that the player was shown.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("_crossPromotionHistoryEntries")] private List<CrossPromotionHistoryEntry> _crossPromotionHistoryEntries = [];

    /// <summary>Made at the first question about that game.</summary>
    public CrossPromotionHistoryEntry GetCrossPromotionHistoryEntry(string appPackage)
    {
        if (_crossPromotionHistoryEntries.Find(known => known.AppPackage == appPackage) is { } entry)
            return entry;
        _crossPromotionHistoryEntries.Add(entry = new CrossPromotionHistoryEntry(appPackage));
        SetDirty(DirtyFlag.OnEndOfFrame);
        return entry;
    }

    /// <summary>A game that the player has gone for, and not been rewarded for yet.</summary>
    public bool GetFirstPendingCrossPromotion([NotNullWhen(true)] out CrossPromotionHistoryEntry? entry)
    {
        // An opened download link is enough, even when RewardPending is false, so clearing the
        // pending flags still leaves such an entry to be found until its reward is claimed. Of
        // several, the one added earliest is returned.
        entry = _crossPromotionHistoryEntries.Find(known => !known.RewardClaimed && (known.RewardPending || known.DownloadLinkOpened));
        return entry != null;
    }

    /// <summary>Written with the next change.</summary>
    public void ClearAllCrossPromotionPendingFlags() => _crossPromotionHistoryEntries.ForEach(entry => entry.RewardPending = false);

    public int GetHistoricalCrossPromotionImpressions(string appPackage) => GetCrossPromotionHistoryEntry(appPackage).Impressions;
    public int GetOverallCrossPromotionImpression() => _crossPromotionHistoryEntries.Sum(entry => entry.Impressions);
    public int GetCrossPromotionInteractionsCount() => _crossPromotionHistoryEntries.Count(entry => entry.RewardClaimed);
    public bool IsGameAlreadyRewarded(string appPackage) => GetCrossPromotionHistoryEntry(appPackage).RewardClaimed;
    public bool IsCrossPromotionRewardPending(string appPackage) => GetCrossPromotionHistoryEntry(appPackage).RewardPending;

    public void IncrementCrossPromotionImpressions(string appPackage) => Change(appPackage, entry => entry.Impressions++);
    public void FlagCrossPromotionAsDownloadLinkOpened(string appPackage) => Change(appPackage, entry => entry.DownloadLinkOpened = true);
    public void RaiseCrossPromotionRewardPendingFlag(string appPackage) => Change(appPackage, entry => entry.RewardPending = true);
    /// <summary>
    /// DownloadLinkOpened stays as it was; RewardClaimed is what keeps the entry out of the pending
    /// search from now on.
    /// </summary>
    public void FlagCrossPromotionAsClaimed(string appPackage) => Change(appPackage, entry => (entry.RewardPending, entry.RewardClaimed) = (false, true));

    private void Change(string appPackage, Action<CrossPromotionHistoryEntry> change)
    {
        // For an unknown game the lookup adds the entry first, so the first impression takes the
        // count from 0 to 1.
        change(GetCrossPromotionHistoryEntry(appPackage));
        SetDirty(DirtyFlag.OnEndOfFrame);
    }
}

/// <summary>What the player did about another game of ours.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CrossPromotionHistoryEntry(string appPackage)
{
    /// <summary>
    /// There is no setter: Json.NET passes the saved value to the constructor parameter of the same
    /// name, ignoring case. Renaming only one of them would lose the package on loading.
    /// </summary>
    [JsonProperty] public string AppPackage { get; } = appPackage;
    [JsonProperty] public bool RewardPending { get; set; }
    [JsonProperty] public bool RewardClaimed { get; set; }
    /// <summary>How often it was shown.</summary>
    [JsonProperty] public int Impressions { get; set; }
    [JsonProperty] public bool DownloadLinkOpened { get; set; }
}
