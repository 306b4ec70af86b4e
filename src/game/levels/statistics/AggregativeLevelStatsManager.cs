/*
 * Turns events of a match, of the ads and of autoplay into counts in one record, which lies in
 * SaveData.WorldData. Initialize comes first in a match: it drops old listeners, subscribes anew
 * and makes a record if Stats gives none. The handlers and the public counting methods write
 * through Stats, so they do nothing while it is null. ClearAggregativeStats ends the record; until
 * then, the next match of a level goes on counting in it.
 */
using InventorySystem;
using Tavu.Adverts;

namespace Levels;

/// <summary>Keeps count of what happens in a match, from its start until its result has been told.</summary>
public sealed class AggregativeLevelStatsManager : AServiceManager<AggregativeLevelStatsManager>
{
    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// Kept so that the listener is removed from the very service it was added to, without asking
    /// for that service again. It is null when there is nothing to remove.
    /// </summary>
    private IAds? _ads;

    /// <summary>Of the match that the player is in. None in the menus, nor in a match that counts for no level, though the record of one that waits is there.</summary>
    public static LevelRunAggregativeStats? Stats => VevIvaz.Map.EventAggregator == null || LevelManager.IsOwnMatch ? null : SaveData.WorldData.LevelRunAggregativeStats;

    /// <summary>A match that is played on has a record already, which goes on counting. One that counts for no level leaves it alone.</summary>
    public void Initialize(IReadOnlyList<ABasePlayer> players)
    {
        // Comes before the early return, so that a match without a level does not keep the
        // listeners of the one before it.
        UnregisterEventsListeners();
        // Only a LevelManager without a current level stops the counting. Where no LevelManager is
        // registered, the match is counted.
        if (AGame.TryGetService(out LevelManager? levels) && levels.CurrentLevelContext == null)
            return;
        RegisterEventsListeners();
        if (Stats == null)
            SaveData.WorldData.LevelRunAggregativeStats = CreateRecord(players);
    }

    /// <summary>
    /// Reads the store directly and not through Stats, so it returns the record of a waiting match
    /// in the menus too.
    /// </summary>
    public LevelRunAggregativeStats? GetCurrentAggregativeStats() => SaveData.WorldData.LevelRunAggregativeStats;
    public void ClearAggregativeStats() => SaveData.WorldData.LevelRunAggregativeStats = null;

    /// <summary>A second call does not count twice.</summary>
    public void RegisterEventsListeners()
    {
        UnregisterEventsListeners();
        // Looked up at each registration, because these events come from the bus of the current
        // match.
        var match = AGame.Service<IMapEventAggregator>();
        _subscriptions.Add<UnitAddKillEvent>(match, OnUnitAddKill);
        _subscriptions.Add<TurnNumberChangeEvent>(match, OnTurnNumberChange);
        _subscriptions.Add<PlayerCreatedNewBuildingEvent>(match, OnNewBuilding);
        // This bus lives as long as the game. A subscription left on it would still be there in
        // the next match, and one event would then count twice.
        _subscriptions.Add<MatchGameplayAdPlacementInteraction>(VevIvaz.EventAggregator, OnAdPlacementInteraction);
        _subscriptions.Add<AutoplayModeChange>(VevIvaz.EventAggregator, OnAutoplayModeChange);
        _subscriptions.Add<AutoplaySingleTurnUse>(VevIvaz.EventAggregator, OnAutoplaySingleTurnUse);
        if (AGame.TryGetService(out _ads))
            _ads.OnRewardedVideoResultSignal.AddListener(OnRewardedVideoResult);
    }

    /// <summary>The match and its events may be gone by now.</summary>
    public void UnregisterEventsListeners()
    {
        // RegisterEventsListeners calls this first and then adds to the same object, so End must
        // leave it usable.
        _subscriptions.End();
        _ads?.OnRewardedVideoResultSignal.RemoveListener(OnRewardedVideoResult);
        _ads = null;
    }

    /// <summary>Of the local player.</summary>
    public void RegisterUnitRecruitment(UnitItemDefinition unitDef) => Stats?.RegisterNewUnitRecruited(unitDef);
    public void RegisterEnemyUnitRecruitment(int playerNumber) => Stats?.IncrementEnemyUnitRecruitment(playerNumber);
    public void SetEnabledAutoplayState(bool state) => Stats?.SetAutoplayEnabledState(state);
    public void IncrementAutoplayTurnsEnabled() => Stats?.IncrementAutoplayTurns();
    public void HandleBaseLuckyWheelResult(string saveString) => Stats?.SaveBaseLuckyWheelResult(saveString);
    public void HandleBonusLuckyWheelResult(string saveString) => Stats?.SaveBonusLuckyWheelResult(saveString);

