using Tavu.Currency;
using Tavu.Rewards.CurrencyRewards;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>Pays currencies into a wallet, or only onto the screen.</summary>
public abstract class AWalletRewardClaimer : ARewardClaimer<ICurrencyRewardInstance>, IClaimCurrencyRewardUpdateValue
{
    private Wallet? _targetWallet;

    private protected AWalletRewardClaimer(Wallet targetWallet, bool claimSilently)
    {
        ArgumentNullException.ThrowIfNull(targetWallet);
        _targetWallet = targetWallet;
        ClaimSilently = claimSilently;
    }

    public event EventHandler<IUpdateCurrencyDisplayValue>? OnSilentClaimEvent;

    /// <summary>Leaves the number on the screen behind. The reward and the event carry what brings it up to date.</summary>
    public bool ClaimSilently { get; set; }

    public override bool IsFullyClaimable(IRewardInstance reward) =>
        TryCastToTargetInstance(reward, out var currencyReward) && _targetWallet?.CanHoldCurrency(currencyReward.CurrencyDefinition) == true;

    public override bool TryClaim(IRewardInstance reward)
    {
        if (reward.IsClaimed || !TryCastToTargetInstance(reward, out var currencyReward) || !IsFullyClaimable(reward))
            return false;
        // Before the wallet tells its listeners: one that fails must not let the reward be claimed again.
        reward.IsClaimed = true;
        if (!ClaimSilently)
            Pay(_targetWallet!, currencyReward.CurrencyAmount);
        else if (PaySilently(_targetWallet!, currencyReward.CurrencyAmount) is { } change)
        {
            currencyReward.UpdateCurrencyDisplayValue = change;
            OnSilentClaimEvent?.Invoke(this, change);
        }
        return true;
    }

    /// <summary>A collector that hears every silent claim until it is disposed.</summary>
    public UpdatedCurrencyCollector GetNewUpdatedCurrencyCollector() => new(this);

    public override void Dispose()
    {
        OnSilentClaimEvent = null;
        _targetWallet = null;
    }

    private protected abstract void Pay(Wallet wallet, ICurrencyAmount amount);
    private protected abstract IUpdateCurrencyDisplayValue? PaySilently(Wallet wallet, ICurrencyAmount amount);
}

public sealed class WalletRewardClaimer(Wallet targetWallet, bool claimSilently) : AWalletRewardClaimer(targetWallet, claimSilently)
{
    private protected override void Pay(Wallet wallet, ICurrencyAmount amount) => wallet.AddCurrency(amount, DirtyFlag.OnEndOfFrame);

    private protected override IUpdateCurrencyDisplayValue? PaySilently(Wallet wallet, ICurrencyAmount amount) =>
        wallet.AddCurrencySilent(amount, DirtyFlag.OnEndOfFrame);
}

/// <summary>Changes only what the screen shows, for rewards that were paid elsewhere.</summary>
public sealed class FakeWalletRewardClaimer(Wallet targetWallet, bool claimSilently) : AWalletRewardClaimer(targetWallet, claimSilently)
{
    private protected override void Pay(Wallet wallet, ICurrencyAmount amount)
    {
        if (amount is CurrencyAmount<int> whole)
            wallet.AddToCurrencyDisplayValue(whole.CurrencyDefinition, whole.Value);
        else if (amount is CurrencyAmount<double> real)
            wallet.AddToCurrencyDisplayValue(real.CurrencyDefinition, real.Value);
    }

    private protected override IUpdateCurrencyDisplayValue? PaySilently(Wallet wallet, ICurrencyAmount amount) => wallet.FakeAddCurrency(amount);
}
