using Tavu.Currency;

namespace Tavu.Rewards.Interface;

/// <summary>Pays out rewards.</summary>
public interface IRewardClaimer
{
    /// <summary>Whether it could pay out all of the reward, claimed or not.</summary>
    bool IsFullyClaimable(IRewardInstance reward);

    /// <summary>False when a part of the reward was not paid, or all of it before.</summary>
    bool TryClaim(IRewardInstance reward);
}

/// <summary>Pays out currencies, and leaves it to others to show that.</summary>
public interface IClaimCurrencyRewardUpdateValue
{
    /// <summary>Tells what the screen has still to show.</summary>
    event EventHandler<IUpdateCurrencyDisplayValue> OnSilentClaimEvent;
}