    protected override void WhenDestroyed()
    {
        // The handlers are static and would go on counting after this component is gone if they
        // stayed subscribed.
        UnregisterEventsListeners();
        base.WhenDestroyed();
    }

    private static LevelRunAggregativeStats CreateRecord(IReadOnlyList<ABasePlayer> players)
    {
        // Players who are not local and have number 0 get no entry. With local player 1 and others
        // 0, 2 and 3, the record has one local player and the enemies 2 and 3.
        var stats = new LevelRunAggregativeStats();
        foreach (var player in players)
            if (player.IsLocalPlayer)
                stats.CreateNewLocalPlayerAggStats(player.PlayerNumber);
            else if (player.PlayerNumber != 0)
                stats.AddEnemyPlayer(player.PlayerNumber);
        // Equipped items that are not units are passed over. Without an inventory the record is
        // still made, only with no cards.
        if (AGame.TryGetService(out InventoryManager? inventory))
            foreach (var (_, item) in inventory.GetAllEquipped())
                if (item.Definition is UnitItemDefinition card)
                    stats.AddEquippedCard(card);
        return stats;
    }

    private static void OnUnitAddKill(UnitAddKillEvent e)
    {
        if (e.Unit.TryCastRelatedEntityOwnerPlayer(out ABasePlayer? killer))
            Stats?.IncrementKillCount(killer.IsLocalPlayer, killer.PlayerNumber, 1);
        // Checked apart from the killer: a unit lost to something without an owner still counts as
        // a death. When player 1 destroys a unit of player 2, 1 gets the kill and 2 the death.
        if (e.KilledUnit.TryCastRelatedEntityOwnerPlayer(out ABasePlayer? owner))
            Stats?.IncrementPlayerDeathCount(owner.IsLocalPlayer, owner.PlayerNumber, 1);
    }

    private static void OnTurnNumberChange(TurnNumberChangeEvent e)
    {
        // Counts the turn changes that happen while autoplay is on. OnAutoplayModeChange and
        // OnAutoplaySingleTurnUse add to the same number on their own.
        if (Stats is { AutoplayEnabled: true })
            Stats.IncrementAutoplayTurns();
    }

    private static void OnNewBuilding(PlayerCreatedNewBuildingEvent e) => Stats?.IncrementBuildingCount(e.IsLocalPlayer, e.PlayerNumber);

    private static void OnAdPlacementInteraction(MatchGameplayAdPlacementInteraction e)
    {
        // Interaction types without a case here leave the record unchanged.
        switch (e.InteractionType)
        {
            case MatchGameplayAdInteractionType.Rejection:
                Stats?.IncrementPlacementsRejectedAmount();
                break;
            case MatchGameplayAdInteractionType.PaidAdSkip:
                Stats?.IncrementSkippedAdsShownAmount();
                break;
            // One purchase goes to three places: the count for the match, the count for its
            // placement, and the gems spent there. A purchase for 20 gems passes 20 to the last.
            case MatchGameplayAdInteractionType.GemPurchase:
                Stats?.IncrementAdRewardGemPurchaseAmount();
                Stats?.IncrementGameplayPlacementRecordGemPurchasesCount(e.PlacementId);
                Stats?.UpdateGameplayPlacementRecordTotalGemsSpend(e.PlacementId, e.GemSpend);
                break;
        }
    }

    private static void OnAutoplayModeChange(AutoplayModeChange e)
    {
        Stats?.SetAutoplayEnabledState(e.Enabled);
        Stats?.SetLastUsedAutoplayBrain(e.SelectedBrainId);
        Stats?.IncrementAutoplayTurns();
    }

    private static void OnAutoplaySingleTurnUse(AutoplaySingleTurnUse e) => Stats?.IncrementAutoplayTurns();

    private static void OnRewardedVideoResult(string locationId, bool isCompleted)
    {
        // A video that was broken off counts nowhere. A completed one counts for the match and,
        // with its location as the placement id, for that placement.
        if (!isCompleted)
            return;
        Stats?.IncrementAdsShownCount();
        Stats?.IncrementGameplayPlacementRecordAdPurchasesCount(locationId);
    }
}
