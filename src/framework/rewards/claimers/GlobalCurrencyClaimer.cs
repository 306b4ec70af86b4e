/*
 * Routes rewards to one of two wallet claimers, normal or silent, each wrapped so that bundles and
 * holders are opened down to their currencies. Initialize sets up both routes. Claims first check
 * that a currency manager is registered, and a silent claim also collects the display changes it
 * causes.
 */
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Pays out currencies alone. A game with other rewards puts a claimer of its own in this place.</summary>
public class GlobalCurrencyClaimer : AService<IGlobalCurrencyClaimer>, IGlobalCurrencyClaimer
{
    /// <summary>
    /// Null until Initialize has run, like the three properties below.
    /// </summary>
    public virtual WalletRewardClaimer WalletRewardClaimer { get; private set; } = null!;
    public virtual WalletRewardClaimer WalletSilentRewardClaimer { get; private set; } = null!;
    public virtual MultiRewardClaimer RewardClaimer { get; private set; } = null!;
    public virtual MultiRewardClaimer SilentRewardClaimer { get; private set; } = null!;

    /// <summary>Must come before the first claim.</summary>
    public void Initialize(WalletRewardClaimer rewardClaimer, WalletRewardClaimer silentRewardClaimer)
    {
        WalletRewardClaimer = rewardClaimer;
        WalletSilentRewardClaimer = silentRewardClaimer;
        RewardClaimer = new MultiRewardClaimer(rewardClaimer);
        SilentRewardClaimer = new MultiRewardClaimer(silentRewardClaimer);
    }

    public virtual bool CanBeFullyClaimed(IRewardInstance reward) => RewardClaimer.IsFullyClaimable(reward);

    public virtual bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies)
    {
        updatedCurrencies = null;
        if (!HasCurrencyManager())
            return false;
        // Checked before anything is paid, because a claim that fails halfway does not take back
        // what it has paid.
        if (claimAllCondition && !SilentRewardClaimer.IsFullyClaimable(reward))
        {
            Debug.LogError($"[{GetType().Name}] ClaimSilentlyCurrencyOnlyReward - unable to claim entire reward when claimAllCondition was set to true");
            return false;
        }
        // Must listen before the claim starts, and stops listening on return so that later claims
        // do not add to this list.
        using var collector = WalletSilentRewardClaimer.GetNewUpdatedCurrencyCollector();
        // Handed out before the claim, so a false result can still come with entries: a bundle of
        // one payable and one unpayable reward may list the first.
        updatedCurrencies = collector.UpdatedCurrencies;
        return SilentRewardClaimer.TryClaim(reward);
    }

    public virtual bool TryClaim(IRewardInstance reward) => HasCurrencyManager() && RewardClaimer.TryClaim(reward);

    private bool HasCurrencyManager()
    {
        if (AGame.TryGetService<ICurrencyManager>(out _))
            return true;
        Debug.LogError($"[{GetType().Name}] ClaimSilentlyCurrencyOnlyReward - ICurrencyManager not found");
        return false;
    }
}
