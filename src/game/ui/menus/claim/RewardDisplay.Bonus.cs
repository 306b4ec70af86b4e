/*
 * Carries the extra reward for a watched video from offer to claim, all through
 * _backupRewardsList. PrepareBonus fills the list as the summary opens, ShowAdBonusRewardUI offers
 * it once the tiles have popped up, and HandleAdBonusRewardWatched claims it, empties it and shows
 * what was added. CleanBonus has to run before each new showing, because PrepareBonus only
 * appends. BonusType decides whether rewards are doubled or one find is drawn from the pool.
 */
using Analytics;
using Analytics.Events;
using Engine.Animation;
using ItemRewards;
using Shop;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Tavu.StateControls.StateChange;
using static Tavu.Purchasing.Display.ClaimRewardParams;

namespace UI.Menu;

/// <summary>What the bard adds for a song: the same once more, or something that he found.</summary>
public sealed partial class RewardDisplay
{
    /// <summary>Tells the window what it has got from the bard.</summary>
    public const string BonusClaimedEvent = "BonusClaimed";

    private const string DefaultPlacement = "BonusClaim";
    /// <summary>Never doubled.</summary>
    private static readonly string[] Keys = ["chest_key_rare", "chest_key_legendary"];

    [Authored] private SceneObject _adBonusRewardUIParent = null!;
    [Authored] private VideoButton _adBonusRewardVideoButton = null!;
    /// <summary>He finds one of them.</summary>
    [Authored] private List<CurrencyAmountInt> _adBonusesPool = [];
    [Authored] private AMultiStateBehaviour _adBonusMultistate = null!;
    [Authored] private string _doubleRewardsID = "Double";
    [Authored] private string _bonusRewardsID = "Find";
    /// <summary>What he would double.</summary>
    [Authored] private ARewardInstanceDisplayController _doubleRewardSummary = null!;
    /// <summary>What he has added, in the place of his offer.</summary>
    [Authored] private SceneObject Added = null!;
    [Authored] private ARewardInstanceDisplayController AddedDisplay = null!;
    [Authored] private Transform AddedTiles = null!;

    private readonly List<IRewardInstance> _backupRewardsList = [];

    private void CleanBonus()
    {
        _backupRewardsList.Clear();
        _adBonusRewardUIParent.SetActive(false);
        Added.SetActive(false);
        _doubleRewardSummary.CleanDisplay();
        AddedDisplay.CleanDisplay();
    }

    private void PrepareBonus()
    {
        // With coins, a rare key and an item, doubleCurrencies leaves a copy of the coins, and
        // doubleAll copies of the coins and the item. An empty pool, or a type that is none of the
        // three, leaves the list empty, and then nothing is offered.
        if (_rewardParams.BonusType is BonusClaimForAdType.doubleCurrencies or BonusClaimForAdType.doubleAll)
            _backupRewardsList.AddRange(_rewardParams.OriginalReward.FlattenRewardInstanceToList().Where(CanBeDoubled).Select(CopyToClaim));
        else if (_rewardParams.BonusType == BonusClaimForAdType.getFromPool && _adBonusesPool.Count > 0)
            _backupRewardsList.Add(new CurrencyIntRewardInstance(_adBonusesPool[GlobalRandom.Range(0, _adBonusesPool.Count)]));
    }

    /// <summary>
    /// The order counts: keys are currencies and end in the second case, so doubleAll can't reach
    /// them through the last one.
    /// </summary>
    private bool CanBeDoubled(IRewardInstance reward) => reward switch
    {
        EmptyRewardInstance => false,
        ICurrencyRewardInstance currency => !Keys.Contains(currency.CurrencyDefinition?.SaveID),
        _ => _rewardParams.BonusType == BonusClaimForAdType.doubleAll,
    };

    private static IRewardInstance CopyToClaim(IRewardInstance reward)
    {
        // The copy may bring along the mark of a reward already claimed, so it is taken off before
        // the copy is claimed in its own right.
        var copy = reward.GetCopy(deepCopy: true);
        copy.IsClaimed = false;
        return copy;
    }

    /// <summary>Only while he is there, and has something to give.</summary>
    private void ShowAdBonusRewardUI()
    {
        if (_backupRewardsList.Count == 0 || !_adBonusRewardVideoButton.IsRewardedVideoReady || _adBonusRewardVideoButton.IsRewardedVideoTurnedOff)
            return;
        var isDoubled = _rewardParams.BonusType != BonusClaimForAdType.getFromPool;
        _adBonusRewardVideoButton.LocationID = _rewardParams.BonusAdID ?? DefaultPlacement;
        _adBonusMultistate.ApplyState(isDoubled ? _doubleRewardsID : _bonusRewardsID);
        // A find from the pool is not put on display here, only in HandleAdBonusRewardWatched.
        if (isDoubled)
            _doubleRewardSummary.SetRewardInstance(new MultiRewardInstance([.. _backupRewardsList]));
        _adBonusRewardUIParent.SetActive(true);
        _adBonusRewardUIParent.Transform.TweenPunchScale(new Vector3(0.1f, 0.3f, 0.1f), 0.3f, 2, 0);
    }

    private void HandleAdBonusRewardWatched()
    {
        // A list of its own, so that clearing _backupRewardsList further down does not empty what
        // is claimed, sent and shown.
        var bonus = new MultiRewardInstance([.. _backupRewardsList]);
        var claimer = AGame.Service<IGlobalRewardClaimer>();
        if (bonus.Rewards.Count == 0)
            return;
        // Asked before anything changes: on a no, the list and the offer stay and nothing is
        // given.
        if (!claimer.CanBeFullyClaimed(bonus))
        {
            Debug.LogError($"[{nameof(RewardDisplay)}] Unable to claim all bonus rewards", this);
            return;
        }
        // Emptied before the claim, so a second signal for the same offer finds nothing and stops
        // at the count above.
        _backupRewardsList.Clear();
        claimer.TryClaimSilently(bonus, claimAllCondition: true);
        if (_rewardParams.BonusType == BonusClaimForAdType.getFromPool)
            VevIvaz.Tell(new EventRewardCollected(RewardType.PooledAdBonus, bonus, "PooledReward"));
        SendGameEvent(BonusClaimedEvent, bonus.Rewards);
        _adBonusRewardUIParent.SetActive(false);
        Added.SetActive(true);
        AddedDisplay.SetRewardInstance(bonus);
        PopUp(AddedTiles);
    }
}
