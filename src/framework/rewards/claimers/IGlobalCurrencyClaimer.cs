using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards;

/// <summary>The service that pays rewards into what the player owns outside the matches.</summary>
public interface IGlobalCurrencyClaimer
{
    WalletRewardClaimer WalletRewardClaimer { get; }
    WalletRewardClaimer WalletSilentRewardClaimer { get; }
    MultiRewardClaimer RewardClaimer { get; }
    MultiRewardClaimer SilentRewardClaimer { get; }

    bool CanBeFullyClaimed(IRewardInstance reward);

    /// <summary>Pays at once and lets the screen follow later.</summary>
    /// <param name="claimAllCondition">Pays nothing unless it can pay everything.</param>
    /// <param name="updatedCurrencies">What the screen has still to show; null when nothing was tried.</param>
    bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies);

    bool TryClaim(IRewardInstance reward);
}
